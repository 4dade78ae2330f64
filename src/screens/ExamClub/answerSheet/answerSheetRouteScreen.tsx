import { useLocalSearchParams } from 'expo-router';
import { useMockTestRouteId } from '../flow';
import { MockTestInvalidLink } from '../mockTestInvalidLink';
import { AnswerSheetRoute } from './answerSheetRoute';
import { CorrectionSheet } from './correctionSheet';

export function AnswerSheetRouteScreen() {
  const metaId = useMockTestRouteId();
  const { mode, section } = useLocalSearchParams();
  if (!metaId) return <MockTestInvalidLink />;
  if (mode !== 'correction') return <AnswerSheetRoute metaId={metaId} />;
  return (
    <CorrectionSheet
      metaId={metaId}
      sectionId={typeof section === 'string' ? section : undefined}
    />
  );
}
