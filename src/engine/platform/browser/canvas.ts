import { FONT_FAMILY } from '../../controls/TextDrawable';
import type { FontStyle } from '../Platform';

/** A fresh canvas outside the page. It is painted in memory, which suits small pictures that are uploaded once. */
export function createCanvas(width: number, height: number): CanvasRenderingContext2D {
  const canvas = Object.assign(document.createElement('canvas'), { width, height, lang: 'zh-CN' });
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('The browser gives no canvas to paint on');
  return context;
}

export function cssFont({ size, bold }: FontStyle): string {
  return `${bold ? 'bold ' : ''}${size}px ${FONT_FAMILY}`;
}
