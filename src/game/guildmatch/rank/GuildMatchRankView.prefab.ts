/*
 * Builds the node tree of the ranking dialog and ties each part to the component that fills it.
 * Small builders make one row or one page, and the three pages are hidden areas of equal size
 * stacked in one node, so the view can show one at a time. Lists receive a row builder rather than
 * finished rows. No game data is read here: the labels that vary start empty and are set by the
 * components.
 */
import { type Child, type Label, type Node, node, prefab } from '@/engine';
import { flagPicture } from '@/game/guild/guildParts.prefab';
import { rankBg } from '@/game/mainui/rank/RankBg.prefab';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  emptyHint,
  hidden,
  label,
  list,
  picture,
  pin,
  row,
  space,
  surface,
  tabs,
  tag,
  text,
} from '@/widgets/kit';
import { trophies } from '../matchParts.prefab';
import { GuildMatchGuildLogPanel } from './GuildMatchGuildLogPanel';
import { GuildMatchGuildRankItem, GuildMatchGuildRankPanel } from './GuildMatchGuildRankPanel';
import { GuildMatchMemberRankItem, GuildMatchMemberRankPanel } from './GuildMatchMemberRankPanel';
import { GuildMatchRankView } from './GuildMatchRankView';

const AREA = { width: DIALOG_CONTENT_WIDTH, height: 860 };
/**
 * The height is also taken off the members' list to make room for the player's own row, so a
 * taller row shortens that list.
 */
const ROW = { width: DIALOG_CONTENT_WIDTH - space.s, height: 116 };
/**
 * Shared by the guild's flag and the player cell, so both kinds of row begin their content at the
 * same offset.
 */
const AFTER_PLACE = 112;
const MEDALS = ['icon/1st-place-medal', 'icon/2nd-place-medal', 'icon/3rd-place-medal'];

/**
 * Pages start hidden; nothing shows until the view's first changeTab activates one.
 */
const tabArea = (...content: readonly Child[]): Node => hidden(node(AREA, ...content));
/**
 * A function, because two pages show the hint and each needs a node of its own.
 */
const noData = () => emptyHint('暂无数据', 'icon/trophy');

function guildRow(): GuildMatchGuildRankItem {
  const rankLogo = rankBg(ROW);
  const flagImg = pin(flagPicture(72), { left: AFTER_PLACE });
  const guildName = label('', { ...text.strong, width: 220, align: 'left' });
  const myNode = tag('我的商会', 'green').node;
  const scoreLab = label('', { ...text.accent, size: 34, width: 130 });
  // The background is the root of the row, so the row component sits on the same node as the place
  // display.
  return rankLogo.node
    .add(flagImg.node, pin(column({ gap: space.xs, align: 'start' }, guildName, myNode), { left: 204 }))
    .add(pin(column({}, scoreLab, label('积分', text.tiny)), { right: space.m }))
    .addComponent(GuildMatchGuildRankItem, { rankLogo, flagImg, guildName, scoreLab, myNode });
}

function guildRanking(): GuildMatchGuildRankPanel {
  const rows = list({ cell: guildRow, ...AREA });
  // Hidden at first, so a request still under way does not look like an empty ranking.
  const tipNode = hidden(column({ gap: space.s }, noData(), label('至少获得1积分才可加入排行', text.small)));
  return tabArea(rows, tipNode).addComponent(GuildMatchGuildRankPanel, { list: rows, tipNode });
}

/**
 * Serves both the list cells and the player's own row; isOwn reaches only the background.
 */
function memberRow(isOwn = false): GuildMatchMemberRankItem {
  const background = rankBg(ROW, isOwn);
  const userInfo_item = pin(playerCell({ headSize: 84, isShowName: true, isShowFight: false }), { left: AFTER_PLACE });
  const scoreLab = label('', { ...text.accent, size: 26 });
  const taskCntLab = label('', text.small);
  return background.node
    .add(userInfo_item.node, pin(column({ align: 'end' }, scoreLab, taskCntLab), { right: space.m }))
    .addComponent(GuildMatchMemberRankItem, { rankBg: background, userInfo_item, taskCntLab, scoreLab });
}

function memberRanking(): GuildMatchMemberRankPanel {
  // The arrow keeps any argument the list may pass to its builder from landing in isOwn. The
  // height is 860 - 116 = 744, less the gap, which leaves the bottom strip free for the player's
  // own row.
  const rows = list({ cell: () => memberRow(), width: AREA.width, height: AREA.height - ROW.height - space.m });
  // Stays hidden until updateMemberInfo has something to put in it.
  const myRankItem = hidden(memberRow(true));
  const rankNode = node(AREA, pin(rows, { top: 0 }), pin(myRankItem, { bottom: 0 }));
  const tipNode = hidden(noData());
  return tabArea(rankNode, tipNode).addComponent(GuildMatchMemberRankPanel, {
    rankNode,
    list: rows,
    myRankItem,
    tipNode,
  });
}

/**
 * The result serves twice: its node makes it a child of the column in history, and its labels go
 * to the log panel as parts.
 */
function tierLog(trophy: Node) {
  const gradeNameLab = label('', text.strong);
  // Filled while the medals are mapped, so index 0 is the count beside the first-place medal, 1
  // the second and 2 the third.
  const cntLabs: Label[] = [];
  const counts = MEDALS.map((medal) => {
    const count = label('', { ...text.strong, width: 100 });
    cntLabs.push(count);
    return column({ gap: space.xs }, picture(medal, 68), count);
  });
  const card = box(
    surface.card,
    { width: ROW.width, height: 196 },
    pin(column({}, trophy, gradeNameLab), { left: space.l }),
    pin(row({ gap: space.m }, ...counts), { right: space.l }),
  );
  return { node: card, gradeNameLab, cntLabs };
}

function history(): GuildMatchGuildLogPanel {
  // The cards and the parts given to the panel keep the order in which trophies returns its nodes.
  const tiers = trophies(136).map(tierLog);
  return tabArea(column({ gap: space.m }, ...tiers)).addComponent(GuildMatchGuildLogPanel, { tiers });
}

export default prefab(() => {
  // The captions must follow the view's Tab values, because a toggle's index is used as its tab.
  const bar = tabs(['竞赛排行', '历史数据', '比赛数据'], 188);
  // The view finds the panels by key; the order of the keys only sets the order of the children in
  // the stack.
  const panels = { guildRankPanel: guildRanking(), guildLogPanel: history(), memberRankPanel: memberRanking() };
  const root = dialog({ title: '积分排行' }, bar, node(AREA, ...Object.values(panels)));
  return root.with(GuildMatchRankView, { ...panels, togBtnArr: bar.toggles });
});
