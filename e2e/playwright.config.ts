import { defineConfig } from '@playwright/test';

/** A worker's phone in India, in the shape of a browser. Journeys run side by side, each with a back end of its own. */
export default defineConfig({
  testMatch: '**/*.test.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  // A busy machine may keep one journey waiting too long; a fault in the app fails every time.
  retries: 2,
  timeout: 360_000,
  expect: { timeout: 60_000 },
  outputDir: process.env.E2E_OUTPUT ?? '../test-results',
  use: {
    viewport: { width: 393, height: 851 },
    isMobile: true,
    hasTouch: true,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    permissions: ['geolocation'],
    geolocation: { latitude: 26.8467, longitude: 80.9462 },
    actionTimeout: 60_000,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH,
      // A phone has a camera and a microphone.
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
  },
});
