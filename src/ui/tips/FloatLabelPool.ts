import type { Node, Prefab } from '@/engine';

/** Keeps idle tip nodes for reuse, last in, first out. It starts full. */
export class FloatLabelPool {
  private readonly pool: Node[] = [];

  constructor(
    private readonly loadPfb: Prefab,
    private readonly maxSize: number,
  ) {
    this.InitPool();
  }

  InitPool(): void {
    while (this.pool.length < this.maxSize) this.pool.push(this.loadPfb.create());
  }

  PopPfb(): Node {
    return this.pool.pop() ?? this.loadPfb.create();
  }

  PushPfb(tip: Node): void {
    if (this.pool.length >= this.maxSize) {
      tip.destroy();
      return;
    }
    tip.set({ scale: 1, x: 0, y: 0 }).removeFromParent();
    this.pool.push(tip);
  }
}
