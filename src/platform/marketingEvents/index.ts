import { requireOptionalNativeModule } from 'expo';
import type { InstallAttributionModule, MetaEventsModule, TikTokEventsModule } from './types';

export type * from './types';

export const findMetaEvents = () => requireOptionalNativeModule<MetaEventsModule>('MetaEvents');

export const findTikTokEvents = () =>
  requireOptionalNativeModule<TikTokEventsModule>('TikTokEvents');

export const findInstallAttribution = () =>
  requireOptionalNativeModule<InstallAttributionModule>('InstallAttribution');
