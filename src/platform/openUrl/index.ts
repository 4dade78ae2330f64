import { Linking } from 'react-native';

/** Hands an address to the app or the browser that is for it; fails when none takes it. */
export async function openUrl(url: string): Promise<void> {
  await Linking.openURL(url);
}
