import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/steps.mjs';

const counted = process.env['COUNTED'];

export default defineConfig({
  testDir: 'tests',
  globalSetup: './tests/build.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  workers: '75%',
  // Some lead through a dozen pages, and slow machines take their time. What hangs is seen by the waits in them.
  timeout: 180_000,
  expect: { timeout: 15_000 },
  // `npm test` reads its numbers from the second one.
  reporter: counted ? [['dot'], ['json', { outputFile: counted }]] : 'list',
  use: {
    viewport: { width: 375, height: 667 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    screenshot: 'only-on-failure',
    // To record one takes as long as the journey itself: `npm run journeys -- cart --trace on`.
    trace: 'off',
    launchOptions: { executablePath: findChromium() },
  },
});
