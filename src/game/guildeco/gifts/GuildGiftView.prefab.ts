/*
 * Lays out the gift screen: the card of the score box, the two tabs, the list with its empty note,
 * and a bottom line with the button for opening all. The list makes its cells with `giftRow`, and
 * GuildGiftItem fills them. Each tab carries its package as data, by which GuildGiftView picks the
 * gifts to show.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { GuildCondition } from '@/game/guild/Guild_RedPoint';
import {
  box,
  button,
  claimedTick,
  column,
  dotOn,
  emptyHint,
  fill,
  helpButton,
  hidden,
  label,
  list,
  page,
  picture,
  pin,
  progressBar,
  richText,
  row,
  space,
  surface,
  tab,
  tabBar,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { GiftPackage } from '../guildecoApi';
import { infoCard } from '../guildecoParts.prefab';
import { GuildGift_RedPoint } from './GuildGift_RedPoint';
import { GuildGiftItem } from './GuildGiftItem';
import { GuildGiftView } from './GuildGiftView';

/**
 * With `SIDE` on the left and right this makes 702 + 2 * 24 = 750, the page width at which the
 * card and the pinned list frame are equally wide.
 */
const WIDTH = 702;
const SIDE = 24;
const BOX_SIZE = 192;
/**
 * The order has to match the rows of `guild_gift_gradient`, because the view assigns the pictures
 * by index.
 */
const BOX_ORDER = ['1：普通宝箱', '2：黑铁宝箱', '3：青铜宝箱', '4：白银宝箱', '5：黄金宝箱', '6：白金宝箱'];

function giftTab(caption: string, giftType: GiftPackage) {
  // The normal tab starts checked to agree with the package that GuildGiftView starts with; its
  // `onTab` ignores a tab that is already current.
  const toggle = tab<GiftPackage>(caption, { width: 180, checked: giftType === GiftPackage.Normal });
  toggle.setData(giftType);
  const badge = { ID: RedpointID.RD_Guild, redPointNode: dotOn(toggle), typeList: [GuildCondition.Gift], giftType };
  toggle.node.set({ name: `giftTab${giftType}` }).addComponent(GuildGift_RedPoint, badge);
  return toggle;
}

function giftRow(): GuildGiftItem {
  const parts = {
    icon: cdnPicture('', 116),
    boxName: label('', text.strong),
    count: label('', text.small),
    sender: richText('', { ...text.small, size: 22, width: 510, height: 32, align: 'left' }),
    time: label('', text.small),
    openedMark: row({ gap: space.xs }, claimedTick(), label('已领取', text.good)),
    claim: button('领取', { tone: 'gold', size: 'small' }),
  };
  const facts = column(
    { gap: space.xs, align: 'start' },
    row({ gap: space.s }, parts.boxName, parts.count),
    row({ gap: space.xs }, picture('icon/alarm-clock', 28), parts.time),
    parts.sender,
  );
  // The button and the opened mark share the right side of the card. `SetData` shows just one of
  // them, depending on whether the gift has been opened.
  return box(
    surface.card,
    { width: WIDTH - 2 * space.s, height: 152 },
    pin(parts.icon, { left: space.m }),
    pin(facts, { left: 150 }),
    pin(parts.claim, { right: space.m, top: space.m }),
    pin(parts.openedMark, { right: space.l, top: 36 }),
  ).addComponent(GuildGiftItem, parts);
}

export default prefab(() => {
  // An empty holder, to which the view adds the animation node on entering.
  const animNode = node();
  const boxImage = cdnPicture('', BOX_SIZE);
  const boxScore = label('', text.overlaySmall);
  // Each picture is created once and used twice: in `orderIcons`, where the view loads it, and
  // beside its line in the tip.
  const order = BOX_ORDER.map((line) => ({ line, icon: cdnPicture('', 84) }));
  const parts = {
    animNode,
    orderIcons: order.map(({ icon }) => icon),
    boxImage,
    boxScore,
    giftGradientBtn: tappable(node({ name: 'scoreBox', width: BOX_SIZE, height: BOX_SIZE }, animNode, boxImage)),
    boxName: label('', text.heading),
    boxBar: progressBar({ width: 410, height: 36, tone: 'gold' }, boxScore),
    tabs: [giftTab('普通', GiftPackage.Normal), giftTab('稀有', GiftPackage.Rare)],
    giftList: fill(list({ cell: giftRow })),
    emptyNote: hidden(emptyHint('暂无可领取的奖励', 'icon/wrapped-gift')),
    rareCount: label('', { ...text.small, bold: true }),
    btnOpenAll: button('一键领取', { tone: 'gold' }),
    btnTip: helpButton(),
    tip: infoCard(
      label('商会宝箱领取时会按照以下顺序刷新', text.strong),
      ...order.map(({ line, icon }) => row({ gap: space.m }, icon, label(line))),
    ),
  };
  const score = column(
    { gap: space.s, align: 'start' },
    parts.boxName,
    parts.boxBar,
    label('成员每领取一份礼物，都会增加积分', text.small),
  );
  const scoreCard = box(
    surface.card,
    { width: WIDTH, height: 232 },
    pin(parts.giftGradientBtn, { left: space.l }),
    pin(score, { right: space.l }),
  );
  // The positions are fixed numbers that depend on each other. The card ends at 24 + 232 = 256 and
  // the tabs start at 276, so a taller card means moving the tabs and the list frame as well.
  return page(
    { title: '商会礼物', tools: [parts.btnTip] },
    pin(scoreCard, { top: SIDE }),
    pin(tabBar(...parts.tabs), { left: SIDE, top: 276 }),
    pin(box(surface.well, {}, parts.giftList, parts.emptyNote), { left: SIDE, right: SIDE, top: 362, bottom: 132 }),
    pin(row({ width: WIDTH, justify: 'between' }, parts.rareCount, parts.btnOpenAll), { bottom: SIDE }),
  )
    .add(parts.tip.node)
    .with(GuildGiftView, parts);
});
