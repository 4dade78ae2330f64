import { hashKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef } from 'react';
import { queryClient } from '@/api/queryClient';
import { hasFailed, useRetry } from '@/api/retry';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { acknowledgeAlert } from '@/components/status';
import { useUser } from '@/data/account/useUser';
import { isRefusal, type MockTestRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { useMockTestStore, useMockTestStoreHydrated } from '@/data/examClub/mockTestStore';
import { questionOrdersOf } from '@/data/examClub/sheetModel';
import type { MockTestSheet } from '@/data/examClub/types';
import { hasUnsentAnswers } from '@/data/examClub/unansweredSends';
import { useMockTestSheet } from '@/data/examClub/useMockTestSheet';
import { useTranslation } from '@/localization';
import { digitalSheetAllowed, usePresentationSettled } from '../entry/capture';
import { showMockTestResult } from '../flow';
import { showRefusal } from '../showRefusal';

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

type Exit = {
  metaId: number;
  studentId: number | undefined;
  exit: MockTestRefusal | 'submitted' | undefined;
  isEntering: boolean;
  /** Whoever sends the answers leads on as well. */
  isSubmitting: boolean;
};

/** Leads away from a sheet on which nothing can be entered. Once: what comes later changes nothing. */
function useExit({ metaId, studentId, exit, isEntering, isSubmitting }: Exit): void {
  const { t } = useTranslation();
  const isSettled = usePresentationSettled();
  const whenFocused = useWhenFocused();
  const hasEntered = useRef(false);
  const hasLeft = useRef(false);

  const showEarlierResult = () => {
    // Else answers would vanish under the student's hands without a word.
    if (hasEntered.current && studentId && hasUnsentAnswers(studentId, metaId)) {
      acknowledgeAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'));
    }
    // The lists don't know of answers that were sent from elsewhere.
    void queryClient.invalidateQueries({ queryKey: mockTestKeys.hub.all });
    showMockTestResult(metaId);
  };
  const leave = useEffectEvent(() => {
    if (exit === 'submitted') showEarlierResult();
    else if (exit) showRefusal(exit, t);
  });

  useEffect(() => {
    if (isEntering) hasEntered.current = true;
  }, [isEntering]);
  useEffect(() => {
    if (!exit || isSubmitting || hasLeft.current) return;
    if (exit !== 'submitted' && !isSettled) return;
    hasLeft.current = true;
    whenFocused(() => leave());
  }, [exit, isSubmitting, isSettled, whenFocused]);
}

/** Lets the student onto the answer sheet once everything is known that keeps their answers safe. */
export function useAnswerSheetGate(metaId: number, isSubmitting: boolean): AnswerSheetGateState {
  const user = useUser();
  const studentId = user.data?.id;
  const isHydrated = useMockTestStoreHydrated();
  const read = useMockTestSheet(metaId);
  const sheet = read.data;
  const exit = exitOf(sheet, read.error);
  const hasQuestions = sheet !== undefined && questionOrdersOf(sheet).length > 0;
  const isEntering = !exit && isHydrated && hasQuestions;
  useExit({ metaId, studentId, exit, isEntering, isSubmitting });

  const sheetHash = hashKey(mockTestKeys.sheet(metaId));
  const { retry } = useRetry({
    type: 'active',
    predicate: (query) => query.queryHash === sheetHash || hasFailed(query),
  });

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
