import { booleanAttribute, Directive, input } from '@angular/core';
import { fitInto, servedWidth } from './fitting';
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
    const { naturalWidth: width, naturalHeight: height, parentElement, style } = this.element;
    if (!this.isResize() || !width || !height || !parentElement) return;
    const box = { width: parentElement.clientWidth, height: parentElement.clientHeight };
    const fit = fitInto(box, { width, height, isShrunk }, this.isFitCenter());
    style.objectFit = fit ?? 'cover';
    // As wide as it has to be to reach the box's height: if the store has less of it, this is its own size.
    const enough = servedWidth((1.1 * box.height * width) / height);
    if (!fit && enough !== width) void this.show(this.address()!, enough);
  }
}
