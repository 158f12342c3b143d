/*
 * Lays out the competition's page: the score card at the top, the task board in the middle, a dock
 * of four buttons at the bottom, and a reward tip added to the page. The card, the board and the
 * tip come as components from their own builders and are handed to GuildMatchView, which tells
 * them when to draw. Fixed heights for the card and the dock let the board take the room between
 * them.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { node, prefab } from '@/engine';
import { GuildCondition } from '@/game/guild/Guild_RedPoint';
import { giftBoxFrame, milestoneTrack } from '@/game/items/milestones/milestones.prefab';
import { progressRewardTip } from '@/game/items/ProgressRewardTip.prefab';
import {
  at,
  box,
  colors,
  column,
  helpButton,
  hidden,
  iconButton,
  label,
  page,
  picture,
  pin,
  row,
  space,
  surface,
  text,
  textOn,
} from '@/widgets/kit';
import { taskPanel as boardPanel } from '../board/board.prefab';
import { PAGE_CONTENT_WIDTH, trophies, withMatchBadge } from '../matchParts.prefab';
import { GuildMatch_ProgressReward } from './GuildMatch_ProgressReward';
import { GuildMatch_ProgressRewardItem } from './GuildMatch_ProgressRewardItem';
import { GuildMatchView } from './GuildMatchView';

/**
 * Leaves `space.s` free on each side of the card.
 */
const BANNER = { width: PAGE_CONTENT_WIDTH - 2 * space.s, height: 190 };
const CARD_HEIGHT = 366;
const TROPHY_SIZE = 170;
const DOCK_HEIGHT = 144;

/**
 * Passed on uncalled as `oriItem`, so that GuildMatch_ProgressReward can make one box for each
 * reward row. The badge shares the box's node, where `setPW` looks it up.
 */
function scoreBox(): GuildMatch_ProgressRewardItem {
  const [root, parts] = giftBoxFrame();
  return withMatchBadge(root, GuildCondition.MatchBox).addComponent(GuildMatch_ProgressRewardItem, parts);
}

function scoreCard(): GuildMatch_ProgressReward {
  // The trophies come lowest tier first, and `showTier` pairs them with TIERS by index. They share
  // one spot with `zeroBg`, so all start hidden until `InitRewards` chooses.
  const gradeSprites = trophies(TROPHY_SIZE).map(hidden);
  const zeroBg = hidden(
    node({}, picture('art/guildmatch/closed', TROPHY_SIZE), at(label('未开启', text.overlay), 0, -56)),
  );
  const gradeLab = label('', textOn('pink', 40));
  const rankLab = label('', text.strong);
  const scoreLab = label('0', { ...text.heading, size: 48, color: colors.sunDark, width: 150 });
  const banner = node(
    BANNER,
    picture('art/guildmatch/banner', BANNER.width, BANNER.height),
    at(node({}, zeroBg, ...gradeSprites), -236, -4),
    pin(column({ gap: space.xs, align: 'start' }, gradeLab, rankLab), { left: 206, centerY: -16 }),
    pin(column({ surface: surface.card, padding: space.xs }, scoreLab, label('商会积分', text.small)), {
      right: space.m,
      centerY: -16,
    }),
  );
  // `area` is what gets pinned to the card, while `bar` goes to the component, which places the
  // boxes along it and sets its progress.
  const { bar, area } = milestoneTrack(600, 42);
  return box(
    surface.card,
    { width: PAGE_CONTENT_WIDTH, height: CARD_HEIGHT },
    pin(banner, { top: space.s }),
    pin(area, { left: 20, bottom: 0 }),
  ).addComponent(GuildMatch_ProgressReward, {
    oriItem: scoreBox,
    bar,
    scoreLab,
    rankLab,
    gradeLab,
    gradeSprites,
    zeroBg,
  });
}

export default prefab(() => {
  const entrance = (icon: string, caption: string) => iconButton(icon, { caption, size: 100 });
  // The keys must match the button names in GuildMatchParts, because the object is spread into the
  // view's parts. Their order is also the order in the dock.
  const buttons = {
    ownTaskBtn: withMatchBadge(
      entrance('icon/clipboard', '竞赛任务'),
      GuildCondition.OwnTaskDone,
      RedpointID.RD_GuildMatch,
    ),
    specialFlowerBtn: withMatchBadge(entrance('icon/tulip', '本期鲜花'), GuildCondition.MatchIsNew),
    rankBtn: entrance('icon/trophy', '积分排行'),
    rankRewardBtn: entrance('icon/wrapped-gift', '排行奖励'),
  };
  const helpBtn = helpButton();
  const rewardProgress = scoreCard();
  const taskPanel = boardPanel();
  const rewardsTips = progressRewardTip();
  const dock = box(surface.sheet, { height: DOCK_HEIGHT }, at(row({ gap: 72 }, ...Object.values(buttons)), 0, 4));
  // The card starts at `space.m` and the board at CARD_HEIGHT + `space.l`, so the gap between them
  // is `space.l` less `space.m`. A new CARD_HEIGHT moves the board along with the card.
  return page(
    { title: '商会竞赛', tools: [helpBtn] },
    pin(rewardProgress, { top: space.m }),
    pin(taskPanel, { top: CARD_HEIGHT + space.l, bottom: DOCK_HEIGHT }),
    pin(dock, { left: 0, right: 0, bottom: 0 }),
  )
    .add(rewardsTips.node)
    .with(GuildMatchView, { ...buttons, helpBtn, rewardProgress, taskPanel, rewardsTips });
});
