/*
 * Holds what the competition's prefabs share: the content width, the tier trophies and a wrapper
 * that adds a red dot.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, type Node, nodeOf } from '@/engine';
import type { GuildCondition } from '@/game/guild/Guild_RedPoint';
import { dotOn, picture } from '@/widgets/kit';
import { GuildMatch_RedPoint } from './GuildMatch_RedPoint';

export const PAGE_CONTENT_WIDTH = 702;

/**
 * Keep the order of TIERS, since the score card pairs the two by index.
 */
const TROPHIES = ['art/guildmatch/copper', 'art/guildmatch/silver', 'art/guildmatch/gold', 'art/guildmatch/diamond'];

/** One for each tier, the lowest first. */
export function trophies(size: number): Node[] {
  return TROPHIES.map((path) => picture(path, size).node);
}

/**
 * Returns the target itself, so the call can wrap a part in the middle of a layout.
 */
export function withMatchBadge<C extends Child>(target: C, condition: GuildCondition, ID = RedpointID.RD_Guild): C {
  const parts = { ID, isInitActive: true, redPointNode: dotOn(target), typeList: [condition] };
  nodeOf(target).addComponent(GuildMatch_RedPoint, parts);
  return target;
}
