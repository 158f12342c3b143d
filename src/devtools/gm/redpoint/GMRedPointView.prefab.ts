/*
 * Builds the badge demo: icons that carry badge components, and the controls that send values to
 * them. Icons and buttons are not connected here; they meet through the redpoint ids, with the
 * badges holding an id and GMRedPointView emitting to it. Prompt and delayed badges share the same
 * ids, so one click reaches both kinds.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Node, prefab } from '@/engine';
import { box, column, dotOn, label, picture, row, space, surface, text } from '@/widgets/kit';
import { GM_WIDTH, gmClose, gmDialog, gmRow, gmToggle, plainButton } from '../widgets/gmKit';
import { GMRedPoint_Demo1, GMRedPoint_Demo1_delay, GMRedPoint_Demo2, GMRedPoint_Demo2_delay } from './demoBadges';
import { GMRedPointView } from './GMRedPointView';

/**
 * One icon per number in each group; the view's three buttons send these same values.
 */
const NUMBERS = [1, 2, 3];

/**
 * Creates the icon and its dot, then lets the caller attach the badge, since the kinds need
 * different parts. The badge sits on the icon and receives the dot as its redPointNode.
 */
function demoIcon(name: string, caption: string, addBadge: (icon: Node, redPointNode: Node) => void): Node {
  const icon = box(surface.card, { name, width: 104, height: 104 }, picture('icon/tulip', 72));
  addBadge(icon, dotOn(icon));
  return column({ gap: space.xs }, icon, label(caption, text.small));
}

/**
 * Takes the badge class itself, so the prompt and the delayed variant can share this builder.
 */
function booleanIcon(name: string, caption: string, Badge: typeof GMRedPoint_Demo1): Node {
  return demoIcon(name, caption, (icon, redPointNode) => icon.with(Badge, { ID: RedpointID.RD_BOOLEAN, redPointNode }));
}

/**
 * The three icons share one id and differ in TargetNumber. With the name "number" they are called
 * number1, number2 and number3.
 */
function numberIcons(name: string, caption: string, Badge: typeof GMRedPoint_Demo2): Node[] {
  return NUMBERS.map((TargetNumber) =>
    demoIcon(`${name}${TargetNumber}`, `${caption} ${TargetNumber}`, (icon, redPointNode) =>
      icon.with(Badge, { ID: RedpointID.RD_NUMBER, redPointNode, TargetNumber }),
    ),
  );
}

/**
 * Lays its icons out in a centred row across the dialog's full width.
 */
function group(name: string, ...icons: readonly Node[]): Node {
  const look = { surface: surface.well, width: GM_WIDTH, gap: 2 * space.xl, padding: space.m };
  return row({ name, justify: 'center', ...look }, ...icons);
}

export default prefab(() => {
  // The whole widget goes into the layout, while the view gets just its inner toggle, whose
  // checked state it reads.
  const toggle = gmToggle('显示红点');
  const parts = {
    btn_b1: plainButton('测试1红点'),
    toggle1: toggle.toggle,
    btn_n1: plainButton('测试 1', { width: 190 }),
    btn_n2: plainButton('测试 2', { width: 190 }),
    btn_n3: plainButton('测试 3', { width: 190 }),
    closeBtn: gmClose(),
  };
  return gmDialog(
    '红点演示',
    parts.closeBtn,
    group(
      'Demo1',
      booleanIcon('flag', '立即', GMRedPoint_Demo1),
      booleanIcon('lateFlag', '延迟', GMRedPoint_Demo1_delay),
    ),
    row({ gap: space.xl }, toggle, parts.btn_b1),
    group('Demo2', ...numberIcons('number', '立即', GMRedPoint_Demo2)),
    group('Demo3', ...numberIcons('lateNumber', '延迟', GMRedPoint_Demo2_delay)),
    gmRow(parts.btn_n1, parts.btn_n2, parts.btn_n3),
  ).with(GMRedPointView, parts);
});
