import { useEffect, useState } from 'react';
import { toDeviceTime } from '@/api/serverClock';
import { subscribeSeconds } from '@/utils/everySecond';
import { asObject, asText } from '@/utils/jsonObject';
import { formatDuration } from '@/utils/lessonFormat';

/** The time that a live session has left, second by second; empty for one without an end. */
export function useLiveSessionRemaining(endsAt: string | null | undefined): string {
  const end = toDeviceTime(Date.parse(endsAt ?? ''));
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (Number.isNaN(end)) return;
    const read = () => setNow(Date.now());
    read();
    return subscribeSeconds(read);
  }, [end]);
  return Number.isNaN(end) ? '' : formatDuration((end - now) / 1000);
}

/** When the live session ends, as the server says in the slot's component. */
export const sessionEndOf = (params: unknown) => asText(asObject(params)?.session_ends_at);
