/*
 * Puts a ProgramPlayer on the screen and gives it the element that it plays through. What plays,
 * and how far, is held in the ProgramPlayer; the values here are derived from its signals and
 * follow when it takes another medium.
 */
import { afterNextRender, Component, computed, type ElementRef, input, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { addIcons } from 'ionicons';
import { headset, listOutline, pause, play, playSkipBack, playSkipForward } from 'ionicons/icons';
import type { Code } from '../../../../api/call';
import { ListEnd } from '../../../shared/lists/list-end';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { BlockType } from '../../../shared/publications/body/content-blocks';
import { LOADING_POSTER } from '../../../shared/publications/body/rich-text';
import { Sheet } from '../../../shared/sheet';
import { toTime } from '../../../shared/text/times';
import type { ProgramPlayer } from './program-player';

/** What is played, the controls below it, and the list of programs: `<app-player [of]="player" [cover]="…" />` */
@Component({
  selector: 'app-player',
  imports: [IonIcon, IonSpinner, ListEnd, ResizeImgFullDirective, Sheet],
  templateUrl: './player.html',
  styleUrl: './player.scss',
})
export class Player {
  readonly of = input.required<ProgramPlayer>();
  /** Seen while a sound plays. */
  readonly cover = input<string | null>();
  /** How often the album was seen: told of what is no program. */
  readonly albumScanNum = input<Code>();

  private readonly element = viewChild.required<ElementRef<HTMLVideoElement>>('element');
  /**
   * Without a medium the type becomes NaN, which differs from every number, so this is true until
   * a film arrives.
   */
  protected readonly isSound = computed(() => Number(this.of().medium()?.contentType) !== BlockType.VIDEO);
  protected readonly poster = computed(() => this.of().medium()?.videoPicture || LOADING_POSTER);
  /**
   * The album's count stands in only where no program id is set: a program without a count shows
   * 0, not the album's number.
   */
  protected readonly plays = computed(() => {
    const ofProgram = Number(this.of().program()?.scanNum);
    return ofProgram || (this.of().programId() ? 0 : Number(this.albumScanNum())) || 0;
  });
  protected readonly toTime = toTime;

  constructor() {
    addIcons({ headset, listOutline, pause, play, playSkipBack, playSkipForward });
    // The element can't be had before the first render. A medium that was taken earlier is loaded
    // by attach itself.
    afterNextRender(() => this.of().attach(this.element().nativeElement));
  }
}
