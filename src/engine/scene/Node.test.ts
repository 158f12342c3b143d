/*
 * Checks the scene tree, the component lifecycle and the frame timing against an engine that runs
 * headless. Each test calls startHeadless first; those that need running nodes then put them into
 * the tree with engine.show. Time moves only when a test drives it, through engine.frames or the
 * platform's clock, so expected counts follow from the frames that were run. Recorders that share
 * one log array show the order of hooks across nodes.
 */
import { describe, expect, it } from 'vitest';
import { Camera, Component, director, type Node, node } from '@/engine';
import { startHeadless } from '@/engine/testing';

class Recorder extends Component<{ readonly log: string[] }> {
  private note(hook: string): void {
    this.parts.log.push(`${this.node.name}.${hook}`);
  }
  /**
   * The hooks are fields, assigned once the base constructor has returned. That is early enough,
   * because addComponent calls syncLoaded and syncRunning after construction.
   */
  override onLoad = () => this.note('load');
  override onEnable = () => this.note('enable');
  override start = () => this.note('start');
  override update = () => this.note('update');
  override onDisable = () => this.note('disable');
  override onDestroy = () => this.note('destroy');
}

const names = (parent: Node) => parent.children.map((child) => child.name).join('');

describe('the tree', () => {
  it('orders children, with -1 or an index past the end as last', () => {
    startHeadless();
    const parent = node({}, ...['a', 'b', 'c'].map((name) => node({ name })));
    // The order goes from abc to bca, then bcad, ebcad and finally ecbad.
    parent.child('a')?.setSiblingIndex(-1);
    parent.addChild(node({ name: 'd' }), 99);
    parent.addChild(node({ name: 'e' }), 0);
    parent.child('c')?.setSiblingIndex(1);
    expect(names(parent)).toBe('ecbad');
  });

  it('converts between spaces through turns, mirroring and a camera', () => {
    const engine = startHeadless();
    const leaf = node({ x: 10, scaleX: -1 });
    const layer = engine.show(node({}, node({ x: 100, angle: 90, scale: 2 }, leaf)));
    // Mirroring turns 5 into -5 and the leaf's x makes it 5; the parent doubles that to 10, turns
    // it onto the y axis and adds 100, which gives (100, 10).
    const world = leaf.localToWorld({ x: 5, y: 0 });
    expect([world.x, world.y]).toEqual([expect.closeTo(100), expect.closeTo(10)]);

    const camera = layer.addComponent(Camera);
    camera.orthoHeight = 1334;
    const screen = leaf.localToScreen({ x: 5, y: 0 });
    // The camera halves (100, 10) to (50, 5), and the root adds half the screen, since screen
    // space starts at the bottom left.
    expect([screen.x, screen.y]).toEqual([expect.closeTo(375 + 50), expect.closeTo(667 + 5)]);
    expect(camera.screenToWorld(screen).distanceTo(world)).toBeCloseTo(0);
    expect(leaf.screenToLocal(screen).x).toBeCloseTo(5);
  });

  it('keeps persistent roots, over the scene, when the scene is replaced', () => {
    const engine = startHeadless();
    const kept = engine.show(node({ name: 'K' }));
    const lost = engine.show(node());
    // This has to come before runScene, which destroys the old scene with all that is still in it.
    // The new scene goes in at index 0, hence S before K.
    director.addPersistentRoot(kept);
    director.runScene(node({ name: 'S' }));
    expect([kept.isValid, lost.isValid, names(director.root)]).toEqual([true, false, 'SK']);
  });
});

