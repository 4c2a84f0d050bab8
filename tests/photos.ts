import { expect, type Page } from '@playwright/test';
import sharp from 'sharp';

export interface Photo {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

export async function photo(name: string, width = 300, height = 300): Promise<Photo> {
  const type = name.endsWith('.png') ? 'png' : 'jpeg';
  const picture = sharp({ create: { width, height, channels: 3, background: '#b8695a' } });
  return { name, mimeType: `image/${type}`, buffer: await picture.toFormat(type).toBuffer() };
}

/** Goes through the sheet of a picture picker and chooses the files. */
export async function pick(page: Page, picker: string, way: string, files: Photo | Photo[]): Promise<void> {
  await page.locator(picker).getByRole('button', { name: '上传图片' }).click();
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: way, exact: true }).click(),
  ]);
  // Nobody chooses so fast that the sheet is still closing.
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await chooser.setFiles(files);
}
