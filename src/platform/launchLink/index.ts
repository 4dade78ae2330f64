import { Linking } from 'react-native';

/** The link that opened the app last; after a reload of its scripts it is still the same one. */
export const readLaunchLink = (): Promise<string | null> => Linking.getInitialURL();
