import { Linking } from 'react-native';
import { storePageUrl } from './webPage';

export async function openStorePage(storeId: string): Promise<void> {
  await Linking.openURL(storePageUrl(storeId)).catch(() => {});
}
