import { appConfiguration } from './appConfiguration';
import type { Device } from './types';

/** From this many points of its shorter side on, a screen has room for two panes. */
const TABLET_SIDE = 600;

/** Browsers keep the maker, the model and the version of the system to themselves. */
export const device: Device = {
  ...appConfiguration,
  buildNumber: null,
  manufacturer: null,
  modelName: null,
  osVersion: 'unknown',
  isTablet:
    /Android(?!.*Mobile)/.test(navigator.userAgent) ||
    Math.min(screen.width, screen.height) >= TABLET_SIDE,
  isComputer: !/Android|Mobile/.test(navigator.userAgent),
  readSystemId: () => null,
};
