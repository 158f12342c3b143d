/*
 * Builds the visitors dialog: two tallies, a tab for those present and one for the history, the
 * reminder switch and the delete button. Both tabs use VisitorUserItem, and it is the optional
 * history part that makes a cell list its deeds. The lists share one well, with the history hidden
 * at first. The height function goes to the cells and to VisitorView alike, so both work from the
 * same figure.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Label, type Node, node, prefab } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import {
  box,
  button,
  colors,
  dialog,
  dotOn,
  emptyHint,
  fill,
  hidden,
  label,
  list,
  paragraph,
  picture,
  pillSurface,
  pin,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tabs,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { CONTENT_WIDTH, listWell, playerRow, ROW_WIDTH } from '../socialParts.prefab';
import { Visit_RedPoint } from './Visit_RedPoint';
import { VisitorUserItem } from './VisitorUserItem';
import { VisitorView } from './VisitorView';
import type { VisitUserInfo } from './VisitUserInfo';

/** Where the lines of a history cell begin, beside the head and below the name. */
const LINES = { left: 132, top: 62, height: 34 };
/**
 * Also the height a history cell is built with, before InitVisitInfo sets the one its visitor
 * needs.
 */
const SHORTEST_RECORD = 124;

/**
 * One line for each entry: three entries need 62 + 3 * 34 = 164 plus the bottom margin, while a
 * single one, with 96 plus the margin, may fall back on the minimum of 124.
 */
const recordHeightOf = ({ visitAction }: VisitUserInfo) =>
  Math.max(SHORTEST_RECORD, LINES.top + visitAction.length * LINES.height + space.m);

/**
 * Passes no history, so the cell shows the fixed text for a present visitor and keeps its height.
 */
function presentRow(): VisitorUserItem {
  const txtDes = label('', { ...text.good, size: text.small.size });
  const { node: root, userItem: infoItem } = playerRow('presentRow', {}, txtDes);
  return root.addComponent(VisitorUserItem, { infoItem, txtDes });
}

function recordRow(): VisitorUserItem {
  const infoItem = playerCell({ headSize: 92, isShowName: true, isShowFight: false, align: 'start' });
  const txtTime = label('', text.small);
  const txtDes = paragraph('', ROW_WIDTH - LINES.left - space.m, {
    ...text.small,
    lineSpacing: LINES.height / text.small.size,
  });
  return box(
    surface.card,
    { name: 'recordRow', width: ROW_WIDTH, height: SHORTEST_RECORD },
    pin(infoItem, { left: space.m, top: 16 }),
    pin(txtTime, { right: space.m, top: space.m }),
    pin(txtDes, { left: LINES.left, top: LINES.top }),
  ).addComponent(VisitorUserItem, { infoItem, txtDes, history: { txtTime, heightOf: recordHeightOf } });
}

function tally(icon: string, caption: string, count: Label): Node {
  // Two chips and the gap between them add up to the full content width.
  const chip = { surface: surface.chip, width: (CONTENT_WIDTH - space.s) / 2, height: 64, gap: space.xs };
  return row(chip, picture(icon, 40), label(caption, text.small), count);
}

/** One face of the reminder switch. */
function switchFace(isOn: boolean): SimpleButton {
  // A radius of 23 on a side of 46 makes the knob a circle.
  const knob = box({ fill: colors.white, radius: 23 }, { width: 46, height: 46 });
  const caption = isOn ? label('开', textOn('green', 24)) : label('关', { ...text.small, bold: true });
  const track = box(
    isOn ? pillSurface('green') : surface.track,
    { width: 116, height: 56 },
    pin(knob, isOn ? { right: 5 } : { left: 5 }),
    pin(caption, isOn ? { left: space.m } : { right: space.m }),
  );
  // The track is 56 high, but the node that takes the taps has the height of TOUCH_SIZE. Both
  // faces start hidden, so the view has to show the one that matches the setting.
  return hidden(tappable(node({ width: track.width, height: TOUCH_SIZE }, track)));
}

export default prefab(() => {
  const { node: tabBar, toggles: tglGroup } = tabs(['当前访客', '访客记录'], 200);
  const parts = {
    txtCur: label('', text.accent),
    txtTotal: label('', text.accent),
    btnOpen: switchFace(true),
    btnClose: switchFace(false),
    visitList: list({ cell: presentRow }),
    recordList: hidden(list({ cell: recordRow })),
    nobody: hidden(emptyHint('暂无访客', 'icon/teacup-without-handle')),
    btnDelete: hidden(button('一键删除', { tone: 'wood', size: 'small', width: 200 })),
  };
  // Skips the first toggle; the dot belongs to the second tab, the history.
  const [, { node: historyTab }] = tglGroup;
  // Visit_RedPoint lights the dot when there has been a visit and the reminders are on.
  historyTab.with(Visit_RedPoint, { ID: RedpointID.RD_Visit, redPointNode: dotOn(historyTab), isInitActive: true });
  const reminder = row({ gap: space.s }, label('访客提醒', text.strong), parts.btnOpen, parts.btnClose);
  return dialog(
    { title: '我的访客', contentWidth: CONTENT_WIDTH, gap: space.s },
    row(
      { gap: space.s },
      tally('icon/spiral-calendar', '本周访客：', parts.txtCur),
      tally('icon/open-book', '历史访客：', parts.txtTotal),
    ),
    tabBar,
    listWell(660, parts.visitList, fill(parts.recordList), parts.nobody),
    node(
      { width: CONTENT_WIDTH, height: TOUCH_SIZE },
      pin(reminder, { left: space.s }),
      pin(parts.btnDelete, { right: 0 }),
    ),
  ).with(VisitorView, { ...parts, tglGroup, recordHeightOf });
});
