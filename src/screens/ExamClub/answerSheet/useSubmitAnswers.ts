import { onlineManager, useQueryClient } from '@tanstack/react-query';
import { router, useNavigation } from 'expo-router';
import { useRef, useState } from 'react';
import { runBoundedRefetch } from '@/api/retry';
import { watchSession } from '@/api/sessionEpoch';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { acknowledgeAlert } from '@/components/status';
import { isRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { entryOf, useMockTestStore } from '@/data/examClub/mockTestStore';
import { seedResultState } from '@/data/examClub/seedResultState';
import { toSubmitBody } from '@/data/examClub/sheetModel';
import { useStudentId } from '@/data/examClub/studentId';
import type { MockTestSheet, MockTestSubmitBody } from '@/data/examClub/types';
import { enteredAnswers, haveArrived, haveSameAnswers } from '@/data/examClub/unansweredSends';
import { useSubmitMockTest } from '@/data/examClub/useSubmitMockTest';
import { useTranslation } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';
import { Logger } from '@/utils/logger';
import { showMockTestResult } from '../flow';
import { showRefusal } from '../showRefusal';
import type { Sections } from './answerSheetScreen';

type Method = MockTestSubmitBody['method'];

/**
 * Sends the answers to a mock test and leads on to its result. Until the server has taken them they
 * lie on the device, so that neither a lost connection nor the end of the app costs any. The student
 * stays on the screen meanwhile, and learns how it went, also elsewhere in the app.
 * @param hasOwnClose the screen's header has a control in place of the way back
 */
export function useSubmitAnswers(metaId: number, { hasOwnClose = false } = {}) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const navigation = useNavigation();
  const whenFocused = useWhenFocused();
  const studentId = useStudentId();
  const { mutateAsync } = useSubmitMockTest(metaId);
  const [step, setStep] = useState<'open' | 'sending' | 'taken'>('open');
  const lock = useNavigationBusyLock(step === 'sending', {
    customLeft: hasOwnClose,
    keepBackVisible: !hasOwnClose,
  });
  const isInFlight = useRef(false);
  const [isSameSession] = useState(watchSession);
  const { setPayload, clearPayload, clearDraft } = useMockTestStore.getState();

  const explainFailure = () =>
    acknowledgeAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'));

  /** What a link has opened over the sheet stays: the student is led on once back here. */
  const leadOn = (open: () => void) => {
    if (!navigation.isFocused()) setStep('taken');
    whenFocused(() =>
      lock.exit(() => {
        // Locked until the next screen is there, so that a tapped notification opens after it.
        requestAnimationFrame(() => setStep('taken'));
        open();
      }),
    );
  };

  /** What the student wants to send by now: a digital sheet can have changed in another window. */
  const latest = (body: MockTestSubmitBody) =>
    (body.method === 'digital' && enteredAnswers(studentId, metaId)) || body;

  /** Answers that the server has not stay, and never make way for a result without a word. */
  const endDraft = (isTaken: boolean) => {
    if (isTaken) clearDraft(studentId, metaId);
    else explainFailure();
  };

  const showOutcome = (state: string, body: MockTestSubmitBody) => {
    endDraft(haveSameAnswers(body, latest(body)));
    seedResultState(queryClient, metaId, state);
    if (state === 'ready') {
      clearPayload(studentId, metaId);
      leadOn(() => showMockTestResult(metaId));
    } else {
      const params = { metaId: String(metaId) };
      leadOn(() => router.replace({ pathname: '/mock-test/[metaId]/scoring', params }));
    }
  };

  /** For a sheet that was submitted before: by these very answers, whose reply was lost, or by others. */
  const showEarlierResult = async (answers: MockTestSubmitBody | undefined) => {
    if (answers) endDraft(await haveArrived(studentId, metaId, answers));
    // The lists don't know of answers that were sent from elsewhere.
    void queryClient.invalidateQueries({ queryKey: mockTestKeys.hub.all });
    leadOn(() => showMockTestResult(metaId));
  };

  const isSubmitted = async () => {
    const queryKey = mockTestKeys.sheet(metaId);
    await runBoundedRefetch(
      () => queryClient.refetchQueries({ queryKey, exact: true }),
      onlineManager.isOnline(),
    );
    return queryClient.getQueryData<MockTestSheet>(queryKey)?.submitted;
  };

  const recover = async (error: unknown, body: MockTestSubmitBody) => {
    const kind = mockTestErrorOf(error);
    if (kind === 'network' || kind === 'unknown') {
      setStep('open');
      showSystemAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'), [
        { text: t('v3.common.cancel'), style: 'cancel' },
        {
          text: t('v3.common.retry'),
          onPress: () => {
            // It ends with a result, to which a sheet that was read again may have led meanwhile.
            const payload = entryOf(useMockTestStore.getState().payloads, studentId, metaId);
            if (payload && isSameSession()) void send(latest(body));
          },
        },
      ]);
      return;
    }
    if (kind === 'validation' && (await isSubmitted())) return showEarlierResult(latest(body));
    clearPayload(studentId, metaId);
    setStep('open');
    if (isRefusal(kind)) showRefusal(kind, t, { leave: navigation.isFocused() });
    else explainFailure();
  };

  const send = async (body: MockTestSubmitBody) => {
    if (isInFlight.current) return;
    isInFlight.current = true;
    setStep('sending');
    setPayload(studentId, metaId, body);
    try {
      // Not by callbacks of the mutation: they end with the screen.
      const { result } = await mutateAsync(body);
      if (isSameSession()) showOutcome(result.state, body);
    } catch (error) {
      if (isSameSession()) await recover(error, body);
    } finally {
      isInFlight.current = false;
    }
  };

  const submit = (method: Method, sections: Sections) => {
    let body: MockTestSubmitBody;
    try {
      body = toSubmitBody(method, sections);
    } catch (error) {
      Logger.error('useSubmitAnswers: unresolved sheet reached submit', error);
      explainFailure();
      return;
    }
    void send(body);
  };

  return { submit, isSubmitting: step !== 'open', showEarlierResult };
}
