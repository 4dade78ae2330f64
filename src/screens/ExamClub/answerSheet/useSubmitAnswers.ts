import { onlineManager, useQueryClient } from '@tanstack/react-query';
import { router, useNavigation } from 'expo-router';
import { useRef, useState } from 'react';
import { runBoundedRefetch } from '@/api/retry';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { acknowledgeAlert } from '@/components/status';
import { isRefusal, mockTestErrorOf } from '@/data/examClub/errors';
import { mockTestKeys } from '@/data/examClub/keys';
import { useMockTestStore } from '@/data/examClub/mockTestStore';
import { seedResultState } from '@/data/examClub/seedResultState';
import { answersOf, questionOrdersOf, toSubmitBody } from '@/data/examClub/sheetModel';
import { useStudentId } from '@/data/examClub/studentId';
import type { MockTestSheet, MockTestSubmitBody } from '@/data/examClub/types';
import { useSubmitMockTest } from '@/data/examClub/useSubmitMockTest';
import { useTranslation } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';
import { Logger } from '@/utils/logger';
import { showMockTestResult } from '../flow';
import { showRefusal } from '../showRefusal';
import type { Sections } from './answerSheetScreen';
import { showEarlierResult } from './showEarlierResult';

type Method = MockTestSubmitBody['method'];

/**
 * Sends the answers to a mock test and leads on to its result. Until the server has taken them they
 * lie on the device, so that neither a lost connection nor the end of the app costs any. The student
 * stays on the screen meanwhile, and learns how it went.
 * @param hasOwnClose the screen's header has a control in place of the way back
 */
export function useSubmitAnswers(metaId: number, { hasOwnClose = false } = {}) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const navigation = useNavigation();
  const studentId = useStudentId();
  const { mutate, isPending } = useSubmitMockTest(metaId);
  const lock = useNavigationBusyLock(isPending, {
    customLeft: hasOwnClose,
    keepBackVisible: !hasOwnClose,
  });
  const isInFlight = useRef(false);
  const [isChecking, setIsChecking] = useState(false);
  const { setPayload, clearPayload, beginDraft, clearDraft, pruneDraft } =
    useMockTestStore.getState();

  const explainFailure = () =>
    acknowledgeAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'));

  const lead = (state: string) => {
    clearDraft(studentId, metaId);
    seedResultState(queryClient, metaId, state);
    if (state === 'ready') {
      clearPayload(studentId, metaId);
      lock.exit(() => showMockTestResult(metaId));
    } else {
      const params = { metaId: String(metaId) };
      lock.exit(() => router.replace({ pathname: '/mock-test/[metaId]/scoring', params }));
    }
  };

  /** Either the sheet has changed, or the answers arrived before though their reply was lost. */
  const checkSheet = async (method: Method) => {
    const queryKey = mockTestKeys.sheet(metaId);
    setIsChecking(true);
    await runBoundedRefetch(
      () => queryClient.refetchQueries({ queryKey, exact: true }),
      onlineManager.isOnline(),
    );
    setIsChecking(false);
    const sheet = queryClient.getQueryData<MockTestSheet>(queryKey);
    const orders = sheet ? questionOrdersOf(sheet) : [];
    if (sheet?.submitted) clearDraft(studentId, metaId);
    else if (orders.length > 0) pruneDraft(studentId, metaId, orders);
    // Who has left the sheet meanwhile must still learn that nothing was taken.
    if (!sheet?.submitted) explainFailure();
    // The sheet on which answers are entered leads there by itself.
    else if (method === 'camera' && navigation.isFocused()) showEarlierResult(metaId);
  };

  const recover = (error: unknown, body: MockTestSubmitBody) => {
    const kind = mockTestErrorOf(error);
    if (kind === 'network' || kind === 'unknown') {
      showSystemAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'), [
        { text: t('v3.common.cancel'), style: 'cancel' },
        { text: t('v3.common.retry'), onPress: () => send(body) },
      ]);
      return;
    }
    clearPayload(studentId, metaId);
    if (kind === 'validation') void checkSheet(body.method);
    else if (isRefusal(kind)) showRefusal(kind, t);
    else explainFailure();
  };

  const send = (body: MockTestSubmitBody) => {
    if (isInFlight.current) return;
    isInFlight.current = true;
    setPayload(studentId, metaId, body);
    mutate(body, {
      onSuccess: ({ result }) => lead(result.state),
      onError: (error) => recover(error, body),
      onSettled: () => {
        isInFlight.current = false;
      },
    });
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
    // A photo is forgotten with the app: its answers could not be taken up again.
    if (method === 'camera') beginDraft(studentId, metaId, answersOf(sections));
    send(body);
  };

  return { submit, isSubmitting: isPending || isChecking };
}
