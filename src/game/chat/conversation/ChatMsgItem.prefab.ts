/*
 * Builds the cell that the message list repeats, for ChatMsgItem to fill. Chat content and system
 * line are siblings within one cell of fixed height, and the component shows one of them.
 * Everything is laid out for a speaker on the left; the nodes listed as upright are those that
 * must not appear mirrored when the cell is flipped for the player's own messages.
 */
import { type BoxStyle, DESIGN_WIDTH, type Node, node } from '@/engine';
import { framedHead, userTitle } from '@/game/player/cells/playerCells.prefab';
import { box, colors, fill, label, pin, richText, row, space, surface, tag, text } from '@/widgets/kit';
import { emojiPicture } from '../ChatMsg_emojiIcon.prefab';
import { ChatMsg_systemText } from './ChatMsg_systemText';
import { ChatMsgItem } from './ChatMsgItem';

const CELL = { width: DESIGN_WIDTH, height: 240 } as const;
/** Where the name and the message begin. */
const LEFT = 152;
const MESSAGE_TOP = 58;
/** Of the system line's middle, from the cell's top. */
const SYSTEM_LINE_DEPTH = 90;
const PLATE_INSET = 11;
const OWN_BUBBLE = { ...surface.bubble, border: { color: colors.leaf, width: 4 } } as const;

/**
 * The tail takes the border's colour and sticks out on the left; mirroring the content brings it
 * to the right.
 */
function bubbleLook(style: BoxStyle): Node {
  const tail = box({ fill: style.border?.color, radius: 8 }, { width: 16, height: 16 });
  return fill(box(style, {}, pin(tail, { left: -20, top: 16 })));
}

function systemLine(): ChatMsg_systemText {
  const rich = richText('', { ...text.small, lineSpacing: 1.7 });
  const bg = box({ ...surface.well, radius: 11 });
  return node({ y: CELL.height / 2 - SYSTEM_LINE_DEPTH }, bg, rich).addComponent(ChatMsg_systemText, { rich, bg });
}

export function messageCell(): ChatMsgItem {
  const head = framedHead(108);
  const nameLabel = label('', { ...text.small, bold: true });
  const vip = tag('', 'gold');
  const userinfoTitle = userTitle(150);
  const namebox = row({ height: 44, gap: space.s }, nameLabel, vip, userinfoTitle);
  // Small enough for the longest text to fit the cell in four lines.
  const msgLabel = richText('', { size: 25, lineSpacing: 1.2 });
  const looks = { own: bubbleLook(OWN_BUBBLE), other: bubbleLook(surface.bubble) };
  // Pinned on all four sides, so it follows the size that fillBubble gives the bubble.
  const itemPlate = pin(box(surface.plate), {
    left: PLATE_INSET,
    right: PLATE_INSET,
    top: PLATE_INSET,
    bottom: PLATE_INSET,
  });
  // The label comes last, to stand in front of the backgrounds and the plate.
  const bubble = node({ name: 'bubble' }, looks.own, looks.other, itemPlate, msgLabel);
  const emoji = emojiPicture(140);
  const chatContent = node(
    CELL,
    pin(head.node, { left: space.m, top: space.m }),
    pin(namebox, { left: LEFT + space.xs, top: space.s }),
    pin(bubble, { left: LEFT, top: MESSAGE_TOP }),
    pin(emoji, { left: LEFT, top: MESSAGE_TOP + space.xs }),
  );
  // Kept out of chatContent, so that neither hiding nor mirroring that node affects it.
  const systemMsgLabel = systemLine();
  return node({ name: 'message', ...CELL }, chatContent, systemMsgLabel).addComponent(ChatMsgItem, {
    ...head,
    chatContent,
    upright: [head, nameLabel, vip, userinfoTitle, msgLabel, emoji].map((part) => part.node),
    msgLabel,
    bubble,
    looks,
    itemPlate,
    namebox,
    nameLabel,
    vipBox: vip.node,
    vipLabel: vip.label,
    userinfoTitle,
    emoji,
    systemMsgLabel,
  });
}
