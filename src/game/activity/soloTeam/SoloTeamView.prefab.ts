/*
 * Builds the node tree of the solo event dialog: a banner with a slogan and the time left, a card
 * with the points item, the progress bar and the reward, and below it the list of point events.
 * The parts serve twice, as nodes placed in the layout and as the typed parts of SoloTeamView,
 * which fills the blank labels and switches the marks.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  claimedTick,
  colors,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  hidden,
  label,
  list,
  named,
  picture,
  pictureSlot,
  pin,
  progressBar,
  row,
  space,
  surface,
  tag,
  text,
} from '@/widgets/kit';
import { type PointEventRow, SoloTeamView } from './SoloTeamView';

const WIDTH = DIALOG_CONTENT_WIDTH;
const BANNER = { width: WIDTH, height: 220 };
const EVENT = { width: 576, height: 80 };
const TABLE = { width: WIDTH, height: 380 };
const REWARD = { width: ITEM_SIZE.normal, height: ITEM_SIZE.normal };
/**
 * SoloTeamView picks from these by row index, so the first listed event gets event_1. A fifth row
 * would find no entry and load no picture.
 */
const EVENT_BACKGROUNDS = ['art/teams/event_1', 'art/teams/event_2', 'art/teams/event_3', 'art/teams/event_4'];

function pointEventRow(): PointEventRow {
  const parts = {
    bg: pictureSlot(EVENT.width, EVENT.height),
    txtName: pin(label('', { ...text.strong, width: 360, align: 'left' }), { left: 92 }),
    txtNum: pin(label('', text.accent), { right: space.l }),
  };
  return { node: node(EVENT, ...Object.values(parts)), ...parts };
}

export default prefab(() => {
  // Made before the other parts because the bar takes it while they are still being built; it
  // joins them at the end.
  const txtProgress = label('', text.overlay);
  const parts = {
    jfItem: itemCell(ITEM_SIZE.normal, { count: 'none' }),
    rewardItem: named('soloReward', itemCell(ITEM_SIZE.normal, { tap: 'callback' })),
    claimableMark: hidden(pin(tag('可领取', 'pink').node, { top: -20, centerX: 0 })),
    claimedMark: hidden(box(surface.veil, REWARD, claimedTick())),
    bar: progressBar({ width: 310, height: 38, tone: 'gold' }, txtProgress),
    txtTime: label('', { ...text.small, bold: true, color: colors.ink }),
    itemList: list({ cell: pointEventRow, ...TABLE }),
  };
  const slogan = column(
    { align: 'start', gap: space.xs },
    label('攒积分 领好礼', { ...text.title, size: 44 }),
    parts.txtTime,
  );
  // The last node holds the reward together with both marks, which start hidden until showProgress
  // sets them.
  const ladder = row(
    { surface: surface.card, width: WIDTH, height: 160, gap: space.m, justify: 'center' },
    parts.jfItem,
    parts.bar,
    node(REWARD, parts.rewardItem, parts.claimedMark, parts.claimableMark),
  );
  return dialog(
    { title: '单人团建' },
    node(BANNER, picture('art/teams/solo', BANNER.width, BANNER.height), pin(slogan, { left: space.l, top: space.l })),
    ladder,
    label('每交付一份鲜花订单，都有机会获得积分', text.small),
    box(surface.well, TABLE, parts.itemList),
  ).with(SoloTeamView, { ...parts, txtProgress, scoreList: EVENT_BACKGROUNDS });
});
