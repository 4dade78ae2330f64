import { AboveScreens } from '@/platform/aboveScreens';
import { OtaApplyingOverlay } from './otaApplyingOverlay';
import { PrPreviewRibbon } from './prPreviewRibbon';
import { useUpdateCheck } from './useUpdateCheck';

/** What testers have of updates on every screen. */
export function UpdateTools({ mayCheck = false }: { mayCheck?: boolean }) {
  useUpdateCheck(mayCheck);
  return (
    <AboveScreens>
      <PrPreviewRibbon />
      <OtaApplyingOverlay />
    </AboveScreens>
  );
}
