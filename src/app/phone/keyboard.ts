import { Keyboard } from '@capacitor/keyboard';
import { isAndroid, isPhone } from './system';

/** On Android a field that gets the cursor from the page opens no keyboard by itself. */
export function showKeyboard(): void {
  if (isPhone() && isAndroid()) void Keyboard.show();
}
