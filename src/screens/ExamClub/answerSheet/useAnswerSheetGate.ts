import { hashKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef } from 'react';
import { hasFailed, useRetry } from '@/api/retry';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { useUser } from '@/data/account/useUser';
import { isRefusal, type MockTestRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { entryOf, useMockTestStore, useMockTestStoreHydrated } from '@/data/examClub/mockTestStore';
import { questionOrdersOf } from '@/data/examClub/sheetModel';
import type { MockTestSheet } from '@/data/examClub/types';
import { enteredAnswers } from '@/data/examClub/unansweredSends';
import { useMockTestSheet } from '@/data/examClub/useMockTestSheet';
import { useTranslation } from '@/localization';
import { digitalSheetAllowed, usePresentationSettled } from '../entry/capture';
import { showRefusal } from '../showRefusal';
import type { useSubmitAnswers } from './useSubmitAnswers';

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

/** Whoever sends the answers leads on as well. */
type Submission = Omit<ReturnType<typeof useSubmitAnswers>, 'submit'>;

type Exit = {
  metaId: number;
  studentId: number | undefined;
  exit: MockTestRefusal | 'submitted' | undefined;
  isEntering: boolean;
};

/** Leads away from a sheet on which nothing can be entered. Once: what comes later changes nothing. */
function useExit(
  { metaId, studentId, exit, isEntering }: Exit,
  { isSubmitting, showEarlierResult }: Submission,
): void {
  const { t } = useTranslation();
  const isSettled = usePresentationSettled();
  const whenFocused = useWhenFocused();
  const hasEntered = useRef(false);
  const hasLeft = useRef(false);

  const leave = useEffectEvent(() => {
    if (exit === 'submitted') {
      void showEarlierResult(hasEntered.current ? enteredAnswers(studentId, metaId) : undefined);
    } else if (exit) showRefusal(exit, t);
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
export function useAnswerSheetGate(metaId: number, submission: Submission): AnswerSheetGateState {
  const user = useUser();
  const studentId = user.data?.id;
  const isHydrated = useMockTestStoreHydrated();
  const read = useMockTestSheet(metaId);
  const sheet = read.data;
  const exit = exitOf(sheet, read.error);
  const hasQuestions = sheet !== undefined && questionOrdersOf(sheet).length > 0;
  const isEntering = !exit && isHydrated && hasQuestions;
  useExit({ metaId, studentId, exit, isEntering }, submission);

  const sheetHash = hashKey(mockTestKeys.sheet(metaId));
  const { retry } = useRetry({
    type: 'active',
    predicate: (query) => query.queryHash === sheetHash || hasFailed(query),
  });

  useEffect(() => {
    if (!isHydrated || !hasQuestions || studentId === undefined) return;
    useMockTestStore.getState().pruneDraft(studentId, metaId, questionOrdersOf(sheet));
  }, [isHydrated, hasQuestions, sheet, studentId, metaId]);

  const { refetch } = read;
  useEffect(
    () =>
      useMockTestStore.subscribe((now, before) => {
        const hadDraft = entryOf(before.drafts, studentId, metaId);
        // Another window of the app has sent it, it seems.
        if (hadDraft && !now.hasDraft(studentId, metaId)) void refetch({ cancelRefetch: false });
      }),
    [refetch, studentId, metaId],
  );

  if (exit) return { face: 'leaving' };
  const missing = sheet ? user : read;
  if (!sheet || studentId === undefined) {
    return missing.isError || missing.isPaused ? { face: 'error', retry } : { face: 'loading' };
  }
  if (!isHydrated) return { face: 'loading' };
  return hasQuestions ? { face: 'ready', sheet, studentId } : { face: 'error', retry };
}
