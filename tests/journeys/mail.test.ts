/*
 * Follows mail through the player's hands, from the badge in the menu to reading, claiming and
 * deleting. Letters are put into the running game by server rules through onServer, and the
 * results are read from the view, the bag, the red dot or the server's mailbox. The later tests
 * delay single calls or all of them, so that answers overlap with further taps and with newly
 * arriving letters.
 */
import { GEM } from '@content/items/catalogue';
import { STEP_ITEM } from '@content/social/catalogue';
import { MailType, sendMail } from '@server/rules/mail';
import { withWelcomeMails } from '@tests/harness/arrange/friends';
import { type Game, startGame } from '@tests/harness/Game';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { textOf } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { wears } from '@tests/harness/steps/marks';
import { expect, test } from 'vitest';
import { EmailList } from '@/game/social/mail/EmailList';

async function openMail(game: Game): Promise<void> {
  await tapInMenu(game, '邮件');
  await game.waitForView('EmailView');
}

/**
 * Needs a free main screen, since it taps the menu button, and leaves one behind by closing the
 * menu with a tap on blank space.
 */
async function isMenuBadged(game: Game): Promise<boolean> {
  await game.tapNamed('BtnMenu');
  await game.waitForView('MainMenuView');
  const isBadged = wears(game, 'Mall', 'redDot');
  await tapBlank(game);
  return isBadged;
}

test('mail is read, claimed and deleted; the bag and the badge follow, also after a reload', async () => {
  const game = await startGame({ player: settledPlayer });
  // Gems count from what the settled player starts with, step items from zero: [20, 0] means 20
  // gems gained and no step item.
  const gains = () => [game.bagCount(GEM) - SETTLED.diamonds, game.bagCount(STEP_ITEM)];
  expect(await isMenuBadged(game)).toBe(false);
  game.onServer(withWelcomeMails);
  expect(await isMenuBadged(game)).toBe(true);

  await openMail(game);
  await game.tapText(textOf('mail_post_office_title'));
  await game.waitFor(`发件人：${textOf('mail_post_office_sender')}`);
  await game.tapNamed('close');
  await game.tapText('一键领取');
  // No request may go out here, although the gift letter is still unclaimed; its 20 gems come from
  // its own button further down.
  expect(game.requests('mail.openAllMail')).toEqual([]);
  await game.tapText(textOf('mail_opening_gift_title'));
  expect(await game.sees('删除')).toBe(false);
  await game.tapText('领取');
  await closeReward(game);
  expect([gains(), await game.sees('已领取')]).toEqual([[20, 0], true]);
  await game.tapText('删除');
  // The pattern fits both '已读' and '未读', so the list must hold exactly one marker, that of the
  // letter read first. The deleted letter has left none.
  expect(game.texts('EmailView').filter((text) => /^.读$/.test(text))).toEqual(['已读']);

  await game.reload();
  // Still lit, because the letter under '日常' has not been claimed yet. For the same reason '删除已读'
  // finds nothing to delete at first.
  expect(await isMenuBadged(game)).toBe(true);
  await openMail(game);
  await game.tapText('日常');
  await game.tapText('删除已读');
  await game.waitFor('没有可删除的邮件');
  await game.tapText('一键领取');
  await closeReward(game);
  expect([gains(), await game.sees({ name: 'redDot', within: 'EmailView' })]).toEqual([[20, 5], false]);
  await game.tapText('删除已读');
  await game.tapText('确定');
  await game.waitFor('暂无邮件');
  await tapBlank(game);
  expect(await isMenuBadged(game)).toBe(false);

  // The second reload shows that gains and badge come from what the server kept, not just from the
  // client's memory.
  await game.reload();
  expect([gains(), await isMenuBadged(game)]).toEqual([[20, 5], false]);
});

