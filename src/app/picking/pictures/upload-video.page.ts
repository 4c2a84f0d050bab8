/*
 * Lets a company choose or remove its film. The picker and the delete button both write to one
 * local path, and nothing leaves the page until it is confirmed. Confirming answers the caller
 * with that path, which is empty after a deletion.
 */
import { Component, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BelongType } from '../../core/constants';
import { Pages } from '../../core/pages';
import { holdsInput } from '../../core/unsaved-input';
import { VideoSelect } from '../../shared/media/pickers/video-select.component';
import { PageHeader } from '../../shared/page-header/page-header';

/** A company's film about itself. */
@Component({
  selector: 'app-upload-video',
  imports: [IonContent, PageHeader, VideoSelect],
  template: `
    <app-page-header title="上传视频" backTo="/tabs/my" />
    <ion-content>
      <section class="card">
        <h2>上传宣传视频</h2>
        <p class="note">请上传30M以内的视频文件，仅只支持mp4/mov格式。</p>
        <app-video-select class="picture" [(path)]="videoPath" [target]="company" />
      </section>
    </ion-content>
    <div class="dock">
      <button type="button" class="button" (click)="delete()">删除</button>
      <button type="button" class="button full" (click)="save()">确定</button>
    </div>
  `,
  styleUrl: './single-picture.page.scss',
})
export default class UploadVideoPage {
  readonly videoData = input<string>();

  private readonly pages = inject(Pages);
  protected readonly company = { belongType: BelongType.Company };
  /**
   * Starts with the film passed in, or '' without one, and is reset whenever that input changes.
   * In between, the picker may overwrite it.
   */
  protected readonly videoPath = linkedSignal(() => this.videoData() ?? '');
  private readonly film = viewChild.required(VideoSelect);

  constructor() {
    // A missing input counts as '', so an untouched page without a film holds no unsaved input.
    holdsInput(() => this.videoPath() !== (this.videoData() ?? ''));
  }

  /**
   * Clears only the local path; the caller learns of it through save().
   */
  protected delete(): void {
    this.videoPath.set('');
  }

  protected save(): void {
    // While the picker is busy the tap has no effect and must be repeated afterwards.
    if (!this.film().isBusy()) this.pages.answer('/company-info/upload-video', this.videoPath());
  }
}
