import { textOf } from '@tests/harness/sample';
import type { Hands } from '../Hands';
import { openFromActivityList } from './draws';

export async function openTeams(game: Hands): Promise<void> {
  await openFromActivityList(game, textOf('unlock_name_2102'));
  await game.waitFor(/^剩余时间:/);
}

/** From the team view. Slots count from 1. */
export async function openTurntable(game: Hands, slot: number): Promise<void> {
  await game.tapNamed('house', { within: 'MultipleTeamView', nth: slot - 1 });
  await game.waitForView('MultipleTeamLotteryView');
}

/** From the team view to the applicants' tab. */
export async function openApplicants(game: Hands): Promise<void> {
  await game.tapText('邀请伙伴', { nth: 0 });
  await game.tapText('申请列表');
}

/** Picks the wrapped gift, and waits for the view to close by itself. */
export async function pickHiddenGift(game: Hands): Promise<void> {
  await game.tapText(textOf('神秘礼物'));
  await game.advance({ seconds: 2.2 });
}
