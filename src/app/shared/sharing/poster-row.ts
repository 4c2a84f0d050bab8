import { afterNextRender, Component, ElementRef, inject, NgZone } from '@angular/core';

/** Slides side by side, the one in view in the middle. The others fade and step back the further away they are. */
@Component({
  selector: 'app-poster-row',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      gap: 0.24rem;
      align-items: center;
      overflow: auto hidden;
      // Room that lets the first and the last slide reach the middle.
      padding: 0 calc(50% - 2.8rem);
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    :host ::ng-deep > * {
      flex: none;
      scroll-snap-align: center;
    }
  `,
})
export class PosterRow {
  private readonly row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);

  constructor() {
    afterNextRender(() =>
      this.zone.runOutsideAngular(() => {
        const arrange = () => this.arrange();
        this.row.addEventListener('scroll', arrange, { passive: true });
        // Pictures make their slides higher.
        this.row.addEventListener('load', arrange, { capture: true });
        arrange();
      }),
    );
  }

  /** Which slide is in view. */
  get activeIndex(): number {
    const distances = this.distances.map(Math.abs);
    return distances.indexOf(Math.min(...distances));
  }

  get active(): HTMLElement {
    return this.row.children[this.activeIndex] as HTMLElement;
  }

  /** How many slides each one lies beside the middle. */
  private get distances(): number[] {
    const middle = this.row.scrollLeft + this.row.clientWidth / 2;
    return [...this.row.children].map((slide) => {
      const { offsetLeft, offsetWidth } = slide as HTMLElement;
      return (offsetLeft + offsetWidth / 2 - middle) / (offsetWidth || 1);
    });
  }

  private arrange(): void {
    this.distances.forEach((distance, index) => {
      const away = Math.min(Math.abs(distance), 2);
      const { style, offsetHeight } = this.row.children[index] as HTMLElement;
      const scale = Math.min(1, this.row.clientHeight / offsetHeight);
      style.opacity = String(1 - away / 2);
      style.transform = `perspective(1200px) translateZ(${-150 * away}px) scale(${scale})`;
    });
  }
}
