import { type Child, Mask, type Node, node, nodeOf, type Sprite } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, DIALOG_CONTENT_WIDTH, fill, picture, pictureSlot, surface } from '@/widgets/kit';

export function coinIcon(size = 40): PropImgSimple {
  const icon = itemIcon(size);
  icon.SetPropID(MoneyType.freeMoney);
  return icon;
}

/** Rounds a picture's corners and gives it a card's edge. The picture follows the frame's size. */
export function framed(content: Node): Node {
  const { radius, border } = surface.card;
  return node(
    content.size,
    fill(node(content.size, fill(content)).with(Mask, { radius })),
    fill(box({ radius, border })),
  );
}

/** A corner of the shop, as wide as a dialog's content, with things standing in it. */
export function roomScene(art: string, height: number, ...children: readonly Child[]): Node {
  return framed(picture(art, DIALOG_CONTENT_WIDTH, height).node).add(...children.map(nodeOf));
}

/** A round place for a customer's head. */
export function portrait(size: number): { readonly frame: Node; readonly head: Sprite } {
  const head = pictureSlot(size - 8);
  const cutOut = node(head.node.size, head).with(Mask, { shape: 'ellipse' });
  return { frame: box(surface.disc, { width: size, height: size }, cutOut), head };
}
