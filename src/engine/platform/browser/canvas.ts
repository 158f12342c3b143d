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

let easel: OffscreenCanvasRenderingContext2D | undefined;

/**
 * Lets all pictures share one canvas, since making one costs more than painting a text. `isUploadedRight` gets a
 * bitmap of white at half opacity: some browsers hand such a bitmap to WebGL without premultiplied alpha, which makes
 * a bright halo of every shadow, and there each picture keeps a canvas of its own.
 */
export function shareCanvas(isUploadedRight: (bitmap: ImageBitmap) => boolean): void {
  if (easel || typeof OffscreenCanvas === 'undefined') return;
  const context = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });
  if (!context) return;
  context.fillStyle = '#ffffff80';
  context.fillRect(0, 0, 1, 1);
  if (isUploadedRight(context.canvas.transferToImageBitmap())) easel = context;
}

/** Paints a picture, on the shared canvas if there is one. */
export function paintPicture(
  width: number,
  height: number,
  paint: (context: Brush) => void,
): ImageBitmap | HTMLCanvasElement {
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
