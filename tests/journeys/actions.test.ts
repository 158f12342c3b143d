/*
 * Runs actions through the guide's hub in a started game and checks which views they open, what
 * they return and whether the mask is lifted. Most tests get the game and the hub from start,
 * trigger an action without awaiting it, and then move game time on before they look at the
 * outcome. The last group cuts the connection, or drives the hub's state by hand.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Flight, Jump } from '@content/jumps/catalogue';
import { Unit } from '@content/map/layout';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { friendOf } from '@tests/harness/arrange/friends';
import { beginner } from '@tests/harness/arrange/guide';
import { withOwnGuild } from '@tests/harness/arrange/guild';
import { startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { arrive, visit } from '@tests/harness/steps/characters';
import { enterGuildHome, openGuild } from '@tests/harness/steps/guild';
import { changeMap } from '@tests/harness/steps/map';
import { describe, expect, it, vi } from 'vitest';
import { EnumActionStateType } from '@/game/guide/Action_State';
import { ActionID } from '@/game/guide/ActionID';
import { ViewType } from '@/ui/ViewType';

const [ROSE] = STARTER.flowers;

/**
 * The hub is imported here because a static import would load its module before startGame runs.
 */
async function start(player: Arrangement = settledPlayer) {
  const game = await startGame({ player });
  return { game, hub: (await import('@/game/guide/ActionCtrl')).ActionCtrl.Instance };
}

