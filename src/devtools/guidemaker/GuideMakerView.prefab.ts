/*
 * Builds the guide maker's overlay: a bar with three tabs and a mouse readout at the top, and
 * below it three panels that start hidden. `dockable` makes the frame of each panel and returns
 * the parts needed for docking, which the caller merges with its own controls when it attaches the
 * panel's component. The highlight and the sample talk box belong to panels as parts but are
 * placed beside them on the screen, so moving or hiding a panel doesn't carry them along.
 * GuideMakerView receives tabs and panels and links them.
 */
import { type Child, type Node, node, prefab, Widget } from '@/engine';
import { HIGHLIGHT_SIZE } from '@/game/guide/tutorial/mask/Action_NormalRect';
import { hole, TALK_BUBBLE_SIZE } from '@/game/guide/tutorial/mask/ActionMaskView.prefab';
import { box, button, fullScreen, hidden, label, named, pin, roundButton, space, surface, text } from '@/widgets/kit';
import { type Field, floatingPanel, gmField, gmRow, plainButton } from '../gm/widgets/gmKit';
import { Dialogue_Debug } from './Dialogue_Debug';
import type { DockParts } from './GuideMakeInfoViewBase';
import { GuideMaker_DebugInfo } from './GuideMaker_DebugInfo';
import { GuideMaker_MaskInfo } from './GuideMaker_MaskInfo';
import { GuideMakerView } from './GuideMakerView';

/**
 * The panels' area starts this far below the top edge, so a panel sent to a top corner stays clear
 * of the bar.
 */
const BAR_HEIGHT = 180;
const CORNER_SIZE = 60;
const MARGIN = space.s;
/**
 * Serves twice: as the place of one corner button, and as the corner where every panel starts.
 */
const BOTTOM_LEFT = { left: MARGIN, bottom: MARGIN };
/** With the angle that turns an upward arrow towards each. */
const CORNERS = [
  ['topLeft', { left: MARGIN, top: MARGIN }, 45],
  ['topRight', { right: MARGIN, top: MARGIN }, -45],
  ['bottomLeft', BOTTOM_LEFT, 135],
  ['bottomRight', { right: MARGIN, bottom: MARGIN }, -135],
] as const;

const action = (caption: string, width = 200) => button(caption, { size: 'small', width });
const wide = (field: Field) => gmField(field, 252);
const narrow = (field: Field) => gmField(field, 120);

/**
 * Returns the bare node without a panel component, since each caller attaches a different one.
 * That component needs `dock` among its parts: its base class wires the corner buttons in `start`.
 */
function dockable(title: string, ...rows: readonly Child[]): { readonly node: Node; readonly dock: DockParts } {
  const cornerBtns = CORNERS.map(([name, alignment, angle]) => {
    const corner = roundButton('up', { tone: 'wood', size: CORNER_SIZE }).node;
    // The first child is taken to be the arrow. Positive angles turn it counterclockwise, so 45
    // makes it point to the top left and -135 to the bottom right.
    corner.children[0]?.set({ angle });
    return pin(named(name, corner), alignment);
  });
  const heading = pin(label(title, text.strong), { top: space.l - 4, centerX: 0 });
  // The vertical padding is a corner button plus a margin on either side of it, 60 + 2 * space.s,
  // which keeps the rows clear of the buttons and the heading.
  const panel = hidden(floatingPanel({ x: space.m, y: CORNER_SIZE + 2 * MARGIN }, ...rows, heading, ...cornerBtns));
  // `setCorner` overwrites the alignment of this widget with that of the button touched, so the
  // buttons' own pins decide where the panel goes.
  return { node: panel, dock: { widget: panel.addComponent(Widget, BOTTOM_LEFT), cornerBtns } };
}

function maskPanel(): GuideMaker_MaskInfo {
  // One object holds the controls for both uses: the rows below lay them out, and the component
  // gets the same instances by the same names.
  const parts = {
    maskRect: hole(),
    editX: narrow({ hint: 'X', text: '0' }),
    editY: narrow({ hint: 'Y', text: '0' }),
    btnXY: action('坐标(xy)'),
    editW: narrow({ hint: 'W' }),
    editH: narrow({ hint: 'H' }),
    btnWH: action('尺寸(wh)'),
    btnUP: action('上', 88),
    btnCenter: action('中', 88),
    btnDown: action('下', 88),
    alignLabel: label('', { width: 164 }),
  };
  parts.maskRect.node.setSize(HIGHLIGHT_SIZE, HIGHLIGHT_SIZE);
  const panel = dockable(
    '高亮位置',
    gmRow(parts.editX, parts.editY, parts.btnXY),
    gmRow(parts.editW, parts.editH, parts.btnWH),
    gmRow(parts.alignLabel, parts.btnUP, parts.btnCenter, parts.btnDown),
  );
  return panel.node.addComponent(GuideMaker_MaskInfo, { ...panel.dock, ...parts });
}

function guidePanel(): GuideMaker_DebugInfo {
  // `talkBox` is in no row: the root places it on the screen, and it stays hidden until something
  // shows it.
  const parts = {
    editId: wide({ hint: 'guideId' }),
    btnPlay: action('播放引导'),
    camMoveEdit: wide({ hint: '相机调试', text: '78#50#1200' }),
    btnMoveCam: action('播放镜头'),
    talkBox: hidden(box(surface.panel, { name: 'talkBox', ...TALK_BUBBLE_SIZE }, label('引导的对话框会出现在这里'))),
    editPos: wide({ hint: '对话框位置' }),
    btntalk: action('talk位置'),
    editWeak: wide({ hint: 'weakguide' }),
    btnWeak: action('播放弱引导'),
  };
  const panel = dockable(
    '引导与镜头',
    gmRow(parts.editId, parts.btnPlay),
    gmRow(parts.camMoveEdit, parts.btnMoveCam),
    gmRow(parts.editPos, parts.btntalk),
    gmRow(parts.editWeak, parts.btnWeak),
  );
  return panel.node.addComponent(GuideMaker_DebugInfo, { ...panel.dock, ...parts });
}

function storyPanel(): Dialogue_Debug {
  const parts = { editId: wide({ hint: 'dialogueId', text: '10001' }), btnPlay: action('播放对话') };
  const panel = dockable('剧情', gmRow(parts.editId, parts.btnPlay));
  return panel.node.addComponent(Dialogue_Debug, { ...panel.dock, ...parts });
}

export default prefab(() => {
  const tab = (caption: string) => plainButton(caption, { tone: 'blue', width: 200 });
  const tabs = { maskTab: tab('遮罩'), debugTab: tab('引导信息'), dialogueTab: tab('剧情对话') };
  // Built before the root, which takes the highlight and the talk box out of the finished
  // components' parts.
  const panels = { maskInfo: maskPanel(), debugInfo: guidePanel(), dialogDebug: storyPanel() };
  const mouseLabel = label('X:0.00 Y:0.00', { ...text.strong, width: 340 });
  // The tabs stand in the order of the object's keys, so reordering `tabs` reorders the bar.
  const bar = floatingPanel({ x: space.m, y: space.m }, gmRow(...Object.values(tabs)), mouseLabel);
  return fullScreen(
    panels.maskInfo.parts.maskRect,
    panels.debugInfo.parts.talkBox,
    pin(node({}, ...Object.values(panels)), { left: 0, right: 0, top: BAR_HEIGHT, bottom: 0 }),
    pin(bar, { top: space.s, centerX: 0 }),
  ).with(GuideMakerView, { mouseLabel, ...panels, ...tabs });
});
