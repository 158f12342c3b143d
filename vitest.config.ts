/*
 * Has Vitest collect tests from six folder trees, with two minutes per test or hook by default.
 */
import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    include: ['{src,server,content,tools}/**/*.test.ts', 'tests/{harness,journeys}/**/*.test.ts'],
    testTimeout: 120_000,
    hookTimeout: 120_000,
  },
});
