/*
 * Checks layouts, widgets, toggles and the edit box inside a running engine. `startHeadless` gives
 * each test a new engine, and the nodes under test are shown in it. A test then changes a size,
 * taps or types, and compares the result with exact values.
 */
import { beforeEach, expect, it } from 'vitest';
import { EditBox, FILL_PARENT, Label, Layout, node, Toggle, ToggleGroup, Widget } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

const tile = (width: number, height = width) => node({ width, height });

it('lays out nested groups again when a child grows or hides', () => {
  const [a, b, c] = [tile(100), tile(50), tile(20)] as const;
  const badge = tile(10).with(Widget, { top: 0, right: 0 });
  const row = node({}, a, b, badge).with(Layout, { direction: 'row', gap: 10 });
  const column = engine.show(node({}, row, c).with(Layout, { direction: 'column', padding: 5, align: 'start' }));
  // The badge's `Widget` keeps it out of the sum, so the row is 100 + 10 + 50 = 160 wide. Padding
  // makes the column 170 by 100 + 20 + 10 = 130.
  expect([column.size, b.x, c.position]).toEqual([{ width: 170, height: 130 }, 55, { x: -70, y: -50 }]);
  a.active = false;
  b.width = 80;
  engine.frames();
  expect([column.size, b.x, badge.position]).toEqual([{ width: 90, height: 80 }, 0, { x: 35, y: 20 }]);
});

it('catches up with what changed while it was arranging, or switched off', () => {
  const [a, b] = [tile(100), tile(50)] as const;
  const layout = engine.show(node({}, a, b)).addComponent(Layout, { direction: 'column' });
  // Resizes a child in answer to the layout's own change, which calls for another pass: at width
  // 200, `b` becomes 200 high, and 100 + 200 = 300.
  layout.node.resized.on(() => b.setSize(layout.node.width, layout.node.width));
  a.width = 200;
  engine.frames();
  expect(layout.node.height).toBe(300);
  layout.enabled = false;
  a.active = false;
  engine.frames();
  layout.enabled = true;
  // Read without a frame in between, so enabling alone must take in that `a` was hidden.
  expect(layout.node.height).toBe(200);
});

it('gives up on a layout that never comes to rest, and goes on with the frame', () => {
  const child = tile(10);
  const row = engine.show(node({}, child).with(Layout, { direction: 'row', padding: 1 }));
  // Padding makes the row 2 larger than the child, and this makes the child as large as the row,
  // so the sizes never settle.
  row.resized.on(() => child.setSize(row.width, row.height));
  child.width = 20;
  engine.frames(2);
  expect(engine.platform.console.errors.map(String)).toEqual(['Error: A layout does not come to rest']);
});

it('follows the screen when it is resized', () => {
  // Starts with no width: the 700 comes from stretching, 750 - 20 - 30. Only `bottom` is given
  // vertically, so the height stays 100.
  const bar = tile(0, 100).with(Widget, { left: 20, right: 30, bottom: 0 });
  engine.show(node({}, bar).with(Widget, FILL_PARENT));
  engine.platform.display.resize(1600);
  expect(bar.screenBounds).toEqual({ x: 20, y: 0, width: 700, height: 100 });
});

it('switches a group of toggles: off before on, only on a change, and silently on request', () => {
  const log: string[] = [];
  const toggle = (name: string, checked = false) => {
    const result = tile(80).addComponent(Toggle, { checked });
    result.changed.on((on) => log.push(`${name}:${on}`));
    return result;
  };
  const [a, b] = [toggle('a', true), toggle('b')];
  engine.show(node({}, a, b).with(Layout, { direction: 'row' }).with(ToggleGroup));
  engine.tap(a);
  engine.tap(b);
  b.checked = true;
  a.checked = true;
  b.setSilently(true);
  // The tap on `a` logs nothing, as it is already on. `setSilently` also turns `a` off without a
  // report.
  expect(log).toEqual(['a:false', 'b:true', 'b:false', 'a:true']);
  expect([a.checked, b.checked]).toEqual([false, true]);
});

it('edits text within its limit, and lets go of the keyboard when it is hidden', () => {
  const label = tile(200, 40).addComponent(Label);
  const field = engine.show(tile(200, 60).add(label.node).addComponent(EditBox, { label, maxLength: 3 }));
  engine.tap(field);
  engine.platform.textInput.type(' ');
  expect([field.text, field.isEmpty]).toEqual(['', true]);
  engine.platform.textInput.type('花 ');
  expect([field.text, field.isEmpty]).toEqual(['花', false]);
  // Typing replaces the whole text, which is then cut to three characters.
  engine.platform.textInput.type('玫瑰花园');
  field.node.active = false;
  expect([field.text, field.isEditing, engine.platform.textInput.current]).toEqual(['玫瑰花', false, undefined]);
});
