import { loadModules } from '@server/core/loadModules';
import { StandIn } from '@server/StandIn';
import { CONTENT_OUT } from '@tools/content/paths';
import { seededRandom } from '@/engine/platform/random';
import { ManualClock } from '@/engine/testing';

/** Loaded before any client resets the module registry, so that they share their classes with `StandIn`. */
const serverModules = await loadModules();

const FRAME_MS = 1000 / 60;
/** Long waits use the longest frames that the engine takes at face value. */
const COARSE_FRAME_MS = 100;
const FINE_STEPPING_SECONDS = 3;

/** One stand-in and any number of clients, on one hand-stepped clock. */
export class TestWorld {
  readonly clock = new ManualClock();
  readonly server: StandIn;
  /** What the stand-in reported: bugs in its handlers. */
  readonly serverProblems: unknown[] = [];
  readonly clients = new Set<{ settle(): Promise<void> }>();

  constructor(seed = 1) {
    const random = seededRandom(seed);
    this.server = new StandIn(serverModules, {
      clock: this.clock,
      random: () => random.next(),
      staticRoot: CONTENT_OUT,
      report: (problem) => this.serverProblems.push(problem),
    });
  }

  async advance(seconds: number, { coarse = seconds > FINE_STEPPING_SECONDS } = {}): Promise<void> {
    const frameMs = coarse ? COARSE_FRAME_MS : FRAME_MS;
    await this.settle();
    for (let frame = Math.max(1, Math.round((seconds * 1000) / frameMs)); frame > 0; frame--) {
      this.clock.frame(frameMs);
      await this.settle();
      this.server.tick();
    }
  }

  private async settle(): Promise<void> {
    for (const client of this.clients) await client.settle();
  }
}
