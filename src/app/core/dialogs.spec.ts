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
  expect(await dialogs.covered(1000, async () => 'done')).toBe('done');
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
  await vi.waitFor(() => expect(create).toHaveBeenCalled());

  const { handler } = create.mock.calls[0][0].buttons[1];
  // A double tap.
  for (const tap of [handler, handler]) tap!();
  expect(album).toHaveBeenCalledOnce();
  close({});
  expect(await picture).toBe('a.jpg');
});
