/*
 * Plays an album's programs to a reader through a ProgramPlayer that is tied to the page by
 * callbacks. They fetch a program, say whether it is refused, give and keep the share that was
 * played, and deal with programs that are to be read. The album loads on its own, so a refusal may
 * have to wait for it. When the album changes later, as after enrolling with the button below the
 * player, an effect starts a player that still has no medium.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { filter, firstValueFrom } from 'rxjs';
import { type AlbumProgram, ProgramCharge } from '../../../../api/classroom';
import { HttpUtil } from '../../../core/http-util';
import { atHand } from '../../../core/own-storage';
import { Pages } from '../../../core/pages';
import { loadFailure } from '../../../core/reason-of';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { holdersText } from '../holders-text';
import { PlayProgress } from '../play-progress';
import { Player } from '../player/player';
import { PlayerPage } from '../player/player-page';
import { ProgramPlayer } from '../player/program-player';
import { placeInList } from '../programs-in-hand';
import { PLAYED_PROGRAM } from '../session-keys';
import { refusalOf } from '../viewing-gate';
import { EnrollButton } from './enroll-button';
import { readAlbum } from './read-album';

/** Plays the films and sounds of an album to its readers, and goes on tomorrow where they stop today. */
@Component({
  selector: 'app-fashion-classroom-show-play',
  imports: [EnrollButton, IonContent, PageHeader, Player, ResizeImgFullDirective],
  template: `
    <app-page-header plain />
    <ion-content>
      @let known = album.value();
      <app-player [of]="player" [cover]="known?.coverPicture" [albumScanNum]="known?.scanNum" />
      @if (known) {
        <div class="card">
          <span class="cover"
            ><img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="known.coverPicture" alt=""
          /></span>
          <span>
            <b class="ellipsis">{{ known.albumName }}</b>
            <small>{{ holdersText(known) }}</small>
          </span>
          <app-enroll-button [album]="album" [chargeDesc]="player.program()?.albumName ?? null" />
        </div>
      }
    </ion-content>
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr) auto;
      gap: 0.2rem;
      align-items: center;
    }
    .cover {
      overflow: hidden;
      width: 0.88rem;
      height: 0.88rem;
      border-radius: 50%;
    }
    b {
      display: block;
      font-weight: 600;
    }
    small {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
  `,
})
export default class FashionClassroomShowPlayPage extends PlayerPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly progress = inject(PlayProgress);
  protected readonly album = readAlbum(this.albumId);
  /**
   * Carries the failure where there is no album, so that waiting for it ends either way. It is
   * made here because toObservable needs an injection context.
   */
  private readonly albumAnswer = toObservable(computed(() => this.album.value() ?? this.album.failure()));
  protected readonly holdersText = holdersText;

  protected readonly player = new ProgramPlayer({
    program: (programId) => this.http.getData('infomanage/contentalbum/showprogramsdetails', { programId }),
    refusal: (program) => this.refusal(program),
    playedBefore: (programId) => this.progress.of(this.albumId())[programId],
    keepPlayed: (programId, percent) => this.progress.save(this.albumId(), programId, percent),
    readInstead: (program) => this.readInstead(program),
  });

  constructor() {
    super();
    effect(() => {
      // Just enrolled: what was refused at first opens now.
      const album = this.album.value();
      // The album alone may set off this effect. Tracked, the player's signals would run it again
      // with each change of medium or loading.
      untracked(() => {
        // `loading` keeps this from beginning a second time while a program is still on its way.
        // An album that is still refused starts nothing.
        const isWaiting = album && !this.player.medium() && !this.player.loading() && !refusalOf(album);
        if (isWaiting) void this.player.begin(this.first());
      });
    });
  }

  /** Whoever came by a link hasn't been asked on the album's page. */
  private async refusal(program?: AlbumProgram): Promise<string | undefined> {
    // A program of another charge type than PAID opens without waiting for the album. Called
    // without a program, the check goes on to the album too.
    if (program && Number(program.programChargeType) !== ProgramCharge.PAID) return undefined;
    // filter(Boolean) skips the undefined of an album that is still loading. toObservable
    // completes when the page is destroyed, and without the default value firstValueFrom would
    // then reject with an EmptyError.
    await firstValueFrom(this.albumAnswer.pipe(filter(Boolean)), { defaultValue: undefined });
    const [album, failure] = [this.album.value(), this.album.failure()];
    // An album that failed to load refuses too, with the message of that failure as the reason.
    return album ? refusalOf(album, program) : failure && loadFailure(failure);
  }

  /** The medium stays, and only the list says where the reader is. Without any the program's own page is better. */
  private readInstead({ programId }: AlbumProgram): void {
    // Written before the early return, so that the program is noted in both cases. With a medium
    // this is all that happens here.
    atHand.write(PLAYED_PROGRAM, programId);
    if (this.player.medium()) return;
    const query = { albumId: this.albumId(), programId, ...placeInList(this.player.programs.rows, programId) };
    void this.pages.replace('/infomodule/FashionClassroomShowDetailPage', query);
  }
}
