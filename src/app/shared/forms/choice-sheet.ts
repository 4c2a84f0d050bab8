import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, model, output, TemplateRef } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { PhoneBackDirective } from '../phone-back.directive';

/**
 * Rises over the page with what a field offers, and is built when it opens:
 * `<app-choice-sheet [(isOpen)]="isOpen" (confirm)="take()"><ng-template>…</ng-template></app-choice-sheet>`
 */
@Component({
  selector: 'app-choice-sheet',
  imports: [IonModal, NgTemplateOutlet, PhoneBackDirective],
  template: `
    <ion-modal class="sheet" [isOpen]="isOpen()" (didDismiss)="close(); closed.emit()">
      <ng-template>
        <div (phoneBack)="close()">
          <header class="choice-bar">
            <button type="button" (click)="close()">取消</button>
            <button type="button" (click)="confirm.emit(); close()">确定</button>
          </header>
          <ng-container [ngTemplateOutlet]="offer()" />
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    div {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
  `,
})
export class ChoiceSheet {
  readonly isOpen = model(false);
  readonly confirm = output<void>();
  readonly closed = output<void>();
  protected readonly offer = contentChild.required(TemplateRef);

  protected close(): void {
    this.isOpen.set(false);
  }
}
