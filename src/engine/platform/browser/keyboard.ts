/*
 * Feeds the window's key events to a `KeyTracker`, which can ask whether a text field has the
 * focus.
 */
import { KeyTracker } from '../KeyTracker';
import type { Keyboard } from '../Platform';

export function createKeyboard(): Keyboard {
  const keys = new KeyTracker(() => document.activeElement?.matches('input, textarea') ?? false);
  window.addEventListener('keydown', (event) => {
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey;
    if (!isShortcut && keys.press(event.code)) event.preventDefault();
  });
  window.addEventListener('keyup', (event) => keys.release(event.code));
  // A key let go while another window has the focus sends no `keyup` here.
  window.addEventListener('blur', () => keys.loseFocus());
  return keys;
}
