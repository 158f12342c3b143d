/*
 * Turns marked-up text into styled spans and reports taps on linked stretches. `toSpans` cuts the
 * text at each known tag and keeps a stack of open styles, where every entry is a full span built
 * on the one below, so closing a tag just pops it and the outer style returns. `styleOf` supplies
 * what a single tag changes, and `onLink` looks among the runs for the `link` it set.
 */
import { type Color, channelsOf, rgba } from '../math/color';
import type { Unsubscribe } from '../platform/Platform';
import { TextBlock } from './TextBlock';
import type { TextSpan } from './textLayout';

/**
 * The word boundary keeps a tag named "bold" from matching as "b".
 */
const TAG = /<(\/?)(color|size|b|i|u|br|on|outline)\b([^<>]*)>/gi;
const ENTITIES: Readonly<Record<string, string>> = { '&lt;': '<', '&gt;': '>', '&amp;': '&', '&nbsp;': ' ' };
const DEFAULT_OUTLINE_WIDTH = 2;

/** Makes text that a player typed safe to put between tags. */
export function escapeRichText(text: string): string {
  // The ampersand must go first, or the "&" of a fresh "&lt;" would itself be escaped.
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}

/**
 * Text with markup: `<color=#rrggbb>` (the "#" is optional), `<size=30>`, `<b>`, `<u>`, `<outline color=… width=…>`,
 * `<on click="name">` and `<br/>`. Any closing tag ends the innermost open one; anything else is shown as it stands.
 */
export class RichText extends TextBlock {
  /** Calls back with the name of a tapped `<on click="name">` stretch. */
  onLink(listener: (name: string) => void): Unsubscribe {
    return this.node.onTouch('end', (event) => {
      const { x, y } = this.node.screenToLocal(event.location);
      const run = this.runs.find(
        (run) => run.link !== undefined && x >= run.x && x <= run.x + run.width && Math.abs(y - run.y) <= run.size,
      );
      if (run?.link !== undefined) listener(run.link);
    });
  }

  protected toSpans(text: string, base: TextSpan): TextSpan[] {
    const spans: TextSpan[] = [];
    const open: TextSpan[] = [];
    const write = (raw: string) => {
      // Entities are decoded only after the tags are cut out, so an escaped tag is shown as text
      // and not obeyed; unknown entities stay as typed.
      const plain = raw.replace(/&\w+;/g, (entity) => ENTITIES[entity] ?? entity);
      if (plain !== '') spans.push({ ...(open.at(-1) ?? base), text: plain });
    };
    let position = 0;
    for (const { 0: tag, 1: closing, 2: name = '', 3: attributes = '', index } of text.matchAll(TAG)) {
      write(text.slice(position, index));
      position = index + tag.length;
      if (name.toLowerCase() === 'br') write('\n');
      else if (closing) open.pop();
      else open.push({ ...(open.at(-1) ?? base), ...styleOf(name.toLowerCase(), attributes) });
    }
    write(text.slice(position));
    return spans;
  }
}

function styleOf(tag: string, attributes: string): Partial<TextSpan> {
  const attribute = (name: string) => new RegExp(`${name}\\s*=\\s*["']?([^\\s"']+)`).exec(attributes)?.[1];
  const click = attribute('click');
  const link = click === undefined ? {} : { link: click };
  // With this pattern in place of a name, the search finds the value right behind the tag's own
  // name: "=30" after size gives "30".
  const ownValue = attribute('^\\s*');
  switch (tag) {
    case 'color':
      return ownValue ? { color: normalized(ownValue), ...link } : link;
    case 'size':
      return Number(ownValue) > 0 ? { size: Number(ownValue), ...link } : link;
    case 'b':
      return { bold: true, ...link };
    case 'u':
      return { underline: true, ...link };
    case 'outline': {
      // A width that is missing, zero or not a number becomes 2.
      const width = Number(attribute('width')) || DEFAULT_OUTLINE_WIDTH;
      return { outline: { color: normalized(attribute('color') ?? '000'), width }, ...link };
    }
    default:
      return link;
  }
}

function normalized(color: string): Color {
  const { r, g, b, a } = channelsOf(color);
  return rgba(r, g, b, a);
}
