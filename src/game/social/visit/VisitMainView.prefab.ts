/*
 * Lays out the overlay that a guest sees in another player's home: the host's plate at the top
 * left, the friend request at the top right, the steal counters and deed buttons above the dock,
 * and the dock with the way home and the strip of friends. Texts that depend on the host start
 * empty, and several nodes start hidden, until VisitMainView draws them.
 */
import { InputBlocker, node, prefab } from '@/engine';
import { chatStrip } from '@/game/chat/ticker/ChatArticle.prefab';
import { framedHead, playerCell } from '@/game/player/cells/playerCells.prefab';
import { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import {
  at,
  box,
  button,
  column,
  fill,
  fullScreen,
  glyph,
  hidden,
  label,
  list,
  named,
  picture,
  pin,
  roundSurface,
  row,
  space,
  surface,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { DeedButton } from './DeedButton';
import { VisitFriendItem } from './VisitFriendItem';
import { VisitMainView } from './VisitMainView';

const EDGE = 16;
const DOCK_HEIGHT = 164;
/**
 * Bottom margin for what stands above the dock: the dock's height of 164, its own margin of 16 and
 * a gap.
 */
const ABOVE_DOCK = DOCK_HEIGHT + EDGE + space.m;
const BACK_WIDTH = 132;
const DEED_SIZE = 104;
const BADGE_SIZE = 42;

function stripCell(): VisitFriendItem {
  const head = framedHead(88);
  const nameLab = label('', { ...text.tiny, bold: true, width: 108 });
  const item = column({ gap: 2 }, head, nameLab).addComponent(UserInfo_item, { ...head, nameLab, headActive: false });
  const mark = box(surface.disc, { name: 'steal', width: 46, height: 46 }, picture('icon/tulip', 30));
  const steal = hidden(pin(mark, { top: 2, right: space.xs }));
  // The highlight is the first child and the flower badge the last, so one lies behind the head
  // and the other on top of it.
  const hostMark = hidden(fill(box(surface.cardSelected, { name: 'hostMark' })));
  const root = node({ name: 'stripFriend', width: 120, height: 140 }, hostMark, item, steal);
  return root.addComponent(VisitFriendItem, { item, steal, hostMark });
}

/**
 * Stacks two faces of equal size in one node. The done face starts hidden, and
 * DeedButton.ChangeButtonState later shows one and hides the other.
 */
function deedButton(name: string, icon: string, [offered, done]: readonly [string, string]): DeedButton {
  // Called once for each state, because each needs nodes of its own.
  const face = (caption: string) =>
    box(
      surface.disc,
      { width: DEED_SIZE, height: DEED_SIZE },
      picture(icon, 66),
      pin(label(caption, text.overlaySmall), { bottom: -14, centerX: 0 }),
    );
  const tick = box(roundSurface('green'), { width: BADGE_SIZE, height: BADGE_SIZE }, glyph('check', 24));
  const State01 = named('State01', face(offered));
  // The tick belongs to the done face, so it appears and vanishes with it.
  const State02 = hidden(named('State02', face(done).add(pin(tick, { top: -4, left: -4 }))));
  return node({ name, width: DEED_SIZE, height: DEED_SIZE }, State01, State02).addComponent(DeedButton, {
    State01,
    State02,
  });
}

export default prefab(() => {
  const parts = {
    info: playerCell({ isShowName: true, isShowVip: true }),
    btnStepOn: deedButton('stepOn', 'icon/paw-prints', ['踩一踩', '已踩过']),
    btnThumbsUp: deedButton('thumbsUp', 'icon/thumbs-up', ['点赞', '已点赞']),
    txtGoodLikeNum: label('', { ...textOn('pink', 22), name: 'likesLeft' }),
    btnBack: tappable(
      column({ width: BACK_WIDTH, height: 140 }, picture('icon/house-with-garden', 84), label('回家', text.strong)),
    ),
    btnAddFriend: button('加好友', { tone: 'gold', size: 'small' }),
    friendList: list({ cell: stripCell, direction: 'horizontal', selection: 'single', gap: 2, padding: space.xs }),
    noFriends: hidden(label('好友的花店会列在这里', text.small).node),
    txtTimes: label('', text.overlaySmall),
    txtFriendTimes: label('', text.overlaySmall),
    chatArticle: hidden(chatStrip()),
  };
  const likeCount = box(roundSurface('pink'), { width: BADGE_SIZE, height: BADGE_SIZE }, parts.txtGoodLikeNum);
  // Added to the button's node and not to a face, so the number of likes left stays visible in
  // both states.
  parts.btnThumbsUp.node.add(pin(likeCount, { top: -4, right: -4 }));

  const hostPlate = row({ surface: surface.dock, padding: { left: space.m, right: space.l, y: space.s } }, parts.info);
  // Kept out of the parts above because it wraps btnAddFriend; it is merged in when the component
  // is attached.
  const friendNode = hidden(
    column({ gap: space.xs }, parts.btnAddFriend, label('成为好友才能摘花', text.overlaySmall)),
  );
  const counters = row(
    { surface: surface.veil, gap: space.s, padding: { x: space.m, y: space.s } },
    picture('icon/tulip', 52),
    column({ gap: 2, align: 'start' }, parts.txtTimes, parts.txtFriendTimes),
  );
  // The back button takes the left 132 units, and the divider and the strip are placed from that
  // width. The hint for an empty strip moves right by half of it, 66, which centres it in the
  // space that remains.
  const dock = box(
    surface.dock,
    { height: DOCK_HEIGHT },
    pin(parts.btnBack, { left: space.s }),
    pin(box(surface.divider, { width: 3, height: 112 }), { left: BACK_WIDTH + space.s }),
    at(parts.noFriends, BACK_WIDTH / 2, 0),
    pin(parts.friendList, { left: BACK_WIDTH + space.m, right: space.m, top: space.xs, bottom: space.xs }),
  );

  // The plate and the dock carry an InputBlocker, so that a tap between their controls does not go
  // through to the home behind them.
  return fullScreen(
    pin(hostPlate.with(InputBlocker), { left: EDGE, top: EDGE }),
    pin(friendNode, { right: EDGE, top: EDGE + space.s }),
    pin(parts.chatArticle, { left: EDGE, top: 148 }),
    pin(counters, { left: EDGE, bottom: ABOVE_DOCK }),
    pin(column({ gap: space.l }, parts.btnStepOn, parts.btnThumbsUp), { right: space.l, bottom: ABOVE_DOCK + space.s }),
    pin(dock.with(InputBlocker), { left: EDGE, right: EDGE, bottom: EDGE }),
  ).with(VisitMainView, { ...parts, friendNode });
});
