/*
 * Tours the guild's shared economy in two parts: donations, gifts and bargaining in giving, and
 * the flower houses in houses. Both start from the guild panel and enter a view by its named
 * button. The arrangements supply other members' donations and bargains, and a house with a
 * settlement waiting, so that the views have something to show from the start. Rewards are closed
 * as they appear, since they cover the view below.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { Donation, QUICK_HOUSE } from '@content/guildeco/catalogue';
import { guildOf } from '@server/rules/guilds';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { inGuild } from '@tests/harness/arrange/guild';
import { withBargainers, withDonors } from '@tests/harness/arrange/guildeco';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { openGuild } from '@tests/harness/steps/guild';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { defineScreens } from '@tools/screens/defineScreens';
import { GuildJobTitle } from '@/game/guild/guildApi';

/**
 * Puts house 3 into the state of owing this player a settlement with nothing in it: both crop and
 * extra are empty lists. It replaces whatever house 3 held and leaves other houses alone. The
 * guild is looked up through guildOf, so inGuild has to come earlier in the player list.
 */
const withSettlementDue: Arrangement = (_player, ctx) => {
  const houses = ctx.records('guildHouses').ensure(guildOf(ctx).id, () => ({}));
  houses[3] = { owed: { [ctx.userId]: { crop: [], extra: [] } } };
};

export default defineScreens({
  giving: {
    player: [settledPlayer, inGuild(), withDonors(4), withDonors(2, Donation.Gems), withBargainers(3)],
    async visit(game, snap) {
      await openGuild(game);
      await game.tapNamed('gongxian');
      await game.tapNamed('milestoneBox', { nth: 0 });
      await closeReward(game);
      // Box 0 paid out and its reward was closed; box 3 is tapped for the bubble it shows, which
      // stays up for the snap and goes with the blank tap.
      await game.tapNamed('milestoneBox', { nth: 3 });
      await snap('GuildDonateView');
      await tapBlank(game);
      await game.tapNamed('help', { within: 'GuildDonateView' });
      await snap('GuildDonateView-caps');
      await tapBlank(game);
      await game.tapNamed('close', { within: 'GuildDonateView' });

      await game.tapNamed('liwu');
      // Takes the first 领取 button three times over. The reward must be closed in between, or it
      // would cover the next button.
      for (let opened = 0; opened < 3; opened++) {
        await game.tapText('领取', { nth: 0 });
        await closeReward(game);
      }
      await snap('GuildGiftView');
      await game.tapText('稀有');
      await game.tapNamed('help', { within: 'GuildGiftView' });
      await snap('GuildGiftView-order');
      await tapBlank(game);
      await game.tapNamed('close', { within: 'GuildGiftView' });

      await game.tapNamed('heishi');
      await game.tapText('我要砍价');
      await snap('BlackMarketeersView');
      await game.tapText('未砍价成员');
      await game.waitFor('上次登录时间');
      await snap('BlackMarketeersView-idle');
    },
  },
  houses: {
    player: [
      settledPlayer,
      inGuild(GuildJobTitle.Chairman),
      withFlowers(...FLOWERS.slice(0, 14).map(({ id }) => id)),
      withSettlementDue,
    ],
    // The first 14 catalogue flowers give the selection list enough entries for the choices at 0,
    // 2 and 5. One house is only looked at and closed, while QUICK_HOUSE is opened with guild
    // funds and planted.
    async visit(game, snap) {
      await openGuild(game);
      await game.tapNamed('zhongzhi');
      await game.tapText('彩蝶花房');
      await game.waitForView('PlantHouseOpenView');
      await snap('PlantHouseOpenView');
      await game.tapNamed('close', { within: 'PlantHouseOpenView' });
      await game.tapText(QUICK_HOUSE.name);
      await game.tapNamed('openByFunds');
      // A newly opened house has no flowers growing, and this text confirms it before the empty
      // state is snapped.
      await game.waitFor('没有培养中的花卉');
      await snap('PlantHouseInfoView-empty');
      await game.tapText('选择鲜花');
      for (const nth of [0, 2, 5]) await game.tapNamed('flowerChoice', { nth });
      await game.advance({ seconds: 2 });
      await snap('PlantHouseSelectView');
      await game.tapNamed('close', { within: 'PlantHouseSelectView' });
      // With the 2 seconds before the selection snap, 6 seconds of game time are advanced between
      // choosing flowers and leaving the house.
      await game.advance({ seconds: 4 });
      await game.tapNamed('close', { within: 'PlantHouseInfoView' });
      await snap('GuildPlantView');
      // Opens the same house again, this time to show it planted rather than empty.
      await game.tapText(QUICK_HOUSE.name);
      await game.waitFor('我');
      await snap('PlantHouseInfoView');
      await game.tapNamed('preview');
      await game.waitForView('PlantHouseRewardView');
      await snap('PlantHouseRewardView');
    },
  },
});
