/*
 * Drives the touch dispatcher with simulated pointers and checks which nodes hear what, and in
 * which order. Pads write their name and the phase to a shared log, which is emptied before each
 * test and is what most tests compare. The first tests cover routing, passing through, cancelling
 * and lost targets. The later ones move the clock around a change on the screen, to tell touches
 * that count from those aimed at what was there before.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Component, director, InputBlocker, Mask, type Node, type NodeProps, node, type TouchListener } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';

const CENTER = { x: 375, y: 667 };
let engine: HeadlessEngine;
let log: string[];

beforeEach(() => {
  engine = startHeadless();
  log = [];
});

/**
 * The listeners make the node a touch target. `also` runs after the entry is logged, for all three
 * phases, so it can stop the event or pass it on.
 */
function pad(name: string, props: NodeProps = {}, also?: TouchListener): Node {
  const result = node({ name, width: 100, height: 100, ...props });
  for (const phase of ['start', 'end', 'cancel'] as const) {
    result.onTouch(phase, (event) => {
      log.push(`${name}.${phase}`);
      also?.(event);
    });
  }
  return result;
}

const passOn: TouchListener = (event) => {
  event.passThrough = true;
};

it('captures on the way down, bubbles back up, and is swallowed by the topmost target', () => {
  engine.show(pad('under'));
  const parent = engine.show(pad('parent').add(pad('child', { opacity: 0 })));
  parent.onTouch('start', () => log.push('capture'), { capture: true });
  engine.tap(CENTER);
  // Opacity plays no part in finding targets. The parent hears the touch only as an ancestor of
  // the child: the child does not pass it through, so no further target gets a start.
  expect(log).toEqual(['capture', 'child.start', 'parent.start', 'child.end', 'parent.end']);
});

it('treats stopping and passing through as separate switches', () => {
  engine.show(pad('under'));
  const child = pad('child', {}, (event) => {
    event.stopImmediatePropagation();
    event.passThrough = true;
  });
  child.onTouch('start', () => log.push('second listener'));
  // With no width the parent is not a target itself. At 100 wide it would be next in line after
  // the child, and would take the start before `under`.
  engine.show(pad('parent', { width: 0 }).add(child));
  engine.tap(CENTER);
  expect(log).toEqual(['child.start', 'under.start', 'child.end', 'under.end']);
});

it('cancels for a finger lifted elsewhere, and for a target that the end no longer reaches', () => {
  engine.show(pad('under'));
  // Passes on the start alone, so both pads become receivers, but the end stops at this one.
  engine.show(pad('top', {}, (event) => event.phase === 'start' && passOn(event)));
  engine.drag(CENTER, { x: 200, y: 0 });
  // `splice(0)` empties the log as it reads it, so the next check can again skip just the two
  // starts.
  expect(log.splice(0).slice(2)).toEqual(['top.cancel', 'under.cancel']);
  engine.tap(CENTER);
  expect(log.slice(2)).toEqual(['top.end', 'under.cancel']);
});

it('keeps a target per finger, also when another receiver is destroyed', () => {
  engine.show(pad('left', { x: -100 }));
  engine.show(pad('right', { x: 100 }));
  const cover = engine.show(pad('cover', { x: 100 }, passOn));
  const { display } = engine.platform;
  display.pointer('down', 275, 667, 0);
  display.pointer('down', 475, 667, 1);
  // The finger still has `right` as a valid receiver, so no ancestor takes over and `right` gets
  // its end.
  cover.destroy();
  engine.frames();
  display.pointer('up', 475, 667, 1);
  display.pointer('up', 275, 667, 0);
  expect(log).toEqual(['left.start', 'cover.start', 'right.start', 'right.end', 'left.end']);
});

it('gives no touch to what has not started yet', () => {
  class Latecomer extends Component {
    override start(): void {
      log.push('started');
    }
  }
  engine.show(pad('new').with(Latecomer));
  // No frame has run since the node was shown. The dispatcher starts newcomers itself before it
  // handles a press.
  engine.tap(CENTER);
  expect(log).toEqual(['started', 'new.start', 'new.end']);
});

