/*
 * Drives the game through four scenarios of the tour, handing a picture name to `snap` at the
 * points worth keeping. A scenario pairs the state a player starts with and a `visit` that taps
 * and waits its way on. The visits of `tour`, `defeat` and `battle` begin with `openTour`, while
 * `guide` gets there by claiming the main task. Every step acts on the view that the step before
 * it left open, so their order matters.
 */
import { Guide } from '@content/guide/catalogue';
import { CART_PART, CHEER_RIBBON } from '@content/pve/catalogue';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { onTourLevel, withCharm } from '@tests/harness/arrange/pve';
import type { Arrangement, Hands } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { playGuide } from '@tests/harness/steps/guide';
import { tapBlank, waitForReward } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { challenge, enterArea, fight, openCart } from '@tests/harness/steps/pve';
import { defineScreens } from '@tools/screens/defineScreens';
import { AreaStatus } from '@/game/pve/pveApi';

/**
 * Level 3 is reached but missing from `claimedLevels`, so its reward is still outstanding. The
 * start is set relative to `now`, which keeps the gap at 10,000 whatever the clock says.
 */
const seasonedCart: Arrangement = ({ cart }, { now }) => {
  Object.assign(cart, { level: 3, claimedLevels: [1, 2], startTime: now - 10_000 });
};

const player = [
  settledPlayer,
  seasonedCart,
  withCharm(1, 60),
  withCharm(2, 12),
  onTourLevel(10001007),
  onTourLevel(40003012, AreaStatus.Finished),
  owning({ [CART_PART]: 20, [CHEER_RIBBON]: 2 }),
];

/** By the "how to get it" jump of an item, which fetches the tour's records as the map's cart does. */
async function openTour(game: Hands): Promise<void> {
  // The count of 0 is what the tip is told, even for the `player` above who owns 20 of the part.
  await game.open('PropTipView', { pc: { itemId: CART_PART, count: 0 }, isUse: false });
  await game.tapText('前往', { within: 'PropTipView' });
  await game.waitForView('PveTourView');
}

export default defineScreens({
  tour: {
    player,
    async visit(game, snap) {
      await openTour(game);
      await snap('PveTourView');
      await openCart(game);
      await snap('PveHuacheView');
      await game.tapNamed('levelRewards');
      await game.waitForView('PveHuacheLevelRewardView');
      await snap('PveHuacheLevelRewardView');
    },
  },
  defeat: {
    player: [settledPlayer, withCharm(2, 12)],
    // This player gets no `seasonedCart` and no owned parts or ribbons, hence the `-empty` picture
    // of the cart.
    async visit(game, snap) {
      await openTour(game);
      await openCart(game);
      await snap('PveHuacheView-empty');
      await tapBlank(game);
      await enterArea(game, '露珠浅滩');
      await challenge(game);
      await fight(game);
      await game.waitForView('PveFailView');
      await snap('PveFailView');
    },
  },
  guide: {
    player: aboutToMeet(Guide.Tour),
    async visit(game, snap) {
      await claimMainTask(game);
      await game.waitFor({ name: 'guideHole' });
      await playGuide(game, (_, step) => snap(`step-${step}`));
    },
  },
  battle: {
    player,
    async visit(game, snap) {
      await openTour(game);
      await enterArea(game, '晨光小径');
      await game.advance({ seconds: 0.6 });
      await snap('PveChapterView');
      await challenge(game);
      await game.tapText('道具鼓舞');
      await snap('PkView');
      await game.tapText('开始比拼');
      await game.waitFor('跳过');
      // Counted from the moment the skip text shows, so the picture falls at a set point of the
      // clash.
      await game.advance({ seconds: 1.25 });
      await snap('PkView-clash');
      await waitForReward(game);
      await snap('GetRewardView-won');
    },
  },
});
