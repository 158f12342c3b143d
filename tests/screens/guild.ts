/*
 * Tours the guild views from four positions: a player without a guild, a chairman in the panel, a
 * plain member, and a chairman at the guild home. Each tour opens a view, waits for a text or view
 * name that shows it has arrived, snaps it and closes it before moving on. The panel and home
 * tours share the president arrangement.
 */
import { inGuild, withApplicants } from '@tests/harness/arrange/guild';
import { settledPlayer } from '@tests/harness/players';
import { enterGuildHome, openGuild, searchGuild, waitForGuildHome } from '@tests/harness/steps/guild';
import { defineScreens } from '@tools/screens/defineScreens';
import { GuildJobTitle } from '@/game/guild/guildApi';

/**
 * Rank and applicants are arranged together because the panel tour ends in the application list,
 * where it needs someone to refuse.
 */
const president = [settledPlayer, inGuild(GuildJobTitle.Chairman), withApplicants(6)];

export default defineScreens({
  joining: {
    player: settledPlayer,
    // Needs a player outside a guild, as BtnGuild must lead to the list of guilds to join. The
    // first search is for a name meant to match nothing, the second for part of 秘密花园, which is
    // then opened by its full name.
    async visit(game, snap) {
      await game.tapNamed('BtnGuild');
      await game.waitFor('满庭芳');
      await snap('JoinGuildVIew');
      await searchGuild(game, '不存在');
      await snap('JoinGuildVIew-empty');
      await searchGuild(game, '秘密');
      await game.tapText('秘密花园');
      await game.waitFor('会长');
      await snap('CheckGuildView');
      await game.tapText('拜访商会');
      await game.waitForView('GuildSettingPassView');
      await snap('GuildSettingPassView-visitor');
      // The password view lies over the guild's own view and both have a close button. Naming the
      // view picks the right one, and the upper one goes first.
      await game.tapNamed('close', { within: 'GuildSettingPassView' });
      await game.tapNamed('close', { within: 'CheckGuildView' });
      await game.tapText('创建商会');
      await game.waitForView('CreateGuildView');
      await snap('CreateGuildView');
      await game.tapText('更换旗帜');
      await game.waitForView('GuildFlagSelectView');
      await snap('GuildFlagSelectView');
    },
  },
  panel: {
    player: president,
    async visit(game, snap) {
      await openGuild(game);
      await snap('GuildView');
      // The phrase has 9 characters, so 33 repeats make a notice of 297, long enough to show how
      // the panel deals with a lengthy text.
      await game.type({ name: 'notice' }, '每天记得捐献和种花'.repeat(33));
      await snap('GuildView-longNotice');
      // Pairs a button with the view it opens. The view name serves as wait target, snap name and
      // scope for the close button, so a wrong name stops the tour at the wait. Closing at the end
      // of a pass leaves the panel free for the next button.
      for (const [button, view] of [
        ['rename', 'GuildNameModifyView'],
        ['flag', 'GuildFlagModifyView'],
        ['btn_settings', 'GuildSettingView'],
        ['btn_rank', 'GuildRankView'],
      ] as const) {
        await game.tapNamed(button);
        await game.waitForView(view);
        await snap(view);
        await game.tapNamed('close', { within: view });
      }
      await game.tapNamed('btn_member');
      await game.waitFor('管理');
      await snap('GuildMemberView');
      await game.tapText('管理', { nth: 1 });
      await game.waitForView('GuildManagerView');
      await snap('GuildManagerView');
      await game.tapNamed('close', { within: 'GuildManagerView' });
      await game.tapText('申请列表');
      // Refusing comes before the snap, so the picture shows the list after one applicant has been
      // dealt with.
      await game.tapNamed('refuse', { nth: 1 });
      await snap('GuildApplyListView');
    },
  },
  member: {
    player: [settledPlayer, inGuild(GuildJobTitle.Member, 'approving')],
    async visit(game, snap) {
      await openGuild(game);
      await snap('GuildView-member');
      await game.tapNamed('btn_settings');
      await game.tapNamed('admission');
      await snap('GuildSettingView-choosing');
      // The snap above is taken while the choices are still unfolded; picking one puts them away
      // before the view is closed.
      await game.tapText('自动加入');
      await game.tapNamed('close', { within: 'GuildSettingView' });
      await game.tapNamed('btn_rank');
      await game.tapText('牡丹会馆', { nth: 0 });
      await game.waitFor('联盟成员');
      await snap('CheckGuildView-member');
      await game.tapText('拜访商会');
      // In the joining tour the same 拜访商会 button brought up the password view. Here it is expected
      // to lead straight into the guild home, so the tour waits for the map.
      await waitForGuildHome(game);
      await snap('GuildMapView-visitor');
      await game.tapNamed('guildHomeHelp');
      await game.waitForView('UINotesView');
      await snap('UINotesView');
    },
  },
  home: {
    player: president,
    async visit(game, snap) {
      await openGuild(game);
      await enterGuildHome(game);
      await snap('GuildMapView');
      await game.tapNamed('btnPassword');
      await game.waitForView('GuildSettingPassView');
      await snap('GuildSettingPassView');
      // The password view has to go before btnDeco can be tapped on the map beneath it.
      await game.tapNamed('close', { within: 'GuildSettingPassView' });
      await game.tapNamed('btnDeco');
      await game.waitForView('FitmentView');
      await snap('FitmentView');
    },
  },
});
