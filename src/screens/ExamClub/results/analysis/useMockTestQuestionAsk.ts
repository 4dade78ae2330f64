import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { useVyoQuestionHandoff } from '@/components/askVyo/useVyoQuestionHandoff';
import type { TranslateFn } from '@/localization';
import { isIOS } from '@/platform/platformFacts';
import { reportTrack } from '@/services/analytics/report';
import { SHEET_DISMISS_SETTLE_MS } from '@/services/permissions/primingStore';
import type { QuestionRecord } from './questionResult';

/**
 * Holds which question is open, and hands it to Vyo. The question makes way for the conversation,
 * and is open again when the student comes back or when nothing has come of it.
 */
export function useMockTestQuestionAsk(
  metaId: number,
  questionRows: readonly QuestionRecord[],
  t: TranslateFn,
) {
  const [openQuestionId, setOpenQuestionId] = useState<string>();
  const handOff = useVyoQuestionHandoff({ t });
  const isAsking = useRef(false);
  const reopenId = useRef<string>(undefined);
  const hasLeft = useRef(false);

  useFocusEffect(
    useCallback(() => {
      if (hasLeft.current) {
        setOpenQuestionId(reopenId.current);
        reopenId.current = undefined;
        hasLeft.current = false;
      }
      return () => {
        hasLeft.current = reopenId.current !== undefined;
      };
    }, []),
  );

  const report = (event: string, id: string) =>
    reportTrack(event, { mock_test_id: metaId, question_order: Number(id) });

  const onOpenQuestionChange = (id: string | undefined) => {
    setOpenQuestionId(id);
    if (id !== undefined) report('Mock Test Question Opened', id);
  };

  const onAskAssistant = async (id: string): Promise<boolean> => {
    setOpenQuestionId(undefined);
    if (isAsking.current) return false;
    /** Unless the student has opened another meanwhile. */
    const reopen = () => setOpenQuestionId((openId) => openId ?? id);
    const question = questionRows.find(({ order }) => String(order) === id);
    if (!question) {
      reopen();
      return false;
    }

    isAsking.current = true;
    let isFailureStated = false;
    const isSent = await handOff(
      { imageUrl: question.image_url, correctChoice: question.correct_choice },
      {
        onOpening: () => {
          reopenId.current = id;
          setOpenQuestionId(undefined);
        },
        onFailureStated: () => {
          isFailureStated = true;
        },
        onFailureAcknowledged: reopen,
      },
    ).finally(() => {
      isAsking.current = false;
    });
    if (isSent) report('Mock Test Question Sent To Vyo', id);
    else if (!isFailureStated) {
      // iOS shows no dialog while the sheet of a declined disclaimer is still closing.
      if (isIOS) setTimeout(reopen, SHEET_DISMISS_SETTLE_MS);
      else reopen();
    }
    return isSent;
  };

  return { openQuestionId, onOpenQuestionChange, onAskAssistant };
}
