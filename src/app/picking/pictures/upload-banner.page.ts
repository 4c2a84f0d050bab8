/*
 * Sets up the page for one picture in two variants, a wide advertising picture and a square cover,
 * each described by a constant. The class adds only its path, its wording and the picture it was
 * opened with. Markup and styles are the shared single-picture ones, and the remaining behaviour
 * is inherited from SinglePicturePage.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { PageHeader } from '../../shared/page-header/page-header';
import { type SinglePicture, SinglePicturePage } from './single-picture.page';

const banner: SinglePicture = {
  title: '上传广告图',
  example: {
    text: '广告图示例：将在广告投放、信息内容浏览时使用此图，充分展示宣传效果（尺寸要求：宽高比例16:9，建议694*390px，不能有联系信息）',
    picture: 'assets/security/upload_sample.jpg',
  },
  wanted: '请上传广告图',
  tip: '请按模版作图，图片大小限300K以内',
  isOptional: true,
};

const albumBanner: SinglePicture = {
  title: '上传头图/封面',
  example: {
    text: '要求：宽高比例1:1（正方形）图片',
    picture: 'assets/security/upload_album_banner.jpg',
    shape: 'cover',
  },
  wanted: '请上传头图/封面',
  tip: '请按模版作图。',
  isOptional: true,
};

/** The wide picture with which a company or a publication advertises itself, or the cover of a classroom album. */
@Component({
  selector: 'app-upload-banner',
  imports: [ImgOneSelectComponent, IonContent, PageHeader],
  templateUrl: './single-picture.page.html',
  styleUrl: './single-picture.page.scss',
})
export default class UploadBannerPage extends SinglePicturePage {
  readonly bannerPathData = input<string>();
  readonly type = input<string>();

  protected readonly path = '/company-demand-publish/upload-banner';
  /**
   * A function, because inputs have no value yet while fields are initialised. Only 'albumBanner'
   * picks the cover; a missing or unknown type gives the wide banner.
   */
  protected readonly wanted = (): SinglePicture => (this.type() === 'albumBanner' ? albumBanner : banner);
  /**
   * The signal itself is passed on, not its value, so later changes of the input are seen.
   */
  protected readonly current = this.bannerPathData;
}
