/*
 * Gives the device's app version, or 1.0.0 when that is empty.
 */
import { device } from '@/platform/device';

export function getAppVersion(): string {
  return device.appVersion || '1.0.0';
}
