import type { Point, Vec2 } from '../math/Vec2';
import { platform } from '../platform/Platform';
import type { Node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { InputBlocker } from './InputBlocker';

/** How far a finger may slip within a tap, and from one tap to the next on the same thing. */
export const TAP_REACH = 50;
/** What a player needs to see that something has changed. */
const GLANCE_MS = 250;
/** What covers the screen later than this after a tap does so by itself. */
const PROMPT_MS = 100;

interface Tap {
  /** What took it. */
  readonly target: Node;
  readonly startedAt: number;
  /** Where the finger was lifted. */
  readonly location: Vec2;
}

/**
 * Tells whether a touch was aimed at what it would reach, or at what was there until just now. The latter holds for a
 * moment after each change:
 * - near the last tap, for all that has since appeared, been uncovered or come to stand for something else. Such a
 *   touch is the rest of a double tap;
 * - anywhere, for what has come to cover the screen, or to stand for something else, without a tap.
 */
export class Aim {
  /** The last tap that counted, until a drag. */
  private lastTap: (Tap & { endedAt: number }) | undefined;
  private shieldedUntil = -Infinity;
  private readonly renewals = new WeakMap<Node, number>();
  /** The renewals that no tap has caused. A reply may come right after a tap on something else. */
  private readonly surprises = new WeakMap<Node, number>();

  /** `at` is when the finger came down. */
  misses(target: Node, location: Point, at: number): boolean {
    const { lastTap: tap } = this;
    const coveredAt = target.closestComponent(InputBlocker)?.node.toggledAt ?? -Infinity;
    const isOwnCover = coveredAt <= (tap?.endedAt ?? -Infinity) + PROMPT_MS;
    const surprisedAt = Math.max(latestIn(this.surprises, target), isOwnCover ? -Infinity : coveredAt);
    if (at < surprisedAt + GLANCE_MS) return true;

    if (!tap || tap.location.distanceTo(location) >= TAP_REACH) return false;
    const shownAt = target === tap.target ? -Infinity : target.toggledAt;
    const changedAt = Math.max(latestIn(this.renewals, target), shownAt, leftAt(tap));
    if (changedAt < tap.startedAt) return false;
    return at < Math.max(Math.max(changedAt, tap.endedAt) + GLANCE_MS, this.shieldedUntil);
  }

  noteTap(tap: Tap): void {
    const lastTap = { ...tap, endedAt: platform().clock.elapsed() };
    this.lastTap = lastTap;
    // A slow page takes a while to show what the tap has brought.
    scheduler.atFrameEnd(() => {
      lastTap.endedAt = platform().clock.elapsed();
    });
  }

  /** The last touch was a drag, after which no touch is the rest of a tap. */
  forgetTap(): void {
    this.lastTap = undefined;
  }

  shield(seconds: number): void {
    this.shieldedUntil = platform().clock.elapsed() + seconds * 1000;
  }

  noteRenewal(node: Node, isSurprise: boolean): void {
    const now = platform().clock.elapsed();
    this.renewals.set(node, now);
    if (isSurprise) this.surprises.set(node, now);
    else this.surprises.delete(node);
  }
}

/** Of a node and all that it lies in. */
function latestIn(times: WeakMap<Node, number>, node: Node | undefined): number {
  return node ? Math.max(times.get(node) ?? -Infinity, latestIn(times, node.parent)) : -Infinity;
}

/** When a tapped thing went from under the finger, if it did. */
function leftAt({ target, location, endedAt }: Tap & { readonly endedAt: number }): number {
  if (!target.activeInHierarchy) return target.toggledAt;
  return target.containsLocal(target.screenToLocal(location)) ? -Infinity : endedAt;
}
