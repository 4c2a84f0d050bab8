/*
 * Checks how `Dialogs` copes with overlays that fail, come late or are tapped twice. Stub
 * controllers from the `TestBed` take the toolkit's place. Where the moment matters, a stub keeps
 * its promise's resolver, so that the test decides when an overlay is up or gone. `expect.poll`
 * waits for `create`, which `Dialogs` reaches only after a dynamic import.
 */
import { TestBed } from '@angular/core/testing';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { Dialogs } from './dialogs';

it('asks its questions also after a cover that did not come', async () => {
  const present = vi.fn();
  const lost = () => Promise.reject(new Error('no network'));
  TestBed.configureTestingModule({
    providers: [
      { provide: LoadingController, useValue: { create: lost } },
      { provide: AlertController, useValue: { create: async () => ({ present }) } },
    ],
  });
  const dialogs = TestBed.inject(Dialogs);
  expect(await dialogs.covered(async () => 'done')).toBe('done');
  // `alert` waits for `uncovering`, which `covered` has set from the lost cover. Were that
  // rejection not caught there, this call would reject too and `present` would never run.
  await dialogs.alert({ message: 'Really?' });
  expect(present).toHaveBeenCalledOnce();
});

it('goes a chosen way within the tap, and hands over where it led when the sheet is gone', async () => {
  let close = (_: object) => {};
  const onDidDismiss = () => new Promise<object>((resolve) => (close = resolve));
  const create = vi.fn(async (_: { buttons: { handler?: () => void }[] }) => ({
    present: async () => {},
    onDidDismiss,
  }));
  TestBed.configureTestingModule({ providers: [{ provide: ActionSheetController, useValue: { create } }] });
  const album = vi.fn(async () => 'a.jpg');
  const picture = TestBed.inject(Dialogs).follow('选择', { 拍照: async () => 'b.jpg', 从手机相册选择: album });
  await expect.poll(() => create).toHaveBeenCalled();

  // The buttons keep the order of the ways, so index 1 is the album.
  const { handler } = create.mock.calls[0][0].buttons[1];
  // A double tap.
  for (const tap of [handler, handler]) tap!();
  expect(album).toHaveBeenCalledOnce();
  // The sheet closes without data: the path comes from the promise that the first tap started.
  close({});
  expect(await picture).toBe('a.jpg');
});

it('takes a line of text also from who answers before the question has come up', async () => {
  let arrive = () => {};
  let close = () => {};
  const alert = {
    present: () => new Promise<void>((resolve) => (arrive = resolve)),
    querySelector: () => null,
    onDidDismiss: () => new Promise<void>((resolve) => (close = resolve)),
    dismiss: vi.fn(async () => close()),
  };
  const create = vi.fn(async (_: { buttons: { handler?: (values: object) => void }[] }) => alert);
  TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
  const take = vi.fn();
  const asked = TestBed.inject(Dialogs).ask('数量', { type: 'number' }, take);
  await expect.poll(() => create).toHaveBeenCalled();

  // Index 1 is "确定". `present` is still pending, so `check` gets past `take` and then waits for
  // the alert until `arrive` is called.
  create.mock.calls[0][0].buttons[1].handler!({ text: '50' });
  arrive();
  await asked;
  expect(take).toHaveBeenCalledExactlyOnceWith('50');
  expect(alert.dismiss).toHaveBeenCalledOnce();
});

it('closes a question that comes up after its page was left', async () => {
  let arrive = () => {};
  const present = vi.fn(() => new Promise<void>((resolve) => (arrive = resolve)));
  const dismiss = vi.fn();
  const create = async () => ({ present, dismiss });
  TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
  const dialogs = TestBed.inject(Dialogs);
  for (const isLeft of [false, true]) {
    const asked = dialogs.alert({ message: 'Really?' });
    await expect.poll(() => present).toHaveBeenCalledTimes(isLeft ? 2 : 1);
    // Raises `left` from 0 to 1 while `present` is pending. The stub isn't in the document, so
    // `clear` can't find it: the one dismissal comes from `alert` comparing the counts.
    if (isLeft) dialogs.clear();
    arrive();
    await asked;
    expect(dismiss).toHaveBeenCalledTimes(isLeft ? 1 : 0);
  }
});
