import { pause } from '../../core/pause';

/** Posters are saved three times as large as they are shown. */
const SCALE = 3;
/** How long (in ms) to wait for pictures that are still loading. */
const PATIENCE = 10_000;

/** An element as PNG data address, in its full height where it scrolls. Rejects when one of its pictures can't be had. */
export async function pictureOf(element: HTMLElement): Promise<string> {
  const [{ default: html2canvas }] = await Promise.all([import('html2canvas-pro'), allPictures(element)]);
  // The renderer copies the page first. Beside the client, the element is all that there is to copy.
  const stage = document.createElement('div');
  const copy = element.cloneNode(true) as HTMLElement;
  const originals = element.querySelectorAll('img');
  copy.querySelectorAll('img').forEach(({ style }, index) => {
    // They load once more, and their places must not wait for that.
    const { offsetWidth, offsetHeight } = originals[index];
    Object.assign(style, { width: `${offsetWidth}px`, height: `${offsetHeight}px` });
  });
  Object.assign(stage.style, { position: 'fixed', top: '0', left: '-1000px', width: `${element.offsetWidth}px` });
  copy.style.maxHeight = 'none';
  stage.append(copy);
  document.body.append(stage);
  try {
    const canvas = await html2canvas(copy, { scale: SCALE, backgroundColor: null, logging: false });
    return canvas.toDataURL('image/png');
  } finally {
    stage.remove();
  }
}

/** Waits for the pictures on their way. Those that failed before are asked for once more. */
async function allPictures(element: HTMLElement): Promise<void> {
  const missing = () => [...element.querySelectorAll('img[data-missing]')];
  for (const picture of missing()) picture.dispatchEvent(new Event('askAgain'));
  const end = Date.now() + PATIENCE;
  const isWaiting = () =>
    [...element.querySelectorAll('img')].some((picture) => 'awaited' in picture.dataset || !picture.complete);
  while (isWaiting() && Date.now() < end) await pause(100);
  // What the poster can do without isn't shown then.
  if (isWaiting() || missing().some((picture) => picture.getClientRects().length)) {
    throw new Error('A picture is missing');
  }
}
