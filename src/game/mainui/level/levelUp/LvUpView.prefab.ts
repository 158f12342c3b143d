/*
 * Builds the level-up pop-up: an emblem carrying the new level, above a panel that scrolls through
 * the changed values and the opened features. Its labels start empty and its lists hold no
 * repeated items. The view gets the labels, the containers and two item builders as parts, and
 * fills the tree when it is entered.
 */
import { type Label, type Node, prefab } from '@/engine';
import { popIn } from '@/ui/tweens/popIn';
import { UIViewTween_OpenView } from '@/ui/tweens/UIViewTween_OpenView';
import {
  backdrop,
  box,
  colors,
  column,
  divider,
  fullScreen,
  glyph,
  grid,
  label,
  picture,
  pin,
  row,
  scrollArea,
  space,
  surface,
  text,
  textOn,
  titleRibbon,
} from '@/widgets/kit';
import { LvUp_DetailItem } from './LvUp_DetailItem';
import { LvUp_UnlockIcon } from './LvUp_UnlockIcon';
import { LvUpView } from './LvUpView';

const WIDTH = 540;

function changeLine(caption: Label, before: Label, after: Label): Node {
  const values = row({ gap: space.m }, before, glyph('right', 28, colors.leaf), after);
  return row(
    { surface: surface.chip, width: WIDTH, height: 60, padding: { x: space.l }, justify: 'between' },
    caption,
    values,
  );
}

/**
 * Handed to the view uncalled, so that each call builds a new row with labels of its own.
 */
function oriPitem(): LvUp_DetailItem {
  const parts = { detailLabel: label(), num1: label('', text.strong), num2: label('', text.good) };
  return changeLine(parts.detailLabel, parts.num1, parts.num2).addComponent(LvUp_DetailItem, parts);
}

/**
 * The sparkles stand in until the feature's own picture has loaded.
 */
function oriIcon(): LvUp_UnlockIcon {
  const parts = { img: picture('icon/sparkles', 68), label: label('', { ...text.small, width: 124 }) };
  const disc = box(surface.disc, { width: 100, height: 100 }, parts.img);
  return column({ gap: space.xs }, disc, parts.label).addComponent(LvUp_UnlockIcon, parts);
}

export default prefab(() => {
  const lvNum = label('', { ...textOn('gold', 96), outline: { color: colors.sunDark, width: 6 } });
  const emblem = picture('art/mainui/levelUp', 520, 340).node.add(lvNum.node);
  const lvNum1 = label('', text.strong);
  const lvNum2 = label('', text.good);
  // The level's own line is the first child from the start, so the bonus lines that the view
  // appends later come after it.
  const pContent = column({ gap: space.s }, changeLine(label('等级'), lvNum1, lvNum2));
  const IconContent = grid({ columns: 4, gap: space.s, align: 'center' });
  const heading = row({ gap: space.m }, divider(170), label('可解锁', text.accent), divider(170));
  const IconRoot = column({ gap: space.m }, heading, IconContent);
  const panel = column(
    { surface: surface.panel, padding: { x: space.l, top: 68, bottom: 40 } },
    scrollArea({ gap: space.l, longest: 620 }, pContent, IconRoot),
    pin(titleRibbon(label('升级啦', text.title)), { top: -40, centerX: 0 }),
  );
  // The opening tween is attached to this column, which is a sibling of the backdrop and not its
  // parent.
  const content = column({ y: 80 }, emblem, panel).with(UIViewTween_OpenView, { openClip: popIn });
  return fullScreen(backdrop(), content).with(LvUpView, {
    lvNum,
    lvNum1,
    lvNum2,
    oriPitem,
    pContent,
    oriIcon,
    IconRoot,
    IconContent,
  });
});
