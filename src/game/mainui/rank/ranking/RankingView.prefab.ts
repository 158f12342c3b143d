/*
 * Builds the ranking screen from top to bottom: the stage with three figures, the tabs with the
 * like button, the scrolling list and a footer with the player's own row. One builder makes both
 * the list cells and the footer row. The parts start empty or hidden and go to `RankingView`,
 * which fills them. Positions carry meaning here: the order of `PODIUM` gives the places and the
 * order of the tab captions gives the rank types.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { playerCell, userTitle } from '@/game/player/cells/playerCells.prefab';
import {
  at,
  box,
  button,
  dotOn,
  helpButton,
  hidden,
  label,
  list,
  page,
  pin,
  row,
  space,
  surface,
  tab,
  tabBar,
  tappable,
  text,
} from '@/widgets/kit';
import { withPagingEvents } from '@/widgets/listPaging';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { Rank_RedPoint } from '../Rank_RedPoint';
import type { RankType } from '../rankApi';
import { RankItem } from './RankItem';
import { RankingView } from './RankingView';
import { TopRankItem } from './TopRankItem';

const ROW_SIZE = { width: 702, height: 120 };
const STAGE_HEIGHT = 460;
const TABS_HEIGHT = 100;
/**
 * Used twice, as the height of the footer and as the bottom margin of the list, so that the list
 * ends where the player's own row begins.
 */
const FOOTER_HEIGHT = 148;
/** Where the feet of places 1, 2 and 3 stand on the stage picture, from its middle. */
const PODIUM = [
  [0, -110],
  [-220, -140],
  [220, -160],
] as const;

/**
 * Medal and number may overlap at the left edge, because `RankItem` never shows both. The children
 * are added in the order of the keys, with the background first.
 */
function rankRow(): RankItem {
  const parts = {
    bg: cdnPicture('', ROW_SIZE, { fit: 'stretch' }),
    imgRank: pin(cdnPicture('', 76), { left: space.m }),
    txtRankNum: pin(label('', { ...text.heading, width: 92 }), { left: space.s }),
    userItem: pin(playerCell({ headSize: 92, isShowName: true, isShowVip: true, isShowFight: false }), { left: 112 }),
    txtGuild: pin(label('', { ...text.tiny, width: 140, align: 'right' }), { right: 170, centerY: -32 }),
    txtScore: pin(label('', { ...text.accent, size: 34, width: 140 }), { right: space.m, centerY: 16 }),
    txtDes: pin(label('', { ...text.tiny, width: 140 }), { right: space.m, centerY: -22 }),
  };
  return node({ name: 'rankRow', ...ROW_SIZE }, ...Object.values(parts)).addComponent(RankItem, parts);
}

function topFigure([x, y]: readonly [number, number]): TopRankItem {
  const roleNode = node({ scale: 0.64 });
  const txtName = label('', { ...text.overlaySmall, width: 180 });
  const imgTitle = at(userTitle(150), 0, 296);
  // A tap on it is one on the figure.
  imgTitle.SetEnable(false);
  // With `anchorY` 0 the coordinates from `PODIUM` mark the bottom edge of the box, so the figure
  // stands on that point and its name hangs below.
  const root = node(
    { name: 'topRank', x, y, width: 190, height: 290, anchorY: 0 },
    roleNode,
    imgTitle,
    at(txtName, 0, -24),
  );
  return hidden(root).addComponent(TopRankItem, { btnClick: tappable(root), roleNode, txtName, imgTitle });
}

function rankTab(caption: string, index: number): SimpleToggle<RankType> {
  const toggle = tab<RankType>(caption, { checked: index === 0 });
  // Index 0 watches rank type 1. `RankingView` numbers its toggles by the same rule, so badge and
  // tab agree only while both count from the same order.
  const badge = { ID: RedpointID.RD_Rank, redPointNode: dotOn(toggle), isInitActive: true, rankType: index + 1 };
  toggle.node.with(Rank_RedPoint, badge);
  return toggle;
}

export default prefab(() => {
  const rankGroup = PODIUM.map(topFigure);
  // Two `space.l` taller than its node and moved up by one, so the bottom edges meet and the whole
  // excess rises above the top edge.
  const stage = cdnPicture('rankingview/phb_bg', { width: 750, height: STAGE_HEIGHT + 2 * space.l }, { fit: 'cover' });
  const btnReward = button('奖励预览', { tone: 'gold', size: 'small', width: 180 });
  const tglList = ['繁荣', '鲜花', '雇员'].map(rankTab);
  const btnLike = button('点赞', { tone: 'pink', size: 'small', width: 190 });
  guideCatch(btnLike, '101601|4');
  const controls = row({ height: TABS_HEIGHT, padding: { x: 24 }, justify: 'between' }, tabBar(...tglList), btnLike);
  const rankList = withPagingEvents(list({ cell: rankRow, gap: space.xs, padding: space.xs }));
  const myRankItem = hidden(rankRow());
  const btnHelp = helpButton();

  return page(
    { title: '排行榜', tools: [btnReward, btnHelp] },
    pin(node({ width: 750, height: STAGE_HEIGHT }, at(stage, 0, space.l), ...rankGroup), { top: 0 }),
    pin(controls, { left: 0, right: 0, top: STAGE_HEIGHT }),
    pin(rankList, { left: 0, right: 0, top: STAGE_HEIGHT + TABS_HEIGHT, bottom: FOOTER_HEIGHT }),
    pin(box(surface.sheet, { height: FOOTER_HEIGHT }, myRankItem), { left: 0, right: 0, bottom: 0 }),
  ).with(RankingView, { btnHelp, btnLike, btnReward, rankGroup, myRankItem, rankList, tglList });
});
