/*
 * Exercises the layout rules through a logged-in test player. Unit lists go straight to
 * `checkLayout` with that player's real item counts as the ownership test, while skin changes go
 * through the `shop.changeSkin` call and are judged by the refusal name that comes back.
 */
import { Unit } from '@content/map/layout';
import { Design, Furniture, itemOf } from '@content/mapunits/catalogue';
import { describe, expect, it } from 'vitest';
import { TestServer } from '../testing/TestServer';
import { checkLayout, type Placed, readLayout } from './layouts';

/**
 * With the defaults, two calls for one id share a key. The case about owned copies therefore
 * passes 2, so that it gets past the duplicate check.
 */
const at = (id: number, no = 1, type = 0): Placed => ({ id, no, x: 80, y: 30, type });

describe('a layout', async () => {
  const ann = await (await TestServer.start()).login('ann');
  // Returns a function, because `toThrow` has to make the call itself to catch the refusal.
  const check = (units: readonly Placed[]) => () =>
    ann.edit((_player, ctx) => checkLayout(units, ctx.tables, (id) => ctx.items.count(id)));

  it('that a new shop starts with could be saved again', () => {
    const { decorate } = ann.edit((player) => player.decoration);
    expect(check(readLayout(Buffer.from(decorate, 'base64')))).not.toThrow();
  });

  it.each([
    ['more copies than are owned', [at(Furniture.Desk), at(Furniture.Desk, 2)]],
    ['one key twice', [at(Furniture.Chair), at(Furniture.Chair)]],
    ['two tables of one number', [at(Unit.SalesTable), at(Design.LaceTable)]],
    ['a table that no shop has', [at(Unit.SalesTable, 99)]],
    ['a chair on a wall', [at(Furniture.Chair, 1, 1)]],
    ['a unit that cannot be moved', [at(Unit.Field)]],
  ])('is refused with %s', (_flaw, units) => {
    expect(check(units)).toThrow();
  });

  it('wears only skins that are owned, one of each kind', async () => {
    const change = (...ids: number[]) => ann.attempt('shop.changeSkin', ids.map((id) => `${itemOf(id)}#1`).join(';'));
    // Takes the floor away first, so that ownership is what fails.
    ann.edit((_player, ctx) => ctx.items.set(itemOf(Design.MintFloor), 0));
    expect(await change(Design.MintFloor)).toBe('DecorationNotOwned');
    expect(await change(Unit.Wallpaper, Design.PinkWallpaper)).toBe('BadArguments');
    expect(await change(Furniture.Chair)).toBe('BadArguments');
  });
});
