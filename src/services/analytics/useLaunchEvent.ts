import { useLocaleStore } from '@/localization';
import { requestIdle } from '@/platform/idle';
import { pushMessaging } from '@/platform/push';
import { LEGACY, sendLegacyCleverTap } from '@/services/clevertap/legacyEvents';
import { isGranted } from '@/services/notifications/permissionBus';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { type AnalyticsIdentity, snapshotIdentity } from './identity';
import { reportTrack } from './report';

const LATEST_REPORT_MS = 2000;

function readIdentity(): AnalyticsIdentity | undefined {
  try {
    return snapshotIdentity();
  } catch {
    return undefined;
  }
}

async function readNotificationsEnabled(): Promise<boolean | undefined> {
  try {
    return isGranted(await pushMessaging.getAuthorizationStatus());
  } catch {
    return undefined;
  }
}

/** Reports that the app was opened, by whoever uses it at this moment. */
async function reportLaunch(): Promise<void> {
  const timestamp = new Date().toISOString();
  const identity = readIdentity();
  const isEnabled = await readNotificationsEnabled();
  // Collecting the facts of the device would hold up the first screen.
  await new Promise<void>((resolve) => void requestIdle(resolve, LATEST_REPORT_MS));
  const country = useLocaleStore.getState().geoipData?.country_name;
  reportTrack(
    'Student App Launched',
    {
      ...(isEnabled !== undefined && { notification_enabled: isEnabled }),
      ...(country && { country }),
    },
    timestamp,
    identity,
  );
}

let isLaunchReported = false;

export function useLaunchEvent(): void {
  useMountEffect(() => {
    if (!isLaunchReported) {
      isLaunchReported = true;
      reportLaunch();
      sendLegacyCleverTap(LEGACY.appLaunched);
    }
    return subscribeForegroundEdge(reportLaunch);
  });
}
