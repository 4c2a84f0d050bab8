import { NgComponentOutlet } from '@angular/common';
import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { modalCloser } from '../../core/modal-closer';
import { pause } from '../../core/pause';
import type { ShareInputs } from './share-kinds';
import { ShareComponent } from './share.component';

/** Between two looks, in ms. */
const MOMENT = 50;

/** Answers the tap on "分享" at once: grey shapes, and the share sheet in their place as soon as it has what it needs. */
@Component({
  selector: 'app-share-sheet',
  imports: [NgComponentOutlet],
  template: `
    @if (inputs(); as inputs) {
      <ng-container [ngComponentOutlet]="sheet" [ngComponentOutletInputs]="inputs" />
    } @else {
      <button type="button" class="rest" aria-label="关闭" (click)="dismiss()"></button>
      <section class="panel">
        <div class="controls" role="status" aria-label="正在加载">
          @for (place of awaited(); track $index) {
            <span><i></i></span>
          }
        </div>
        <button type="button" class="cancel" (click)="dismiss()">取消</button>
      </section>
    }
  `,
  styleUrl: './share.component.scss',
})
export class ShareSheet implements OnInit {
  /** Nothing where it can't be shared. */
  readonly arriving = input.required<Promise<Partial<ShareInputs> | undefined>>();
  /** How many controls will stand there. */
  readonly controls = input(4);

  private readonly modals = inject(ModalController);
  private readonly life = inject(DestroyRef);
  protected readonly dismiss = modalCloser();
  protected readonly sheet = ShareComponent;
  protected readonly inputs = signal<Partial<ShareInputs> | undefined>(undefined);
  protected readonly awaited = computed(() => Array(this.controls()));

  async ngOnInit(): Promise<void> {
    const inputs = await this.arriving();
    if (inputs) return this.inputs.set(inputs);
    // A refusal may be quicker than the sheet, which can't be closed before it stands there.
    while (!this.life.destroyed && !(await this.modals.getTop())) await pause(MOMENT);
    this.dismiss();
  }
}
