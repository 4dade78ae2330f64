import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findBrowser, missingBrowser } from './scripts/lib/browser.mjs';

const executablePath = findBrowser();
if (!executablePath) throw new Error(missingBrowser);

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/browser-tests',
  // A test waits for a good part of its time, but its browser takes more than one core while it starts.
  workers: Math.min(Math.max(Math.round(availableParallelism() * 0.75), 2), 8),
  fullyParallel: true,
  // A machine that stalls for a moment must not hold up a landing; locally every failure counts.
  retries: process.env.CI ? 1 : 0,
  // A busy machine takes its time.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  reporter: 'list',
  use: {
    launchOptions: {
      executablePath,
      // As long as a person takes before the next press: sooner, it would count as a double tap.
      slowMo: 600,
      args: ['--disable-quic', '--disable-background-networking', '--disable-component-update'],
    },
    locale: 'en-US',
    timezoneId: 'Europe/Istanbul',
    viewport: { width: 412, height: 892 },
    hasTouch: true,
  },
});
