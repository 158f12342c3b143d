/*
 * Builds the channel list dialog and the rows that its list shows. Each row is laid out here with
 * empty labels and handed to ChatViewListItem, which fills them when it receives a channel; the
 * dialog as a whole is driven by ChatView.
 */
import { prefab } from '@/engine';
import { headIcon } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  closeIcon,
  dialog,
  hidden,
  label,
  list,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { ChatView } from './ChatView';
import { ChatViewListItem } from './ChatViewListItem';

const LIST = { width: 620, height: 860 } as const;
const ROW = { width: LIST.width - 2 * space.s, height: 132 } as const;
const TEXT_LEFT = 132;
const ICON_SIZE = 66;

function channelRow(): ChatViewListItem {
  const headicon = headIcon(92);
  headicon.SetEnable(false);
  // The order matters: ChatViewListItem shows the icon whose index is the channel's cmd minus 2,
  // so cmd 4 lights index 2, the globe.
  const iconFrams = [
    picture('icon/house-with-garden', ICON_SIZE),
    picture('icon/house-with-garden', ICON_SIZE),
    picture('icon/globe-showing-asia-australia', ICON_SIZE),
    picture('icon/classical-building', ICON_SIZE),
  ].map(({ node }) => node);
  const unreadLabel = label('', textOn('pink', 20));
  // Hidden until updateLastMsg finds an unread count above zero.
  const unreadBox = hidden(row({ name: 'unread', surface: surface.dot, height: 38, padding: { x: 13 } }, unreadLabel));
  const nameLabel = label('', { ...text.strong, width: 290, align: 'left' });
  const timeLabel = label('', { ...text.tiny, width: 140, align: 'right' });
  // What is left of the row after the portrait's column on the left and a margin on the right;
  // longer messages end in an ellipsis.
  const msgWidth = ROW.width - TEXT_LEFT - space.m;
  const msgRichTxt = richText('', { ...text.small, width: msgWidth, align: 'left', overflow: 'ellipsis' });
  const portrait = box(surface.disc, { width: 100, height: 100 }, ...iconFrams, headicon);
  const root = box(
    surface.card,
    { name: 'channelRow', ...ROW },
    pin(portrait.add(pin(unreadBox, { top: -8, right: -10 })), { left: 16 }),
    pin(nameLabel, { left: TEXT_LEFT, top: 24 }),
    pin(timeLabel, { right: space.m, top: 28 }),
    pin(msgRichTxt, { left: TEXT_LEFT, bottom: 26 }),
  );
  const parts = { iconFrams, headicon, nameLabel, msgRichTxt, timeLabel, unreadBox, unreadLabel };
  return root.addComponent(ChatViewListItem, { ...parts, itemBtn: tappable(root, { pressScale: 0.98 }) });
}

export default prefab(() => {
  // The list receives the channelRow function itself, so that it can build its own cells.
  const parts = { m_closeBtn: closeIcon(), title: label('', text.title), list: list({ ...LIST, cell: channelRow }) };
  const frame = { title: parts.title, close: parts.m_closeBtn, contentWidth: LIST.width };
  return dialog(frame, box(surface.well, LIST, parts.list)).with(ChatView, parts);
});
