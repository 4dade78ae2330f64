import { router } from 'expo-router';
import { addDevMenuItem } from '@/platform/devMenu';
import { Logger } from '@/utils/logger';

function openBranchPicker() {
  try {
    router.navigate('/load-ota');
  } catch (error) {
    Logger.warn('[ota] failed to open Branch Picker:', error);
  }
}

/** Puts a way to the developer menu into the phone's own one. */
export function registerOtaDevMenuItem(): void {
  addDevMenuItem('Branch Picker', openBranchPicker).catch((error) =>
    Logger.warn('[ota] failed to register dev menu item:', error),
  );
}