it('lets a touch through the hole of an inverted mask only', () => {
  engine.show(pad('under', { width: 700 }));
  const sheet = node({ width: 750, height: 1334 }).with(InputBlocker);
  engine.show(node({ width: 80, height: 80 }, sheet).with(Mask, { shape: 'ellipse', inverted: true }));
  // The point is inside the 80 by 80 box but about 53.7 from its centre, beyond the ellipse's
  // radius of 40. There the sheet is shown and keeps the touch from `under`.
  engine.tap({ x: CENTER.x + 38, y: CENTER.y + 38 });
  expect(log).toEqual([]);
  engine.tap(CENTER);
  expect(log).toEqual(['under.start', 'under.end']);
});

it('hands the rest of a touch to an ancestor that saw its start, when the target is destroyed', () => {
  const child = pad('child');
  const parent = engine.show(pad('parent').add(child));
  parent.onTouch('move', () => log.push('parent.move'));
  const { display } = engine.platform;
  display.pointer('down', 375, 667);
  child.destroy();
  engine.frames();
  display.pointer('move', 380, 667);
  display.pointer('up', 380, 667);
  // The parent takes over as the nearest witness of the start. It gets a cancel and not an end,
  // since the touch was never aimed at it alone.
  expect(log).toEqual(['child.start', 'parent.start', 'parent.move', 'parent.cancel']);
});

