import { type Child, node } from '@/engine';
import { at, box, hidden, label, picture, pictureSlot, pin, richText, surface, text } from '@/ui/kit';
import { ItemBgURLType, ItemWordURLType } from './Item_Grade_BG';
import { gradeFrame, gradeWord } from './Item_Grade_BG.prefab';
import { Prop_TotalItem, PropNumberShowType, type ShowTipType } from './Prop_TotalItem';
import { ImgType } from './PropImgSimple';
import { itemIcon } from './PropImgSimple.prefab';

/** The usual sides of an item cell. */
export const ITEM_SIZE = { small: 80, normal: 104, large: 128 } as const;

const NAME_HEIGHT = 34;

const COUNT_MODES = {
  get: PropNumberShowType.Get,
  have: PropNumberShowType.Have,
  need: PropNumberShowType.Need,
  haveAndNeed: PropNumberShowType.HavaAndNeed,
} as const;

export interface ItemCellOptions {
  /** The record's count by default. A `need` turns red when it is not met. */
  readonly count?: keyof typeof COUNT_MODES | 'none';
  /** By default a tap opens the item's tip. `callback` only tells the owner; use `none` inside a tappable card. */
  readonly tap?: 'tip' | 'callback' | 'none';
  readonly tipType?: ShowTipType;
  /** Shows the name below the frame, which makes the cell 34 higher. */
  readonly name?: boolean;
  /** The kind of grade frame; `None` leaves the icon bare. */
  readonly frame?: ItemBgURLType;
  /** Shows the grade's letters on the top edge. */
  readonly gradeWord?: boolean | ItemWordURLType;
  readonly imgType?: ImgType;
}

export function itemCell(size: number = ITEM_SIZE.normal, options: ItemCellOptions = {}): Prop_TotalItem {
  const { count = 'get', tap = 'tip', frame = ItemBgURLType.PropBg, imgType = ImgType.Item } = options;
  const markSize = Math.round(size * 0.3);
  const isFramed = frame !== ItemBgURLType.None;
  const wordKind = options.gradeWord === true ? ItemWordURLType.FlowerGradeWord : options.gradeWord;
  const parts = {
    // An arrangement has no grade to colour a frame.
    plate: isFramed && imgType === ImgType.FlowerArt ? box(surface.card, { width: size, height: size }) : undefined,
    bg: isFramed ? gradeFrame(size, frame) : undefined,
    propImg: itemIcon(size * (isFramed ? 0.78 : 1), imgType),
    cornerSprite: hidden(pin(pictureSlot(markSize), { left: -3, top: -3 })),
    expiretimeIcon: hidden(pin(picture('icon/alarm-clock', markSize), { left: 3, bottom: 5 })),
    gradeWordImg: wordKind ? pin(gradeWord(markSize, wordKind), { top: -6, centerX: 0 }) : undefined,
    numberLabel: count === 'none' ? undefined : countText(size),
  };
  const square = node({ width: size, height: size }, ...present(Object.values(parts)));
  const nameLabel = options.name
    ? label('', { ...text.body, size: text.tiny.size, width: size + 10, height: NAME_HEIGHT })
    : undefined;
  const root = node({ name: 'itemCell', width: size, height: size + (nameLabel ? NAME_HEIGHT : 0) }, square);
  if (nameLabel) root.add(at(square, 0, NAME_HEIGHT / 2), at(nameLabel.node, 0, -size / 2));
  return root.addComponent(Prop_TotalItem, {
    ...parts,
    nameLabel,
    numberType: count === 'none' ? undefined : COUNT_MODES[count],
    isChangeColor: count === 'need',
    enableClick: tap !== 'none',
    isShowTip: tap === 'tip',
    TipType: options.tipType,
  });
}

function countText(size: number) {
  const style = size > ITEM_SIZE.normal ? text.overlay : text.overlaySmall;
  return pin(richText('', { ...style, width: size - 16, height: 30, align: 'right' }), { right: 8, bottom: 3 });
}

function present(children: readonly (Child | undefined)[]): Child[] {
  return children.filter((child) => child !== undefined);
}