test('the panel shows and deletes only the mail that was opened last, and its parameters as plain text', async () => {
  const game = await startGame({ player: settledPlayer });
  game.onServer((_, ctx) => {
    for (const title of ['甲', '乙']) {
      // Markup in the content is applied, while markup in parameters stays visible, even when two
      // parameters join into a full pair of tags: the letter must read 甲来自<b>花友</b>.
      sendMail(ctx, { type: MailType.Social, title, content: `<b>${title}</b>来自`, params: ['<b>花', '友</b>'] });
    }
  });
  await openMail(game);
  await game.tapText('甲');
  await game.waitFor('甲来自<b>花友</b>');
  await game.tapNamed('close');

  // The answer for 乙 arrives 3 s late, when 甲 is already open again. Deleting after 4 s must still
  // hit 甲, so that 乙 is the letter left on the server.
  game.server.faults.delay('mail.openMail', 3000);
  await game.tapText('乙');
  expect([await game.sees('删除'), await game.sees(/^乙来自/)]).toEqual([false, true]);
  await game.tapNamed('close');
  await game.tapText('甲');
  await game.advance({ seconds: 4 });
  await game.tapText('删除');
  expect(game.onServer(({ mailbox }) => mailbox.mails.map(({ title }) => title))).toEqual(['乙']);
});

// The second column is tapped first: a letter's title for the single claim, the tab '日常' for
// claiming all.
test.each([
  ['领取', textOf('mail_opening_gift_title'), 'mail.openMail'],
  ['一键领取', '日常', 'mail.openAllMail'],
])('a second tap on %s while the first is on its way sends nothing', async (button, way, api) => {
  const game = await startGame({ player: settledPlayer });
  game.onServer(withWelcomeMails);
  await openMail(game);
  await game.tapText(way);
  game.allowErrors(new RegExp(api));
  expect(await tapImpatiently(game, api, () => game.tapText(button))).toBe(2);
  await closeReward(game);
  await assertAgreement(game, 'mail');
});

test.each([100, 1500])(
  'letters that come while the mailbox is fetched, and while one is read, keep its dot lit (%i ms a call)',
  async (ms) => {
    const game = await startGame({ player: settledPlayer });
    const send = (title: string) =>
      game.onServer((_, ctx) => sendMail(ctx, { type: MailType.System, title, content: title }));
    const dots: number[] = [];
    // Samples the dot ten times over 5 s, so a dot that goes out briefly between two answers is
    // caught too.
    const read = async (title: string) => {
      await game.tapText(title, { within: 'EmailView' });
      for (let waited = 0; waited < 5; waited += 0.5) {
        await game.advance({ seconds: 0.5 });
        dots.push(game.modules.RedPoint.RedDotData.mail);
      }
      await game.tapNamed('close');
    };
    send('甲');
    game.server.faults.delay(/^[^/]/, ms, Infinity);
    await tapInMenu(game, '邮件');
    // Sent while the delayed answer to opening the mailbox is still on its way; 丙 follows once the
    // list is on screen.
    send('乙');
    await game.waitFor('乙');
    send('丙');
    await read('甲');
    await read('乙');
    // 丙 is unread during both readings, so not one sample may be 0.
    expect(new Set(dots)).toEqual(new Set([1]));
    await read('丙');
    expect(dots.at(-1)).toBe(0);
  },
);

test('letters that come faster than the answers are all listed', async () => {
  const game = await startGame({ player: settledPlayer });
  await openMail(game);
  // With 0.1 s between letters and 100 ms per answer, the next letter arrives about when the
  // answer for the last one does. All titles are alike, so only the count can tell whether one was
  // missed.
  game.server.faults.delay('mail.mailInfo', 100, Infinity);
  for (let letters = 1; letters <= 14; letters++) {
    game.onServer((_, ctx) => sendMail(ctx, { type: MailType.System, title: '甲', content: '甲' }));
    await game.advance({ seconds: 0.1 });
  }
  await game.advance({ seconds: 1 });
  expect(game.find(EmailList).parts.emailList.count).toBe(14);
});
