import { loadModules } from '@server/core/loadModules';
import { Tables } from '@server/core/Tables';
import { Faults } from '@server/Faults';
import { StandIn } from '@server/StandIn';
import { MemoryStore } from '@server/storage/Store';
import { CONTENT_OUT } from '@tools/content/paths';
import { seededRandom } from '@/engine/platform/random';
import { ManualClock } from '@/engine/testing';
import { changeTables, type TableChange } from './changedTables';

/** Loaded before any client resets the module registry, so that they share their classes with `StandIn`. */
const serverModules = await loadModules();

const FRAME_MS = 1000 / 60;
/** Long waits use long frames, though none that a slow phone would not have. */
const COARSE_FRAME_MS = 100;
const FINE_STEPPING_SECONDS = 3;

/** What a new stand-in holds once it has made up its sample players, and how many random numbers that took. */
interface Beginning {
  readonly records: ReadonlyMap<string, string>;
  readonly draws: number;
}

/** By seed. Making up the sample players is half of the cost of starting a game, and always ends the same. */
const beginnings = new Map<number, Beginning>();

export interface WorldOptions {
  readonly developerTools?: boolean;
  /** Other content than the sample's, for client and stand-in alike. */
  readonly tables?: TableChange;
}

export interface WorldClient {
  settle(): Promise<void>;
  /** Imports all of its code, unknown to the game, before another client replaces the modules. */
  secureCode(): Promise<void>;
}

/** One stand-in and any number of clients, on one hand-stepped clock. */
export class TestWorld {
  readonly clock = new ManualClock();
  readonly server: StandIn;
  /** What the stand-in reported: bugs in its handlers. */
  readonly serverProblems: unknown[] = [];
  /** Mishaps for the downloads of code, which do not pass the stand-in. Every such download is named "code". */
  readonly codeFaults = new Faults();
  readonly clients = new Set<WorldClient>();

  constructor(seed = 1, { developerTools = false, tables }: WorldOptions = {}) {
    const random = seededRandom(seed);
    const tablesRoot = tables && changeTables(tables);
    const known = tables ? undefined : beginnings.get(seed);
    const store = new MemoryStore(known?.records);
    let draws = 0;
    // Skipped, so that a test draws the same numbers whether or not it is the first of its file.
    for (; draws < (known?.draws ?? 0); draws++) random.next();

    this.server = new StandIn(serverModules, {
      clock: this.clock,
      random: () => {
        draws++;
        return random.next();
      },
      store,
      staticRoot: CONTENT_OUT,
      ...(tablesRoot && { siteRoots: [tablesRoot], tables: Tables.fromContent(tablesRoot) }),
      settings: { developerTools },
      report: (problem) => this.serverProblems.push(problem),
    });
    if (!tables) beginnings.set(seed, { records: store.readAll(), draws });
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
