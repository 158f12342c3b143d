import { type Child, Graphics, type Node, node, nodeOf } from '@/engine';
import {
  type ButtonLook,
  box,
  buttonFace,
  colors,
  label,
  picture,
  pin,
  roundSurface,
  surface,
  TOUCH_SIZE,
  type Tone,
  text,
} from '@/ui/kit';
import { SimpleButton, type SimpleButtonParts } from '../SimpleButton';

/** Makes anything a button: a list cell, a picture, a whole card. */
export function tappable<Data = unknown>(target: Child, parts: SimpleButtonParts = {}): SimpleButton<Data> {
  return nodeOf(target).addComponent(SimpleButton<Data>, parts);
}

/** Green for the main action, gold for paying or claiming, pink for attention, wood for "cancel". */
export function button<Data = unknown>(caption: string, look: ButtonLook = {}): SimpleButton<Data> {
  const face = buttonFace(caption, look);
  return tappable(face, { btnLabel: face.label });
}

/** A picture on a disc, with an optional caption over its lower edge. */
export function iconButton<Data = unknown>(path: string, { caption = '', size = 88 } = {}): SimpleButton<Data> {
  const btnLabel = pin(label(caption, text.overlaySmall), { bottom: -14, centerX: 0 });
  return tappable(box(surface.disc, { width: size, height: size }, picture(path, size * 0.66), btnLabel), { btnLabel });
}

/** Strokes on a grid from -1 to 1. */
const GLYPHS = {
  close: [
    [-1, -1, 1, 1],
    [-1, 1, 1, -1],
  ],
  plus: [
    [-1.2, 0, 1.2, 0],
    [0, -1.2, 0, 1.2],
  ],
  minus: [[-1.2, 0, 1.2, 0]],
  check: [[-1.2, 0, -0.3, -0.9, 1.2, 0.9]],
  left: [[0.4, 1.1, -0.7, 0, 0.4, -1.1]],
  right: [[-0.4, 1.1, 0.7, 0, -0.4, -1.1]],
  up: [[-1.1, -0.4, 0, 0.7, 1.1, -0.4]],
  down: [[-1.1, 0.4, 0, -0.7, 1.1, 0.4]],
} as const;

export type Glyph = keyof typeof GLYPHS;

/** A simple line symbol. */
export function glyph(name: Glyph, size = 40, color: string = colors.white): Node {
  const pen = node({ width: size, height: size }).addComponent(Graphics);
  const unit = size * 0.3;
  pen.strokeColor = color;
  pen.lineWidth = size * 0.18;
  for (const stroke of GLYPHS[name]) {
    for (let index = 0; index < stroke.length; index += 2) {
      const [x = 0, y = 0] = stroke.slice(index);
      if (index === 0) pen.moveTo(x * unit, y * unit);
      else pen.lineTo(x * unit, y * unit);
    }
  }
  return pen.stroke().node;
}

/** A round button with a line symbol, or with the "?" of a help button. */
export function roundButton<Data = unknown>(
  symbol: Glyph | 'help',
  { tone = 'green', size = TOUCH_SIZE }: { readonly tone?: Tone; readonly size?: number } = {},
): SimpleButton<Data> {
  const mark =
    symbol === 'help'
      ? label('?', { size: size * 0.56, bold: true, color: colors.white }).node
      : glyph(symbol, size * 0.55);
  return tappable(box(roundSurface(tone), { name: symbol, width: size, height: size }, mark));
}

/** The look of a close button, for a view that handles the tap itself. */
export function closeIcon(): SimpleButton {
  return roundButton('close', { tone: 'pink' });
}

export function helpButton(): SimpleButton {
  return roundButton('help', { tone: 'blue' });
}
