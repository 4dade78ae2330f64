import { router, useNavigation } from 'expo-router';
import { useCallback, useRef } from 'react';
import { queryClient } from '@/api/queryClient';
import { acknowledgeAlert } from '@/components/status';
import { useMockTestActionSheetStore } from '@/data/examClub/actionSheetStore';
import { isRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { fetchMockTestSheet } from '@/data/examClub/service';
import type { MockTestEntryMeta } from '@/data/examClub/types';
import { type TranslateFn, useTranslation } from '@/localization';
import { Logger } from '@/utils/logger';
import { showRefusal } from '../showRefusal';
import { openMockTest } from './openMockTest';
import type { SetListRows } from './setListEntries';
import type { MockTestEntry } from './types';

/** Asks the answer sheet where the list doesn't know whether answers were sent. */
async function resolveMockTestEntry({
  meta,
  submittedKnown,
}: MockTestEntry): Promise<MockTestEntryMeta> {
  if (submittedKnown) return meta;
  const sheet = await queryClient.fetchQuery({
    queryKey: mockTestKeys.sheet(meta.id),
    queryFn: () => fetchMockTestSheet(meta.id),
    staleTime: 0,
    retry: false,
  });
  return {
    ...meta,
    enabledOptics: sheet.enabled_optics.map(({ value }) => value),
    submitted: sheet.submitted,
  };
}

function explainFailure(error: unknown, t: TranslateFn): void {
  const kind = mockTestErrorOf(error);
  if (isRefusal(kind)) showRefusal(kind, t, { leave: false });
  else acknowledgeAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'));
}

/** A press on a row of a list of mock tests: opens what can be done, or the sheet of choices. */
export function useMockTestRowPress({
  entries,
  segments,
}: Pick<SetListRows, 'entries' | 'segments'>): (id: string) => void {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const isBusy = useRef(false);

  return useCallback(
    (id) => {
      const entry = entries.get(id);
      if (!entry || isBusy.current || !navigation.isFocused()) return;

      const press = async () => {
        const meta = await resolveMockTestEntry(entry);
        if (!navigation.isFocused()) return;
        const outcome = openMockTest(meta);
        if (outcome === 'choose') {
          const items = segments.flatMap((segment) => segment.items);
          const title = items.find((item) => item.id === id)?.title ?? '';
          useMockTestActionSheetStore.getState().stage({ meta, title });
          router.push({ pathname: '/mock-test-actions', params: { metaId: id } });
        } else if (outcome !== 'opened') {
          Logger.warn(`useMockTestRowPress: mock test ${id} resolved to "${outcome}"`);
        }
      };

      isBusy.current = true;
      press()
        .catch((error) => {
          Logger.warn(`useMockTestRowPress: sheet/ could not resolve the row ${id}`, error);
          explainFailure(error, t);
        })
        .finally(() => {
          isBusy.current = false;
        });
    },
    [entries, segments, navigation, t],
  );
}
