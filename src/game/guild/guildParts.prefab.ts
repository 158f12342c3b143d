/*
 * Small building blocks that the guild screens share: flag and post pictures, the funds chip, the
 * red dot, the copy button and the notice board. The picture, flag and funds builders make the
 * nodes first and then attach the component that drives them, returning that component so that a
 * caller can use it both as a child and as a part.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, type Label, type Node, node, nodeOf, type Size } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { type ResourceCellOptions, resourceChip } from '@/game/items/MoneyItem.prefab';
import {
  box,
  dotOn,
  paragraph,
  pictureSlot,
  scrollArea,
  space,
  surface,
  TOUCH_SIZE,
  tag,
  tappable,
} from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { Guild_RedPoint, type GuildCondition, type GuildRedPointParts } from './Guild_RedPoint';
import { GuildInfo_Flag, GuildInfo_FlagImg, GuildInfo_PowerImg } from './GuildInfo_Flag';
import { GuildPropResItem } from './GuildPropResItem';

/**
 * A flag 150 wide is 180 high.
 */
const FLAG_HEIGHT_PER_WIDTH = 1.2;

export function flagPicture(width: number): GuildInfo_FlagImg {
  const icon = pictureSlot(width, width * FLAG_HEIGHT_PER_WIDTH);
  return icon.node.addComponent(GuildInfo_FlagImg, { icon });
}

/**
 * Wraps a flag picture in a clickable root. When a mark is given, the root takes the mark's size
 * instead of the picture's, so a list cell keeps the same footprint whether or not the mark is
 * showing.
 */
export function flagButton(width: number, selectedMark?: Node): GuildInfo_Flag {
  const icon = flagPicture(width);
  const size = selectedMark ?? icon.node;
  // The mark goes in only if there is one, and ahead of the icon.
  const root = node(
    { name: 'flag', width: size.width, height: size.height },
    ...(selectedMark ? [selectedMark] : []),
    icon,
  );
  return root.addComponent(GuildInfo_Flag, { icon, selectedMark });
}

export function postPicture(size: number): GuildInfo_PowerImg {
  const icon = pictureSlot(size);
  return icon.node.addComponent(GuildInfo_PowerImg, { icon });
}

/**
 * The chip's own parts are passed on with the money type fixed to guild gold; the options reach
 * only the chip.
 */
export function guildFundsCell(options?: ResourceCellOptions): GuildPropResItem {
  const [root, parts] = resourceChip(options);
  return root.addComponent(GuildPropResItem, { ...parts, moneyType: MoneyType.guildGold });
}

/** Puts a dot on something, lit while any of the conditions holds. */
export function withGuildBadge<C extends Child>(target: C, ...typeList: readonly GuildCondition[]): C {
  // The dot is attached to the target's own node, and the target comes back unchanged, so a call
  // can wrap a part in the middle of a layout without altering its type.
  const parts = { ID: RedpointID.RD_Guild, isInitActive: true, redPointNode: dotOn(target), typeList };
  nodeOf(target).addComponent(Guild_RedPoint<GuildRedPointParts>, parts);
  return target;
}

export function copyButton(): SimpleButton {
  return tappable(node({ name: 'copyId', width: TOUCH_SIZE, height: 60 }, tag('复制', 'blue')));
}

/** A guild's notice for reading. A long one scrolls. */
export function noticeBoard({ width, height }: Size): { readonly node: Node; readonly label: Label } {
  // The text is narrower than the board by `space.m` on each side, and the scroll area below is
  // shorter by `space.s` at top and bottom, so text scrolls within the panel's edges. The label is
  // returned apart from the node because callers fill it later.
  const label = paragraph('...', width - 2 * space.m, { size: 26 });
  const area = scrollArea({ width, height: height - 2 * space.s }, label);
  return { node: box(surface.well, { width, height }, area), label };
}
