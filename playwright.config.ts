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
    wait: { stdout: /Serving (?<playwright_test_base_url>http\S+)/ },
    timeout: 300_000,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 5000 },
  },
});