describe('an action', () => {
  it('of a locked feature shows its tip and opens nothing', async () => {
    const { game, hub } = await start(beginner);
    expect(hub.OpenView_Action(ViewType.RankingView)).toBe(false);
    expect(hub.DoActionById(404)).toBeNull();
    await game.waitFor(/排行榜/);
    // The tip is on screen by now, so an empty list also shows that tips are not counted as open
    // views.
    expect(game.openViews()).toEqual([]);
  });

  it.each([
    { id: ActionID.Open_FlowerPlant, view: 'MainUIFarmingView' },
    { id: Flight.FieldNeedingWork, view: 'MainUIFarmingView' },
    { id: Flight.FieldForSale, view: 'UnLockTipView' },
    { id: ActionID.ActionID_101006, view: 'ActionFieldSpineView' },
    { id: Flight.FreeTable, view: 'FlowerSellView' },
    { id: Flight.FirstTable, view: 'FlowerSellView' },
    { id: Flight.TableForSale, view: 'UnLockTipView' },
  ] as const)('$id ends in $view, with the block lifted', async ({ id, view }) => {
    const { game, hub } = await start();
    void hub.DoActionById(id);
    await game.waitForView(view);
    expect(hub.IsMasked).toBe(false);
  });

  it('is behind every jump of the tables, and leads a guild member to a screen', async () => {
    const game = await startGame({ player: [settledPlayer, withOwnGuild()] });
    const { CJTable } = await import('@/config/CJTable');
    const { UIManager } = await import('@/ui/UIManager');
    const deadEnds: number[] = [];
    for (const { id } of CJTable.Instance.Config_jumpto_map.values()) {
      // The mask is added to the views from before, so a jump that brings up nothing else still
      // counts as a dead end. An empty list of open views counts too, as every holds for it.
      const before = [...game.openViews(), 'ActionMaskView'];
      game.modules.Jumpto.JumpTo(id);
      await game.advance({ seconds: 3.5 });
      if (game.openViews().every((view) => before.includes(view))) deadEnds.push(id);
      // Clears up for the next jump. A view left open would land in its list of earlier views, and
      // a jump to that same view would then be recorded as a dead end.
      UIManager.Instance.CloseAllViewsImmedia();
      UIManager.Instance.CloseView(ViewType.ActionFieldSpineView);
      game.modules.Field.cancelSelect();
      await game.advance({ seconds: 0.5 });
    }
    expect(deadEnds).toEqual([]);
  });

  it('that finds no table says so and presses nothing', async () => {
    const { game, hub } = await start();
    // Forces the case without a table, whatever the player's home holds.
    vi.spyOn(game.modules.FlowerSell, 'GetUnlockTable').mockReturnValue(undefined);
    void hub.DoActionById(Flight.TableForSale);
    await game.waitFor('没有可解锁的摆台');
    expect(game.openViews()).toEqual([]);
  });

  it('that leads to a field or a table says away from home that it is there, and picks no friend’s flower', async () => {
    // The host comes first because friendOf needs its id. Its ripe rose gives the visitor
    // something to pick; without one, the empty list of steal requests at the end would prove
    // little.
    const host = await startGame({ player: settledPlayer, enter: false });
    host.onServer(withRipeFields(ROSE.id, 1));
    const game = await host.joinedBy({ player: [settledPlayer, withOwnGuild(), friendOf(host.userId)] });
    const flights = [Jump.Plant, Jump.PlantWithDemo, Jump.TendField, Jump.BuyField, Jump.BuyTable, Jump.FirstTable];
    const tryAll = async () => {
      for (const jump of flights) {
        game.modules.Jumpto.ItemJumpTo(jump);
        await game.waitFor('请先回到自己的花店');
        await game.idle(4);
      }
    };
    await openGuild(game);
    await enterGuildHome(game);
    // Tried in the guild's home and again at the friend's, since both are away from the player's
    // own.
    await tryAll();
    await visit(game, host.userId);
    await tryAll();
    expect(game.requests('plant.stealFlower')).toEqual([]);
  });

  it('is refused a camera that is already moving', async () => {
    const { game, hub } = await start();
    // Both calls are made before time moves on, so the second finds the first still flying. The
    // results keep the order of the calls: true for x 70, false for x 90.
    const moves = [70, 90].map((x) => hub.DoMoveCam({ point: { x, y: 30 }, afterHideMask: true }));
    await game.advance({ seconds: 1.5 });
    expect(await Promise.all(moves)).toEqual([true, false]);
    expect(hub.IsMasked).toBe(false);
  });

  it('has the camera back after a change of map has cut a flight short', async () => {
    const { game, hub } = await start();
    // Kept unawaited so that the map can change in mid-flight. The last check needs this promise
    // to settle as false, and the next flight to succeed.
    const cut = hub.DoMoveCam({ point: { x: 70, y: 30 } });
    await changeMap(game, 'map2');
    await arrive(game);
    const next = hub.DoMoveCam({ point: { x: 70, y: 30 } });
    await game.advance({ seconds: 1.5 });
    expect(await Promise.all([cut, next])).toEqual([false, true]);
  });
});

describe('while the connection is being restored', () => {
  it('the map does nothing, and works again after any number of attempts', async () => {
    const { game, hub } = await start();
    const pressField = () => hub.DoMapItemPressAction({ unitkey: `${Unit.Field}#1`, pressType: 1 });
    // Refusal is set before the drop, so attempts to reconnect during the ten seconds fail until
    // the faults are cleared.
    game.server.faults.refuseSockets();
    game.server.dropSockets();
    await game.advance({ seconds: 10 });
    pressField();
    game.server.faults.clear();
    await game.advance({ seconds: 4 });
    // The connection has had four seconds to return, so this also shows that the earlier press was
    // dropped and not saved up for later.
    expect(game.openViews()).toEqual([]);
    pressField();
    await game.waitForView('MainUIFarmingView');
  });

  it('a drag that ends stays ended', async () => {
    const { hub } = await start();
    // The order matters: the drag is under way when the reconnect begins, and stopping it then
    // must not overwrite the ReConnected state. Once the reconnect is done the state is Normal,
    // not the drag from before.
    hub.Action_state.SetDragWater();
    hub.OnReconnect();
    hub.stopDragPlant();
    expect(hub.Action_state.StateType).toBe(EnumActionStateType.ReConnected);
    hub.ReconnectDone();
    expect(hub.Action_state.StateType).toBe(EnumActionStateType.Normal);
  });
});
