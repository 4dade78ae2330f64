import { useLocalSearchParams } from 'expo-router';
import { useMockTestRouteId } from '../flow';
import { MockTestInvalidLink } from '../mockTestInvalidLink';
import { CorrectionSheet } from './correctionSheet';
import { EntrySheet } from './entrySheet';

export function AnswerSheetRouteScreen() {
  const metaId = useMockTestRouteId();
  const { mode, section } = useLocalSearchParams();
  if (!metaId) return <MockTestInvalidLink />;
  if (mode !== 'correction') return <EntrySheet metaId={metaId} />;
  return (
    <CorrectionSheet
      metaId={metaId}
      sectionId={typeof section === 'string' ? section : undefined}
    />
  );
}
