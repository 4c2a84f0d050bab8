import { booleanAttribute, Directive, input } from '@angular/core';
import { fitInto } from './fitting';
import { ShownPicture } from './shown-picture';

/** Covers the parent box with the picture, or shows the whole of it there; a small one stays as it is. */
@Directive({ selector: 'img[resizeImg]' })
export class ResizeImgDirective extends ShownPicture {
  readonly address = input<string | null>(undefined, { alias: 'resizeImg' });
  readonly isResize = input(true, { transform: booleanAttribute });
  readonly isFitCenter = input(false, { transform: booleanAttribute });
  protected readonly patience = 5000;

  protected override prepare(): void {
    if (this.isResize()) this.fillParent(this.isFitCenter() ? 'contain' : 'cover');
  }

  protected override loaded(isShrunk: boolean): void {
    if (!this.isResize()) return;
    const { naturalWidth, naturalHeight, parentElement } = this.element;
    if (!naturalWidth || !naturalHeight || !parentElement) return;
    // What the store has shrunk for this place is larger than it.
    const picture = isShrunk ? { width: Infinity, height: Infinity } : { width: naturalWidth, height: naturalHeight };
    const box = { width: parentElement.clientWidth, height: parentElement.clientHeight };
    this.element.style.objectFit = fitInto(box, picture, this.isFitCenter());
  }
}
