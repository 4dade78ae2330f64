import { requireOptionalNativeModule } from 'expo';
import type { LegacySession } from './types';

/** Null in a build without the native module. */
export const legacySession = requireOptionalNativeModule<LegacySession>('LegacySession');
