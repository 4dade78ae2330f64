import { TestIDs } from '@/components/ui/testIds';
import { useMockTestRouteId } from '../flow';
import { MockTestInvalidLink } from '../mockTestInvalidLink';
import { ProcessingScreen } from '../processingScreen';
import { useOpticalRead } from './useOpticalRead';

function Reading({ metaId }: { metaId: number }) {
  useOpticalRead(metaId);
  return <ProcessingScreen state="reading" testIDs={TestIDs.mockTest.reading} />;
}

export function ReadingScreen() {
  const metaId = useMockTestRouteId();
  return metaId ? <Reading metaId={metaId} /> : <MockTestInvalidLink />;
}
