import { defineConfig } from '@playwright/test';
import { chromiumLaunchOptions, PHONE } from './tools/chromium';

export default defineConfig({
  testDir: 'tests/browser',
  testMatch: '*.test.ts',
  fullyParallel: true,
  // Software WebGL keeps several cores busy for each page.
  workers: 2,
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  use: { ...PHONE, launchOptions: chromiumLaunchOptions(), screenshot: 'only-on-failure' },
  webServer: {
    command: 'node tools/run.mjs tests/browser/serve.ts',
    // The site takes a free port; Playwright makes the captured address the tests' base URL.
    // The captured folders become SITE_ROOTS, through which tests with a site of their own share this one's build.
    wait: { stdout: /Serving (?<playwright_test_base_url>http\S+) from (?<site_roots>\[.*\])/ },
    timeout: 300_000,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 },
  },
});
