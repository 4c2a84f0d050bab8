/*
 * Lets the user upload a sound, listen to it, and hand it back as an audio block. The chosen path
 * and file name live together in one signal that starts from the inputs; the length is worked out
 * from the path. Choosing and deleting change that signal alone, and save turns it into the block
 * that the asking page receives. Saving needs both a path and a length.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { musicalNotesOutline } from 'ionicons/icons';
import { BelongType } from '../../../../core/constants';
import { Dialogs } from '../../../../core/dialogs';
import { HttpUtil } from '../../../../core/http-util';
import { OneAtATime } from '../../../../core/one-at-a-time';
import { holdsInput } from '../../../../core/unsaved-input';
import { Pages } from '../../../../core/pages';
import { ImgService } from '../../../../shared/media/img.service';
import { OssSignDirective } from '../../../../shared/media/oss-sign.directive';
import { targetFor } from '../../../../shared/media/upload-rules';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { BlockType } from '../../../../shared/publications/body/content-blocks';
import { lengthOf } from './medium-length';
import { answerTo } from './new-block';

/** A sound for a body. */
@Component({
  selector: 'app-add-audio',
  imports: [IonContent, IonIcon, OssSignDirective, PageHeader],
  template: `
    <app-page-header title="添加音频" />
    <ion-content>
      <section class="card">
        <p>请上传音频文件，暂时只支持mp3格式,大小限制30M</p>
        <p class="hint">苹果手机需先将音频文件上传到iCloud</p>
        @if (sound().path; as path) {
          <h2 class="ellipsis">{{ sound().fileName }}</h2>
          <audio controls [autoplay]="isNew" [ossSign]="path"></audio>
        } @else {
          <button type="button" class="tile" (click)="addAudio()">
            <ion-icon name="musical-notes-outline" /><span>添加音频</span>
          </button>
        }
      </section>
    </ion-content>
    <div class="dock">
      <button type="button" class="button" (click)="delete()">删除</button>
      <button type="button" class="button full" (click)="save()">保存</button>
    </div>
  `,
  styleUrl: './add-audio.page.scss',
})
export default class AddAudioPage {
  readonly audioUrl = input<string>();
  readonly fileName = input<string>();
  readonly contentTimeLength = input<string>();
  readonly editFlag = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();
  private readonly images = inject(ImgService);
  private readonly http = inject(HttpUtil);
  private readonly choosing = new OneAtATime();

  /**
   * Starts from the inputs, can be overwritten by choosing or deleting, and starts afresh if the
   * inputs change. Path and name are set in one step so that they belong to the same file.
   */
  protected readonly sound = linkedSignal(() => ({ path: this.audioUrl() ?? '', fileName: this.fileName() ?? '' }));
  /**
   * lengthOf calls inject, so it has to run while the page is being constructed, as here. Calling
   * the result in save also asks for a length that is still needed.
   */
  private readonly length = lengthOf(computed(() => this.sound().path));

  constructor() {
    addIcons({ musicalNotesOutline });
    // A missing address counts as an empty one, so a page opened without a sound holds no input
    // until one is chosen.
    holdsInput(() => this.sound().path !== (this.audioUrl() ?? ''));
  }

  /** The user has just chosen it, and hears what it is. */
  protected get isNew(): boolean {
    // Without an audioUrl this is true even for an empty path. Both uses come after a check that
    // there is a path.
    return this.sound().path !== this.audioUrl();
  }

  protected addAudio(): void {
    void this.choosing.run(async () => {
      const target = targetFor(this.http.getUserAccess(), { belongType: BelongType.Other });
      const sound = await this.images.selectAudio(target);
      // When no sound comes back, the present one stays.
      if (sound) this.sound.set(sound);
    });
  }

  protected save(): void {
    const { path: audioUrl, fileName } = this.sound();
    if (!audioUrl) return void this.dialogs.showToast('添加内容不能为空！');
    // The measured length comes first. The one handed in stands in for it only while the sound is
    // unchanged: an opened block with '30' can be saved before measuring ends, but a newly chosen
    // file must wait for its own length.
    const contentTimeLength = this.length() ?? (this.isNew ? undefined : this.contentTimeLength());
    if (!contentTimeLength) return void this.dialogs.showToast('音频还未加载完成！');
    // answerTo fills the unused fields with empty strings and adds editFlag: true when the page
    // was opened on an existing block.
    const block = answerTo(this.editFlag(), { contentType: BlockType.AUDIO, audioUrl, fileName, contentTimeLength });
    void this.dialogs.showToast('保存成功！');
    this.pages.answer('/company-demand-publish/add-audio', block);
  }

  protected delete(): void {
    if (!this.sound().path) return void this.dialogs.showToast('您还没上传音频！');
    void this.asking.run(async () => {
      if (!(await this.dialogs.confirm({ message: '您确定要删除吗?', short: true }))) return;
      // Empties the page and answers nothing yet. As save refuses an empty path, a new sound has
      // to be chosen before a block goes back.
      this.sound.set({ path: '', fileName: '' });
      void this.dialogs.showToast('删除成功');
    });
  }
}
