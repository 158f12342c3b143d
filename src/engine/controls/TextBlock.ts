import type { Color } from '../math/color';
import type { Node } from '../scene/Node';
import { TextDrawable, type TextOutline, type TextRun } from './TextDrawable';
import { breakLines, measure, type TextLine, type TextSpan } from './textLayout';

/**
 * What a text does about its node's size. `grow`: the node takes the text's size. `wrap`: the width stays and the
 * height follows. `shrink`: the size stays and the font gets smaller; it wraps if the node is two lines high.
 * `ellipsis`: one line of fixed width, cut with "…".
 */
export type TextOverflow = 'grow' | 'wrap' | 'shrink' | 'ellipsis';

export interface TextOptions {
  readonly text?: string;
  readonly size?: number;
  readonly bold?: boolean;
  readonly color?: Color;
  readonly outline?: TextOutline;
  /** A multiple of the font size. */
  readonly lineSpacing?: number;
  readonly align?: 'left' | 'center' | 'right';
  readonly verticalAlign?: 'top' | 'center' | 'bottom';
  /** `grow` on a node without a width, otherwise `shrink`. */
  readonly overflow?: TextOverflow;
}

const DEFAULT_SIZE = 28;
const DEFAULT_LINE_SPACING = 1.35;
const SHRINK_STEP = 0.94;
const SMALLEST_SHRINK = 0.35;
const SHARE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 } as const;

export interface PlacedRun extends TextRun {
  readonly link?: string;
}

/** The layout that plain and rich text share. The node's size is right as soon as the text is set. */
export abstract class TextBlock extends TextDrawable<TextOptions> {
  private content = '';
  private style: TextOptions;
  private placed: PlacedRun[] = [];
  private layingOut = false;

  constructor(node: Node, options: TextOptions = {}) {
    super(node, options);
    this.style = { ...options, overflow: options.overflow ?? (node.width > 0 ? 'shrink' : 'grow') };
    this.content = options.text ?? '';
    if (options.color) this.color = options.color;
    this.addCleanup(node.resized.on(() => this.layOut()));
    this.layOut();
  }

  /** Called from the constructor too, so it must not read a subclass's fields. */
  protected abstract toSpans(text: string, base: TextSpan): TextSpan[];

  get text(): string {
    return this.content;
  }

  set text(value: string | number) {
    const text = String(value);
    if (text === this.content) return;
    this.content = text;
    this.layOut();
  }

  get runs(): readonly PlacedRun[] {
    return this.placed;
  }

  get plainText(): string {
    return this.spans()
      .map((span) => span.text)
      .join('');
  }

  get fontSize(): number {
    return this.style.size ?? DEFAULT_SIZE;
  }

  /** Changes the given aspects of the look and keeps the rest. */
  restyle(options: Omit<TextOptions, 'text'>): void {
    this.style = { ...this.style, ...options };
    if (options.color) this.color = options.color;
    this.layOut();
  }

  private spans(): TextSpan[] {
    const { bold = false, outline } = this.style;
    return this.toSpans(this.content, { text: '', size: this.fontSize, bold, outline });
  }

  private heightOf(lines: readonly TextLine[]): number {
    return lines.reduce((sum, line) => sum + line.size, 0) * (this.style.lineSpacing ?? DEFAULT_LINE_SPACING);
  }

  private layOut(): void {
    if (this.layingOut) return;
    this.layingOut = true;
    const { node } = this;
    const { overflow } = this.style;
    const lines = this.fitLines();
    const keepsHeight = (overflow === 'shrink' || overflow === 'ellipsis') && node.height > 0;
    node.setSize(
      overflow === 'grow' ? widest(lines) : node.width,
      keepsHeight ? node.height : this.heightOf(overflow === 'shrink' ? breakLines([], 0, this.fontSize) : lines),
    );
    this.placed = this.place(lines);
    this.layingOut = false;
    this.redraw();
  }

  private fitLines(): TextLine[] {
    const { width } = this.node;
    const spans = this.spans();
    switch (this.style.overflow) {
      case 'wrap':
        return breakLines(spans, width || Infinity, this.fontSize);
      case 'shrink':
        return this.shrunkLines(spans);
      case 'ellipsis':
        return cutToOneLine(spans, width, this.fontSize);
      default:
        return breakLines(spans, Infinity, this.fontSize);
    }
  }

  private shrunkLines(spans: readonly TextSpan[]): TextLine[] {
    const { width, height } = this.node;
    const wraps = height >= 2 * this.fontSize;
    for (let factor = 1; ; factor *= SHRINK_STEP) {
      const scaled = spans.map((span) => ({ ...span, size: Math.round(span.size * factor) }));
      const lines = breakLines(scaled, wraps ? width : Infinity, this.fontSize * factor);
      const fits = widest(lines) <= width && (!wraps || this.heightOf(lines) <= height);
      if (fits || factor < SMALLEST_SHRINK) return lines;
    }
  }

  private place(lines: readonly TextLine[]): PlacedRun[] {
    const { align = 'center', verticalAlign = 'center' } = this.style;
    const area = this.node.bounds;
    const runs: PlacedRun[] = [];
    let top = area.y + area.height - (area.height - this.heightOf(lines)) * SHARE[verticalAlign];
    for (const line of lines) {
      const height = this.heightOf([line]);
      let x = area.x + (area.width - line.width) * SHARE[align];
      for (const span of line.spans) {
        runs.push({ ...span, x, y: top - height / 2 });
        x += span.width;
      }
      top -= height;
    }
    return runs;
  }
}

function widest(lines: readonly TextLine[]): number {
  return Math.max(0, ...lines.map((line) => line.width));
}

function cutToOneLine(spans: readonly TextSpan[], width: number, size: number): TextLine[] {
  const whole = breakLines(spans, width, size);
  if (whole.length === 1) return whole;
  const [first] = breakLines(spans, width - size, size);
  const last = first?.spans.at(-1);
  if (!first || !last) return whole.slice(0, 1);
  const dots = { ...last, text: '…', width: measure('…', last) };
  return [{ ...first, spans: [...first.spans, dots], width: first.width + dots.width }];
}
