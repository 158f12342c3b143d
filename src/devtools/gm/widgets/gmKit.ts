import { Button, type Child, type EditBox, InputBlocker, type Label, type Node, Toggle } from '@/engine';
import {
  type ButtonLook,
  box,
  buttonFace,
  colors,
  column,
  dialog,
  editBox,
  glyph,
  label,
  named,
  pin,
  roundSurface,
  row,
  space,
  surface,
  TOUCH_SIZE,
  text,
} from '@/widgets/kit';
import { GMSimpleButton } from './GMSimpleButton';
import { GMSimpleToggle } from './GMSimpleToggle';
import { GMViewItem } from './GMViewItem';

/** The width of the content of every tool's panel. */
export const GM_WIDTH = 640;
const ROW_BUTTON_WIDTH = 230;

export function gmButton(caption: string, look: ButtonLook = {}): GMSimpleButton {
  const face = buttonFace(caption, { size: 'small', tone: 'blue', ...look });
  return face.node.addComponent(GMSimpleButton, { btnLabel: face.label });
}

/** An engine button, with no sound. */
export function plainButton(caption: string, look: ButtonLook = {}): Button {
  return buttonFace(caption, { size: 'small', width: ROW_BUTTON_WIDTH, ...look }).node.addComponent(Button);
}

export interface Field {
  /** What it shows while it is empty; also the name of its node. */
  readonly hint: string;
  readonly text?: string;
}

export function gmField({ hint, text: content = '' }: Field, width: number): EditBox {
  const field = named(hint, editBox({ width, height: TOUCH_SIZE, placeholder: hint }));
  field.text = content;
  return field;
}

export function gmRow(...children: readonly Child[]): Node {
  return row({ gap: space.s }, ...children);
}

/** Boxes that share the room beside a row's button. */
export function gmFields(fields: readonly Field[], rowWidth = GM_WIDTH): EditBox[] {
  return fields.map((field) => gmField(field, (rowWidth - ROW_BUTTON_WIDTH) / fields.length - space.s));
}

export function gmItem(caption: string, ...fields: readonly Field[]): GMViewItem {
  const edits = gmFields(fields);
  const [edit, edit2, edit3] = edits;
  const btn = plainButton(caption);
  return gmRow(...edits, btn).addComponent(GMViewItem, { edit, edit2, edit3, btn });
}

export function gmToggle<Data>(caption: string, width?: number): GMSimpleToggle<Data> {
  const onNode = glyph('check', 40, colors.leafDark);
  const square = box({ ...surface.field, radius: 12 }, { width: 48, height: 48 }, onNode);
  const room = width === undefined ? {} : { width: width - 48 - space.s, height: TOUCH_SIZE };
  const captionLabel: Label = label(caption, { ...text.small, ...room, color: colors.ink, align: 'left' });
  return row({ height: TOUCH_SIZE, gap: space.s }, square, captionLabel)
    .with(Toggle, { onNode })
    .addComponent(GMSimpleToggle<Data>, { toggleLabels: [captionLabel] });
}

export function gmClose(): GMSimpleButton {
  const face = box(roundSurface('pink'), { name: 'close', width: TOUCH_SIZE, height: TOUCH_SIZE }, glyph('close'));
  return face.addComponent(GMSimpleButton, {});
}

/** A tool's dialog, which only its own buttons close. */
export function gmDialog(title: string, close: GMSimpleButton | undefined, ...content: readonly Child[]): Node {
  const root = dialog(
    { title, close: false, closeOnBackdrop: false, contentWidth: GM_WIDTH, gap: space.s },
    ...content,
  );
  // The ribbon stands out above the panel, and the console needs the screen's whole height.
  const panel = root.child('panel')?.set({ y: -space.m });
  if (close) panel?.addChild(pin(close, { top: -22, right: -16 }).node);
  return root;
}

/** A panel that leaves the game beside it in sight and in reach. */
export function floatingPanel(padding: { readonly x: number; readonly y: number }, ...content: readonly Child[]): Node {
  return column({ surface: surface.panel, gap: space.s, padding }, ...content).with(InputBlocker);
}
