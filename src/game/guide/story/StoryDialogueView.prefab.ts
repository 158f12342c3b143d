/*
 * Builds the story screen as a stack of full-screen layers with four dialogue boxes, a portrait
 * origin and a row of playback buttons. Three boxes share one line panel and differ in text
 * colour, name plate and figure, while the fourth holds choices. Every box starts hidden at the
 * same place above the bottom edge, and the finished parts are handed to StoryDialogueView, which
 * receives them by key.
 */
import { type Child, type Node, node, prefab } from '@/engine';
import { standingAvatar } from '@/game/characters/avatar/RoleAnim.prefab';
import {
  at,
  box,
  button,
  colors,
  column,
  fill,
  fullScreen,
  glyph,
  hidden,
  label,
  named,
  paragraph,
  pillSurface,
  pin,
  row,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { TypeWriteLabel } from '@/widgets/TypeWriteLabel';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { type LineBoxParts, StoryDialogue_box, StoryDialogue_box2, StoryDialogue_box4 } from './StoryDialogue_box';
import { StoryDialogue_box3 } from './StoryDialogue_box3';
import { StoryDialogueView } from './StoryDialogueView';
import { StoryPortraits } from './StoryPortraits';

const BOX = { width: 702, height: 270 };
const BOX_BOTTOM = 56;
/**
 * Leaves 41 on either side of the 702 wide box.
 */
const LINE_WIDTH = 620;
const MOST_CHOICES = 3;

/** The panel with its line. What stands `behind` is drawn first, and the panel covers its foot. */
function linePanel(color: string, behind: readonly Child[] = []): LineBoxParts & { readonly root: Node } {
  const line = pin(paragraph('', LINE_WIDTH, { size: 32, color }), { top: 62, centerX: 0 });
  const nextMark = pin(glyph('down', 36, colors.petal), { right: space.l, bottom: space.m });
  const root = node(BOX, ...behind, fill(box(surface.panel)), line, nextMark);
  // The component that types the text out sits on the line's own node, so the box gets the typing
  // component and not the paragraph.
  return {
    root: hidden(pin(root, { bottom: BOX_BOTTOM, centerX: 0 })),
    typeLabel: line.node.addComponent(TypeWriteLabel),
    nextMark,
  };
}

/**
 * Adds the plate to the root after the panel, so it is drawn over the panel's edge, 24 of its 60
 * height standing above the top. The returned label is what the box component needs to set the
 * name.
 */
function namePlate(root: Node, tone: Tone) {
  const nameLabel = label('', textOn(tone, 30));
  const plate = row({ surface: pillSurface(tone), height: 60, padding: { x: 40 } }, nameLabel);
  root.add(pin(plate, { top: -24, left: space.l }));
  return nameLabel;
}

function narrationBox(): StoryDialogue_box {
  const parts = linePanel(colors.inkSoft);
  return parts.root.addComponent(StoryDialogue_box, parts);
}

function characterBox(): StoryDialogue_box2 {
  const parts = linePanel(colors.ink);
  return parts.root.addComponent(StoryDialogue_box2, { ...parts, nameLabel: namePlate(parts.root, 'pink') });
}

function playerBox(): StoryDialogue_box4 {
  // The height comes to 270 / 2 - 40 = 95. The figure goes in as a part behind the panel, not
  // added afterwards like the name plate, or it would be drawn over the text.
  const figure = at(standingAvatar(), 205, BOX.height / 2 - 40);
  const parts = linePanel(colors.ink, [figure]);
  const nameLabel = namePlate(parts.root, 'green');
  return parts.root.addComponent(StoryDialogue_box4, { ...parts, nameLabel, figure });
}

function choiceBox(): StoryDialogue_box3 {
  const descLabel = paragraph('', LINE_WIDTH, { ...text.heading, align: 'center' });
  // The callback runs once per slot, so the three buttons are separate nodes. They start without
  // captions, and a step with more choices than this has no button for the rest.
  const buttons = Array.from({ length: MOST_CHOICES }, () => named('choice', button('', { width: 560, tone: 'pink' })));
  const panel = column({ surface: surface.panel, width: BOX.width, gap: space.m, padding: 40 }, descLabel, ...buttons);
  return hidden(pin(panel, { bottom: BOX_BOTTOM, centerX: 0 })).addComponent(StoryDialogue_box3, {
    descLabel,
    buttons,
  });
}

export default prefab(() => {
  const dialogueBg = fill(cdnPicture('', 1, { fit: 'cover' }));
  const bgBtn = tappable(fill(box(surface.page, { name: 'storyPage' })), { pressScale: 1 });
  // Portraits stand on this origin, their lower edge just behind the box.
  const roleContent = pin(node(), { bottom: BOX_BOTTOM + BOX.height - 60, centerX: 0 }).addComponent(StoryPortraits);
  // The keys do not follow the class numbers: dialogue1 is a StoryDialogue_box2 and dialogue2 a
  // plain StoryDialogue_box.
  const boxes = {
    dialogue1: characterBox(),
    dialogue2: narrationBox(),
    dialogue3: choiceBox(),
    dialogue4: playerBox(),
  };
  const control = (caption: string) => button(caption, { size: 'small', tone: 'wood', width: 136 });
  const controls = { autoBtn: control('自动'), jumpBtn: control('快进'), skipbtn: control('跳过') };
  // Buttons stand in the order in which the object above lists its keys, so reordering those keys
  // reorders the row.
  const controlRow = pin(row({ gap: space.s }, ...Object.values(controls)), { top: space.l, right: space.m });
  // Later children are drawn over earlier ones: page, picture, portraits, boxes, then the controls
  // on top.
  return fullScreen(bgBtn, dialogueBg, roleContent, ...Object.values(boxes), controlRow).with(StoryDialogueView, {
    dialogueBg,
    roleContent,
    bgBtn,
    ...boxes,
    ...controls,
  });
});
