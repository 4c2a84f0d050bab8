/*
 * Shows one entry of the block list in small form, choosing by its type between cleaned text, a
 * picture, the cover of a video, and the name and length of a sound. Text and length follow from
 * the entry at once. A cover may have to be fetched, so an effect looks for it when the entry
 * changes and puts it into a signal that the template reads. An empty line shows nothing.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { musicalNotesOutline, playCircle } from 'ionicons/icons';
import type { BlockEntry } from '../../../core/picked';
import { LazyLoadBgDirective } from '../../../shared/media/lazy-load-bg.directive';
import { VideoCovers } from '../../../shared/media/video-covers';
import { BlockType } from '../../../shared/publications/body/content-blocks';
import { cleanRichText } from '../../../shared/publications/body/rich-text';
import { toTime } from '../../../shared/text/times';

/** What a block holds, in the little room that it has in the list. */
@Component({
  selector: 'app-block-view',
  imports: [IonIcon, LazyLoadBgDirective],
  template: `
    @let entry = this.entry();
    @switch (entry.contentType) {
      @case (types.TEXT) {
        <div class="text" [innerHTML]="text()"></div>
      }
      @case (types.IMAGE) {
        <div class="picture" [lazyLoadBg]="entry.imagesSrc"></div>
      }
      @case (types.VIDEO) {
        <div class="picture video" [lazyLoadBg]="cover()"><ion-icon name="play-circle" /></div>
      }
      @case (types.AUDIO) {
        <div class="sound">
          <ion-icon name="musical-notes-outline" /><span class="ellipsis">{{ entry.fileName }}</span>
          <small>{{ length() }}</small>
        </div>
      }
    }
  `,
  styles: `
    .text {
      max-height: 2.4rem;
      overflow-y: auto;
      line-height: 1.6;
      overflow-wrap: anywhere;
    }

    .picture {
      display: grid;
      place-items: center;
      height: 2.4rem;
      background-position: center;
      background-repeat: no-repeat;
      background-size: contain;
    }

    .video ion-icon {
      border-radius: 50%;
      color: var(--on-accent);
      background: var(--shade);
      font-size: 0.8rem;
    }

    .sound {
      display: flex;
      gap: 0.16rem;
      align-items: center;
      min-height: 0.4rem;

      span {
        flex: 1;
      }

      ion-icon {
        flex: none;
        color: var(--accent);
        font-size: 0.4rem;
      }

      small {
        color: var(--ink-3);
        font-size: var(--text-note);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockView {
  readonly entry = input.required<BlockEntry>();

  private readonly covers = inject(VideoCovers);
  protected readonly types = BlockType;
  /**
   * Stored text is markup and goes into `innerHTML`, so it passes through the cleaning first.
   */
  protected readonly text = computed(() => cleanRichText(this.entry().contentData));
  protected readonly cover = signal('');

  constructor() {
    addIcons({ musicalNotesOutline, playCircle });
    // The entry is read inside the effect, which makes the effect run again for a new one.
    effect(() => void this.findCover(this.entry()));
  }

  protected length(): string {
    const { contentTimeLength } = this.entry();
    // The length may be a number or a string. An empty one or 0 shows nothing instead of a time.
    return contentTimeLength ? toTime(Number(contentTimeLength)) : '';
  }

  private async findCover({ vedioSrc, videoPicture }: BlockEntry): Promise<void> {
    // Blocks of other types have an empty `vedioSrc`, so nothing is fetched for them.
    if (!vedioSrc) return;
    const cover = videoPicture || (await this.covers.firstPicture(vedioSrc));
    // While the picture was awaited the entry may have got another video. A late cover of the old
    // one is dropped then.
    if (vedioSrc === this.entry().vedioSrc) this.cover.set(cover);
  }
}
