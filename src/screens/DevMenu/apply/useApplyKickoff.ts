import { takeLaunchMarker } from '@/services/updates/launchMarker';
import { clearOtaUrlOverride } from '@/services/updates/settings';
import { useMountEffect } from '@/utils/react/useMountEffect';
import type { ApplyTarget } from './applyTarget';

interface Kickoff extends Pick<ApplyTarget, 'channel' | 'fromLaunchUrl'> {
  drive: () => Promise<void>;
  onDone: () => void;
}

/** Begins at once, unless the link was followed already and the app has only started again since. */
export function useApplyKickoff({ channel, fromLaunchUrl, drive, onDone }: Kickoff): void {
  useMountEffect(() => {
    if (fromLaunchUrl && takeLaunchMarker(channel)) {
      clearOtaUrlOverride();
      onDone();
      return;
    }
    void drive();
  });
}
