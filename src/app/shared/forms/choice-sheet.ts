/*
 * Puts the template of its owner into a sheet, under a bar with two buttons. Cancelling only
 * closes it, while the other button emits confirm before isOpen turns false, so the owner takes
 * the choice first. The closed event of the inner sheet is passed on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, model, output, TemplateRef } from '@angular/core';
import { Sheet } from '../sheet';

/**
 * Rises over the page with what a field offers, and is built when it opens:
 * `<app-choice-sheet [(isOpen)]="isOpen" (confirm)="take()"><ng-template>…</ng-template></app-choice-sheet>`
 */
@Component({
  selector: 'app-choice-sheet',
  imports: [NgTemplateOutlet, Sheet],
  template: `
    <app-sheet [(isOpen)]="isOpen" (closed)="closed.emit()">
      <ng-template>
        <header class="choice-bar">
          <button type="button" (click)="isOpen.set(false)">取消</button>
          <button type="button" (click)="confirm.emit(); isOpen.set(false)">{{ ok() }}</button>
        </header>
        <ng-container [ngTemplateOutlet]="offer()" />
      </ng-template>
    </app-sheet>
  `,
})
export class ChoiceSheet {
  readonly isOpen = model(false);
  readonly ok = input('确定');
  readonly confirm = output<void>();
  readonly closed = output<void>();
  /**
   * Reading it throws if the owner puts no ng-template inside.
   */
  protected readonly offer = contentChild.required(TemplateRef);
}
