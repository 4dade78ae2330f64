import Bell from 'lucide-react-native/icons/bell';
import Check from 'lucide-react-native/icons/check';
import Clock from 'lucide-react-native/icons/clock';
import Hash from 'lucide-react-native/icons/hash';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { SectionRows } from '@/components/ui/sectionContainer';
import { TestIDs } from '@/components/ui/testIds';
import { CopyRow, ToolRow } from '../toolRow';
import { describeRegistrationSource } from './pushReadings';
import { usePushDiagnostics } from './usePushDiagnostics';

const ids = TestIDs.devMenu;

/** Whether push messages can reach this device. */
export function PushRows() {
  const push = usePushDiagnostics();
  const { value, failed, details } = push.lastAttempt;
  return (
    <SectionRows>
      <ToolRow
        title="Push permission"
        subtitle={push.problem}
        icon={Bell}
        value={push.permission}
        testID={ids.pushPermissionRow}
      />
      <CopyRow title="FCM token" icon={Hash} value={push.fcmToken} testID={ids.fcmTokenRow} />
      <CopyRow title="APNs token" icon={Smartphone} value={push.apnsToken} />
      <ToolRow
        title="Registered"
        subtitle={describeRegistrationSource(push.registration)}
        icon={Check}
        value={push.registration}
      />
      <ToolRow
        title="Last attempt"
        subtitle={details}
        icon={Clock}
        value={value}
        isDestructive={failed && 'value'}
        testID={ids.pushLastAttemptRow}
      />
    </SectionRows>
  );
}
