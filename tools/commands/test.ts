/*
 * Runs the project's checks in order, each in its own shell, and stops at the first that fails.
 */
import { spawnSync } from 'node:child_process';
import { CommandError } from '../CommandError';
import { ensureChromium } from '../chromium';
import { runCommand } from './runCommand';

/** Quick checks first. */
const STEPS = [
  ['Format and lint', 'npx biome check --error-on-warnings'],
  ['Types', 'npx tsc'],
  ['Content', 'npm run --silent content'],
  ['Headless tests', 'npx vitest run'],
  ['Production build', 'npm run --silent build'],
  ['Developer build', 'npm run --silent build -- --tools --login'],
  ['Chromium tests', 'npx playwright test'],
] as const;

await runCommand(() => {
  // Comes first, so that a missing browser or font shows at once and not after the long steps.
  ensureChromium();
  for (const [title, command] of STEPS) {
    console.log(`\n== ${title}`);
    // The Chromium tests are to use the very build that was just made.
    const { status } = spawnSync(command, { shell: true, stdio: 'inherit', env: { ...process.env, USE_DIST: '1' } });
    // A step killed by a signal has a null status, and so counts as failed too.
    if (status !== 0) throw new CommandError(`\n${title} failed. To repeat only this step: ${command}`);
  }
  console.log('\nAll checks passed.');
});
