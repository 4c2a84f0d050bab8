/*
 * Sets up the single-picture page for a logo. As with its siblings, the class hands the inherited
 * page a path, a fixed description and the input that holds the present picture, while markup and
 * styles are shared.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { PageHeader } from '../../shared/page-header/page-header';
import { type SinglePicture, SinglePicturePage } from './single-picture.page';

/**
 * Sets no isOptional, unlike the banner, cover and team descriptions. The square shape is given
 * twice, for the example and for the picture itself.
 */
const logo: SinglePicture = {
  title: '上传Logo',
  example: { heading: 'logo示例图', picture: 'assets/security/upload_logo.png', shape: 'square' },
  wanted: '请上传Logo图片',
  tip: '为更好的手机展示效果，logo为白底，限200k以内',
  shape: 'square',
};

@Component({
  selector: 'app-upload-logo',
  imports: [ImgOneSelectComponent, IonContent, PageHeader],
  templateUrl: './single-picture.page.html',
  styleUrl: './single-picture.page.scss',
})
export default class UploadLogoPage extends SinglePicturePage {
  readonly logoPathData = input<string>();

  protected readonly path = '/company-demand-publish/upload-logo';
  protected readonly wanted = (): SinglePicture => logo;
  protected readonly current = this.logoPathData;
}
