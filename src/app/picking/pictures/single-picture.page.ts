import { Directive } from '@angular/core';
import { PicturePage } from '../../shared/media/pickers/picture-page';

/** Wide without a word. A "square" is as large as a logo, a "cover" larger. */
type Shape = 'square' | 'cover';

/** What such a page says and shows. */
export interface SinglePicture {
  title: string;
  example: { heading?: string; text?: string; picture: string; shape?: Shape };
  wanted: string;
  tip: string;
  shape?: Shape;
  /** The form can do without. */
  isOptional?: boolean;
}

/** So long (in ms) a page with two buttons lets its user see what it has handed over. */
const LAST_LOOK = 500;

/** A page that gets one picture, under an example of it. */
@Directive()
export abstract class SinglePicturePage extends PicturePage {
  protected abstract readonly path:
    | '/company-demand-publish/upload-banner'
    | '/company-demand-publish/upload-logo'
    | '/company-info/studio/upload-team-pic';

  protected abstract wanted(): SinglePicture;
  /** Stored path of the picture that the form has. */
  protected abstract current(): string | undefined;

  protected async dismiss(): Promise<void> {
    const paths = await this.upload();
    if (paths) this.pages.answer(this.path, paths[0] ?? null, this.wanted().isOptional ? LAST_LOOK : 0);
  }

  protected deleteImg(): void {
    this.pages.answer(this.path, '');
  }
}
