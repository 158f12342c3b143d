import type { Node } from '@/engine';
import type { IMapSorting } from '@/game/map/IMapSorting';
import { ZqConst } from '@/game/map/ZqConst';

/** A number and its decimal text name the same member. */
export interface SortMember extends Omit<IMapSorting, 'Dispose'> {
  readonly node: Node;
}

/** As a child index, it puts a node last. */
const NOT_A_MEMBER = -1;

export function sortValueAt(y: number): number {
  return ZqConst.MapSiblingBaseIndex - Math.round(y);
}

/** The members of a map's depth order. Each is ordered among the members of its own layer. */
export class DepthOrder {
  private readonly byId = new Map<string, SortMember>();
  private readonly byNode = new Map<Node | undefined, SortMember>();

  /** In the order of joining. */
  get members(): SortMember[] {
    return [...this.byId.values()];
  }

  add(member: SortMember): void {
    this.remove(member.ID);
    this.byId.set(String(member.ID), member);
    this.byNode.set(member.node, member);
  }

  remove(id: SortMember['ID']): void {
    this.byNode.delete(this.byId.get(String(id))?.node);
    this.byId.delete(String(id));
  }

  clear(): void {
    this.byId.clear();
    this.byNode.clear();
  }

  /** Of equal members the earlier ends on top, and children that are no members end above them all. */
  sortAll(): void {
    for (const member of this.members.sort((a, b) => b.SibilingIndex - a.SibilingIndex)) {
      if (member.IsSortingValid()) member.SetSiblingTo0();
      else this.remove(member.ID);
    }
  }

  /**
   * The child index at which a member belongs in its layer. The others are in order already, so this looks only as far
   * as the member has moved: for a walking character, at a neighbour on either side.
   */
  indexFor(id: SortMember['ID']): number {
    const member = this.byId.get(String(id));
    const siblings = member?.node.parent?.children;
    if (!member || !siblings) return NOT_A_MEMBER;
    const current = member.node.siblingIndex;
    const behind = this.slide(member, siblings, current, -1);
    return behind < current ? behind : this.slide(member, siblings, current, 1);
  }

  /** The farthest index in one direction at which another member is out of order with this one. */
  private slide(member: SortMember, siblings: readonly Node[], from: number, step: 1 | -1): number {
    let farthest = from;
    for (let index = from + step; index >= 0 && index < siblings.length; index += step) {
      const other = this.byNode.get(siblings[index]);
      if (!other) continue;
      if ((member.SibilingIndex - other.SibilingIndex) * step <= 0) break;
      farthest = index;
    }
    return farthest;
  }
}
