import { Linking } from 'react-native';
import { storePageUrl } from './webPage';

/** Opens an app's page in the store, or on the web where no store is installed. */
export async function openStorePage(storeId: string): Promise<void> {
  try {
    await Linking.openURL(`market://details?id=${encodeURIComponent(storeId)}`);
  } catch {
    await Linking.openURL(storePageUrl(storeId)).catch(() => {});
  }
}
