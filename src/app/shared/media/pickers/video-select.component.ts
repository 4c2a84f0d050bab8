import { Component, effect, inject, input, model, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { videocamOutline } from 'ionicons/icons';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { CoveredVideo } from '../../carousel/covered-video';
import { ImgService } from '../img.service';
import { targetFor, type UploadMeta } from '../upload-rules';

/** From the moment a film is there until it plays by itself. */
const START_DELAY = 500;

/** One film, stored as soon as it is picked. It plays where it was added: `<app-video-select [(path)]="videoPath" />` */
@Component({
  selector: 'app-video-select',
  imports: [CoveredVideo, IonIcon],
  template: `
    @if (path()) {
      <app-covered-video [path]="path()" />
    } @else {
      <button type="button" (click)="uploadVideo()">
        <ion-icon name="videocam-outline" />
        <span>添加视频</span>
      </button>
    }
  `,
  styleUrl: './tiles.scss',
  styles: `
    :host {
      display: block;
    }

    button {
      width: 100%;
      aspect-ratio: 16 / 9;
    }
  `,
})
export class VideoSelect {
  /** Stored path; empty without a film. */
  readonly path = model('');
  /** Where the film belongs, as far as it isn't the signed-in user's company. */
  readonly target = input.required<Partial<UploadMeta>>();

  private readonly images = inject(ImgService);
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly choosing = new OneAtATime();
  private readonly uploading = new OneAtATime();
  private readonly film = viewChild(CoveredVideo);

  constructor() {
    addIcons({ videocamOutline });
    effect((onCleanup) => {
      const film = this.film();
      const start = setTimeout(() => film?.play(), START_DELAY);
      onCleanup(() => clearTimeout(start));
    });
  }

  /** While a film is under way nothing can be sent, and the user is told so. */
  isBusy(): boolean {
    if (this.uploading.busy()) void this.dialogs.showToast('正在上传中请稍后');
    return this.uploading.busy();
  }

  protected async uploadVideo(): Promise<void> {
    await this.choosing.run(async () => {
      const film = await this.images.selectVideo();
      if (!film) return;
      const target = targetFor(this.http.getUserAccess(), this.target());
      const paths = await this.uploading.run(() => this.images.uploadFileMultipleFormData([film], target));
      if (paths?.[0]) this.path.set(paths[0]);
    });
  }
}
