/*
 * Checks that fields, display tables and buildings on the map show the picture that fits their
 * state. Each test arranges the server's data, lets the player act or time pass, and reads what is
 * drawn: the animation of a flower, the texture of a sprite, or the number of red dots. Small
 * readers shorten texture addresses to a name, so that expectations stay plain strings and
 * undefined stands for nothing shown.
 */
import { flower, STARTER } from '@content/flowers/catalogue';
import { COIN, ORDER_PROGRESS } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { withPlanted } from '@tests/harness/arrange/farm';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { friendOf } from '@tests/harness/arrange/friends';
import { withSale } from '@tests/harness/arrange/shop';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { visit } from '@tests/harness/steps/characters';
import { tapField } from '@tests/harness/steps/farm';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { describe, expect, it } from 'vitest';
import type { ComponentType, Sprite } from '@/engine';
import {
  MapFlowerOrder_Redpoint1,
  MapItemHouse_FlowerOrderRedPoint,
  MapItemHouse_flowerRedPoint,
} from '@/game/mapunits/houses/unitRedPoints';
import { MapItem_PlantItem } from '@/game/mapunits/units/MapItem_PlantItem';

const [rose, lily] = [flower('rose'), flower('lily')];
const ON_SALE = `flower/flower_art/${STARTER.arrangementId}/99`;

/**
 * settledPlayer comes first, so a test's own arrangements build on it and can override it.
 */
const start = (...player: Arrangement[]) => startGame({ player: [settledPlayer, ...player] });
const rootOf = (game: Game) => game.modules.Map.mapItemRoot;
const dots = (game: Game, type: ComponentType<unknown>) => game.findAll(type).length;

/** The name of the picture that a sprite really shows. */
function shownBy(sprite: Sprite | undefined): string | undefined {
  // Keeps the last part of the path without its ending: "a/b/42001_2.png" gives "42001_2". A
  // sprite that is not running counts as showing nothing, even if it still holds a frame.
  return sprite?.isRunning ? /(?:.*\/)?([^/]+)\.png/.exec(sprite.frame?.texture.name ?? '')?.[1] : undefined;
}

/**
 * Returns the flower's animation and the name of the state icon. A field without a plant gives
 * undefined for both.
 */
function plantOn(game: Game, fieldId: number): (string | undefined)[] {
  const parts = game.findAll(MapItem_PlantItem).find(({ ID }) => ID === fieldId)?.parts;
  return [parts?.flower.spine.spine.animationName, shownBy(parts?.stateIcon)];
}

function tableIcon(game: Game, table: number): string | undefined {
  // The icon is taken to be the last child of the table's node, so a child added behind it would
  // be read instead.
  const icon = rootOf(game).GetMapItem(`${Unit.SalesTable}#${table}`)?.node.children.at(-1);
  const url = icon?.active ? icon.getComponent(game.client.engine.Sprite)?.frame?.texture.name : undefined;
  // The match stops at the dot, so an address ending in "h5icon/12.png" gives "h5icon/12", the
  // form that the expectations use.
  return url && /(?:mapitem_state|h5icon|flower\/flower_art)\/[\w/]+/.exec(url)?.[0];
}

describe('a field', () => {
  it('shows its flower at each stage of the farmer’s work, and starts afresh after the harvest', async () => {
    const game = await start(withFlowers(rose.id));
    const work = async (caption: string) => {
      await tapField(game, 1);
      await game.tapText(caption);
      return plantOn(game, 1);
    };
    expect(plantOn(game, 1)).toEqual([undefined, undefined]);
    expect(await work(rose.name)).toEqual(['A0_A', 'ui_sd_icon']);
    expect(await work('浇水')).toEqual(['B_B_idle', undefined]);
    await game.until('the ripening', () => plantOn(game, 1)[0] === 'B_C', rose.growSeconds + 2);
    // B_C is only the passage to the ripe state; the idle loop follows it by itself.
    await game.until('the ripe loop', () => plantOn(game, 1)[0] === 'C_C_idle');
    expect(await work('收获')).toEqual([undefined, undefined]);
    // Same result as the first planting, so nothing of the harvested flower is left on the field.
    expect(await work(rose.name)).toEqual(['A0_A', 'ui_sd_icon']);
  });

  it('is drawn as owned, for sale or locked, and framed while it is selected', async () => {
    const game = await start();
    // One field of each kind: 1 is owned, 7 is for sale and 40 is locked.
    const beds = [1, 7, 40].map((id) => shownBy(rootOf(game).GetFieldItem(id)?.res_loader.img));
    expect(beds).toEqual(['42001', '42001_2', '42001_1']);
    await tapField(game, 2);
    // The frame is looked up by name in the whole map and must stand exactly where field 2 stands.
    const frame = [...rootOf(game).node.walk()].find(({ name }) => name === 'field_selector');
    expect(frame?.position).toEqual(rootOf(game).GetFieldItem(2)?.node.position);
  });
});

