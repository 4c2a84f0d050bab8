/*
 * Loads the album by its id and builds a ProgramPlayer that fetches programs by theirs. This
 * player is given no callbacks for refusing a program or for keeping how much was played. The word
 * in the header follows the player's program and, until there is one, the state that came in as an
 * input. A program that is to be read goes through readInstead to the detail page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AlbumProgram } from '../../../../api/classroom';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { loadFailure } from '../../../core/reason-of';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { StateWord } from '../../../shared/widgets/state-word';
import { Player } from '../player/player';
import { PlayerPage } from '../player/player-page';
import { ProgramPlayer } from '../player/program-player';
import { placeInList } from '../programs-in-hand';
import { reviewText } from './review-text';

/** Plays the films and sounds of an album to the company that has written it, whatever their state. */
@Component({
  selector: 'app-publish-fashion-classroom-show-play',
  imports: [IonContent, PageHeader, Player, StateWord],
  template: `
    <app-page-header plain backTo="/infomodule/fashionClassroomPage">
      <app-state slot="end" [word]="state()" />
    </app-page-header>
    <ion-content>
      @let known = album.value();
      <app-player [of]="player" [cover]="known?.coverPicture" [albumScanNum]="known?.scanNum" />
    </ion-content>
  `,
})
export default class PublishFashionClassroomShowPlayPage extends PlayerPage {
  /** That of the program which the block belongs to. */
  readonly programState = input('');

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  /**
   * The template has no load state for the album, so a failure is told by the toast.
   */
  protected readonly album = loaded(
    () => this.albumId() || undefined,
    (albumId) => this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId }),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );
  protected readonly player = new ProgramPlayer({
    program: (programId) => this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId }),
    readInstead: (program) => this.readInstead(program),
  });
  /**
   * `??` passes over null and undefined, not 0: a program state of 0 wins over the input, and
   * reviewText then turns to the album. An input left at '' ends there too, since Number('') is 0.
   */
  protected readonly state = computed(() =>
    reviewText(this.album.value(), this.player.program()?.programState ?? this.programState()),
  );

  /** The player keeps what it has: back from there it goes on with that. */
  private readInstead({ programId, albumId }: AlbumProgram): void {
    const query = { albumId, programId, ...placeInList(this.player.programs.rows, programId) };
    // Without a medium there is nothing here to come back to, so the detail page takes this one's
    // place instead of opening on top of it.
    if (this.player.medium()) void this.pages.open('/infomodule/PublishFashionClassroomShowDetailPage', query);
    else void this.pages.replace('/infomodule/PublishFashionClassroomShowDetailPage', query);
  }
}
