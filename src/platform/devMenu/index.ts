import { requireOptionalNativeModule } from 'expo';

/** Adds an item to the menu that a shake of the phone opens; a release build has no such menu. */
export async function addDevMenuItem(name: string, callback: () => void): Promise<void> {
  if (!requireOptionalNativeModule('ExpoDevMenu')) throw new Error('This build has no menu');
  const menu: typeof import('expo-dev-menu') = require('expo-dev-menu');
  await menu.registerDevMenuItems([{ name, callback, shouldCollapse: true }]);
}
