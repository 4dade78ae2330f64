import { defineConfig } from '@playwright/test';
import type { MODELS } from './models';

export default defineConfig<object, { model: keyof typeof MODELS }>({
  testDir: '.',
  testMatch: '*.road.ts',
  outputDir: '../dist/phone-tests',
  workers: 2,
  fullyParallel: true,
  timeout: 240_000,
  reporter: 'list',
  projects: [
    // A road with a tag needs what only that device has, such as a back key.
    { name: 'android', use: { model: 'android' }, grepInvert: /@iphone|@ipad/ },
    { name: 'iphone', use: { model: 'iphone' }, grepInvert: /@android|@ipad/ },
    {
      name: 'iphone without Firebase',
      use: { model: 'plainIphone' },
      grepInvert: /@android|@ipad|@push/,
    },
    { name: 'ipad', use: { model: 'ipad' }, grep: /@ipad/ },
  ],
});
