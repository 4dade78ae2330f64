import { Linking } from 'react-native';

/** Opens an app's page in the store, or on the web where no store is installed. */
export async function openStorePage(storeId: string): Promise<void> {
  await Linking.openURL(`https://apps.apple.com/app/id${encodeURIComponent(storeId)}`).catch(
    () => {},
  );
}
