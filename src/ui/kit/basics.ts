import { localize } from '@/base/localization';
import {
  EditBox,
  type EditBoxParts,
  Label,
  Layout,
  type Node,
  type NodeProps,
  node,
  ProgressBar,
  RichText,
  ScrollView,
  Sprite,
  type SpriteOptions,
  type TextOptions,
} from '@/engine';
import { at, box, fill, hidden, pin, row } from './placement';
import { buttonSizes, buttonSurface, colors, pillSurface, space, surface, type Tone, text, textOn } from './theme';

/** With a `width` the text shrinks to fit, unless `overflow` says otherwise. */
export type LabelOptions = Omit<TextOptions, 'text'> &
  Pick<NodeProps, 'name' | 'width' | 'height' | 'anchorX' | 'anchorY'>;

function textNode({ name, width, height, anchorX, anchorY }: LabelOptions): Node {
  return node({ name, width, height, anchorX, anchorY });
}

/** The prefab's text goes through the localization layer. */
export function label(content = '', options: LabelOptions = {}): Label {
  return textNode(options).addComponent(Label, { ...text.body, ...options, text: localize(content) });
}

export function richText(content = '', options: LabelOptions = {}): RichText {
  return textNode(options).addComponent(RichText, { ...text.body, ...options, text: localize(content) });
}

/** Left-aligned text that wraps at its width and grows downwards. */
export function paragraph(content: string, width: number, options: LabelOptions = {}): Label {
  return label(content, { width, overflow: 'wrap', align: 'left', ...options });
}

/** A picture that ships with the client ("icon/…" or "art/…"), fitted into the given size. */
export function picture(path: string, width: number, height = width, options: SpriteOptions = {}): Sprite {
  return node({ width, height }).addComponent(Sprite, { ...options, picture: path });
}

/** A place for a picture that code loads later. Without a size it takes the picture's own. */
export function pictureSlot(width = 0, height = width, options: SpriteOptions = {}): Sprite {
  return node({ width, height }).addComponent(Sprite, options);
}

export function divider(width: number): Node {
  return box(surface.divider, { width, height: 3 });
}

/** A badge for the top right corner of its parent, hidden until something waits there. */
export function redDot(): Node {
  return hidden(pin(box(surface.dot, { name: 'redDot', width: 28, height: 28 }), { top: -4, right: -4 }));
}

/** A coloured pill that hugs a short text; the label is `tag(…).label`. */
export function tag(content: string, tone: Tone = 'pink'): { readonly node: Node; readonly label: Label } {
  const caption = label(content, textOn(tone, 22));
  return { node: row({ surface: pillSurface(tone), padding: { x: 14, y: 2 } }, caption), label: caption };
}

/** Children are laid over the bar, for a caption such as "3/10". */
export function progressBar(
  { width = 400, height = 28, tone = 'green' }: BarOptions = {},
  ...over: Label[]
): ProgressBar {
  const bar = box(pillSurface(tone));
  return box(surface.track, { width, height }, bar, ...over).addComponent(ProgressBar, { bar, inset: 3 });
}

export interface BarOptions {
  readonly width?: number;
  readonly height?: number;
  readonly tone?: Tone;
}

export interface EditBoxOptions extends Pick<EditBoxParts, 'mode' | 'maxLength'> {
  readonly width: number;
  readonly height?: number;
  readonly placeholder?: string;
  readonly align?: TextOptions['align'];
}

export function editBox({ width, height = 76, placeholder = '', align = 'left', ...rules }: EditBoxOptions): EditBox {
  const multiline = rules.mode === 'multiline';
  const area: LabelOptions = {
    width: width - 2 * space.m,
    height: multiline ? height - 2 * space.s : 48,
    align,
    verticalAlign: multiline ? 'top' : 'center',
  };
  const hint = label(placeholder, { ...area, color: colors.inkFaint });
  const shown = multiline ? scrollingText(area) : { label: label('', area), viewport: undefined };
  const field = box(surface.field, { width, height }, hint, shown.viewport ?? shown.label);
  return field.addComponent(EditBox, { ...shown, placeholder: hint, ...rules });
}

/** Text that keeps its size however long it gets. */
function scrollingText({ width = 0, height, align }: LabelOptions) {
  const viewport = node({ width, height }).addComponent(ScrollView, { direction: 'vertical' });
  const content = paragraph('', width, { align });
  viewport.content.add(content.node).with(Layout, { direction: 'column', hugHeight: true });
  return { label: content, viewport };
}

export interface ButtonLook {
  readonly tone?: Tone;
  readonly size?: keyof typeof buttonSizes;
  readonly width?: number;
}

/** A button's look without behaviour. Game screens use `button` of `@/widgets/kit`. */
export function buttonFace(caption: string, look: ButtonLook = {}): { readonly node: Node; readonly label: Label } {
  const { tone = 'green', size = 'normal' } = look;
  const { height, font } = buttonSizes[size];
  const width = look.width ?? buttonSizes[size].width;
  const captionLabel = at(label(caption, { ...textOn(tone, font), width: width - space.l }), 0, 3);
  return { node: box(buttonSurface(tone), { width, height }, captionLabel), label: captionLabel };
}

/** The pink band with a title that sits on a dialog's top edge. */
export function titleRibbon(title: Label): Node {
  const blossom = () => picture('icon/blossom', 40);
  return row({ surface: surface.ribbon, height: 80, gap: space.m, padding: { x: 36 } }, blossom(), title, blossom());
}

/** Goes under a picture that fills the screen: it shows until that has come, and spares drawing all that lies beneath. */
export function underlay(): Node {
  return fill(box({ fill: colors.ink }));
}

/** The dimmed sheet behind a dialog, without behaviour. */
export function dimmer(): Node {
  return fill(box({ fill: colors.shade }));
}

/** Says how to go on, over the dimmed sheet. Opaque, or the screen's captions would show between the characters. */
export function hintPlate(hint = ''): Node {
  const plate = { ...surface.veil, fill: colors.ink };
  return row({ surface: plate, padding: { x: space.m, y: space.xs } }, label(hint, text.overlaySmall));
}
