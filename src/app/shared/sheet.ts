/*
 * Wraps Ionic's modal into a sheet that its parent opens and closes through `isOpen`. The close
 * button and the phone's back action only set `isOpen` to false; the modal then goes and reports
 * `didDismiss`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, model, output, TemplateRef } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { PhoneBackDirective } from './phone-back.directive';

/**
 * Rises over the page from its foot, and is built when it opens:
 * `<app-sheet title="客服电话" [(isOpen)]="isOpen"><ng-template>…</ng-template></app-sheet>`
 * Without a title it has no head.
 */
@Component({
  selector: 'app-sheet',
  imports: [IonIcon, IonModal, NgTemplateOutlet, PhoneBackDirective],
  template: `
    <ion-modal class="sheet" [isOpen]="isOpen()" (didDismiss)="isOpen.set(false); closed.emit()">
      <ng-template>
        <div (phoneBack)="isOpen.set(false)">
          @if (title()) {
            <header>
              {{ title() }}
              <button type="button" class="icon" aria-label="关闭" (click)="isOpen.set(false)">
                <ion-icon name="close" />
              </button>
            </header>
          }
          <ng-container [ngTemplateOutlet]="body()" />
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    div {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 0.08rem 0.08rem 0.08rem var(--edge);
      font-size: var(--text-title);
      font-weight: 600;
    }
  `,
})
export class Sheet {
  readonly title = input('');
  /**
   * Two-way, because the modal can also be dismissed by itself, for instance by a tap beside it.
   * `didDismiss` then sets it to false, so the parent can open the sheet again.
   */
  readonly isOpen = model(false);
  /**
   * Emitted after the modal has gone, whichever way it was closed.
   */
  readonly closed = output<void>();
  /**
   * Has to be an `<ng-template>`: it is only rendered inside the modal, so its content isn't built
   * before the sheet opens.
   */
  protected readonly body = contentChild.required(TemplateRef);

  constructor() {
    addIcons({ close });
  }
}
