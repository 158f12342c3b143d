import type { ActionCatch } from './ActionCatch';
import type { CatchParam, CatchRoot } from './catchIds';

/** Holds the latest catcher of the map and of the views. A call for one that has not registered does nothing. */
export class Action_CatchHandler {
  private readonly catchers = new Map<CatchRoot, ActionCatch>();

  register(catcher: ActionCatch, root: CatchRoot): void {
    this.catchers.set(root, catcher);
  }

  EnableCatch({ catchRoot }: CatchParam): void {
    this.catchers.get(catchRoot)?.OnCatch(catchRoot);
  }

  DisableCatch(): void {
    for (const catcher of this.catchers.values()) catcher.OffCatch();
  }

  enableWatch(root: CatchRoot): void {
    this.catchers.get(root)?.OnWeakCatch(root);
  }

  disableWatch(): void {
    for (const catcher of this.catchers.values()) catcher.OffWeakCatch();
  }
}
