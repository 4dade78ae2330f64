import { appConfiguration } from './appConfiguration';
import type { Device } from './types';

/** Browsers keep the maker, the model and the version of the system to themselves. */
export const device: Device = {
  ...appConfiguration,
  buildNumber: null,
  manufacturer: null,
  modelName: null,
  osVersion: 'unknown',
  isTablet: /Android(?!.*Mobile)/.test(navigator.userAgent),
  readSystemId: () => null,
};
