/*
 * Lets a user mark specs, groups and values, and reports the marked part as JSON after each
 * change. The offered tree comes from the platform's defaults or from a product. A marked copy of
 * it is held in a signal, and its nodes are altered in place by taps, additions and deletions. The
 * page passes the result back as input, which is recognised so that the tree on screen survives.
 */
import { Component, computed, inject, input, linkedSignal, NgModule, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { Dialogs } from '../../core/dialogs';
import { Tick } from '../../shared/forms/tick';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { SellingConstants } from '../selling-constants';
import {
  chosenOf,
  isChosen,
  offeredToPrices,
  offeredToProducts,
  ownGroup,
  type Standard,
  toggle,
  withChoice,
} from './choice';
import { COLOUR_SPEC, named, OWN_GROUP, type SpecTree } from './spec-tree';

/**
 * Counts the specs shown, not just the chosen ones: with two on screen one more can be added, with
 * three none.
 */
const MOST_SPECS = 3;
const MOST_OWN_VALUES = 10;

/**
 * Specs, their groups and the values of these in three columns, to choose from. The page holds what is chosen, and gives
 * it back here:
 * `<app-standard-selector [standardDataIn]="standards" (standardResultEvent)="take($event)" />`
 */
@Component({
  selector: 'app-standard-selector',
  imports: [IonIcon, LoadState, Tick],
  templateUrl: './standard-selector.component.html',
  styleUrl: './standard-selector.component.scss',
})
export class StandardSelectorComponent {
  readonly standardDataIn = input<SpecTree | null>();
  /** The specs of the product, where an offer is made: it sells nothing else. */
  readonly productStandardOpts = input<SpecTree | null>();
  readonly pageAction = input<string | null>();
  /** The JSON text of what is chosen now, alone in a list. */
  readonly standardResultEvent = output<string[]>();

  private readonly constants = inject(SellingConstants);
  private readonly dialogs = inject(Dialogs);

  protected readonly defaults = loaded(
    () => true,
    () => this.constants.getProductDefaultStandards(),
  );
  /**
   * An offer needs both the product's specs and a page action. It can be shown before the defaults
   * arrive, only without swatches; the platform's own tree has to wait for them.
   */
  private readonly offered = computed(() => {
    const defaults = this.defaults.value();
    const product = this.productStandardOpts();
    if (product && this.pageAction()) return offeredToPrices(product, defaults);
    return defaults && offeredToProducts(defaults);
  });
  protected readonly specs = linkedSignal<{ offered?: Standard[]; chosen: SpecTree }, Standard[] | undefined>({
    source: () => ({ offered: this.offered(), chosen: this.standardDataIn() ?? [] }),
    computation: ({ offered, chosen }, previous) => {
      // The shown tree is of use only while the offered one is the same object. Once that is
      // computed anew, marking starts from the new one.
      const shown = previous?.source.offered === offered ? previous?.value : undefined;
      // The page gives back what it got from here.
      if (shown && isChosen(shown, chosen)) return shown;
      // A different choice from outside is marked on the shown tree where there is one, so a spec
      // that was added but not yet chosen stays in the list.
      return offered && withChoice(shown ?? offered, chosen);
    },
  });

  private readonly openSpec = signal('');
  private readonly openGroup = signal('');
  /**
   * The open entry is kept by name and looked up, since marking anew replaces the nodes.
   */
  protected readonly spec = computed(() => named(this.specs(), this.openSpec()));
  protected readonly group = computed(() => named(this.spec()?.children, this.openGroup()));
  protected readonly isOfColours = computed(() => this.openSpec() === COLOUR_SPEC);

  /**
   * Before the tree is there, the limit stands in for its length, and 3 < 3 keeps adding closed.
   */
  protected readonly takesSpecs = computed(
    () => !this.productStandardOpts() && (this.specs()?.length ?? MOST_SPECS) < MOST_SPECS,
  );
  protected readonly takesValues = computed(
    () =>
      !this.productStandardOpts() &&
      this.openGroup() === OWN_GROUP &&
      (this.group()?.children?.length ?? MOST_OWN_VALUES) < MOST_OWN_VALUES,
  );

  constructor() {
    addIcons({ closeCircle });
  }

  /**
   * Opening a spec without a group resets the open group, so that a name from the former spec
   * doesn't carry over.
   */
  protected open(spec: Standard, group?: Standard): void {
    this.openSpec.set(spec.name);
    this.openGroup.set(group?.name ?? '');
  }

  /**
   * Takes the path from the spec down to the tapped node, because choosing a value also marks the
   * group and spec above it.
   */
  protected computedItem(...path: Standard[]): void {
    toggle(this.specs()!, path);
    this.sendStandardsResult();
  }

  /**
   * The new spec gets an empty group for own values at once, or there would be no place to add
   * any. It is unmarked, so nothing is sent yet.
   */
  protected addNewStandardKey(field: HTMLInputElement): void {
    const spec = { children: [ownGroup()] };
    if (this.add(this.specs()!, field, spec, '规格项已经存在')) this.refresh();
  }

  protected addNewStandardValue(field: HTMLInputElement): void {
    if (this.add(this.group()!.children!, field, {}, '规格项不能重复添加')) this.refresh();
  }

  protected deleteTopItem(spec: Standard): void {
    this.remove(this.specs()!, spec);
    this.openSpec.set('');
  }

  protected deleteBtmItem(value: Standard): void {
    this.remove(this.group()!.children!, value);
  }

  /** A swatch without the way up to the folder in which the platform keeps its pictures. */
  protected swatchOf({ value }: Standard): string {
    return (this.isOfColours() && value?.replace('../', '')) || '';
  }

  /**
   * Tells whether a node was added. A blank name is ignored; a name already among the siblings
   * brings a message and leaves the field as typed, because names identify nodes here.
   */
  private add(siblings: Standard[], field: HTMLInputElement, node: Partial<Standard>, problem: string): boolean {
    const name = field.value.trim();
    if (!name) return false;
    if (named(siblings, name)) {
      void this.dialogs.showToast(problem);
      return false;
    }
    siblings.push({ name, value: null, custom: true, ...node });
    field.value = '';
    return true;
  }

  /** What is gone isn't chosen either. */
  private remove(siblings: Standard[], node: Standard): void {
    // Unmarking comes first, while the node is still in the tree: it clears groups and specs left
    // without a choice and sends the result. An unmarked node goes without sending anything.
    if (node.checked) this.computedItem(node);
    siblings.splice(siblings.indexOf(node), 1);
    this.refresh();
  }

  private sendStandardsResult(): void {
    this.refresh();
    this.standardResultEvent.emit([JSON.stringify(chosenOf(this.specs()!))]);
  }

  /**
   * The nodes were changed in place, which a signal can't notice. A new outer array makes it tell
   * its readers, while the nodes stay the same objects.
   */
  private refresh(): void {
    this.specs.update((specs) => [...specs!]);
  }
}

@NgModule({ imports: [StandardSelectorComponent], exports: [StandardSelectorComponent] })
export class StandardSelectorModule {}
