/*
 * Sets up the single-picture page for a studio's team photo. The description is a constant, the
 * photo already there comes in as an input, and markup, styles and remaining behaviour are shared
 * with the sibling pages.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { PageHeader } from '../../shared/page-header/page-header';
import { type SinglePicture, SinglePicturePage } from './single-picture.page';

const team: SinglePicture = {
  title: '上传团队合影图片',
  example: { heading: '团队合影示例图', picture: 'assets/security/upload_team.jpg' },
  wanted: '请上传团队合影图片',
  tip: '请按模版作图，上传图片限200K以内。',
  isOptional: true,
};

/** The designers of a studio in one photo. */
@Component({
  selector: 'app-upload-team-pic',
  imports: [ImgOneSelectComponent, IonContent, PageHeader],
  templateUrl: './single-picture.page.html',
  styleUrl: './single-picture.page.scss',
})
export default class UploadTeamPicPage extends SinglePicturePage {
  readonly teamPicPathData = input<string>();

  protected readonly path = '/company-info/studio/upload-team-pic';
  protected readonly wanted = (): SinglePicture => team;
  /**
   * Stays below the input it refers to, as fields are initialised in order. Passing the signal
   * keeps later input values visible.
   */
  protected readonly current = this.teamPicPathData;
}
