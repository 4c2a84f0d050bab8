/*
 * Runs the store against a fake upload and checks that it repeats until the form holds no local
 * address.
 */
import { FormGroup } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { ImgService } from '../media/img.service';
import { field } from './field';
import { FormUploads } from './form-uploads';

it('stores what is picked during an upload too, before the form goes out', async () => {
  const form = new FormGroup({ licence: field('blob:1'), pictures: field(['old.jpg']) });
  // The first round sends `blob:1` and, while it runs, adds `blob:2` to the pictures, as a user
  // might. The store then calls itself, finds `blob:2` and sends it in a second round.
  const upload = vi.fn(async (addresses: string[]) => {
    if (addresses.includes('blob:1')) form.controls.pictures.setValue(['old.jpg', 'blob:2']);
    return addresses.map((address) => address.replace('blob:', 'stored/'));
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getUserAccess: () => null } },
      { provide: ImgService, useValue: { uploadFileMultipleFormData: upload } },
    ],
  });
  expect(await TestBed.inject(FormUploads).store(form)).toBe(true);
  expect(form.value).toEqual({ licence: 'stored/1', pictures: ['old.jpg', 'stored/2'] });
});
