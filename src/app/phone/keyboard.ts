import { Keyboard } from '@capacitor/keyboard';
import { fromEvent, map, merge, type Observable } from 'rxjs';
import { isAndroid, isPhone } from './system';

/** On Android a field that gets the cursor from the page opens no keyboard by itself. */
export function showKeyboard(): void {
  if (isPhone() && isAndroid()) void Keyboard.show();
}

/** The height in pixels of a keyboard that lies over the page, told by phones that don't make the page smaller; 0 without. */
export const keyboardHeight = (): Observable<number> =>
  merge(
    fromEvent<Event & { keyboardHeight?: number }>(window, 'native.keyboardshow').pipe(
      map((event) => event.keyboardHeight ?? 0),
    ),
    fromEvent(window, 'native.keyboardhide').pipe(map(() => 0)),
  );
