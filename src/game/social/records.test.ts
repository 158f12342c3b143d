/*
 * Pins down how visit histories are condensed and how the mailbox sorts, opens and deletes mails.
 * Both tests work on plain records, without a server or views.
 */
import { expect, test } from 'vitest';
import { VisitDeed } from '@/game/characters/charactersApi';
import { MailData } from './MailData';
import { type MailInfo, MailType } from './mailApi';
import { VisitUserInfo } from './visitors/VisitUserInfo';

test('a history has one entry for each stolen flower, then the steps, then the first like', () => {
  const { Step, Like, Steal } = VisitDeed;
  // Each entry's position becomes its time `t`. Flower 7 is stolen at 1 and 5, giving n = 2 from t
  // = 1; the steps at 2, 4 and 8 give n = 3. The like at 6 and the deed 9 leave no entry.
  const deeds = [[Like], [Steal, 7], [Step], [Steal, 8], [Step], [Steal, 7], [Like], [9], [Step]];
  const { uId, visitAction } = VisitUserInfo.ofHistory(deeds.map(([b = 0, f = 0], t) => ({ uid: 5, b, t, f })));
  expect(uId).toBe(5);
  expect(visitAction).toMatchObject([
    { b: Steal, f: 7, t: 1, n: 2 },
    { b: Steal, f: 8, t: 3, n: 1 },
    { b: Step, t: 2, n: 3 },
    { b: Like, t: 0 },
  ]);
});

test('new mail comes first, the oldest first, and other statuses and types nowhere', () => {
  const texts = { title: '', sender: '', content: '', params: [], reward: '' };
  const mail = (mailId: number, status: number, mailTime: number, type = 1): MailInfo => ({
    ...texts,
    mailId,
    status,
    mailTime,
    type,
  });
  const box = new MailData([
    mail(1, 1, 100),
    mail(2, 0, 300),
    mail(3, 0, 200),
    mail(4, 0, 200),
    mail(5, 2, 0),
    mail(6, 0, 0, 3),
  ]);
  const listed = () => box.GetMailListByType(MailType.System).map(({ mailId }) => mailId);
  // Mails 3 and 4 tie at 200 and keep their order, 2 follows at 300, and the read mail 1 comes
  // last despite its earlier time.
  expect(listed()).toEqual([3, 4, 2, 1]);
  expect([box.OpenMail(3), box.OpenMail(5), box.MailState(3), box.MailState(4)]).toEqual([true, false, false, true]);
  box.DelEmailByIds(2);
  box.DelEmailByIds(99);
  // Mail 3, now read, falls behind 4 and, by its time, behind 1. The unknown id 99 changes
  // nothing.
  expect([listed(), box.hasNewMail(MailType.Social)]).toEqual([[4, 1, 3], false]);
});
