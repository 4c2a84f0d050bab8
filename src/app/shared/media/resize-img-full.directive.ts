import { booleanAttribute, Directive, inject, input, numberAttribute } from '@angular/core';
import { ShareCopies } from './share-copies';
import { ShownPicture } from './shown-picture';

/** Covers the parent box with the picture. */
@Directive({ selector: 'img[resizeImgFull]' })
export class ResizeImgFullDirective extends ShownPicture {
  readonly address = input<string | null>(undefined, { alias: 'resizeImgFull' });
  readonly isResize = input(true, { transform: booleanAttribute });
  /** The width in pixels to ask the store for, where it isn't the one that the place needs. */
  readonly imgWidth = input(0, { transform: numberAttribute });
  /** Keeps a copy at hand for the posters of the share sheet. */
  readonly isShare = input(false, { transform: booleanAttribute });
  /** The address is the picture's data, or one that needs no signature. */
  readonly isBase64 = input(false, { transform: booleanAttribute });
  /** Shows a copy that a canvas can read, for posters that become pictures themselves. */
  readonly addSuffix = input(false, { transform: booleanAttribute });
  protected readonly patience = 3000;
  private readonly copies = inject(ShareCopies);

  protected override prepare(): void {
    if (this.isResize()) this.fillParent('cover');
  }

  protected override widthFor(place: DOMRectReadOnly): number {
    return this.imgWidth() || super.widthFor(place);
  }

  protected override start(address: string): void {
    // Posters are made into pictures as soon as they stand, so that theirs don't wait until they are seen.
    if (this.isBase64()) this.load(address);
    else if (this.addSuffix()) void this.showCopy(address);
    else super.start(address);
  }

  protected override loaded(): void {
    const address = this.address();
    if (this.isShare() && address) this.copies.keep(address);
  }

  /** What another server doesn't let a canvas read would be missing from the saved poster, so it isn't shown either. */
  private async showCopy(address: string): Promise<void> {
    const { signal } = this.leave;
    const copy = await this.copies.copy(address).catch(() => '');
    if (signal.aborted) return;
    if (copy) this.load(copy);
    else this.giveUp();
  }
}
