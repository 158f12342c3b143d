/*
 * Checks how labels and rich text are measured, broken into lines, parsed and tapped. The expected
 * values rest on the headless platform's text widths, where a Chinese character is as wide as its
 * font size.
 */
import { beforeEach, expect, it } from 'vitest';
import { escapeRichText, Label, node, RichText, type TextOptions } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

it('knows its width as soon as the text is set', () => {
  const label = node().addComponent(Label, { size: 20 });
  label.text = '三朵花';
  expect(label.node.width).toBe(60);
});

// At size 20, a width of 100 holds five Chinese characters. In the first case "五，" is one
// unbreakable word of 40, and 80 + 40 exceeds 100, so both characters move down. A space that
// would start a new line is dropped.
it.each<[TextOptions, string[]]>([
  [{ overflow: 'wrap', text: '一二三四五，六\n七' }, ['一二三四', '五，六', '七']],
  [{ overflow: 'wrap', text: '花花花rose花' }, ['花花花', 'rose花']],
  [{ overflow: 'wrap', text: '一二三四（五）' }, ['一二三四', '（五）']],
  [{ overflow: 'wrap', text: '一二三四五 rose' }, ['一二三四五', 'rose']],
  [{ overflow: 'wrap', text: '一二三四👩‍🌾' }, ['一二三四', '👩‍🌾']],
  [{ overflow: 'ellipsis', text: '一二三四五六七' }, ['一二三四…']],
  [{ overflow: 'shrink', text: '一二三四五六七' }, ['一二三四五六七']],
])('keeps within its width: %j', (options, lines) => {
  const label = node({ width: 100 }).addComponent(Label, { size: 20, ...options });
  const rows = [...new Set(label.runs.map((run) => run.y))].map((y) => label.runs.filter((run) => run.y === y));
  expect(rows.map((row) => row.map((run) => run.text).join(''))).toEqual(lines);
  // The node is 100 wide around its centre, so its right edge is at 50.
  for (const run of label.runs) expect(run.x + run.width).toBeLessThanOrEqual(50);
});

it('reads markup, and shows escaped text as it was typed', () => {
  // Holds both a tag and an entity, so escaping must cover "&" as well as "<".
  const typed = '<color=#000>a&lt;b';
  const text = `<color=FF0000>红<u>线</u></color><br/><color=#00ff00>绿</c></color>${escapeRichText(typed)}`;
  const rich = node().addComponent(RichText, { text });
  expect(rich.runs.map((run) => [run.text, run.color, run.underline])).toEqual([
    ['红', '#ff0000', undefined],
    ['线', '#ff0000', true],
    ['绿</c>', '#00ff00', undefined],
    [typed, undefined, undefined],
  ]);
});

it('reports a tap on a link and not beside it', () => {
  // Four characters of 40 span -80 to 80, and the link takes the right half.
  const rich = engine.show(node()).addComponent(RichText, { size: 40, text: '请读<on click="terms">协议</on>' });
  const taps: string[] = [];
  rich.onLink((name) => taps.push(name));
  engine.tap(rich.node.localToScreen({ x: -40, y: 0 }));
  engine.tap(rich.node.localToScreen({ x: 40, y: 0 }));
  expect(taps).toEqual(['terms']);
});
