interface Choice {
  /** Types or endings, such as "image/*" or ".mp3". */
  accept: string;
  multiple?: boolean;
  /** Opens the camera where there is one. */
  fromCamera?: boolean;
}

/** Lets the user choose files of this device. None when he changes his mind. */
export function chooseFiles({ accept, multiple = false, fromCamera = false }: Choice): Promise<File[]> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, { type: 'file', accept, multiple, hidden: true });
    if (fromCamera) input.setAttribute('capture', 'environment');
    const finish = () => {
      input.remove();
      resolve([...(input.files ?? [])]);
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Some web views open the chooser only for an input that is in the page.
    document.body.append(input);
    input.click();
  });
}
