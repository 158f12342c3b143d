/*
 * Lays out the lottery page: the building site with house, reward strip and team slots, then both
 * players' shares, then the wheel or the congratulation. Helpers return finished components or
 * objects of parts, and the default export merges these into the one object that is handed to
 * MultipleTeamLotteryView. The reward strip, the wheel's stage and the congratulation begin
 * hidden, so none of them shows before the view has loaded a team and knows whether it is done.
 */
import { type Label, node, prefab } from '@/engine';
import { resourceCell } from '@/game/items/MoneyItem.prefab';
import { progressRewardTipOf } from '@/game/items/ProgressRewardTip.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { framedHead } from '@/game/player/cells/playerCells.prefab';
import { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import {
  at,
  box,
  button,
  claimedTick,
  colors,
  column,
  glyph,
  hidden,
  label,
  list,
  named,
  page,
  picture,
  pictureSlot,
  pin,
  progressBar,
  roundSurface,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { partnerCard } from '../partnerCard.prefab';
import { Lottery_ProgressRewardItem } from './Lottery_ProgressRewardItem';
import { Lottery_ProgressRewardTip } from './Lottery_ProgressRewardTip';
import { CELL_DEGREES, Lottery_Turntable, Lottery_TurntableRewardItem, WHEEL_CELLS } from './Lottery_Turntable';
import { Lottery_UserInfoItem } from './Lottery_UserInfoItem';
import { MultipleTeamLotteryView } from './MultipleTeamLotteryView';

const WIDTH = 702;
const SCENE = { width: WIDTH, height: 450 };
const STAGE = { width: WIDTH, height: 620 };
const SLOT = { width: 96, height: 96 };
const BAR_LENGTH = 330;
const WHEEL_SIZE = 560;
const COUNT_RADIUS = 146;
/**
 * The view picks an icon by the reward's index, and its final reward has index 4, so the order
 * counts and the fifth entry is needed.
 */
const REWARD_ICONS = ['icon/package', 'icon/shopping-bags', 'icon/wrapped-gift', 'icon/gem-stone', 'icon/trophy'];

function teamSlot(): Lottery_UserInfoItem {
  const head = framedHead(80);
  const parts = {
    userInfo: head.node.addComponent(UserInfo_item, { ...head, headActive: false }),
    joinNode: column({}, glyph('plus', 40, colors.leafDark), label('去邀请', { ...text.tiny, bold: true })),
    selectedMark: hidden(box(surface.selection, SLOT)),
  };
  // Each part becomes a child, in the order of the keys, so a node added to `parts` also appears
  // in the slot.
  const root = box(surface.card, { name: 'partnerSlot', ...SLOT }, ...Object.values(parts));
  return root.addComponent(Lottery_UserInfoItem, parts);
}

function buildReward(): Lottery_ProgressRewardItem {
  const bg = pictureSlot(50);
  const mask = hidden(pin(claimedTick(), { top: -8, right: -12 }));
  const btnLabel = pin(label('', text.overlaySmall), { bottom: -16, centerX: 0 });
  const root = box(surface.disc, { name: 'buildReward', width: 76, height: 76 }, bg, mask, btnLabel);
  return root.addComponent(Lottery_ProgressRewardItem, { bg, mask, btnClick: tappable(root, { btnLabel }) });
}

/** An upright bar with a reward at each third. */
function rewardStrip() {
  const bar = progressBar({ width: BAR_LENGTH, height: 24, tone: 'gold' });
  bar.node.angle = 90;
  // The bar is centred on 0, so the thirds give y = -55, 55 and 165, the last being the bar's end.
  // The rewards are siblings of the bar, not children, or its quarter turn would tip them over
  // too.
  const rewardList = [1, 2, 3].map((thirds) => at(buildReward(), 0, BAR_LENGTH * (thirds / 3 - 0.5)));
  const txtProgress = at(label('', text.overlaySmall), 0, -BAR_LENGTH / 2 - 24);
  return {
    bar,
    rewardList,
    txtProgress,
    rewardListContent: hidden(at(node({}, bar, ...rewardList, txtProgress), -280, 0)),
  };
}

function wheel(): Lottery_Turntable {
  const rewardList = Array.from({ length: WHEEL_CELLS }, (_, index) => {
    const txtNum = at(label('', { ...text.strong, size: 26, width: 76 }), 0, COUNT_RADIUS);
    // The label sits straight above the cell's origin, and the cell's own angle swings it to its
    // place: cell 1 stands at 36 degrees, cell 2 at 72. TurnTo relies on these same angles to
    // bring a cell under the pointer.
    return node({ angle: CELL_DEGREES * index }, txtNum).addComponent(Lottery_TurntableRewardItem, { txtNum });
  });
  return node({}, picture('art/teams/wheel', WHEEL_SIZE), ...rewardList).addComponent(Lottery_Turntable, {
    rewardList,
  });
}

function wheelAndButtons() {
  // Holds the cost of a spin, not the caption. It is handed to the button as its `btnLabel`, so
  // the view can change the number and leave 开始 alone.
  const btnLabel = at(label('', { ...textOn('pink', 30), width: 80 }), 18, -28);
  const price = [at(picture('icon/brick', 34), -32, -28), btnLabel];
  const hub = box(
    roundSurface('pink'),
    { name: 'spin', width: 176, height: 176 },
    at(label('开始', textOn('pink', 44)), 0, 22),
    ...price,
  );
  // The order of the keys is the order of the children: the glow comes before the wheel, the hub
  // after it.
  const parts = {
    freeNode: hidden(picture('art/teams/wheel_glow', WHEEL_SIZE + 120).node),
    turntable: wheel(),
    btnStart: tappable(hub, { btnLabel }),
    btnRatio: pin(named('multiplier', button('', { tone: 'blue', size: 'small', width: 124 })), {
      right: 0,
      bottom: 0,
    }),
    consumeItem: pin(itemCell(ITEM_SIZE.small), { left: space.s, bottom: 0 }),
    txtFreeNode: hidden(pin(tag('本次免费', 'gold').node, { left: 0, bottom: space.m })),
  };
  const pointer = at(picture('art/teams/pointer', 64, 80), 0, WHEEL_SIZE / 2 - 10);
  const ratioCaption = pin(label('倍率', { ...text.small, width: 124 }), { right: 0, bottom: 76 });
  // The pointer is a sibling of the wheel, so it stands still while the wheel turns.
  return { ...parts, turntableContent: hidden(node(STAGE, ...Object.values(parts), pointer, ratioCaption)) };
}

function share(card: UserInfo_item, score: Label) {
  const points = row({ gap: 2 }, picture('icon/hammer', 30), score);
  // Two shares and the gap between them fill WIDTH exactly.
  const size = { width: (WIDTH - space.s) / 2, height: 88 };
  return box(surface.card, size, pin(card, { left: space.s }), pin(points, { right: space.s }));
}

export default prefab(() => {
  const congratulation = [label('小屋建成啦！', { ...text.title, size: 52 }), label('全部建造奖励都已领取', text.body)];
  // The keys must match LotteryViewParts, including those that come from the two spread helpers.
  const parts = {
    ...rewardStrip(),
    ...wheelAndButtons(),
    rewardIconList: REWARD_ICONS,
    house: cdnPicture('', { width: 456, height: 399 }),
    friendList: pin(list({ cell: teamSlot, selection: 'single', width: 112, height: SCENE.height, centered: true }), {
      right: space.xs,
    }),
    myUser: partnerCard(68, 124),
    friendUser: partnerCard(68, 124),
    myScore: label('', text.accent),
    firendScore: label('', text.accent),
    propResItem: resourceCell(),
    doneNode: hidden(column({ gap: space.m }, picture('icon/party-popper', 200), ...congratulation)),
    tipNode: progressRewardTipOf(Lottery_ProgressRewardTip),
  };
  const scenery = picture('art/teams/site', SCENE.width, SCENE.height);
  // The wheel's stage and the congratulation share one node, since the view shows one or the
  // other.
  const content = column(
    { gap: space.s },
    node(SCENE, scenery, parts.house, parts.rewardListContent, parts.friendList),
    row({ gap: space.s }, share(parts.myUser, parts.myScore), share(parts.friendUser, parts.firendScore)),
    node(STAGE, parts.turntableContent, parts.doneNode),
  );
  // The tip is added to the page and not to the column, where it would be laid out as one more
  // row.
  return page({ title: '一起盖小屋', tools: [parts.propResItem] }, content)
    .add(parts.tipNode.node)
    .with(MultipleTeamLotteryView, parts);
});
