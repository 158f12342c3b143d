import { Logger } from '@/base/Logger';
import type { Node } from '@/engine';
import { ActionPassCatchType, type CatchParam, CatchRoot } from './catchIds';

/** Which node is the catch node of each step. The newest registration wins, whether or not its guide is running. */
export class CatchRegistry {
  private readonly guideRestictMap = new Map<number, Map<number, CatchParam>>();
  private readonly passNodes = new Map<number, ActionPassCatchType>();

  OnCatchItemAdd(guideId: number, steps: readonly number[], node: Node | undefined, catchRoot: CatchRoot): void {
    if (!node) Logger.Error(`引导限制节点为空: ${guideId} ${steps.join()}`);
    const byStep = this.guideRestictMap.get(guideId) ?? new Map<number, CatchParam>();
    this.guideRestictMap.set(guideId, byStep);
    for (const step of steps) byStep.set(step, catchParam(node && new WeakRef(node), node?.id, catchRoot));
  }

  getRestrictCatchParam(guideId: number, step: number): CatchParam | undefined {
    return this.guideRestictMap.get(guideId)?.get(step);
  }

  addPassCatch(type: ActionPassCatchType, node: Node): void {
    this.passNodes.set(node.id, type);
  }

  checkIsSkip(uuid: number): boolean {
    return this.passNodes.get(uuid) === ActionPassCatchType.Skip;
  }

  checkIsNextStep(uuid: number): boolean {
    return this.passNodes.get(uuid) === ActionPassCatchType.NextStep;
  }
}

/** A registration outlives its view, and must not keep the closed view in memory. */
function catchParam(held: WeakRef<Node> | undefined, uuid: number | undefined, catchRoot: CatchRoot): CatchParam {
  return {
    uuid,
    catchRoot,
    get node() {
      const node = held?.deref();
      return node?.isValid ? node : undefined;
    },
  };
}

/** The catcher whose tree a node lies in. */
export function catchRootOf({ path }: Node): CatchRoot {
  if (path.includes('SceneRoot')) return CatchRoot.Map;
  return path.includes('UIManager') ? CatchRoot.UI : CatchRoot.None;
}
