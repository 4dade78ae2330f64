import { router } from 'expo-router';
import { opticalReadFor, useOpticalFlowStore } from '@/data/examClub/opticalFlowStore';
import { useSubmitAnswers } from '../answerSheet/useSubmitAnswers';
import { useDigitalSheetAllowed } from '../entry/capture';
import { useMockTestRouteId } from '../flow';
import { MockTestInvalidLink } from '../mockTestInvalidLink';
import { ReadFailedScreen } from './readFailedScreen';
import { summarize } from './readSummary';
import { ReadSummaryScreen } from './readSummaryScreen';
import { useOpticalFlowRoute } from './useOpticalFlowRoute';

function ReadSummaryRoute({ metaId }: { metaId: number }) {
  const read = useOpticalFlowStore((state) => opticalReadFor(state, metaId));
  const outcome = read?.last;
  const isRead = outcome?.status === 'read';
  const isFailed = outcome?.status === 'failed';
  const { releaseOnLeave } = useOpticalFlowRoute(metaId, isRead || isFailed);
  const isDigitalAllowed = useDigitalSheetAllowed(metaId);
  const { submit, isSubmitting } = useSubmitAnswers(metaId);

  if (!read || !(isRead || isFailed)) return null;
  const params = { metaId: String(metaId) };
  const { imageUri } = read;

  const rows = isRead ? summarize(outcome.corrections) : [];
  if (isRead && rows.some(({ answered }) => answered > 0)) {
    return (
      <ReadSummaryScreen
        rows={rows}
        isSubmitting={isSubmitting}
        onSelectSection={(section) => {
          if (isSubmitting) return;
          router.push({
            pathname: '/mock-test/[metaId]/sheet',
            params: { ...params, mode: 'correction', section },
          });
        }}
        onConfirm={() => submit('camera', outcome.corrections)}
      />
    );
  }

  const photographAgain = () => {
    releaseOnLeave(imageUri);
    router.back();
  };
  const readAgain = () => {
    useOpticalFlowStore.getState().queueRead(imageUri);
    router.replace({ pathname: '/mock-test/[metaId]/reading', params });
  };
  const enterAnswers = () => {
    releaseOnLeave(imageUri);
    if (router.canDismiss()) router.dismissAll();
    router.replace({ pathname: '/mock-test/[metaId]/sheet', params });
  };
  return (
    <ReadFailedScreen
      code={isFailed ? outcome.code : 'all_answers_empty'}
      onRephotograph={photographAgain}
      onRetryRead={readAgain}
      onUseDigitalSheet={isDigitalAllowed ? enterAnswers : undefined}
    />
  );
}

/** Where a reading has led: to the answers, or to what else can be done. */
export function ReadSummaryRouteScreen() {
  const metaId = useMockTestRouteId();
  return metaId ? <ReadSummaryRoute metaId={metaId} /> : <MockTestInvalidLink />;
}
