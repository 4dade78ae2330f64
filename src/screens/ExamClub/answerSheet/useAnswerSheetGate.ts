import { hashKey } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { hasFailed, useRetry } from '@/api/retry';
import { useUser } from '@/data/account/useUser';
import { isRefusal, type MockTestRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { useMockTestStore, useMockTestStoreHydrated } from '@/data/examClub/mockTestStore';
import { questionOrdersOf } from '@/data/examClub/sheetModel';
import type { MockTestSheet } from '@/data/examClub/types';
import { useMockTestSheet } from '@/data/examClub/useMockTestSheet';
import { useTranslation } from '@/localization';
import { digitalSheetAllowed, usePresentationSettled } from '../entry/capture';
import { showRefusal } from '../showRefusal';
import { showEarlierResult } from './showEarlierResult';

type AnswerSheetGateState =
  | { face: 'loading' }
  | { face: 'error'; retry: () => void }
  /** An alert or a navigation takes the student elsewhere. */
  | { face: 'leaving' }
  | { face: 'ready'; sheet: MockTestSheet; studentId: number };

/** Why nothing can be entered on a sheet. */
function exitOf(sheet: MockTestSheet | undefined, error: unknown) {
  if (sheet?.submitted) return 'submitted';
  if (sheet) {
    const optics = sheet.enabled_optics.map(({ value }) => value);
    return digitalSheetAllowed(optics) ? undefined : 'method_not_enabled';
  }
  const kind = mockTestErrorOf(error);
  return isRefusal(kind) ? kind : undefined;
}

/** Leads away from a sheet on which nothing can be entered. Once: what comes later changes nothing. */
function useExit(metaId: number, exit: MockTestRefusal | 'submitted' | undefined): void {
  const { t } = useTranslation();
  const isSettled = usePresentationSettled();
  const hasLeft = useRef(false);
  useEffect(() => {
    if (!exit || hasLeft.current || (exit !== 'submitted' && !isSettled)) return;
    hasLeft.current = true;
    if (exit === 'submitted') showEarlierResult(metaId);
    else showRefusal(exit, t);
  }, [exit, isSettled, metaId, t]);
}

/** Lets the student onto the answer sheet once everything is known that keeps their answers safe. */
export function useAnswerSheetGate(metaId: number): AnswerSheetGateState {
  const user = useUser();
  const studentId = user.data?.id;
  const isHydrated = useMockTestStoreHydrated();
  const read = useMockTestSheet(metaId);
  const sheet = read.data;
  const exit = exitOf(sheet, read.error);
  useExit(metaId, exit);

  const sheetHash = hashKey(mockTestKeys.sheet(metaId));
  const { retry } = useRetry({
    type: 'active',
    predicate: (query) => query.queryHash === sheetHash || hasFailed(query),
  });

  const hasQuestions = sheet !== undefined && questionOrdersOf(sheet).length > 0;
  useEffect(() => {
    if (!isHydrated || !hasQuestions || studentId === undefined) return;
    useMockTestStore.getState().pruneDraft(studentId, metaId, questionOrdersOf(sheet));
  }, [isHydrated, hasQuestions, sheet, studentId, metaId]);

  if (exit) return { face: 'leaving' };
  const missing = sheet ? user : read;
  if (!sheet || studentId === undefined) {
    return missing.isError || missing.isPaused ? { face: 'error', retry } : { face: 'loading' };
  }
  if (!isHydrated) return { face: 'loading' };
  return hasQuestions ? { face: 'ready', sheet, studentId } : { face: 'error', retry };
}
