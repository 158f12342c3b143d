import { type BoxStyle, type Child, InputBlocker, type Label, type Node, node } from '@/engine';
import {
  box,
  colors,
  column,
  dimmer,
  fill,
  fullScreen,
  hintPlate,
  label,
  picture,
  pin,
  row,
  space,
  surface,
  text,
  titleRibbon,
} from '@/ui/kit';
import { CloseButton } from '../CloseButton';
import type { SimpleButton } from '../SimpleButton';
import { UIViewBG } from '../UIViewBG';
import { closeIcon, tappable } from './buttons';

/** The width that is left for a default dialog's content. */
export const DIALOG_CONTENT_WIDTH = 600;
const DIALOG_PADDING = 32;
const HEADER_HEIGHT = 112;

interface BackdropOptions {
  readonly hint?: boolean;
  readonly closeHint?: string;
}

/** The dimmed backdrop that closes its view when tapped. It must be a direct child of the view's root. */
export function backdrop({ hint = true, closeHint }: BackdropOptions = {}): Node {
  const caption = hint ? [pin(hintPlate(), { bottom: space.m })] : [];
  const BgBtn = tappable(fill(box({ fill: colors.white }, {}, ...caption)), { pressScale: 1 });
  // Tinted from the start, as the backdrop's own set-up comes only with its first frame.
  if (BgBtn.node.drawable) BgBtn.node.drawable.color = colors.shade;
  return fullScreen(BgBtn).set({ name: 'backdrop' }).with(UIViewBG, { BgBtn, closeHint });
}

/** A dimmed backdrop that only keeps touches away. */
export function blockingBackdrop(): Node {
  return dimmer().with(InputBlocker);
}

interface FrameOptions {
  /** Pass a label to change the title later. */
  readonly title?: string | Label;
  /** A button (`closeIcon()`) that the view handles itself or wants to reach, or false for none. */
  readonly close?: SimpleButton | false;
}

export interface DialogOptions extends FrameOptions {
  readonly contentWidth?: number;
  /** The panel hugs its content unless it is given a height. */
  readonly height?: number;
  readonly gap?: number;
  /** Whether a tap beside the panel closes the view; it does by default. */
  readonly closeOnBackdrop?: boolean;
  /** The backdrop's hint, in place of the usual one. */
  readonly closeHint?: string;
}

function titleLabel(title: string | Label): Label {
  return typeof title === 'string' ? label(title, text.title) : title;
}

/** Without a button of the view's own, this makes one that closes the view on `root`. */
function closeButtonOf(root: Node, close: FrameOptions['close']): Node[] {
  if (close === false) return [];
  return [close ? close.node : closeIcon().node.with(CloseButton, { preRmNode: root })];
}

/** The root of a pop-up view: backdrop, panel, title ribbon and close button. The content stands in a column. */
export function dialog(options: DialogOptions, ...content: readonly Child[]): Node {
  const { title, close, contentWidth = DIALOG_CONTENT_WIDTH, height, gap = space.m, closeOnBackdrop = true } = options;
  const width = contentWidth + 2 * DIALOG_PADDING;
  const padding = { x: DIALOG_PADDING, bottom: 40, top: title === undefined ? 48 : 68 };
  const panel = column({ name: 'panel', surface: surface.panel, width, height, gap, padding }, ...content);
  const root = fullScreen(closeOnBackdrop ? backdrop(options) : blockingBackdrop(), panel.with(InputBlocker));
  if (title !== undefined) panel.add(pin(titleRibbon(titleLabel(title)), { top: -40, centerX: 0 }));
  panel.add(...closeButtonOf(root, close).map((button) => pin(button, { top: -22, right: -16 })));
  return root;
}

export interface PageOptions extends FrameOptions {
  readonly background?: BoxStyle;
  /** Shown at the right end of the header: currency cells, a help button. */
  readonly tools?: readonly Child[];
}

/**
 * The root of a full-screen view: background, header with title and close button, and a body over the rest of the
 * screen. The body is 750 wide and 1,222 or more high, so its content is placed with `pin`.
 */
export function page(options: PageOptions, ...content: readonly Child[]): Node {
  const { title = '', close, background = surface.page, tools = [] } = options;
  const body = pin(node({ name: 'body' }, ...content), { left: 0, right: 0, top: HEADER_HEIGHT, bottom: 0 });
  const root = fullScreen(fill(box(background)), body).with(InputBlocker);
  const heading = row({ gap: space.s }, picture('icon/blossom', 48), titleLabel(title));
  const toolRow = row({ gap: space.s }, ...tools, ...closeButtonOf(root, close));
  const header = box(
    surface.header,
    { name: 'header', height: HEADER_HEIGHT },
    pin(heading, { left: space.l }),
    pin(toolRow, { right: space.m }),
  );
  return root.add(pin(header, { left: 0, right: 0, top: 0 }));
}

/** What a list shows when it has no rows. */
export function emptyHint(message: string, icon = 'icon/seedling'): Node {
  return column({ gap: space.s }, picture(icon, 110), label(message, text.small));
}
