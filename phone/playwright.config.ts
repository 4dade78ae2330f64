import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: '.',
  testMatch: '*.road.ts',
  outputDir: '../dist/phone-tests',
  workers: 2,
  fullyParallel: true,
  timeout: 240_000,
  reporter: 'list',
});
