import type { Color } from '../math/color';
import { platform } from '../platform/Platform';
import type { TextOutline } from './TextDrawable';

/** A stretch of text in one style; it may hold line breaks. */
export interface TextSpan {
  readonly text: string;
  readonly size: number;
  readonly bold: boolean;
  readonly color?: Color;
  readonly outline?: TextOutline;
  readonly underline?: boolean;
  /** The name that a tap on it reports. */
  readonly link?: string;
}

export interface MeasuredSpan extends TextSpan {
  readonly width: number;
}

export interface TextLine {
  readonly spans: MeasuredSpan[];
  width: number;
  /** The largest font size on the line. */
  size: number;
}

const OPENING = '[（《「【“(]';
const CLOSING = '[，。！？、；：）》」】”…,!?;:)]';
/** One character as a reader sees it: an emoji may be several joined ones, or carry a skin tone. */
const GLYPH = String.raw`(?:\p{RI}{2}|[\s\S])(?:\p{M}|\p{EMod}|\u200d[\s\S])*`;
const GLYPHS = new RegExp(GLYPH, 'gu');
/** A Latin word or number, or a single other character, with the punctuation that must stay on its line. */
const UNBREAKABLE = new RegExp(String.raw`${OPENING}*(?:[\w%.+'-]+|${GLYPH})${CLOSING}*`, 'gu');

export function measure(text: string, font: TextSpan): number {
  return text === '' ? 0 : platform().text.width(text, font);
}

/** Breaks spans into lines, at "\n" and wherever a line would grow beyond `maxWidth`. */
export function breakLines(spans: readonly TextSpan[], maxWidth: number, baseSize: number): TextLine[] {
  const emptyLine = (): TextLine => ({ spans: [], width: 0, size: baseSize });
  let line = emptyLine();
  const lines = [line];
  const newLine = () => {
    line = emptyLine();
    lines.push(line);
  };
  const append = (span: TextSpan, text: string) => {
    if (text === '') return;
    const width = measure(text, span);
    line.size = line.spans.length === 0 ? span.size : Math.max(line.size, span.size);
    line.spans.push({ ...span, text, width });
    line.width += width;
  };

  for (const span of spans) {
    for (const [index, paragraph] of span.text.split(/\r?\n/).entries()) {
      if (index > 0) newLine();
      let pending = '';
      let used = line.width;
      const fits = maxWidth === Infinity || used + measure(paragraph, span) <= maxWidth;
      for (const word of fits ? [paragraph] : wordsOf(paragraph, span, maxWidth)) {
        const width = fits ? 0 : measure(word, span);
        if (used > 0 && used + width > maxWidth) {
          append(span, pending);
          newLine();
          pending = '';
          used = 0;
          if (word === ' ') continue;
        }
        pending += word;
        used += width;
      }
      append(span, pending);
    }
  }
  return lines;
}

/** A word longer than a whole line falls apart into its characters. */
function wordsOf(paragraph: string, font: TextSpan, maxWidth: number): string[] {
  const words = paragraph.match(UNBREAKABLE) ?? [];
  return words.flatMap((word) => (measure(word, font) > maxWidth ? (word.match(GLYPHS) ?? []) : word));
}
