import { Directive, ElementRef, inject, type OnInit } from '@angular/core';

/** On a carousel's picture: its slide keeps the height of a wide picture from the start, so that the page doesn't jump. */
@Directive({ selector: 'img[filterSlidesHeight]' })
export class FilterSlidesHeightDirective implements OnInit {
  private readonly picture = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    this.picture.parentElement!.style.aspectRatio = '16 / 9';
  }
}
