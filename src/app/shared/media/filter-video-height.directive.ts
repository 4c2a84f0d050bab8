import { Directive, ElementRef, inject } from '@angular/core';

/** On a picture beside videos: gives them its proportions at the width of their common box. */
@Directive({ selector: 'img[filterVideoHeight]', host: { '(load)': 'fit()' } })
export class FilterVideoHeightDirective {
  private readonly picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  protected fit(): void {
    const { parentElement: box, naturalWidth, naturalHeight, dataset } = this.picture;
    if (!box || !naturalWidth || 'missing' in dataset) return;
    const height = (box.clientWidth * naturalHeight) / naturalWidth;
    box.querySelectorAll<HTMLVideoElement>(':scope > video').forEach((video) => (video.style.height = `${height}px`));
  }
}
