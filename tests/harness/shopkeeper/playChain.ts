import { MAIN_STEPS } from '@content/mainui/mainChain';
import { TaskType } from '@/game/mainui/task/TaskType';
import { claimMainTask, openMainTask } from '../steps/mainui';
import { claimLevelGift, decorate, raiseShop } from './errands';
import { buyField, cultivate, farm, harvest, plant, upgradeFlower, water } from './farming';
import { battle, draw, joinGuild, offerAtStall, signIn } from './outings';
import { firstOf, type Shopkeeper, type Work } from './Shopkeeper';
import { arrange, buyTable, deliverOrder, sell, serveCustomer } from './trading';

type MainStep = (typeof MAIN_STEPS)[number];

/** What a main task makes the player do first. The types that are missing are done by the guide that comes before. */
const STRATEGIES: Readonly<Partial<Record<TaskType, Work>>> = {
  [TaskType.Plant]: plant,
  [TaskType.Water]: water,
  [TaskType.Harvest]: harvest,
  [TaskType.BuyField]: buyField,
  [TaskType.FlowersOwned]: cultivate,
  [TaskType.UpgradeFlower]: upgradeFlower,
  [TaskType.FlowerOrder]: deliverOrder,
  [TaskType.PlayerLevel]: deliverOrder,
  [TaskType.Arrange]: arrange,
  [TaskType.Sell]: sell,
  [TaskType.BuyTable]: buyTable,
  [TaskType.CustomerOrder]: serveCustomer,
  [TaskType.EmployeesOwned]: claimLevelGift,
  [TaskType.Decorate]: decorate,
  [TaskType.ShopLevel]: raiseShop,
  [TaskType.SignIn]: signIn,
  [TaskType.OfferAtStall]: offerAtStall,
  [TaskType.WinBattle]: battle,
  [TaskType.Draw]: draw,
  [TaskType.JoinGuild]: joinGuild,
};

/** What anybody does while the task has to wait: whatever wears a badge. */
export const chores = firstOf(claimLevelGift, cultivate, serveCustomer, deliverOrder, sell, farm);

/** A step that takes longer than this is a dead end. */
const DEAD_END_SECONDS = 20 * 60;
const FLIGHT_SECONDS = 1.5;
/** A reward may bring a level, whose pop-up follows it. */
const POP_UP_SECONDS = 0.5;

export interface StepRecord {
  readonly step: MainStep;
  readonly seconds: number;
  /** The longest stretch in which there was nothing at all to do. */
  readonly idleSeconds: number;
}

/** Plays the main task that the player is on, up to its claim and all that follows from it. */
export async function playMainStep(me: Shopkeeper): Promise<StepRecord> {
  const began = me.now;
  await me.backTo();
  const { step: id, isStepDone } = await me.look();
  const step = MAIN_STEPS.find((each) => each.id === id);
  if (!step) throw new Error(`The chain has no step ${id}`);
  if (!isStepDone) await followGoButton(me);
  const idleSeconds = await workOn(me, step);

  await me.backTo();
  await claimMainTask(me.game);
  if (step.story) await me.game.waitForView('StoryDialogueView');
  if (step.guide) await me.game.until('the guide', async () => (await me.look()).isGuided);
  await me.game.idle(POP_UP_SECONDS);
  await me.attend();
  return { step, seconds: me.now - began, idleSeconds };
}

async function followGoButton(me: Shopkeeper): Promise<void> {
  await openMainTask(me.game);
  await me.game.tapText('前往', { within: 'MainTaskView' });
  await me.game.idle(FLIGHT_SECONDS);
  if ((await me.topView()) === 'ActionFieldSpineView') await me.game.tapNamed('trueBtn');
}

/** Gives back the longest wait. */
async function workOn(me: Shopkeeper, { id, goal }: MainStep): Promise<number> {
  const strategy = STRATEGIES[goal.type];
  const work = strategy ? firstOf(strategy, chores) : chores;
  const deadline = me.now + DEAD_END_SECONDS;
  let [lastBusy, longestWait] = [me.now, 0];
  for (;;) {
    await me.attend();
    const situation = await me.look();
    if (situation.isStepDone) return longestWait;
    if (me.now > deadline) throw new Error(`Step ${id}, ${goal.text}, is a dead end: ${JSON.stringify(situation)}`);
    if (await work(me, situation)) lastBusy = me.now;
    else await me.game.idle(1);
    longestWait = Math.max(longestWait, me.now - lastBusy);
  }
}
