/*
 * Runs the follow button inside a small page against a fake service, to pin down which answer wins
 * when taps and lookups cross. `start` builds the page and returns its element, with `text` to
 * read what the button shows once pending work is done. The tests hold promises open and settle
 * them by hand, so the order of events is theirs to choose.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { CollectAndFollow } from './collect-and-follow';
import { FollowsDirective } from './follows.directive';

@Component({
  imports: [FollowsDirective],
  template: `
    <div class="ion-page">
      <button #follow="follows" [follows]="studio">{{ follow.on() ? '已关注' : '关注' }}</button>
    </div>
  `,
})
class Page {
  protected readonly studio = { caredId: 's1', caredType: 2 };
}

function start(service: object) {
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { viewer: signal('u1') } },
      { provide: CollectAndFollow, useValue: service },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  fixture.detectChanges();
  const page: HTMLElement = fixture.nativeElement.firstElementChild;
  const text = async () => {
    // A timer fires only after the promise callbacks already queued, so a settled answer has
    // reached the button's state before it is drawn.
    await new Promise((done) => setTimeout(done));
    fixture.detectChanges();
    return page.textContent?.trim();
  };
  return { page, text };
}

it('shows what the user has tapped, whatever comes late or not at all', async () => {
  // One resolver for each lookup, in the order asked: the first comes from the first rendering, as
  // the fake viewer `u1` isn't empty.
  const answers: ((isOn?: boolean) => void)[] = [];
  const { page, text } = start({
    isFollowed: () => new Promise((answer) => answers.push(answer)),
    tapFollow: async (_: object, before: boolean) => !before,
  });

  page.querySelector('button')!.click();
  expect(await text()).toBe('已关注');
  // The tap has cleared `latest`, so this answer to the older question is dropped.
  answers[0](false);
  expect(await text()).toBe('已关注');

  page.dispatchEvent(new Event('ionViewDidLeave'));
  page.dispatchEvent(new Event('ionViewWillEnter'));
  answers[1](undefined);
  expect(await text()).toBe('已关注');
  page.dispatchEvent(new Event('ionViewWillEnter'));
  answers[2](false);
  expect(await text()).toBe('关注');
});

it('answers a tap at once, and goes back after a refusal', async () => {
  let answer!: (isOn: boolean) => void;
  const { page, text } = start({
    isFollowed: async () => undefined,
    // Calls `show` before it returns, then stays pending: the button must change on `show` alone.
    tapFollow: (_: object, before: boolean, __: boolean, show: (isOn: boolean) => void) => {
      show(!before);
      return new Promise((done) => (answer = done));
    },
  });
  page.querySelector('button')!.click();
  expect(await text()).toBe('已关注');
  answer(false);
  expect(await text()).toBe('关注');
});
