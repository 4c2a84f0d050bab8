/*
 * Pins down which banner the theme page takes from its address: two spellings of one stored
 * picture give its path, the other five values an empty string.
 */
import { TestBed } from '@angular/core/testing';
import { settings } from '../../../settings/settings';
import { FakePlatform } from '../../core/testing/fake-platform';
import ThemeDetailPage from './theme-detail.page';

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['themes/1.jpg', 'themes/1.jpg'],
  [`${settings.imgBaseUrl}themes/1.jpg`, 'themes/1.jpg'],
  ['https://elsewhere.example/c.png', ''],
  [' https://elsewhere.example/OSSAccessKeyId/c.png', ''],
  ['//elsewhere.example/c.png', ''],
  ['/\\elsewhere.example/c.png', ''],
  ['/\t/elsewhere.example/OSSAccessKeyId/c.png', ''],
])('takes "%s" from its address as the banner "%s"', (themeBanner, banner) => {
  new FakePlatform();
  const page = TestBed.createComponent(ThemeDetailPage);
  page.componentRef.setInput('themeBanner', themeBanner);
  // The brackets reach a protected member; the signal is computed when read, so nothing has to be
  // rendered first.
  expect(page.componentInstance['banner']()).toBe(banner);
});
