import type { CJ_weakguide } from '@/config/CJ_ConfigFile';
import type { Node } from '@/engine';

/** A soft hint whose entrance has been used, on its way through the views. */
export class WeakGuide_Running {
  /** The marked control of the view that opened last. */
  catchNode: Node | undefined;
  private index = 0;

  constructor(readonly cfg: CJ_weakguide) {}

  get CurrentViewId(): number | undefined {
    return this.cfg.next_view_list[this.index];
  }

  get CurrentPosParam(): readonly string[] | undefined {
    return this.cfg.next_pos_list[this.index]?.params;
  }

  AddCatchNode(node: Node): void {
    this.catchNode = node;
  }

  IsMatch(node: Node): boolean {
    return node === this.catchNode;
  }

  /** Tells whether a step is left. */
  nextStep(): boolean {
    return ++this.index < this.cfg.next_view_list.length;
  }
}
