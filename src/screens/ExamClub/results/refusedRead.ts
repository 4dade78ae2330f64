import type { UseQueryResult } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { isRefusal, type MockTestRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { useTranslation } from '@/localization';
import { showRefusal } from '../showRefusal';

type Read = Pick<UseQueryResult, 'data' | 'isError' | 'error'>;

/** Why the server will never answer a read; what was read before stays valid. */
export function refusalOfRead({ data, isError, error }: Read): MockTestRefusal | undefined {
  if (data !== undefined || !isError) return undefined;
  const kind = mockTestErrorOf(error);
  return isRefusal(kind) ? kind : undefined;
}

/** Says once why there is nothing to see, and then leaves the mock test. */
export function useLeaveOnRefusal(refusal: MockTestRefusal | undefined): void {
  const { t } = useTranslation();
  const whenFocused = useWhenFocused();
  const isTold = useRef(false);
  useEffect(() => {
    if (!refusal || isTold.current) return;
    isTold.current = true;
    whenFocused(() => showRefusal(refusal, t));
  }, [refusal, t, whenFocused]);
}
