// A stand-in as a process of its own, on the world in the folder given and a clock that stands. Prints its address.
import { createServer } from 'node:http';
import { CONTENT_OUT } from '@tools/content/paths';
import { listen } from '../listen';
import { StandIn } from '../StandIn';
import { SqliteStore } from '../storage/SqliteStore';

const [folder = '', nowMs] = process.argv.slice(2);
const standIn = await StandIn.create({
  clock: { now: () => Number(nowMs) },
  random: Math.random,
  staticRoot: CONTENT_OUT,
  store: new SqliteStore(folder),
});
console.log((await listen(standIn, createServer(), 0)).url);
