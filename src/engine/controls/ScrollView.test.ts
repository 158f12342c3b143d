/*
 * Checks `ScrollView` from the outside: each test gets a fresh headless engine, sends it drags,
 * taps or wheel turns, and compares offsets and heard events. Glides and timed scrolls move on
 * only as the engine is stepped, so a test must run enough frames before it checks where they end.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { InputBlocker } from '../input/InputBlocker';
import { director } from '../scene/Director';
import { type Node, node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { type HeadlessEngine, startHeadless } from '../testing';
import { type ScrollDirection, ScrollView } from './ScrollView';

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

function scrollView(direction: ScrollDirection = 'vertical', parent: Node = engine.scene): ScrollView {
  const view = node({ width: 400, height: 400 }).addComponent(ScrollView, { direction });
  // With a window of 400 this leaves a range of 0 to 2600, on which later expectations rely.
  view.content[direction === 'vertical' ? 'height' : 'width'] = 3000;
  parent.addChild(view.node);
  return view;
}

describe('ScrollView', () => {
  it('glides on after a fling, springs back from an edge, and then costs nothing', () => {
    const view = scrollView();
    engine.drag(view, { x: 0, y: 150 });
    expect(view.offset).toBeCloseTo(150);
    engine.frames(180);
    expect(view.offset).toBeGreaterThan(300);
    view.scrollToTop();
    engine.drag(view, { x: 0, y: -150 });
    // Past an edge only 0.4 of the finger's way counts, so 150 gives 60.
    expect(view.offset).toBeCloseTo(-60);
    engine.frames(60);
    expect([view.offset, scheduler.animators.size]).toEqual([0, 0]);
  });

  it("leaves a tap to a child, and cancels the child's press once dragged", () => {
    const view = scrollView();
    const child = node({ width: 400, height: 400, y: -200 });
    view.content.addChild(child);
    const heard: string[] = [];
    for (const phase of ['start', 'end', 'cancel'] as const) {
      child.onTouch(phase, (event) => {
        heard.push(phase);
        event.stopPropagation();
      });
    }
    // 5 is below the `DRAG_THRESHOLD` of 14, so the child gets its whole tap. 150 is above it, so
    // the view captures the touch and the child hears a cancel instead of an end.
    engine.drag(child, { x: 0, y: 5 });
    engine.drag(child, { x: 0, y: 150 });
    expect(heard).toEqual(['start', 'end', 'start', 'cancel']);
    expect(view.offset).toBeCloseTo(150);
  });

  it('follows a finger that comes down where a tap is ignored, which after a slip still taps nothing', async () => {
    const view = scrollView();
    const row = node({ width: 400, height: 3000, y: -1500 });
    view.content.addChild(row);
    const heard: string[] = [];
    for (const phase of ['start', 'end'] as const) row.onTouch(phase, () => heard.push(phase));
    await engine.advance(1);
    engine.tap(view);
    director.touches.renew(row);
    // 20 is past the threshold, so this slip already scrolls; neither it nor the tap after it may
    // add to `heard`.
    engine.drag(view, { x: 0, y: 20 }, 2);
    engine.tap(view);
    expect(heard).toEqual(['start', 'end']);
    engine.drag(view, { x: 0, y: 150 }, 5);
    expect(view.offset).toBeGreaterThan(150);
    expect(heard).toEqual(['start', 'end']);
  });

  // The larger part of the way picks the axis. With the inner view locked, the sideways drag does
  // not fall to the vertical outer one, so both stay at 0.
  it.each([
    [{ x: -200, y: 50 }, false, [0, 200]],
    [{ x: -50, y: 200 }, false, [200, 0]],
    [{ x: -200, y: 50 }, true, [0, 0]],
  ])('gives the drag %o to the nested view that runs its way (inner locked: %s)', (way, locked, offsets) => {
    const outer = scrollView();
    const inner = scrollView('horizontal', outer.content);
    inner.node.y = -200;
    inner.locked = locked;
    engine.drag(inner, way);
    expect([outer.offset, inner.offset].map(Math.round)).toEqual(offsets);
  });

  it('leaves touches to what lies beneath while it is locked', () => {
    const beneath = node({ width: 750, height: 1334 });
    engine.show(beneath);
    const view = scrollView();
    const reached: boolean[] = [];
    // Notes the lock state at each press that gets through, so the unlocked round must leave no
    // entry.
    beneath.onTouch('start', () => reached.push(view.locked));
    for (const locked of [true, false, true]) {
      view.locked = locked;
      engine.drag(view, { x: 0, y: 50 });
    }
    expect(reached).toEqual([true, true]);
  });

  it('adds up quick turns of the wheel, which go to the vertical view unless they are sideways', () => {
    const outer = scrollView();
    const inner = scrollView('horizontal', outer.content);
    inner.node.y = -200;
    const turn = (right: number, down: number) => engine.platform.display.wheeled.emit({ x: 375, y: 667, right, down });
    // No frame runs between these turns, so the second must add to the wheel's goal of 40, not to
    // the current position, to reach 80.
    turn(0, 40);
    turn(0, 40);
    turn(300, 0);
    engine.frames(20);
    expect([outer.offset, inner.offset]).toEqual([80, 300]);

    outer.locked = true;
    // With the outer view locked no vertical rival is left, so the inner one takes the downward
    // turn: 300 + 9000, cut to 2600.
    turn(0, 9000);
    engine.frames(20);
    expect([outer.offset, inner.offset]).toEqual([80, 2600]);

    engine.show(node({ width: 750, height: 1334 }).with(InputBlocker));
    turn(0, -500);
    engine.frames(20);
    expect(inner.offset).toBe(2600);
  });

  it('scrolls over a time, and stays in range when content or window change', () => {
    const view = scrollView();
    view.scrollToBottom(0.5);
    engine.frames(10);
    expect(view.isAtEnd).toBe(false);
    engine.frames(21);
    expect(view.offset).toBe(2600);
    view.content.height = 1000;
    view.node.setSize(500, 700);
    // The range is now 1000 - 700 = 300, which cuts the offset. The content's top lies that far
    // above the window's own top at 350, hence 650.
    expect([view.offset, view.content.width, view.content.y]).toEqual([300, 500, 650]);
  });
});
