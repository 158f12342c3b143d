/*
 * Tours a player's own card, the decorations, another player's card and the settings. The shared
 * player has flowers, frames, a title and a filled-in profile, so the views are not empty. The
 * card tour works through buttons and tabs, while settings opens some views directly and changes
 * the player on the server to bring up the prosperity message.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { EXP } from '@content/items/catalogue';
import { BLOSSOM_FRAME, CAT_HEAD, GARDENER_TITLE, STAR_FRAME } from '@content/player/catalogue';
import { addProsperity } from '@server/rules/levels';
import { withFlowers } from '@tests/harness/arrange/flowers';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { openDecorations, openOwnCard, openSettings } from '@tests/harness/steps/player';
import { defineScreens } from '@tools/screens/defineScreens';
import { DecorationType } from '@/game/player/ProfileType';

/**
 * One list feeds both the flowers the player is given and the favourites, so the favourites are
 * among the flowers owned.
 */
const flowerIds = FLOWERS.slice(0, 10).map(({ id }) => id);

const dressedUp: Arrangement = ({ profile }) => {
  profile.name = '春日小花店';
  profile.signature = '把日子过成一束花';
  // Slots count from 1 while the index counts from 0, so the first three ids land under the keys
  // 1, 2 and 3. Assigning the whole object drops favourites set before.
  profile.favourites = Object.fromEntries(flowerIds.slice(0, 3).map((id, slot) => [slot + 1, id]));
  profile.decorations = {
    [DecorationType.Head]: CAT_HEAD,
    [DecorationType.HeadFrame]: BLOSSOM_FRAME,
    [DecorationType.Title]: GARDENER_TITLE,
  };
};

const player = [
  settledPlayer,
  withFlowers(...flowerIds),
  owning({ [EXP]: 900, [BLOSSOM_FRAME]: 1, [STAR_FRAME]: 1, [GARDENER_TITLE]: 1 }),
  dressedUp,
];

export default defineScreens({
  card: {
    player,
    async visit(game, snap) {
      await openOwnCard(game);
      await snap('UserInfoView');
      // The three editors are reached from the card and closed again, each within its own view,
      // because the card below has a close button too.
      for (const [button, view] of [
        ['rename', 'UserNameChangeView'],
        ['editSignature', 'UserSignChangeView'],
        ['favouriteSlot', 'UserFavouriteFlowerChangeView'],
      ] as const) {
        await game.tapNamed(button);
        await game.waitForView(view);
        await snap(view);
        await game.tapNamed('close', { within: view });
      }
      await openDecorations(game, '头像');
      await snap('heads');
      // The keys are the tab labels and the values the snap names. Object.entries keeps the
      // written order for such keys, so the loop ends on 聊天 and the tour has to return to 头像
      // afterwards.
      for (const [tab, name] of Object.entries({
        头像框: 'frames',
        称号: 'titles',
        魅力背景: 'backgrounds',
        聊天: 'bubbles',
      })) {
        await game.tapText(tab);
        await snap(name);
      }
      await game.tapText('头像');
      await game.tapText('雨后青蛙');
      await snap('heads-locked');
    },
  },
  settings: {
    player,
    async visit(game, snap) {
      game.onServer((_player, ctx) => addProsperity(ctx, 35));
      // The message passes by itself, so it is waited for and snapped before anything else is
      // done.
      await game.waitFor('+35');
      await snap('FightingUpView');
      // Picks the twenty-first user other than the player, as at(20) counts from 0. With fewer
      // than 21 others the id is 0.
      const otherId = game.onServer((_player, ctx) => ctx.userIds.filter((id) => id !== game.userId).at(20) ?? 0);
      await game.inPage(({ User }, id) => User.ShowUserInfo(id), otherId);
      await game.waitForView('UserInfoView');
      await snap('UserInfoView-other');
      await game.tapNamed('close');
      await openSettings(game);
      await snap('SettingView');
      await game.open('PrivacyPolicyView');
      await snap('PrivacyPolicyView');
      await game.open('UserAgreementView');
      await snap('UserAgreementView');
    },
  },
});
