import { requireOptionalNativeModule } from 'expo';
import type { InstallAttributionModule, MetaEventsModule, TikTokEventsModule } from './types';

export type * from './types';

/** A partner's module is of no use in a build without the partner's settings. */
function findConfigured<Module>(name: string): Module | null {
  const module = requireOptionalNativeModule<Module & { isConfigured(): boolean }>(name);
  return module?.isConfigured() ? module : null;
}

export const findMetaEvents = () => findConfigured<MetaEventsModule>('MetaEvents');

export const findTikTokEvents = () => findConfigured<TikTokEventsModule>('TikTokEvents');

/** Whether the build has the module at all, with or without the partner's settings. */
export const hasMarketingModule = (name: 'MetaEvents' | 'TikTokEvents') =>
  requireOptionalNativeModule(name) !== null;

export const findInstallAttribution = () =>
  requireOptionalNativeModule<InstallAttributionModule>('InstallAttribution');
