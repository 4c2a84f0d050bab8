/*
 * Shows the chosen sessions by name on a button and has them changed in a sheet. It keeps two
 * lists: chosen is the value of the field, marked a draft for the sheet. Opening copies chosen to
 * marked, tapping changes marked alone, and confirming copies it back and passes it on through
 * give. What the form sets from outside arrives in writeValue.
 */
import { Component, computed, input, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import type { ActivityScene } from '../../../../api/infomanage';
import { ChoiceSheet } from '../../../shared/forms/choice-sheet';
import { FormPart } from '../../../shared/forms/form-part';

/** The sessions of an activity that somebody comes to, as a field of a form: it holds their ids. */
@Component({
  selector: 'app-scene-field',
  imports: [ChoiceSheet, IonIcon],
  template: `
    <button type="button" class="chosen" [id]="fieldId()" [class.hint]="!names()" (click)="open()">
      {{ names() || '选择参会场次' }}
    </button>
    <app-choice-sheet [(isOpen)]="isOpen" (confirm)="toDetermine()" (closed)="touched()">
      <ng-template>
        <h2>场次选择</h2>
        @for (scene of scenes(); track scene.scene_id) {
          @let isMarked = marked().includes(idOf(scene));
          <button type="button" class="row" [attr.aria-pressed]="isMarked" (click)="selectScene(scene)">
            <ion-icon [name]="isMarked ? 'checkmark-circle' : 'ellipse-outline'" />
            <span>
              <b>{{ scene.scene_desc }}</b>
              <small>地址：{{ scene.scene_add }}</small>
              <small>{{ scene.startDate }} ~ {{ scene.endDate }}</small>
            </span>
          </button>
        }
      </ng-template>
    </app-choice-sheet>
  `,
  styleUrl: '../../../shared/forms/chosen.scss',
  styles: `
    h2 {
      padding: 0.24rem var(--edge) 0.08rem;
      font-weight: 600;
    }
    ion-icon {
      color: var(--hint);
      font-size: 0.4rem;
    }
    [aria-pressed='true'] ion-icon {
      color: var(--accent);
    }
  `,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: SceneField, multi: true }],
})
export class SceneField extends FormPart<string[]> {
  readonly scenes = input.required<ActivityScene[]>();
  /** For the label of the field. */
  readonly fieldId = input('');
  /** What has to be known before the sessions are offered. */
  readonly before = input<() => Promise<void>>();

  protected readonly isOpen = signal(false);
  private readonly chosen = signal<string[]>([]);
  /** In the sheet, until it is confirmed. */
  protected readonly marked = signal<string[]>([]);
  /**
   * Names come in the order of the offer, not of tapping. An id without a session on offer shows
   * no name, though it stays in the value.
   */
  protected readonly names = computed(() =>
    this.scenes()
      .filter((scene) => this.chosen().includes(this.idOf(scene)))
      .map((scene) => scene.scene_desc)
      .join(' '),
  );

  constructor() {
    super();
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  /**
   * Angular may write null, for instance on a reset; an empty list keeps the lookups in chosen
   * working. An open sheet keeps its marks, as only chosen is set.
   */
  writeValue(ids: string[] | null): void {
    this.chosen.set(ids ?? []);
  }

  protected idOf({ scene_id }: ActivityScene): string {
    return String(scene_id);
  }

  protected async open(): Promise<void> {
    // Has to end before the marks are copied: the callback may set the field meanwhile, and a copy
    // made earlier would show the old choice. If it fails, the sheet stays shut.
    await this.before()?.();
    // Starting from the value also discards marks left over from a sheet that was closed without
    // confirming.
    this.marked.set(this.chosen());
    this.isOpen.set(true);
  }

  protected selectScene(scene: ActivityScene): void {
    const id = this.idOf(scene);
    // Makes a new array each time, because marked and chosen hold the same one after opening, and
    // changing it in place would alter the value before it is confirmed. From '1', '2' a tap on 1
    // leaves '2', and another gives '2', '1'.
    this.marked.update((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  }

  protected toDetermine(): void {
    this.chosen.set(this.marked());
    this.give(this.chosen());
  }
}
