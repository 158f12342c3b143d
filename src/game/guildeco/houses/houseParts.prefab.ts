/*
 * Holds what the flower house screens build alike: the dialog width, the pictures of the houses,
 * the reward button and the strip of slots. The strip makes its cells on demand through slotCell,
 * which joins the drawn parts to HousePlantPosItem.
 */
import type { Node, VirtualList } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, colors, glyph, iconButton, list, named, space, surface, tappable } from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { HousePlantPosItem } from './HousePlantPosItem';

export const HOUSE_DIALOG_WIDTH = 630;
/** One for each place on a page of the garden. */
export const HOUSE_LOOKS = [
  'art/guildeco/house1',
  'art/guildeco/house2',
  'art/guildeco/house3',
  'art/guildeco/house4',
  'art/guildeco/house5',
];
const SLOT_SIZE = 132;

export function previewButton(): SimpleButton {
  return named('preview', iconButton('icon/wrapped-gift', { caption: '奖励' }));
}

function slotCell(isBySelect: boolean): HousePlantPosItem {
  // The plus sign and the flower icon share the middle of the slot, and HousePlantPosItem gets
  // both to switch between empty and planted.
  const addNode = glyph('plus', 56, colors.wood);
  const icon = itemIcon(SLOT_SIZE - space.l);
  const root = box(surface.card, { name: 'slot', width: SLOT_SIZE, height: SLOT_SIZE }, addNode, icon);
  return root.addComponent(HousePlantPosItem, { addNode, icon, isBySelect, btnClick: tappable(root) });
}

/** The player's slots, side by side on a strip of grass. */
export function slotBed({ isBySelect = false } = {}): {
  readonly node: Node;
  readonly plant: VirtualList<HousePlantPosItem>;
} {
  // The height leaves a margin of space.m above and below the slots.
  const size = { width: HOUSE_DIALOG_WIDTH, height: SLOT_SIZE + 2 * space.m };
  const plant = list({
    cell: () => slotCell(isBySelect),
    direction: 'horizontal',
    gap: space.m,
    centered: true,
    ...size,
  });
  // The node is for placing the strip in a layout, the list for the view that fills it.
  return { node: box({ ...surface.well, ...surface.meadow }, size, plant), plant };
}
