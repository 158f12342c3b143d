import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, statSync } from 'node:fs';
import path from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type LaunchOptions } from '@playwright/test';
import { CommandError } from './CommandError';

const PROGRAM_NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe'];
const MAC_PROGRAMS = ['Chromium', 'Google Chrome'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);

const FLAGS = [
  // WebGL drawn in software, so that it works and looks the same without a graphics card.
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  // No traffic but the page's own.
  '--disable-quic',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

/** The phone that tests, benchmarks and screenshots use unless they say otherwise. */
export const PHONE = {
  viewport: { width: 375, height: 667 },
  hasTouch: true,
  locale: 'zh-CN',
} as const satisfies BrowserContextOptions;

function onPath(program: string): string | undefined {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  return folders.map((folder) => path.join(folder, program)).find(existsSync);
}

function isProgram(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return statSync(file).isFile();
  } catch {
    return false;
  }
}

function findChromium(): string | undefined {
  const chosen = process.env.CHROMIUM_PATH;
  if (chosen && !isProgram(chosen)) throw new CommandError(`CHROMIUM_PATH names "${chosen}", which is no program.`);
  const candidates = [chosen, ...PROGRAM_NAMES.map(onPath), ...MAC_PROGRAMS, chromium.executablePath()];
  return candidates.find((file) => file && existsSync(file));
}

/** macOS and Windows always come with one. */
function hasChineseFont(): boolean {
  return process.platform !== 'linux' || Boolean(spawnSync('fc-list', [':lang=zh']).stdout?.length);
}

/** Tries only where that needs no password. The caller looks for itself whether it worked. */
function installWithApt(...packages: string[]): void {
  if (!onPath('apt-get')) return;
  console.log(`Installing ${packages.join(' and ')}…`);
  const aptGet = `${process.getuid?.() === 0 ? '' : 'sudo -n '}env DEBIAN_FRONTEND=noninteractive apt-get -qq`;
  const command = `${aptGet} update; ${aptGet} install -y --no-install-recommends ${packages.join(' ')}`;
  spawnSync(command, { shell: true, stdio: ['ignore', 'ignore', 'inherit'] });
}

/** Installs Chromium and a Chinese font where they are missing, or throws with what to install by hand. */
export function ensureChromium(): void {
  if (!findChromium()) installWithApt('chromium');
  if (!findChromium()) spawnSync('npx playwright install --no-shell chromium', { shell: true, stdio: 'inherit' });
  if (!findChromium()) {
    throw new CommandError('Chromium is missing. Install it ("sudo apt-get install chromium") or set CHROMIUM_PATH.');
  }
  if (!hasChineseFont()) installWithApt('fontconfig', 'fonts-noto-cjk');
  if (!hasChineseFont()) {
    throw new CommandError(
      'A Chinese font is missing. Install one ("sudo apt-get install fontconfig fonts-noto-cjk").',
    );
  }
}

export function chromiumLaunchOptions(): LaunchOptions {
  ensureChromium();
  return { executablePath: findChromium(), args: FLAGS };
}

/** Headless, with working WebGL. Open a page with `browser.newPage(PHONE)`. */
export function launchChromium(): Promise<Browser> {
  return chromium.launch(chromiumLaunchOptions());
}
