/*
 * Checks what the saved records go through: restarts, damage, a file that cannot be used, failed
 * writes and the choice of what to write. Some tests run a whole server on a given store, others
 * drive `SqliteStore` directly. Each test with a file has folders of its own. A file store locks
 * its file, so it has to be closed before the same folder is opened again or its file is read from
 * outside.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { expect, it, onTestFinished, vi } from 'vitest';
import { Currency } from '../kit';
import { APPLE, startOrchard } from '../testing/orchard';
import { outcomeOf } from '../testing/TestServer';
import { tempFolder } from '../testing/tempFolder';
import { SqliteStore, WORLD_FILE } from './SqliteStore';
import { MemoryStore } from './Store';

function open(folder: string): SqliteStore {
  const store = new SqliteStore(folder);
  // Also covers a test that fails early. Closing twice does no harm, as `close` returns at once
  // when the database is no longer open.
  onTestFinished(() => store.close());
  return store;
}

it('keeps an account across a restart with its token, which is not written down', async () => {
  const folder = tempFolder();
  const store = open(folder);
  const ann = await (await startOrchard({ store })).login();
  await ann.attempt('orchard.buyFor', ann.userId, 4);
  store.close();
  // Latin-1 turns each byte into one character, so the binary file can be searched as text.
  // Finding the identity shows that the search works, which gives weight to not finding the token.
  const saved = readFileSync(join(folder, WORLD_FILE), 'latin1');
  expect([saved.includes('dev:player'), saved.includes(ann.login.token)]).toEqual([true, false]);

  const restarted = await startOrchard({ store: open(folder) });
  expect(outcomeOf(await restarted.send('orchard.echo', [ann.login.token, '']))).toBe('ok');
  expect((await restarted.login()).count(APPLE)).toBe(4);
});

// The first text is cut off and fails in `JSON.parse`; the second parses but fails the player
// shape. Both must end in the same way.
it.each(['{"account":{"userId"', '{"account":null}'])('sets a damaged record aside: %s', async (damage) => {
  const folder = tempFolder();
  const store = open(folder);
  const { userId } = await (await startOrchard({ store })).login();
  store.write(new Map([[`player/${userId}`, damage]]));

  const restarted = await startOrchard({ store });
  expect(String(restarted.problems.shift())).toContain(`player/${userId}`);
  // The player gets a new account, and its id must not be the one of the record set aside.
  expect((await restarted.login()).userId).toBeGreaterThan(userId);
  store.close();
  expect(new Database(join(folder, WORLD_FILE)).prepare('SELECT text FROM damaged').all()).toEqual([{ text: damage }]);
});

it('refuses a folder that is in use and a file that is no world, and changes neither', () => {
  const [busy, broken] = [tempFolder(), tempFolder()];
  const first = open(busy);
  first.write(new Map([['a/1', '{}']]));
  expect(() => open(busy)).toThrow('in use by another stand-in');
  expect([...first.readAll()]).toEqual([['a/1', '{}']]);

  // Four times 68 characters make 272 bytes, more than SQLite's header of 100, so the file is
  // judged by its content and not by being short.
  const junk = 'not a database, but long enough to be taken for the beginning of one'.repeat(4);
  writeFileSync(join(broken, WORLD_FILE), junk);
  expect(() => open(broken)).toThrow('cannot be used');
  expect(readFileSync(join(broken, WORLD_FILE), 'utf8')).toBe(junk);
});

it('keeps nothing of a write that fails halfway', () => {
  const store = open(tempFolder());
  const changes = new Map([['a/1', '{}']]);
  // The store takes the first entry and runs its insert, then the iterator throws. That fails
  // inside the open transaction, whose rollback has to remove the first record again.
  changes[Symbol.iterator] = function* () {
    yield ['a/1', '{}'];
    throw new Error('The disk is full');
  };
  expect(() => store.write(changes)).toThrow('disk');
  expect(store.readAll().size).toBe(0);
});

it('refuses a request that cannot be saved, and forgets it', async () => {
  const store = new MemoryStore();
  const problems: unknown[] = [];
  const server = await startOrchard({ store, report: (problem) => problems.push(problem) });
  const [ann, bob] = [await server.login('ann'), await server.login('bob')];
  // Set only after both logins, which have records of their own to save. Just the next write
  // fails, which is that of the purchase.
  vi.spyOn(store, 'write').mockImplementationOnce(() => expect.unreachable('The disk is full'));
  expect(await ann.attempt('orchard.buyFor', bob.userId, 1)).toBe('ServerBusy');
  // The buyer's gold, the receiver's goods and the pushes are as if nothing had been asked; only
  // the report tells of the failure.
  expect([ann.count(Currency.gold), bob.count(APPLE), bob.pushes, problems.length]).toEqual([100, 0, [], 1]);
});

it('writes only the shared records that changed, and never hands out an id twice', async () => {
  const store = new MemoryStore();
  const ann = await (await startOrchard({ store })).login();
  // The due time lies as far off as a safe integer allows, so no errand comes due during the test.
  const errand = () => ({ dueAt: Number.MAX_SAFE_INTEGER, userId: 0, name: '', details: null });
  const add = () => ann.edit((_, ctx) => ctx.records('errand').put(ctx.records('errand').nextId(), errand()));
  for (let count = 0; count < 10; count++) add();

  const write = vi.spyOn(store, 'write');
  // Reading all ten records must not cause them to be written. Only the edited one and the deleted
  // one differ from their saved text, and both go into a single write.
  ann.edit((_, ctx) => {
    ctx.records('errand').all();
    ctx.records('errand').get(2).userId = 7;
    ctx.records('errand').delete(10);
  });
  expect(write.mock.calls.map(([changes]) => [...changes.keys()])).toEqual([['errand/2', 'errand/10']]);
  add();
  // Number 10 was the highest and is deleted, yet the next id is 11, so ids do not follow from the
  // highest record left.
  expect(ann.edit((_, ctx) => ctx.records('errand').keys().slice(-2))).toEqual(['9', '11']);

  // This text is not JSON, so the restart sets the counter aside. The errands 1 to 9 and 11 are
  // still there, and the expected 10 is the lowest id that none of them holds.
  store.write(new Map([['counter/errand', 'damaged']]));
  const restarted = await startOrchard({ store, report: () => {} });
  expect(restarted.standIn.edit(ann.userId, (_, ctx) => ctx.records('errand').nextId())).toBe(10);
});
