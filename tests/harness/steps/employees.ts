/*
 * Steps through the roster's screens by taps, each ending once the opened view is there;
 * openEmployee and openBench need the roster that openRoster leaves open.
 */
import type { Hands } from '../Hands';

const POP_SECONDS = 0.6;

export async function openRoster(game: Hands): Promise<void> {
  await game.tapNamed('BtnRole');
  await game.waitForView('EmployeeView');
}

/** From the open roster. */
export async function openEmployee(game: Hands, name: string): Promise<void> {
  await game.tapText(name, { within: 'EmployeeView' });
  await game.waitForView('EmployeeInfoView');
}

/** From the open roster. */
export async function openBench(game: Hands): Promise<void> {
  await game.tapText('工作台');
  await game.waitForView('EmployeeWorkBenchView');
}

/**
 * Taps nothing itself, so what brings the employee must come first.
 */
export async function waitForNewEmployee(game: Hands): Promise<void> {
  await game.waitForView('EmployeeGetView');
  await game.advance({ seconds: POP_SECONDS });
}