describe('a display table', () => {
  it('follows its sale to the takings, beside tables that are for sale or locked', async () => {
    const game = await start(withSale(1, 60));
    expect([1, 2, 6].map((table) => tableIcon(game, table))).toEqual([
      ON_SALE,
      'mapitem_state/sell_2',
      'mapitem_state/sell_1',
    ]);
    // This is the full length of the sale, so the table changes from the goods to the coins
    // waiting on it.
    await game.skip({ seconds: 60 });
    expect(tableIcon(game, 1)).toBe(`h5icon/${COIN}`);
    await tapUnit(game, `${Unit.SalesTable}#1`);
    // Collecting leaves a table that is owned but empty, a third picture beside those for sale and
    // locked ones.
    expect(tableIcon(game, 1)).toBe('mapitem_state/sell_3');
  });
});

describe('a friend’s home', () => {
  it('marks only what is on sale and what can be stolen', async () => {
    const game = await start();
    const hostId = game.server.register('host');
    // With 0 as the last argument the rose on field 1 is ripe at once; without it the one on field
    // 2 is still dry.
    const ripeAndDry = [withPlanted(rose.id, [1], 0), withPlanted(rose.id, [2])];
    for (const arrange of [settledPlayer, friendOf(game.userId), withSale(1, 60), ...ripeAndDry]) {
      game.server.edit(hostId, arrange);
    }
    await visit(game, hostId);
    // At home table 2 would show that it can be bought. A guest sees nothing there.
    expect([tableIcon(game, 1), tableIcon(game, 2)]).toEqual([ON_SALE, undefined]);
    // The dry field bears no icon here, though its owner would see one asking for water.
    expect([plantOn(game, 1), plantOn(game, 2)]).toEqual([
      ['C_C_idle', 'jybf_btn_zh'],
      ['A_A_idle', undefined],
    ]);

    await tapField(game, 1);
    // Stealing removes the mark, while the ripe flower itself stays on the field.
    expect(plantOn(game, 1)).toEqual(['C_C_idle', undefined]);
    await game.skip({ seconds: 60 });
    // The owner would see the coins now; the guest sees an empty table.
    expect(tableIcon(game, 1)).toBeUndefined();
  });
});

describe('the dots on the buildings', () => {
  // A card in the bag lights the dot only while its flower is missing: the second row adds the
  // lily itself and expects none.
  it.each([
    ['a card that has not been looked at', [owning({ [lily.cardId]: 1 })], 1],
    ['the card of a flower that is cultivated', [owning({ [lily.cardId]: 1 }), withFlowers(lily.id)], 0],
  ])('the greenhouse, for %s', async (_case, player, shown) => {
    // Sets the card of each flower to 0, so that only the lily's card can light a dot. It has to
    // run before the row's own arrangements, or it would wipe out the card they give.
    const noCards: Arrangement = (_player, { tables, items }) => {
      for (const { need_flower_cardId } of tables.rows('flowers')) items.set(need_flower_cardId, 0);
    };
    expect(dots(await start(noCards, ...player), MapItemHouse_flowerRedPoint)).toBe(shown);
  });

  it('the greenhouse, once a cultivation has finished', async () => {
    const game = await start(withFlowers(...STARTER.flowers.map(({ id }) => id)), (player, { now }) => {
      player.cultivation = { flowerId: lily.id, harvestTime: now + 60 };
    });
    // The slot is unknown until the greenhouse has been opened.
    await tapUnit(game, `${Unit.FlowerHouse}#1`);
    await game.waitForView('FlowerCultivateView');
    // The cultivation still has its 60 seconds to go, so the dot must wait for the end and not for
    // the mere use of the slot.
    expect(dots(game, MapItemHouse_flowerRedPoint)).toBe(0);
    await game.skip({ seconds: 60 });
    expect(dots(game, MapItemHouse_flowerRedPoint)).toBe(1);
  });

  it('the order board, for a milestone and for each order that can be served', async () => {
    const game = await start(withFlowers(rose.id));
    // First the dot for the milestone, then the number of dots on single orders.
    const shown = () => [dots(game, MapItemHouse_FlowerOrderRedPoint), dots(game, MapFlowerOrder_Redpoint1)];
    expect(shown()).toEqual([0, 0]);

    game.onServer(owning({ [rose.id]: 99, [ORDER_PROGRESS]: 99 }));
    game.onServer(({ orderBoard }, { now }) => {
      // The order at position 1 rests for 600 seconds and the others are open at once, hence 5
      // dots first and 6 when the time is over.
      for (const order of orderBoard.orders) order.cooldown = order.position === 1 ? now + 600 : 0;
    });
    // The changes were made on the server only; the reload makes the client read them.
    await game.reload();
    await game.advance({ seconds: 1.1 });
    expect(shown()).toEqual([1, 5]);
    await game.skip({ seconds: 600 });
    expect(shown()).toEqual([1, 6]);
  });
});
