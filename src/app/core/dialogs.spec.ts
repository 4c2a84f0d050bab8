import { TestBed } from '@angular/core/testing';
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
