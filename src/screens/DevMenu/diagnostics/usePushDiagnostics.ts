import { useQuery } from '@tanstack/react-query';
import { pushMessaging } from '@/platform/push';
import { readNotificationPermission } from '@/services/notifications/permissionGate';
import {
  readPushLastAttempt,
  readPushRegistration,
} from '@/services/notifications/pushRegistrationRecord';
import { messageOf } from '@/utils/messageOf';
import { describeLastAttempt, describePermission, describeRegistration } from './pushReadings';

async function readPushDeviceState() {
  const [state, status] = await Promise.all([
    readNotificationPermission(),
    pushMessaging.getAuthorizationStatus(),
  ]);
  return {
    permission: `${describePermission(state)} (${status})`,
    record: readPushRegistration(),
    lastAttempt: readPushLastAttempt(),
  };
}

async function readPushToken() {
  try {
    const fcmToken = (await pushMessaging.getToken()) || null;
    return { fcmToken, apnsToken: await pushMessaging.getApnsToken(), tokenError: null };
  } catch (error) {
    const tokenError = messageOf(error);
    return { fcmToken: null, apnsToken: null, tokenError };
  }
}

/** What the device knows of push messages. The token may take its time: it comes on its own. */
export function usePushDiagnostics() {
  const { data: device, error } = useQuery({
    queryKey: ['push-device-state'],
    queryFn: readPushDeviceState,
    refetchOnMount: 'always',
    retry: false,
  });
  const { data: token } = useQuery({
    queryKey: ['push-token'],
    queryFn: readPushToken,
    staleTime: Number.POSITIVE_INFINITY,
    retry: false,
  });
  return {
    permission: device?.permission ?? null,
    problem: token?.tokenError ?? (error ? String(error) : undefined),
    fcmToken: device && token?.fcmToken,
    apnsToken: device && token?.apnsToken,
    registration: device && token ? describeRegistration(device.record, token.fcmToken) : null,
    lastAttempt: describeLastAttempt(device?.lastAttempt ?? null),
  };
}
