import type { Node, Vec2 } from '@/engine';

export class UiUtils {
  /** The position that would put `b`, under its own parent, exactly where `a` stands. */
  static ConverNode2Node(a: Node, b: Node): Vec2 {
    return b.parent?.worldToLocal(a.worldPosition) ?? a.worldPosition;
  }
}
