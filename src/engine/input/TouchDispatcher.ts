import { type Point, Vec2 } from '../math/Vec2';
import { guarded } from '../platform/guard';
import { type PointerSample, platform } from '../platform/Platform';
import type { Node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { Aim, TAP_REACH } from './Aim';
import { type Touch, TouchEvent } from './TouchEvent';
import type { TouchPhase } from './TouchListeners';

interface Finger {
  touch: Touch;
  readonly startedAt: number;
  /** What took the start. Absent for a drag, and for a touch that was ignored. */
  pressed: Node | undefined;
  /** The targets that were given the start, topmost first. */
  receivers: Node[];
  /**
   * The nodes whose listeners saw the start, in the order in which it would bubble. For an ignored touch, the scroll
   * views around it: it may be a swipe, which can start anywhere.
   */
  readonly witnesses: Node[];
  /** There is no receiver, or none is left, and a witness has taken their place. */
  isOrphaned: boolean;
}

/**
 * Turns pointer samples into touch events. A start goes to the topmost target under the finger, and on to those
 * beneath for as long as each lets it pass through. Later events go to the same targets by the same rule. Every target
 * that had the start is told when the touch is over: one that the end does not reach gets a cancel. If
 * all are destroyed under the finger, the rest of the touch goes to the nearest ancestor that saw the start.
 */
export class TouchDispatcher {
  /** While set, nothing hears of moves or of the wheel, and a finger that strays is cancelled. */
  tapsOnly = false;
  /** What the player has done in this frame: the cause of what happens in it, also after an `await`. */
  latest: PointerSample | undefined;
  /** The finger that has moved last, or is moving now. */
  lastMoved: number | undefined;
  private readonly fingers = new Map<number, Finger>();
  private aim = new Aim();

  constructor(private readonly root: Node) {}

  handle(sample: PointerSample): void {
    if (sample.phase !== 'move') {
      scheduler.startNewcomers();
      this.noteCause(sample);
    }
    this.follow(sample);
  }

  /** Whether a touch would be ignored, as it was aimed at what lay there until just now (see `Aim`). */
  ignores(target: Node, location: Point, at = platform().clock.elapsed()): boolean {
    return this.aim.misses(target, location, at);
  }

  /**
   * For a view that closes by itself while the player taps it: for so long, and not just a moment, touches near the last
   * tap reach nothing that has come to light. A touch that counts ends it.
   */
  shield(seconds: number): void {
    this.aim.shield(seconds);
  }

  /** Tells that a node has come to stand for something else, for which touches on what it was are not meant. */
  renew(node: Node): void {
    this.aim.noteRenewal(node, this.latest?.phase !== 'up');
    for (const { touch, pressed } of this.fingers.values()) {
      if (node.parent && pressed?.isWithin(node)) this.capture(touch.id, node.parent);
    }
  }

  /** The touch targets under a screen point, topmost first. */
  targetsAt(point: Point): Node[] {
    scheduler.flushLayout();
    const found: Node[] = [];
    const local = this.root.screenToLocal(point);
    for (const child of this.root.children) collectTargets(child, local, found);
    return found.reverse();
  }

  /**
   * Takes a finger over, as a scroll view does once it is dragged: the targets below `newTarget` get a cancel that
   * stops short of it, and the finger's later events go to `newTarget`.
   */
  capture(touchId: number, newTarget: Node): void {
    const finger = this.fingers.get(touchId);
    if (!finger) return;
    // An ignored tap that slips is still the rest of a double tap.
    if (finger.pressed) this.aim.forgetTap();
    finger.pressed = undefined;
    const losers = finger.receivers.filter((receiver) => receiver !== newTarget);
    finger.receivers = [newTarget];
    for (const loser of losers) this.dispatch('cancel', loser, finger, newTarget);
  }

  /** The targets that a finger's start has reached, topmost first. */
  receiversOf(touchId: number): readonly Node[] {
    return this.fingers.get(touchId)?.receivers ?? [];
  }

  reset(): void {
    this.latest = undefined;
    this.fingers.clear();
    this.aim = new Aim();
  }

  private noteCause(sample: PointerSample): void {
    this.latest = sample;
    scheduler.atFrameEnd(() => {
      if (this.latest === sample) this.latest = undefined;
    });
  }

  private follow(sample: PointerSample): void {
    const location = Vec2.from(sample);
    if (sample.phase === 'down') {
      this.begin(sample, location);
      return;
    }
    const finger = this.fingers.get(sample.id);
    if (!finger) return;
    finger.touch = { ...finger.touch, previousLocation: finger.touch.location, location };
    if (this.tapsOnly && location.minus(finger.touch.startLocation).length >= TAP_REACH) this.finish(finger, false);
    else if (sample.phase !== 'move') this.finish(finger, sample.phase === 'up');
    else if (!this.tapsOnly) this.move(finger);
  }

  private begin({ id, at }: PointerSample, location: Vec2): void {
    const unfinished = this.fingers.get(id);
    if (unfinished) this.finish(unfinished, false);
    const touch = { id, location, previousLocation: location, startLocation: location };
    const startedAt = platform().clock.elapsed();
    const finger: Finger = { touch, startedAt, pressed: undefined, receivers: [], witnesses: [], isOrphaned: false };
    this.fingers.set(id, finger);
    for (const target of this.targetsAt(location)) {
      if (!target.activeInHierarchy) continue;
      if (this.ignores(target, location, at)) {
        finger.pressed = undefined;
        finger.witnesses.push(...scrollersAround(target));
        return;
      }
      finger.receivers.push(target);
      finger.pressed = target;
      if (!this.dispatch('start', target, finger).passThrough) break;
    }
    if (finger.receivers.length > 0) this.aim.shield(0);
  }

  private move(finger: Finger): void {
    this.lastMoved = finger.touch.id;
    replaceLostReceivers(finger);
    for (const receiver of finger.receivers) {
      if (!receiver.activeInHierarchy || !finger.receivers.includes(receiver)) continue;
      if (!this.dispatch('move', receiver, finger).passThrough) return;
    }
  }

  private finish(finger: Finger, lifted: boolean): void {
    const { touch, startedAt, pressed: target } = finger;
    finger.pressed = undefined;
    replaceLostReceivers(finger);
    let reachable = lifted && !finger.isOrphaned;
    for (const receiver of finger.receivers) {
      if (!receiver.isValid) continue;
      const shown = receiver.activeInHierarchy;
      const isOnIt = reachable && shown && isUnder(receiver, touch.location);
      const event = this.dispatch(isOnIt ? 'end' : 'cancel', receiver, finger);
      if (isOnIt && !event.passThrough) reachable = false;
    }
    this.fingers.delete(touch.id);
    if (touch.location.distanceTo(touch.startLocation) >= TAP_REACH) this.aim.forgetTap();
    else if (target) this.aim.noteTap({ target, location: touch.location, startedAt });
  }

  private dispatch(phase: TouchPhase, target: Node, finger: Finger, stopAt?: Node): TouchEvent {
    const allTouches = [...this.fingers.values()].map((other) => other.touch);
    const event = new TouchEvent(phase, target, finger.touch, allTouches);
    const chain: Node[] = [];
    for (let node: Node | undefined = target; node && node !== stopAt; node = node.parent) chain.push(node);
    const heard = new Set<Node>();
    const visit = (node: Node, capture: boolean) => {
      if (event.propagationStopped) return;
      event.currentTarget = node;
      if (node.touchListeners?.has(phase, capture)) heard.add(node);
      guarded(() => node.touchListeners?.call(event, capture));
    };
    for (const node of [...chain].reverse()) visit(node, true);
    for (const node of chain) visit(node, false);
    if (phase === 'start') finger.witnesses.push(...chain.filter((node) => heard.has(node)));
    return event;
  }
}

/** Without this, a list or a map would wait for ever for a finger that came down on something that is gone. */
function replaceLostReceivers(finger: Finger): void {
  if (finger.receivers.some((receiver) => receiver.isValid)) return;
  finger.receivers = finger.witnesses.filter((witness) => witness.isValid).slice(0, 1);
  finger.isOrphaned = true;
}

/** The scroll views around a node, innermost first: nothing else listens to moves on the way down. */
function scrollersAround(node: Node | undefined): Node[] {
  if (!node) return [];
  const outer = scrollersAround(node.parent);
  return node.touchListeners?.has('move', true) ? [node, ...outer] : outer;
}

/** Appends the targets under the point, given in the parent's space, in drawing order. */
function collectTargets(node: Node, inParent: Point, found: Node[]): void {
  if (!node.activeInHierarchy) return;
  const unzoomed = node.parentToLocal(inParent);
  const point = node.camera ? node.camera.unproject(unzoomed) : unzoomed;
  if (node.touchListeners?.isEmpty === false && node.containsLocal(point)) found.push(node);
  if (node.mask?.reveals(point) === false) return;
  for (const child of node.children) collectTargets(child, point, found);
}

function isUnder(node: Node, screenPoint: Point): boolean {
  for (let above = node.parent; above; above = above.parent) {
    if (above.mask?.reveals(above.screenToLocal(screenPoint)) === false) return false;
  }
  return node.containsLocal(node.screenToLocal(screenPoint));
}
