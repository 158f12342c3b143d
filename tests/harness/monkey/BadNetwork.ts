/*
 * Disturbs the client's traffic at random, drawing on a Chance so that a seed repeats the same
 * trouble. A strike picks which traffic to hit, how often and in what way, then places the order
 * with one of two fault lists, the server's or the one for code downloads. The text it returns
 * goes into the run's step log, and the count of failures helps the caller judge whether a guide
 * had cause to give up.
 */
import { errorCode } from '@server/ErrorCode';
import type { Failure } from '@server/Faults';
import type { TestWorld } from '../TestWorld';
import type { Chance } from './Chance';

const TARGETS = { calls: /^[^/]/, files: /^\//, code: /./, everything: /./ } as const;

const CALL_FAILURES: readonly [Failure, ...Failure[]] = [
  { code: errorCode('ServerBusy') },
  { code: errorCode('NotEnoughItems') },
  { code: errorCode('NotAllowed') },
  { status: 500 },
  { status: 200, body: '<html>Please sign in to this Wi-Fi</html>' },
  'disconnect',
];

const FILE_FAILURES: readonly [Failure, ...Failure[]] = [{ status: 500 }, 'disconnect'];

/** Outlasts the client's patience, so the call takes effect but counts as failed. */
const TOO_LATE_MS = 6000;
const DELAYS_MS = [150, 400, 1000, 2500] as const;

/** Orders random mishaps from the stand-in. */
export class BadNetwork {
  constructor(
    private readonly world: TestWorld,
    private readonly chance: Chance,
  ) {}

  /** How many calls and downloads it has made fail so far. */
  get failures(): number {
    // A delay of 2500 ms is only slowness and is not counted, while one of 6000 ms counts like a
    // refusal.
    const met = [...this.world.server.faults.met, ...this.world.codeFaults.met];
    return met.filter((mishap) => mishap.kind !== 'delay' || mishap.ms >= TOO_LATE_MS).length;
  }

  /** Tells what it did. */
  strike(): string {
    const { chance, world } = this;
    const name = chance.oneOf(['calls', 'calls', 'calls', 'files', 'code', 'everything']);
    const faults = name === 'code' ? world.codeFaults : world.server.faults;
    const target = TARGETS[name];
    // Drawn before the mishap is known, so it goes unused by a reorder, a drop or a mend.
    const times = chance.oneOf([1, 1, 1, 2, 3, 8]);
    const mishap = chance.oneOf([
      'refuse',
      'refuse',
      'delay',
      'delay',
      'delayTooLong',
      'reorder',
      'lose',
      'drop',
      'mend',
    ]);
    switch (mishap) {
      case 'refuse': {
        const failure = name === 'calls' ? chance.oneOf(CALL_FAILURES) : chance.oneOf(FILE_FAILURES);
        faults.fail(target, failure, times);
        return `refuse ${times} of ${name} with ${JSON.stringify(failure)}`;
      }
      case 'delay':
      case 'delayTooLong': {
        const ms = mishap === 'delayTooLong' ? TOO_LATE_MS : chance.oneOf(DELAYS_MS);
        const kind = chance.oneOf(['delay', 'delayReply', 'delayRequest']);
        faults[kind](target, ms, times);
        return `${kind} ${times} of ${name} by ${ms} ms`;
      }
      case 'reorder':
        // Of three calls sent together, the first is held longest, so the answers come after 0.5,
        // 1.5 and 3 seconds, last call first.
        for (const ms of [3000, 1500, 500]) faults.delay(target, ms);
        return `answer the next 3 of ${name} in reverse`;
      case 'lose':
        faults.lose(target, times);
        return `lose ${times} of ${name}`;
      case 'drop':
        return this.dropSockets();
      case 'mend':
        return this.mend();
    }
  }

  mend(): string {
    this.world.server.faults.clear();
    this.world.codeFaults.clear();
    return 'mend the network';
  }

  private dropSockets(): string {
    // The undefined that stands for both sockets must come first, since oneOf falls back to its
    // first item wherever it lands on undefined.
    const kind = this.chance.oneOf([undefined, 'msg', 'chat']);
    // A chat that is down for half a minute stays silent until the next start.
    const staysDown = this.chance.happens(0.15) && kind !== 'chat';
    // Refused before the drop, so that a reconnect prompted by the drop already meets the refusal.
    if (staysDown) this.world.server.faults.refuseSockets(kind);
    this.world.server.dropSockets(kind);
    return `drop ${kind ?? 'both'} socket${staysDown ? ' and keep it down' : ''}`;
  }
}
