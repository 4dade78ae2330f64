import { TwoPage, TwoPagePane, useTwoPageSplit } from '@/components/navigation/twoPage';
import { AndroidBarInset } from '@/components/ui/androidBarInset';
import { useMockTestRouteId } from '../../flow';
import { MockTestInvalidLink } from '../../mockTestInvalidLink';
import { MockTestAnalysisBody } from '../analysis/mockTestAnalysisBody';
import { ReportCard } from './reportCard';

/** The result of the mock test that the address names. */
export function MockTestResultRouteScreen() {
  const metaId = useMockTestRouteId();
  if (metaId === undefined) return <MockTestInvalidLink />;
  return (
    <AndroidBarInset>
      <ResultPages metaId={metaId} />
    </AndroidBarInset>
  );
}

/** Where the window has two pages, the analysis is on the second. */
function ResultPages({ metaId }: { metaId: number }) {
  if (!useTwoPageSplit()) return <ReportCard metaId={metaId} />;
  return (
    <TwoPage>
      <TwoPage.Left>
        <ReportCard metaId={metaId} />
      </TwoPage.Left>
      <TwoPage.Right>
        <TwoPagePane itemKey={String(metaId)}>
          <MockTestAnalysisBody metaId={metaId} />
        </TwoPagePane>
      </TwoPage.Right>
    </TwoPage>
  );
}
