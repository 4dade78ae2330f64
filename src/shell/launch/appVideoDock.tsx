import MonitorPlay from 'lucide-react-native/icons/monitor-play';
import X from 'lucide-react-native/icons/x';
import { type PropsWithChildren, useMemo } from 'react';
import { View } from 'react-native';
import { VideoDockHost } from '@/components/media/videoDock';
import { tabPath } from '@/components/navigation/tabAddress';
import { Icon } from '@/components/ui/icon';
import { Minimize2Icon } from '@/components/ui/platformIcon';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { haptics } from '@/services/haptics';
import { isAboveTabs } from '@/shell/tabs/tabRoutes';
import { appStorage } from '@/utils/storage';
import { isPresentedRoute } from './presentedRoutes';

type DockIconProps = { size: number };

const DockCloseIcon = ({ size }: DockIconProps) => <Icon as={X} size={size} />;
const DockedHereIcon = ({ size }: DockIconProps) => <Icon as={MonitorPlay} size={size} />;
const DockMinimizeIcon = ({ size }: DockIconProps) => (
  <Icon as={Minimize2Icon} size={size} className="text-white" />
);
const icons = { close: DockCloseIcon, docked: DockedHereIcon, dock: DockMinimizeIcon };

function VideoDockLayer({ children }: PropsWithChildren) {
  return (
    <View pointerEvents="box-none" className="absolute inset-0 z-[9998]">
      {children}
    </View>
  );
}

/** The video dock with this app's texts, icons and routes. */
export function AppVideoDock({
  segments,
  children,
}: PropsWithChildren<{ segments: readonly string[] }>) {
  const { t } = useTranslation();
  const strings = useMemo(
    () => ({
      returnToLesson: t('v3.videoDock.returnToLesson'),
      close: t('v3.videoDock.close'),
      dockedHere: t('v3.videoDock.dockedHere'),
      returnVideo: t('v3.videoDock.returnVideo'),
      dock: t('v3.videoDock.dock'),
      playbackError: t('v3.videoDock.playbackError'),
      retry: t('v3.liveCourses.common.retry'),
      retryA11y: t('v3.liveCourses.lessonDetail.a11y.retryRecording'),
    }),
    [t],
  );
  return (
    <VideoDockHost
      strings={strings}
      icons={icons}
      testIDs={TestIDs.videoDock}
      storage={appStorage}
      onHaptic={haptics.selection}
      overlayLayer={VideoDockLayer}
      resolveHref={tabPath}
      presentationAbove={isPresentedRoute(segments)}
      routeAboveTabs={isAboveTabs(segments)}
    >
      {children}
    </VideoDockHost>
  );
}
