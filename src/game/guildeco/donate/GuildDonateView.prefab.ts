/*
 * Builds the donation page: a heading with the milestone bar at the top, a scrolling list under
 * them, and two extra panels for a box's contents and the daily caps. The list starts without
 * rows, because `donationRow` is handed over as a factory that GuildDonateView calls for the
 * configured donations. Labels and buttons are put both into the layout and into a parts object,
 * through which the components fill them later.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Label, prefab } from '@/engine';
import { guildFundsCell } from '@/game/guild/guildParts.prefab';
import { giftBoxFrame, MILESTONE_BAR_HEIGHT, milestoneBar } from '@/game/items/milestones/milestones.prefab';
import { progressRewardTipOf } from '@/game/items/ProgressRewardTip.prefab';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  box,
  button,
  column,
  dotOn,
  helpButton,
  label,
  page,
  paragraph,
  pin,
  row,
  scrollArea,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { infoCard } from '../guildecoParts.prefab';
import { DonateProgress_RedPoint } from './DonateProgress_RedPoint';
import { GuildDonate_Item } from './GuildDonate_Item';
import { GuildDonate_ProgressReward } from './GuildDonate_ProgressReward';
import { GuildDonate_ProgressRewardItem } from './GuildDonate_ProgressRewardItem';
import { GuildDonate_RewardTips } from './GuildDonate_RewardTips';
import { GuildDonateView } from './GuildDonateView';

/** It makes the track of the boxes 486 long. */
const WIDTH = 698;
const ROW_HEIGHT = 256;
const CAPS_WIDTH = 480;
const HEADING_HEIGHT = 140;
/**
 * Adds up what stands above the list: the top margin, heading, gap, bar and another gap. The
 * list's own padding is taken off again, so that its first row begins a full `space.m` below the
 * bar.
 */
const ROWS_TOP = HEADING_HEIGHT + MILESTONE_BAR_HEIGHT + 3 * space.m - space.xs;

function rewardBox(): GuildDonate_ProgressRewardItem {
  const [root, parts] = giftBoxFrame();
  // The badge sits on the same root as the box, since `setPW` finds it there with `getComponent`
  // to pass on the row's id.
  root.addComponent(DonateProgress_RedPoint, { ID: RedpointID.RD_Guild, redPointNode: dotOn(root) });
  return root.addComponent(GuildDonate_ProgressRewardItem, parts);
}

/**
 * Each row is built with all three titles, and `SetCfg` leaves the one that fits its id visible.
 * Their order here therefore has to be that of the ids.
 */
function donationRow(): GuildDonate_Item {
  const parts = {
    titleWords: [tag('金币捐献', 'gold').node, tag('钻石捐献', 'blue').node, tag('道具捐献', 'green').node],
    icon_res: cdnPicture('', 160),
    donateItem: itemCell(ITEM_SIZE.small, { count: 'none' }),
    txtNum: numberLabel(),
    rewardBox: rewardRow(ITEM_SIZE.small, { longest: 225 }),
    donateTimeLabel: label('', text.strong),
    donateBtn: button('捐献', { tone: 'gold', size: 'small' }),
  };
  const terms = column(
    { gap: space.m, align: 'start' },
    row({ gap: space.s }, label('消耗', text.small), parts.donateItem, parts.txtNum),
    row({ gap: space.s }, label('获得', text.small), parts.rewardBox),
  );
  const today = row({ gap: space.xs }, label('今日', text.small), parts.donateTimeLabel);
  return box(
    surface.card,
    { width: WIDTH, height: ROW_HEIGHT },
    pin(column({ gap: space.s }, parts.icon_res, ...parts.titleWords), { left: space.l }),
    pin(terms, { left: 220 }),
    pin(column({ gap: space.s }, today, parts.donateBtn), { right: space.m }),
  ).addComponent(GuildDonate_Item, parts);
}

/**
 * The shared fixed width puts the values of both lines at the same right edge.
 */
function capLine(caption: string, value: Label) {
  return row({ width: CAPS_WIDTH, justify: 'between' }, label(caption), value);
}

export default prefab(() => {
  // Pinned on all four sides, so the list takes the height left under `ROWS_TOP` and scrolls
  // within it.
  const donations = pin(scrollArea({ gap: space.m, padding: space.xs }), {
    left: 0,
    right: 0,
    top: ROWS_TOP,
    bottom: 0,
  });
  // Made before the other parts, because the card in `tipNode` has to contain the very labels that
  // the view writes to.
  const caps = { txtExp: label('', text.accent), txtGold: label('', text.accent) };
  const parts = {
    ...caps,
    progressReward: milestoneBar(GuildDonate_ProgressReward, rewardBox, '进度', WIDTH),
    orderItemContent: donations.content,
    oriitem: donationRow,
    rewardTip: progressRewardTipOf(GuildDonate_RewardTips),
    btnDonateDesTip: helpButton(),
    tipNode: infoCard(
      paragraph('联盟经验，联盟金币每日获取上限会随着等级提高而变化', CAPS_WIDTH, text.strong),
      capLine('联盟经验：', caps.txtExp),
      capLine('联盟金币：', caps.txtGold),
    ),
  };
  const note = label('除道具捐献外其他方式捐献每日获得联盟金币联盟经验存在上限！', { ...text.small, width: WIDTH });
  const heading = column(
    { height: HEADING_HEIGHT, gap: space.s, justify: 'center' },
    label('全体成员的捐献一起点亮今日宝箱', text.heading),
    note,
  );
  return page(
    { title: '商会捐献', tools: [guildFundsCell({ width: 200 }), parts.btnDonateDesTip] },
    pin(column({ gap: space.m }, heading, parts.progressReward), { top: space.m }),
    donations,
  )
    .add(parts.rewardTip.node, parts.tipNode.node)
    .with(GuildDonateView, parts);
});
