interface Choice {
  /** Types or endings, such as "image/*" or ".mp3". */
  accept: string;
  multiple?: boolean;
  /** Opens the camera where there is one. */
  fromCamera?: boolean;
}

/** Taps so soon (in ms) belong to the one that opened the chooser: it isn't there yet. */
const OPENING = 1000;

/** Browsers that have the one tell when a chooser was cancelled. No property says so itself. */
const tellsOfCancel = (): boolean => 'getSetCookie' in Headers.prototype;

/** Lets the user choose files of this device. None when he changes his mind. Has to be called within a tap. */
export function chooseFiles({ accept, multiple = false, fromCamera = false }: Choice): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', accept, multiple, hidden: true });
    if (fromCamera) input.setAttribute('capture', 'environment');
    const finish = () => {
      removeEventListener('click', finish, true);
      input.remove();
      resolve([...(input.files ?? [])]);
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Elsewhere whoever taps the page again has closed the chooser: the button that opened it must not wait for ever.
    if (!tellsOfCancel()) setTimeout(() => input.isConnected && addEventListener('click', finish, true), OPENING);
    // Some web views open the chooser only for an input that is in the page.
    document.body.append(input);
    input.click();
  });
}
