import { ActivityIndicator } from 'react-native';
import { TestIDs } from '@/components/ui/testIds';
import { type OtaSkipCode, SKIP_DETAILS, SKIP_TITLES } from '@/services/updates/result';
import { collectDiagnostics } from '@/services/updates/running';
import { useColor } from '@/utils/theme';
import type { ApplyStatus } from './applyBundle';
import { type ApplyTarget, EMBEDDED } from './applyTarget';
import { type PanelAction, PanelShell } from './panelShell';
import { useApplyChannel } from './useApplyChannel';
import { useApplyKickoff } from './useApplyKickoff';

const ids = TestIDs.devMenu.applyPanel;

/** Going back to the installed bundle helps with none of these. */
const WITHOUT_RESET: readonly OtaSkipCode[] = ['runtimeMismatch', 'relaunchFailed', 'otaBusy'];

function explain(code: OtaSkipCode, { runtime }: ApplyTarget): string {
  if (code !== 'runtimeMismatch' || !runtime) return SKIP_DETAILS[code];
  const installed = collectDiagnostics().runtimeVersion ?? 'unknown';
  return `This preview targets app version ${runtime}; this build is ${installed}. Install the newer staging build from TestFlight, then rescan.`;
}

const progressTitle = (kind: ApplyStatus['kind'], channel: string) => {
  if (kind === 'reloading') return 'Update fetched — reloading…';
  if (kind === 'resetting') return 'Resetting to TestFlight build…';
  return `Checking ${channel}…`;
};

interface ApplyPanelProps {
  target: ApplyTarget;
  onDone: () => void;
}

/** Switches to the target as soon as it shows, and tells how that goes. */
export function ApplyPanel({ target, onDone }: ApplyPanelProps) {
  const primary = useColor('--color-primary');
  const { status, run, handleReset } = useApplyChannel(target);
  const { channel, fromLaunchUrl } = target;
  const drive = channel === EMBEDDED ? handleReset : run;
  useApplyKickoff({ channel, fromLaunchUrl, drive, onDone });
  if (status.kind === 'idle') return <PanelShell title="Preparing…" />;

  const cancel: PanelAction = { label: 'Cancel', onPress: onDone, isSecondary: true };
  const retry: PanelAction = { label: 'Retry', onPress: drive };
  if (status.kind === 'error') {
    const actions = [cancel, retry];
    return <PanelShell title="Something went wrong" body={status.message} actions={actions} />;
  }
  if (status.kind === 'no-update') {
    const { code } = status;
    const actions = [cancel];
    if (code === 'otaBusy') actions.push({ ...retry, testID: ids.retry });
    if (!WITHOUT_RESET.includes(code)) {
      actions.push({ label: 'Reset to TestFlight', onPress: handleReset, testID: ids.reset });
    }
    return <PanelShell title={SKIP_TITLES[code]} body={explain(code, target)} actions={actions} />;
  }
  return (
    <PanelShell title={progressTitle(status.kind, channel)}>
      <ActivityIndicator color={primary} />
    </PanelShell>
  );
}
