import { platform } from './Platform';

/** Runs game code on behalf of the loop: one failing callback is logged and must not stop the others. */
export function guarded(action: () => void): void {
  try {
    action();
  } catch (error) {
    platform().console.error(error);
  }
}
