import { Logger } from '@/utils/logger';
import type { RemoteConfig } from './configService';

const ACADEMIC_PROFILE_GATE_FLAG = 'MOBILE_ACADEMIC_PROFILE_GATE';

/** What the server doesn't mention is on. */
export function isFlagEnabled(config: RemoteConfig | null | undefined, flag: string): boolean {
  const value: unknown = config?.feature_flags?.[flag];
  if (value === undefined || typeof value === 'boolean') return value ?? true;
  Logger.warn(`[permissions] ${flag} is not a boolean; keeping the gate enabled`, value);
  return true;
}

export const isAcademicProfileGateEnabled = (config: RemoteConfig | null | undefined) =>
  isFlagEnabled(config, ACADEMIC_PROFILE_GATE_FLAG);
