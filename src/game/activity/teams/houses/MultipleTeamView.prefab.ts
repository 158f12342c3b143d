/*
 * Lays out the team page: a two-column grid of houses with the super reward below. A slot holds
 * both the parts of a running team and the invitation button, and both start hidden until its
 * component knows which of them applies. The view and its slots fill in the texts, pictures and
 * states later.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { resourceCell } from '@/game/items/MoneyItem.prefab';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  box,
  button,
  claimedTick,
  column,
  dotOn,
  grid,
  hidden,
  label,
  list,
  named,
  page,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { MultipleTeam_RedPoint, TeamBadge } from '../MultipleTeam_RedPoint';
import { partnerCard } from '../partnerCard.prefab';
import { TEAM_LIMIT } from '../teamsApi';
import { MultipleTeam_ProgressItem } from './MultipleTeam_ProgressItem';
import { MultipleTeamView, type SuperRewardCell } from './MultipleTeamView';

const WIDTH = 702;
const SLOT = { width: 341, height: 440 };
const PLOT = { width: 317, height: 270 };

function teamSlot(): MultipleTeam_ProgressItem {
  const houseBg = cdnPicture('', { width: 300, height: 262 });
  // The plot picture comes first so that the house, which the slot component loads by team and
  // stage, lies on top of it.
  const plot = node({ name: 'house', ...PLOT }, picture('art/teams/plot', PLOT.width, PLOT.height), houseBg);
  const txtProgress = label('', text.overlaySmall);
  // These parts are the children of the construction node and are also handed on as component
  // parts. Whatever is added here therefore vanishes on an empty slot, and its key must match
  // MultipleTeam_ProgressItemParts.
  const building = {
    userInfo: pin(partnerCard(68, 220), { left: space.m, bottom: 82 }),
    bar: pin(progressBar({ width: 184, height: 32 }, txtProgress), { left: space.m, bottom: 32 }),
    btnDraw: pin(button('领取', { tone: 'gold', size: 'small', width: 116 }), { right: space.s, bottom: space.s }),
    finishNode: pin(row({ gap: space.xs }, claimedTick(), label('已完成', text.good)), { bottom: 26 }),
  };
  const constructionNode = hidden(node(SLOT, ...Object.values(building)));
  const btnJoin = hidden(pin(button('邀请伙伴'), { bottom: 40 }));
  // The plot stays outside the construction node, because an empty slot still shows its house.
  const root = box(surface.card, { name: 'teamSlot', ...SLOT }, constructionNode, pin(plot, { top: space.s }), btnJoin);
  // No team is set for the dot here; the slot does that through SetTeamId once it has its index.
  const rp = root.addComponent(MultipleTeam_RedPoint, {
    ID: RedpointID.RD_MultipleTeam,
    redPointNode: dotOn(root),
    typeList: [TeamBadge.BuildReward, TeamBadge.FlagOnEmptySlot],
  });
  // Only the plot is made tappable, so the draw and join buttons, which lie outside it, keep their
  // own taps.
  const parts = { ...building, txtProgress, houseBg, constructionNode, btnJoin, rp, btnClick: tappable(plot) };
  return root.addComponent(MultipleTeam_ProgressItem, parts);
}

function superRewardCell(): SuperRewardCell {
  const size = { width: ITEM_SIZE.normal, height: ITEM_SIZE.normal };
  const item = itemCell();
  const mask = box(surface.veil, { name: 'mask', ...size }, claimedTick());
  // The veil is as large as the item and follows it, so it covers the item while the mask is
  // active. The view sets that for each cell it draws.
  return { node: node(size, item, mask), item, mask };
}

export default prefab(() => {
  const parts = {
    txtTime: label('', text.accent),
    rewardList: list({ cell: superRewardCell, direction: 'horizontal', centered: true, width: 480, height: 116 }),
    propResItem: resourceCell(),
    btnDraw: hidden(named('superReward', button('领取', { tone: 'gold', size: 'small' }))),
    progressList: Array.from({ length: TEAM_LIMIT }, teamSlot),
  };
  const superReward = column(
    { surface: surface.cardSelected, width: WIDTH, gap: space.xs, padding: space.m },
    row({ gap: space.s }, picture('icon/trophy', 40), label('建成四座小屋，领取超级大奖', text.strong)),
    row({ gap: space.s }, parts.rewardList, parts.btnDraw),
  );
  const content = column(
    { gap: space.m },
    row({ gap: space.m }, parts.txtTime, label('点击小屋，转动转盘来建造', text.small)),
    grid({ columns: 2, gap: space.m }, ...parts.progressList),
    superReward,
  );
  return page({ title: '多人团建', tools: [parts.propResItem] }, content).with(MultipleTeamView, parts);
});
