/*
 * Drives a button and a toggle on a headless engine and compares what their handlers wrote to a
 * shared log. Before each test the engine, the log and the button are made anew, and the button
 * holds 7.
 */
import { beforeEach, expect, it } from 'vitest';
import { node, Toggle } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';
import { SimpleButton } from './SimpleButton';
import { SimpleToggle } from './SimpleToggle';

let engine: HeadlessEngine;
let button: SimpleButton<number>;
let log: string[];

beforeEach(() => {
  engine = startHeadless();
  log = [];
  button = engine.show(node({ width: 200, height: 200 })).addComponent(SimpleButton<number>, {});
  button.SetData(7);
  // The empty object matters: without a target the button calls no handler.
  button.RegisterClickFunction((data) => log.push(`click ${data}`), {});
});

// Both ways count: 24.9 out and back makes 49.8, still a click, while 25 makes 50, which already
// cancels.
it.each([
  [24.9, ['click 7']],
  [25, []],
])('measures the whole path of a finger that goes %d away and back', (distance, expected) => {
  const { display } = engine.platform;
  display.pointer('down', 375, 667);
  display.pointer('move', 375 + distance, 667);
  display.pointer('move', 375, 667);
  display.pointer('up', 375, 667);
  expect(log).toEqual(expected);
});

it('gives a long press instead of a click, and none after a cancelled touch', () => {
  const { display } = engine.platform;
  button.RegisterLongTouchFunction(() => log.push('long'), {});
  display.pointer('down', 375, 667);
  engine.frames(60);
  // The long press has already dropped the touch, so lifting the finger adds no click.
  display.pointer('up', 375, 667);
  display.pointer('down', 375, 667);
  display.pointer('cancel', 375, 667);
  engine.frames(60);
  expect(log).toEqual(['long']);
});

it('takes a tap at the end of a slow frame for a click', () => {
  const { clock, display } = engine.platform;
  button.RegisterLongTouchFunction(() => log.push('long'), {});
  // The finger comes down as the 900 ms frame ends. Press time is capped by the time since then,
  // so the frame's 0.9 s do not count as a long press.
  clock.setTimeout(() => display.pointer('down', 375, 667), 900);
  clock.frame(900);
  display.pointer('up', 375, 667);
  expect(log).toEqual(['click 7']);
});

it('ignores taps while disabled', () => {
  button.SetEnableWithGray(false);
  engine.tap(button);
  expect(log).toEqual([]);
});

it('runs a toggle handler again when the tab that is on is chosen from code', () => {
  const tab = engine.show(node().with(Toggle, { checked: true })).addComponent(SimpleToggle<string>);
  tab.setData('seeds');
  tab.RegisterToggleFunction((on, data) => log.push(`${data} ${on}`), {});
  // Already on, so the handler is called directly; the second false below changes nothing and logs
  // nothing.
  tab.isCheck = true;
  tab.isCheck = false;
  tab.isCheck = false;
  expect(log).toEqual(['seeds true', 'seeds false']);
});
