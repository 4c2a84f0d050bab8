/*
 * Checks that the slides keep their position when equal paths arrive in a new array, and return to
 * the first when the paths differ. Scrolling is imitated by setting the position and sending the
 * event by hand.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtil } from '../common-util';
import { ImgService } from '../media/img.service';
import { MediaSlides } from './media-slides';

afterEach(() => vi.unstubAllGlobals());

it('stays at its picture when the same ones come once more, and begins anew with others', () => {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonUtil, useValue: {} },
      { provide: ImgService, useValue: { displayAddress: async () => '' } },
    ],
  });
  const slides = TestBed.createComponent(MediaSlides);
  const show = (...paths: string[]) => {
    slides.componentRef.setInput('paths', paths);
    slides.detectChanges();
    TestBed.tick();
    return [track().scrollLeft, slides.nativeElement.querySelector('.counter').textContent];
  };
  const track = (): HTMLElement => slides.nativeElement.querySelector('.track');
  expect(show('a.jpg', 'b.jpg')).toEqual([0, '1/2']);
  // The index is the scroll position divided by this width: 300 / 300 gives 1, which the counter
  // shows as 2/2.
  Object.defineProperty(track(), 'clientWidth', { value: 300 });
  track().scrollLeft = 300;
  track().dispatchEvent(new Event('scroll'));
  expect(show('a.jpg', 'b.jpg')).toEqual([300, '2/2']);
  expect(show('c.jpg', 'd.jpg')).toEqual([0, '1/2']);
});
