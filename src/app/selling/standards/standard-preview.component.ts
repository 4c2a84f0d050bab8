/*
 * Shows a chosen tree read-only, one line for each spec with its groups and values. The input is
 * first pruned of empty groups, then put in the platform's order, for which the default specs are
 * loaded. With nothing left after pruning, a hint takes the place of the table.
 */
import { Component, computed, inject, input, NgModule } from '@angular/core';
import { loaded } from '../../shared/loading/loaded';
import { SellingConstants } from '../selling-constants';
import { deleteNoChildren, inPlatformOrder, type SpecTree } from './spec-tree';

/** What was chosen of the specs, as a table: `<app-standard-preview [standardDataIn]="standards" />` */
@Component({
  selector: 'app-standard-preview',
  template: `
    @if (!chosen()?.length) {
      <p>您还没有选择规格项哦~</p>
    } @else if (shown(); as specs) {
      <div class="line head">
        <span>商品规格<small>（如颜色、尺码）</small></span>
        <span>规格选项值<small>（如蓝色、L码）</small></span>
      </div>
      @for (spec of specs; track spec.name) {
        <div class="line">
          <span>{{ spec.name }}</span>
          <div>
            @for (group of spec.children; track group.name) {
              <div class="line">
                <span>{{ group.name }}</span>
                <ul>
                  @for (value of group.children; track value.name) {
                    <li>{{ value.name }}</li>
                  }
                </ul>
              </div>
            }
          </div>
        </div>
      }
    }
  `,
  styleUrl: './standard-preview.component.scss',
})
export class StandardPreviewComponent {
  readonly standardDataIn = input<SpecTree | null>();

  private readonly constants = inject(SellingConstants);
  private readonly allStandards = loaded(
    () => true,
    () => this.constants.getProductDefaultStandards(),
  );

  /**
   * Pruning copies the tree, so the one the page handed in is left alone. Missing input gives
   * undefined, which brings up the hint.
   */
  protected readonly chosen = computed(() => deleteNoChildren(this.standardDataIn()));
  /** In the order in which it was chosen where the platform doesn't tell its own. */
  protected readonly shown = computed(() => {
    // Until the defaults arrive this is undefined and no table appears. After a failure the empty
    // list stands in: no spec is then known to the platform, so all chosen ones follow in their
    // own order.
    const defaults = this.allStandards.value() ?? (this.allStandards.failure() && []);
    return defaults && inPlatformOrder(defaults, this.chosen() ?? []);
  });
}

@NgModule({ imports: [StandardPreviewComponent], exports: [StandardPreviewComponent] })
export class StandardPreviewModule {}
