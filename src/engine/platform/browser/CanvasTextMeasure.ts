import type { FontStyle, TextMeasure } from '../Platform';
import { createCanvas, cssFont } from './canvas';

/** Widths grow with the size, so one measurement serves every size. */
const MEASURED_SIZE = 100;
const MOST_REMEMBERED = 8000;

/** Measures text in the device's font, and remembers it. */
export class CanvasTextMeasure implements TextMeasure {
  private readonly regular = measurer(false);
  private readonly bold = measurer(true);

  width(text: string, font: FontStyle): number {
    return (font.bold ? this.bold(text) : this.regular(text)) * font.size;
  }
}

/** Gives a text's width in ems. */
function measurer(bold: boolean): (text: string) => number {
  const context = createCanvas(1, 1);
  const known = new Map<string, number>();
  context.font = cssFont({ size: MEASURED_SIZE, bold });
  return (text) => {
    if (known.size >= MOST_REMEMBERED) known.clear();
    const ems = known.get(text) ?? context.measureText(text).width / MEASURED_SIZE;
    known.set(text, ems);
    return ems;
  };
}
