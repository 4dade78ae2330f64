import { useAnalyticsIdentify } from './useAnalyticsIdentify';
import { useFirebaseSignUpFlush } from './useFirebaseSignUpFlush';
import { useInstallAttribution } from './useInstallAttribution';
import { useLaunchEvent } from './useLaunchEvent';
import { useMetaUserData } from './useMetaUserData';

/** The analytics that follow the life of the app rather than a screen. */
export function AnalyticsHost() {
  useLaunchEvent();
  useAnalyticsIdentify();
  useFirebaseSignUpFlush();
  useMetaUserData();
  useInstallAttribution();
  return null;
}
