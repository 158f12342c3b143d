import { FONT_FAMILY } from '../../controls/TextDrawable';
import type { FontStyle } from '../Platform';

/** A fresh canvas outside the page. It is painted in memory, which suits small pictures that are uploaded once. */
export function createCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = Object.assign(document.createElement('canvas'), { width, height, lang: 'zh-CN' });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('The browser gives no canvas to paint on');
  return context;
}

export type Brush = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

let easel: OffscreenCanvasRenderingContext2D | null | undefined;

/** Paints a picture. Where the browser allows it, all share one canvas: making one costs more than painting a text. */
export function paintPicture(
  width: number,
  height: number,
  paint: (context: Brush) => void,
): ImageBitmap | HTMLCanvasElement {
  if (typeof OffscreenCanvas !== 'undefined') {
    easel ??= new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });
  }
  if (!easel) {
    const context = createCanvas(width, height);
    paint(context);
    return context.canvas;
  }
  // Setting the size also resets the transform, the clip and the styles.
  Object.assign(easel.canvas, { width, height });
  paint(easel);
  return easel.canvas.transferToImageBitmap();
}

export function cssFont({ size, bold }: FontStyle): string {
  return `${bold ? 'bold ' : ''}${size}px ${FONT_FAMILY}`;
}
