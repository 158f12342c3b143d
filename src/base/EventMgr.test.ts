/*
 * Checks calling order, removal during an emission, `wait` and component lifetime on the one
 * shared bus. The bus outlives each test, so it is emptied before the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Component, Node } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { EventID } from './EventID';
import { EventMgr, listen } from './EventMgr';

const bus = EventMgr.Instance;
const target = {};

beforeEach(() => bus.clear());

test('the newest listener goes first, and changes made meanwhile are respected', () => {
  const calls: string[] = [];
  const oldest = () => calls.push('oldest');
  const removed = () => calls.push('removed');
  const newest = () => {
    calls.push('newest');
    bus.off(EventID.TEST, removed, target);
    bus.off(EventID.TEST, newest, target);
    bus.on(EventID.TEST, () => calls.push('added'), target);
  };
  // `oldest` is passed twice but registered once, as callback and target are the same.
  for (const listener of [oldest, oldest, removed, newest]) bus.on(EventID.TEST, listener, target);
  bus.emit(EventID.TEST);
  bus.emit(EventID.TEST);
  // The first emission walks the list it began with: `removed` is skipped and the added listener
  // waits. In the second, the added one is newer and precedes `oldest`.
  expect(calls).toEqual(['newest', 'oldest', 'added', 'oldest']);
});

test('dropping the whole event lets the running emission finish', () => {
  const older = vi.fn();
  bus.on(EventID.TEST, older, target);
  // Dropping the id deletes its list without marking the listeners as removed, so `older` is still
  // called in this walk.
  bus.on(EventID.TEST, () => bus.off(EventID.TEST), target);
  bus.emit(EventID.TEST);
  expect(bus.emit(EventID.TEST)).toBe(false);
  expect(older).toHaveBeenCalledOnce();
});

test('wait settles with the next payload and leaves no listener', async () => {
  const next = bus.wait(EventID.CHANGE_SCENE);
  bus.emit(EventID.CHANGE_SCENE, { Params1: 'map2' });
  expect(await next).toEqual([{ Params1: 'map2' }]);
  expect(bus.emit(EventID.CHANGE_SCENE, { Params1: 'map3' })).toBe(false);
});

test('a component listens only while it lives', () => {
  const engine = startHeadless();
  const owner = engine.show(new Node()).addComponent(Component<void>, undefined);
  const heard = vi.fn();
  listen(owner, EventID.TEST, heard);
  bus.emit(EventID.TEST);
  owner.node.destroy();
  // The relay is still registered until the frame ends, but its `isValid` check keeps `heard` from
  // being called.
  bus.emit(EventID.TEST);
  engine.frames();
  expect(heard.mock.contexts).toEqual([owner]);
  expect(bus.emit(EventID.TEST)).toBe(false);
});
