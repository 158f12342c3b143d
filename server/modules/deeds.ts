/*
 * Translates the events of the game into task progress. An event that stands for an act goes to
 * `recordDeed` under its task type, with the amount and the id of the thing concerned where the
 * event supplies them. An event that changes what the player has or has reached is passed on as
 * `progressMade`. The new day empties the daily tally before it counts its login.
 */
import { TaskType } from '@/game/mainui/task/TaskType';
import { type Context, defineModule } from '../kit';
import { recordDeed } from '../rules/taskProgress';

const standingChanged = (ctx: Context) => ctx.announce('progressMade');

/** Counts what the player does, for every kind of task; see `rules/taskProgress`. */
export default defineModule({
  state: { deeds: () => ({ ever: {}, today: {}, shopLevel: 1 }) },

  on: {
    registered: (ctx) => recordDeed(ctx, TaskType.LogIn),
    dayBegan(ctx) {
      // Emptied first: in the other order, whatever `recordDeed` had put into `today` for this
      // login would be wiped.
      ctx.player.deeds.today = {};
      recordDeed(ctx, TaskType.LogIn);
    },

    planted: (ctx, { flowerId, count }) => recordDeed(ctx, TaskType.Plant, count, flowerId),
    watered: (ctx, { count }) => recordDeed(ctx, TaskType.Water, count),
    harvested: (ctx, { flowerId, count }) => recordDeed(ctx, TaskType.Harvest, count, flowerId),
    cultivated: (ctx, { flowerId }) => recordDeed(ctx, TaskType.Cultivate, 1, flowerId),
    fieldBought: (ctx) => recordDeed(ctx, TaskType.BuyField),
    flowerRaised(ctx, { flowerId, track }) {
      // Raising a flower along another track counts for no task here.
      if (track === 'level') recordDeed(ctx, TaskType.UpgradeFlower, 1, flowerId);
    },
    arranged(ctx, { arrangementId, count }) {
      // One event feeds two task types: making 3 of an arrangement adds 3 without an id, and 3
      // under that arrangement's id.
      recordDeed(ctx, TaskType.Arrange, count);
      recordDeed(ctx, TaskType.ArrangeOne, count, arrangementId);
    },
    listed: (ctx, { arrangementId, count }) => recordDeed(ctx, TaskType.ListForSale, count, arrangementId),
    sold: (ctx, { arrangementId, count }) => recordDeed(ctx, TaskType.Sell, count, arrangementId),
    tableBought: (ctx) => recordDeed(ctx, TaskType.BuyTable),
    orderDone: (ctx) => recordDeed(ctx, TaskType.FlowerOrder),
    customerServed: (ctx) => recordDeed(ctx, TaskType.CustomerOrder),
    employeeGift: (ctx, { employeeId, count }) => recordDeed(ctx, TaskType.EmployeeGift, count, employeeId),
    decorated: (ctx) => recordDeed(ctx, TaskType.Decorate),
    dressed: (ctx) => recordDeed(ctx, TaskType.Dress),
    signedIn: (ctx) => recordDeed(ctx, TaskType.SignIn),
    goodsListed: (ctx) => recordDeed(ctx, TaskType.OfferAtStall),
    battleWon: (ctx) => recordDeed(ctx, TaskType.WinBattle),
    drew: (ctx, { count }) => recordDeed(ctx, TaskType.Draw, count),
    guildJoined: (ctx) => recordDeed(ctx, TaskType.JoinGuild),

    itemGained: standingChanged,
    levelReached: standingChanged,
    prosperityChanged: standingChanged,
    flowerUnlocked: standingChanged,
    employeeHired: standingChanged,
    shopLevelUp(ctx, { level }) {
      // Stored before the announcement, so that listeners already find the new level.
      ctx.player.deeds.shopLevel = level;
      standingChanged(ctx);
    },
  },
});
