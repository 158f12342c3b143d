import type { Node } from '@/engine';

export class SpineUtil {
  /** Scales a character for screens that show it smaller. A scale of 1 means "leave it as it is". */
  static SetRoleAnimScale(role: { readonly node: Node }, scale = 1): void {
    if (scale !== 1) role.node.scale = scale;
  }
}