describe('a touch that was aimed at something else', () => {
  // 30 away is within `TAP_REACH` of 50, and 100 is outside it. Both points lie on the 600 wide
  // pads.
  const NEAR = { x: CENTER.x + 30, y: CENTER.y };
  const FAR = { x: CENTER.x + 100, y: CENTER.y };
  // Each change runs inside the tapped pad's `end` listener, so it falls within the tap and counts
  // as caused by it.
  const CHANGES: Record<string, (tapped: Node) => unknown> = {
    'has come over it': () => engine.show(pad('page', { width: 600 })),
    'lay beneath it': (tapped) => tapped.destroy(),
    'was beside it': (tapped) => tapped.set({ y: 500 }),
    'it stands for now': (tapped) => director.touches.renew(tapped),
  };

  /** Taps what changes at once, and tells whether a second touch is heard. */
  async function isHeard(change: keyof typeof CHANGES, seconds: number, point: typeof NEAR): Promise<boolean> {
    engine.show(pad('ground', { width: 600 }));
    const tapped = engine.show(pad('tapped'));
    // Lets the pads' own appearance grow old, so that only the change made by the tap is recent.
    await engine.advance(1);
    tapped.onTouch('end', () => CHANGES[change]?.(tapped));
    engine.tap(CENTER);
    await engine.advance(seconds);
    log = [];
    engine.tap(point);
    return log.length > 0;
  }

  it.each(Object.keys(CHANGES))('does not reach what %s for a moment, and only near the last tap', async (change) => {
    const heard = [];
    for (const [seconds, point] of [
      [0.2, NEAR],
      [0.3, NEAR],
      [0.05, FAR],
    ] as const) {
      // `beforeEach` runs once for all three cases, so each needs its own engine to be free of the
      // previous tap.
      engine = startHeadless();
      heard.push(await isHeard(change, seconds, point));
    }
    // 0.2 s is within the 250 ms glance and 0.3 s is past it. The far touch is heard after only
    // 0.05 s, as the tap caused the change.
    expect(heard).toEqual([false, true, true]);
  });

  it('is told by the time when the finger came down, not when a busy page hears of it', async () => {
    expect(await isHeard('has come over it', 0.4, NEAR)).toBe(true);
    engine = startHeadless();
    await isHeard('has come over it', 0.1, NEAR);
    const at = engine.platform.clock.elapsed();
    await engine.advance(0.4);
    // Handled about 0.5 s after the tap, but the finger came down at 0.1 s, and that time decides.
    director.touches.handle({ phase: 'down', id: 0, at, ...NEAR });
    expect(log).toEqual([]);
  });

  it('does not reach a thing whose surroundings have come to stand for something else', async () => {
    const button = pad('button');
    const page = engine.show(node({}, button));
    director.touches.renew(button);
    await engine.advance(1);
    // The button's own renewal is a second old. The newer one of its parent counts, as the latest
    // time among a node and its ancestors is taken.
    director.touches.renew(page);
    engine.tap(CENTER);
    expect(log).toEqual([]);
  });

  it('does not reach what an earlier reply has renewed just after a tap, wherever it falls', async () => {
    const button = engine.show(pad('button'));
    engine.show(pad('other', { x: 100 }));
    engine.tap(FAR);
    await engine.advance(0.05);
    // The frame of the tap is over, so this counts as a surprise, which holds at any distance. The
    // last touch comes 0.1 s later, and the tap in between does not clear it.
    director.touches.renew(button);
    engine.tap(FAR);
    await engine.advance(0.1);
    log = [];
    engine.tap(CENTER);
    expect(log).toEqual([]);
  });

  it('reaches what the last tap has changed, though a reply had done so just before', async () => {
    const button = engine.show(pad('button'));
    engine.show(pad('tab', { x: 100 })).onTouch('end', () => director.touches.renew(button));
    await engine.advance(1);
    // A surprise that would last 0.25 s. The tab's tap renews the button again and thereby removes
    // it; otherwise the touch 0.1 s after this would be ignored.
    director.touches.renew(button);
    await engine.advance(0.05);
    engine.tap(FAR);
    await engine.advance(0.05);
    engine.tap(CENTER);
    expect(log.slice(-2)).toEqual(['button.start', 'button.end']);
  });

  it('does not reach a cover that has come by itself, wherever it falls', async () => {
    // Nothing is there to take this tap, so it is not noted, and the card counts as having come by
    // itself.
    engine.tap(CENTER);
    await engine.advance(0.2);
    engine.show(pad('card', { width: 600 }).with(InputBlocker));
    await engine.advance(0.2);
    engine.tap(FAR);
    expect(log).toEqual([]);
    await engine.advance(0.1);
    engine.tap(FAR);
    expect(log).toEqual(['card.start', 'card.end']);
  });

  it('is ignored for longer under a shield, which a touch elsewhere ends', async () => {
    engine.show(pad('ground', { width: 600 }));
    const dialog = engine.show(pad('dialog'));
    await engine.advance(1);
    engine.tap(CENTER);
    await engine.advance(2);
    dialog.destroy();
    // The glance after the dialog's end would be over at 0.25 s. The shield lasts a full second,
    // so the near touch at 0.9 s is still ignored.
    director.touches.shield(1);
    log = [];
    await engine.advance(0.9);
    engine.tap(NEAR);
    expect(log).toEqual([]);
    engine.tap(FAR);
    // The far tap was heard and is now the last one. This point is 70 away from it, so it is heard
    // too.
    engine.tap(NEAR);
    expect(log).toHaveLength(4);
  });

  it.each([
    ['drag', 100],
    ['short scroll', 30],
  ])('is none after a %s, nor on the same control, though that was hidden in between', async (kind, way) => {
    const ground = engine.show(pad('ground', { width: 600 }));
    const control = engine.show(pad('control'));
    // The ground takes over the finger, which makes the aim forget the last tap although the
    // finger moves only 30.
    if (kind === 'short scroll') control.onTouch('move', ({ id }) => director.touches.capture(id, ground));
    // Being shown again would count as a change for another target, but not for the one that took
    // the last tap.
    control.onTouch('end', () => {
      control.active = false;
      control.active = true;
    });
    await engine.advance(1);
    engine.tap(CENTER);
    engine.tap(CENTER);
    expect(log).toHaveLength(4);
    engine.drag(CENTER, { x: 0, y: way });
    // Uncovers the ground right where the control was tapped. Had the drag not cleared the last
    // tap, the next touch would be ignored.
    control.destroy();
    log = [];
    engine.tap(CENTER);
    expect(log).toEqual(['ground.start', 'ground.end']);
  });
});
