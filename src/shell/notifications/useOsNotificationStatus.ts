import { useCallback, useEffect, useState } from 'react';
import { readNotificationPermission } from '@/services/notifications/permissionGate';
import { onForeground } from '@/services/permissions';
import type { KnownPermissionState } from '@/services/permissions/types';
import { Logger } from '@/utils/logger';

interface OsNotificationStatus {
  /** Null until it has been read once. */
  status: KnownPermissionState | null;
  /** Nothing is known because reading failed. */
  failed: boolean;
}

/** The phone's notification permission, read anew on every return to the app. */
export function useOsNotificationStatus(): OsNotificationStatus & { retry: () => void } {
  const [reading, setReading] = useState<OsNotificationStatus>({ status: null, failed: false });

  const read = useCallback(async () => {
    try {
      setReading({ status: await readNotificationPermission(), failed: false });
    } catch (error) {
      Logger.warn('[useOsNotificationStatus] readNotificationPermission failed', error);
      setReading(({ status }) => ({ status, failed: status === null }));
    }
  }, []);

  useEffect(() => {
    void read();
    return onForeground(read);
  }, [read]);

  return { ...reading, retry: read };
}
