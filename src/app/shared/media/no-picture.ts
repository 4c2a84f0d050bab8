// A picture without proportions of its own: it fills whatever box the real one was to fill. The colours are those of the
// loading pictures, which a data address can't take from the tokens.
const drawing =
  '<svg xmlns="http://www.w3.org/2000/svg" fill="none" stroke="#d4d4d4" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round">' +
  '<rect width="100%" height="100%" fill="#eee" stroke="none"/>' +
  '<svg x="25%" y="25%" width="50%" height="50%" viewBox="0 0 48 48">' +
  '<path d="M20.5 15.5a3.8 3.8 0 1 1 5.3 3.5c-1.2.5-1.8 1.2-1.8 2.4v1.4M24 22.8 7.6 32.6c-1.9 1.2-1.1 3.9 1 3.9h30.8c2.1 0 2.9-2.7 1-3.9L24 22.8Z"/>' +
  '</svg></svg>';

/** Stands wherever a stored picture can't be had, or isn't there yet. */
export const NO_PICTURE = `data:image/svg+xml,${encodeURIComponent(drawing)}`;

/** Takes the place of a picture, in the browser's own mark's stead, and notes its address if it had one. */
export function standIn(picture: HTMLImageElement): void {
  const { dataset } = picture;
  // As it stands there: a body that is being written is stored with it.
  const address = picture.getAttribute('src') ?? '';
  // Empty where the picture was still to come.
  dataset['missing'] ||= address === NO_PICTURE ? '' : address;
  picture.src = NO_PICTURE;
}

/** Does so all over the page. What the network kept away is asked for again once it is back. */
export function standInForMissing(): void {
  const onPicture = (event: 'error' | 'load', act: (picture: HTMLImageElement) => void): void =>
    document.addEventListener(event, ({ target }) => target instanceof HTMLImageElement && act(target), {
      capture: true,
    });
  // The photo viewer has words for it.
  onPicture('error', (picture) => picture.matches('.pswp__img') || standIn(picture));
  onPicture('load', (picture) => picture.src === NO_PICTURE || delete picture.dataset['missing']);
  window.addEventListener('online', () => {
    for (const picture of document.querySelectorAll<HTMLImageElement>('img[data-missing]')) {
      if (picture.dataset['missing']) picture.src = picture.dataset['missing'];
    }
  });
}