describe('the lifecycle', () => {
  it('loads and enables inside the call that activates, and destroys at the end of the frame', () => {
    const engine = startHeadless();
    const log: string[] = [];
    const asleep = node({ name: 'c', active: false }).with(Recorder, { log });
    const parent = node({ name: 'a' }, node({ name: 'b' }).with(Recorder, { log }), asleep).with(Recorder, { log });
    // Nothing loads yet, as the tree has no active root above it.
    expect(log).toEqual([]);
    engine.show(parent);
    expect(log.splice(0)).toEqual(['a.load', 'b.load', 'a.enable', 'b.enable']);
    engine.frames();
    expect(log.splice(0)).toEqual(['a.start', 'b.start', 'a.update', 'b.update']);
    expect(asleep.isValid).toBe(true);

    parent.destroy();
    // The whole subtree is doomed at once, even the inactive node, but the parent stays attached
    // until the frame ends.
    expect([asleep.isValid, parent.parent]).toEqual([false, engine.scene]);
    engine.frames();
    // Disabling runs from the parent down, while finalize handles children before the node's own
    // components. The sleeping node never loaded, so it logs nothing.
    expect(log).toEqual(['a.disable', 'b.disable', 'b.destroy', 'a.destroy']);
    expect(parent.parent).toBeUndefined();
  });

  it('destroys a node that leaves a doomed tree, and one that joins it too late', () => {
    const engine = startHeadless();
    const log: string[] = [];
    const recorded = (name: string) => node({ name }).with(Recorder, { log });
    const parent = engine.show(node({}, recorded('early')));
    const late = engine.show(recorded('late'));
    parent.destroy();
    // The child is already doomed, so leaving the parent must schedule its own finalize; the
    // parent no longer reaches it.
    parent.destroyAllChildren();
    engine.frames();
    parent.addChild(late);
    expect(late.isValid).toBe(false);
    engine.frames();
    expect(log.filter((entry) => entry.endsWith('destroy'))).toEqual(['early.destroy', 'late.destroy']);
  });

  it('updates a component once a frame, also one that switches itself off and on', () => {
    const engine = startHeadless();
    let turns = 0;
    class Blinker extends Component {
      override update(): void {
        // Bounds the loop, should switching on again earn another update in the same frame.
        if (++turns > 9) return;
        this.node.active = false;
        this.node.active = true;
      }
    }
    engine.show(node().with(Blinker));
    engine.frames(2);
    expect(turns).toBe(2);
  });

  it('logs what one component throws and runs the others', () => {
    const engine = startHeadless();
    const log: string[] = [];
    class Faulty extends Component {
      override update(): void {
        throw new Error('boom');
      }
    }
    engine.show(node({ name: 'n' }).with(Faulty).with(Recorder, { log }));
    engine.frames(2);
    expect(engine.platform.console.errors).toHaveLength(2);
    expect(log.filter((entry) => entry === 'n.update')).toHaveLength(2);
  });

  it('counts a slow frame in full', () => {
    const engine = startHeadless();
    let calls = 0;
    engine
      .show(node())
      .addComponent(class extends Component {})
      .every(1, () => calls++);
    // Twenty frames of 250 ms make 5 s, hence five calls.
    for (let frame = 0; frame < 20; frame++) engine.platform.clock.frame(250);
    expect(calls).toBe(5);
  });

  it('runs timers in frame time: paused while off, never caught up, ended by destruction', () => {
    const engine = startHeadless();
    class Owner extends Component {}
    const owner = engine.show(node()).addComponent(Owner);
    let calls = 0;
    owner.every(1, () => calls++);
    engine.frames(120);
    expect(calls).toBe(2);
    // A minute without frames adds at most one frame's time to the timer.
    engine.platform.clock.pass(60_000);
    engine.frames();
    owner.node.active = false;
    engine.frames(120);
    owner.node.active = true;
    expect(calls).toBe(2);
    engine.frames(60);
    owner.destroy();
    engine.frames(120);
    expect(calls).toBe(3);
  });

  it('keeps the rate of a timer whose interval is no whole number of frames', () => {
    const engine = startHeadless();
    class Owner extends Component {}
    let calls = 0;
    engine
      .show(node())
      .addComponent(Owner)
      .every(1, () => calls++);
    // The 60 s need 60 calls. Restarting from zero at each call would take 17 frames, or 1.02 s, a
    // time and give only 58.
    for (let frame = 0; frame < 1000; frame++) engine.platform.clock.frame(60);
    expect(calls).toBe(60);
  });

  it.each([60, 90, 120, 144])('steps logic 60 times a second on a %i Hz display', (hertz) => {
    const engine = startHeadless();
    const log: string[] = [];
    engine.show(node().with(Recorder, { log }));
    // At 90 Hz, for instance, two refreshes out of three run a step.
    for (let refresh = 0; refresh < 2 * hertz; refresh++) engine.platform.clock.frame(1000 / hertz);
    expect(Math.abs(log.filter((entry) => entry === '.update').length - 120)).toBeLessThanOrEqual(1);
  });
});
