/*
 * Lets the user pick a video and hands it back as a video block. The picker and the page share the
 * path through a two-way binding, and the length is derived from that path. Before save answers,
 * the picker must be idle and both path and length known.
 */
import { Component, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BelongType } from '../../../../core/constants';
import { Dialogs } from '../../../../core/dialogs';
import { OneAtATime } from '../../../../core/one-at-a-time';
import { holdsInput } from '../../../../core/unsaved-input';
import { Pages } from '../../../../core/pages';
import { VideoSelect } from '../../../../shared/media/pickers/video-select.component';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { BlockType } from '../../../../shared/publications/body/content-blocks';
import { lengthOf } from './medium-length';
import { answerTo } from './new-block';

/** A video for a body. */
@Component({
  selector: 'app-add-custom-video',
  imports: [IonContent, PageHeader, VideoSelect],
  template: `
    <app-page-header title="添加视频" />
    <ion-content>
      <section class="card">
        <p class="note">请上传30M以内的视频文件，暂时只支持mp4格式。</p>
        <app-video-select [(path)]="path" [target]="company" />
      </section>
    </ion-content>
    <div class="dock">
      <button type="button" class="button" (click)="delete()">删除</button>
      <button type="button" class="button full" (click)="save()">保存</button>
    </div>
  `,
  styles: `
    .note {
      padding: 0 0 0.2rem;
    }
  `,
})
export default class AddCustomVideoPage {
  readonly video_path = input<string>();
  readonly contentTimeLength = input<string>();
  readonly editFlag = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();
  protected readonly company = { belongType: BelongType.Company };
  protected readonly path = linkedSignal(() => this.video_path() ?? '');
  /**
   * Takes the signal itself, so path has to be declared first. When another video is picked, the
   * length follows the new path.
   */
  private readonly length = lengthOf(this.path);
  /**
   * A required child can't be read before the view exists. It is read in save, which runs on a
   * click and so after that.
   */
  private readonly film = viewChild.required(VideoSelect);

  constructor() {
    holdsInput(() => this.path() !== (this.video_path() ?? ''));
  }

  protected save(): void {
    // While the picker is busy, the click is ignored without a message, as the path may not yet be
    // the one the user means.
    if (this.film().isBusy()) return;
    const vedioSrc = this.path();
    if (!vedioSrc) return void this.dialogs.showToast('您还没上传视频！');
    // A length handed in belongs to the video handed in. With 'a.mp4' and '12' it is used as long
    // as the path is 'a.mp4'; for 'b.mp4' it is dropped, and saving waits for the measured length.
    const known = vedioSrc === this.video_path() ? this.contentTimeLength() : undefined;
    const contentTimeLength = this.length() ?? known;
    if (!contentTimeLength) return void this.dialogs.showToast('视频还未加载完成！');
    const block = answerTo(this.editFlag(), { contentType: BlockType.VIDEO, vedioSrc, contentTimeLength });
    void this.dialogs.showToast('保存成功！');
    this.pages.answer('/company-demand-publish/add-custom-video', block);
  }

  protected delete(): void {
    if (!this.path()) return void this.dialogs.showToast('您还没上传视频！');
    void this.asking.run(async () => {
      if (!(await this.dialogs.confirm({ message: '您确定要删除吗?', short: true }))) return;
      // The binding carries the empty path to the picker as well. The block that was opened isn't
      // touched, since nothing is answered here.
      this.path.set('');
      void this.dialogs.showToast('删除成功');
    });
  }
}
