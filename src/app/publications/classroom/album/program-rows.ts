/*
 * Lists programs as rows and reports the tapped one to the page, which decides what opening means.
 * Each row draws on the program for its number, title, age, plays, length and charge, and on the
 * page for an extra note and for the mark of the last one opened. Details without a value are left
 * out. The component keeps no state of its own.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { playCircleOutline, timeOutline } from 'ionicons/icons';
import type { AlbumProgram } from '../../../../api/classroom';
import { relativeTime } from '../../../shared/text/times';
import { shortCount } from '../../../shared/text/numbers';
import { programChargeLabel } from '../codes';

/**
 * The programs of an album, to tap. A template within gives each row what else belongs there:
 * `<app-program-rows [programs]="list.rows"><ng-template let-program>…</ng-template></app-program-rows>`
 */
@Component({
  selector: 'app-program-rows',
  imports: [IonIcon, NgTemplateOutlet],
  template: `
    @for (program of programs(); track program.programId) {
      <div class="program" [class.played]="program.programId === played()">
        <button type="button" (click)="opened.emit(program)">
          <b>{{ program.programSerialNumber }}</b>
          <span>
            <span class="title two-lines">{{ program.programTitle }}</span>
            <span class="asides">
              <span>{{ timeOf(program) }}</span>
              @if (+(program.scanNum || 0)) {
                <span><ion-icon name="play-circle-outline" />{{ count(program.scanNum) }}</span>
              }
              @if (lengthOf(program); as length) {
                <span><ion-icon name="time-outline" />{{ length }}</span>
              }
              @if (chargeOf(program.programChargeType); as charge) {
                <span>{{ charge }}</span>
              }
              @if (notes()[program.programId]; as note) {
                <span class="extra">{{ note }}</span>
              }
            </span>
          </span>
        </button>
        @if (actions(); as actions) {
          <ng-container [ngTemplateOutlet]="actions" [ngTemplateOutletContext]="{ $implicit: program }" />
        }
      </div>
    }
  `,
  styleUrl: './program-rows.scss',
})
export class ProgramRows {
  /**
   * Rows are tracked by programId, so ids should be unique within the list. On a reload, rows
   * whose id remains keep their elements.
   */
  readonly programs = input.required<readonly AlbumProgram[]>();
  /** The program that was opened last: it is marked. */
  readonly played = input('');
  /** What else is told of some programs, by their ids. */
  readonly notes = input<Readonly<Record<string, string>>>({});
  /**
   * Carries the whole program, so the page needs no lookup by id.
   */
  readonly opened = output<AlbumProgram>();

  /**
   * The first template placed inside the element, or undefined without one, in which case nothing
   * is added. It is rendered once for each row with the program as its implicit value, and beside
   * the row's button, so tapping it does not emit opened.
   */
  protected readonly actions = contentChild(TemplateRef);
  protected readonly chargeOf = programChargeLabel;
  /**
   * Shown only where scanNum is not zero once turned into a number; the text '0' would otherwise
   * pass as true.
   */
  protected readonly count = shortCount;
  /**
   * An arrow function in a field, which takes just the creation date out of the program.
   */
  protected readonly timeOf = ({ createDate }: AlbumProgram): string => relativeTime(createDate);
  /** What has no film or sound lasts 0, as a number or as a text. */
  protected readonly lengthOf = ({ programContentRecord }: AlbumProgram): string =>
    String(programContentRecord?.duration ?? '').replace(/^0$/, '');

  /**
   * Both icons have to be registered before the template can use them by their dashed names.
   */
  constructor() {
    addIcons({ playCircleOutline, timeOutline });
  }
}
