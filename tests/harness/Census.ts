import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { Node } from '@/engine';
import type { Game } from './Game';

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

/** Counts what a running client holds on to. */
export class Census {
  private readonly seen = new Map<number, WeakRef<Node>>();

  constructor(private readonly game: Game) {}

  /** Remembers the nodes that are in the tree now, without keeping them alive. */
  watchNodes(): void {
    for (const node of this.game.client.engine.director.root.walk()) {
      if (!this.seen.has(node.id)) this.seen.set(node.id, new WeakRef(node));
    }
  }

  async take() {
    const { EventMgr } = await import('@/base/EventMgr');
    const { director, scheduler, assets } = this.game.client.engine;
    const nodes = [...director.root.walk()];
    const signals = [director.afterDraw, director.root.resized];
    return {
      nodes: nodes.length,
      components: nodes.flatMap((node) => node.components).length,
      listeners: signals.reduce((sum, signal) => sum + signal.size, EventMgr.Instance.listenerCount),
      timers: scheduler.timerCount + this.game.world.clock.pendingTimeouts,
      tweens: scheduler.animators.size,
      textures: assets.textureCount,
      ...(await this.countStrays()),
    };
  }

  /** Watched nodes that have left the tree but not the memory. This finds a forgotten listener in any registry. */
  private async countStrays() {
    const { lines } = this.game.platform.console;
    lines.splice(0, lines.length, ...lines.filter(({ level }) => level === 'error'));
    // A weak reference keeps its target until the end of the task that last used it.
    await new Promise((resolve) => setImmediate(resolve));
    collectGarbage();
    const { root } = this.game.client.engine.director;
    const strays = [...this.seen.values()].flatMap((ref) => ref.deref() ?? []).filter((node) => !node.isWithin(root));
    // A pool may keep a few live nodes; nothing has a use for a destroyed one.
    return { strayNodes: strays.length, destroyedNodes: strays.filter((node) => !node.isValid).length };
  }
}
