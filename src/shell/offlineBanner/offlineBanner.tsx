import WifiOff from 'lucide-react-native/icons/wifi-off';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSpokenStatus } from '@/components/status';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import {
  type OfflineBannerVariant,
  useOfflineBannerVisibility,
  useReportOfflineBannerHeight,
} from './offlineBannerLayout';

const STRIP_PADDING = 6;

interface OfflineBannerProps {
  variant: OfflineBannerVariant;
  hidden?: boolean;
}

/** The notice that the device has been offline for a moment. */
export function OfflineBanner({ variant, hidden = false }: OfflineBannerProps) {
  const { isOnline } = useNetworkState();
  const isVisible = useOfflineBannerVisibility(isOnline);
  const { t } = useTranslation();
  const message = t('v3.common.offlineBanner.message');
  useSpokenStatus(isVisible && message);

  if (!isVisible || hidden) return null;
  return <Bar key={variant} variant={variant} message={message} />;
}

interface BarProps {
  variant: OfflineBannerVariant;
  message: string;
}

function Bar({ variant, message }: BarProps) {
  const { bottom } = useSafeAreaInsets();
  const reportHeight = useReportOfflineBannerHeight(variant);
  const isStrip = variant === 'strip';
  return (
    <View
      accessible
      role="alert"
      aria-label={message}
      testID={TestIDs.offlineBanner.root}
      pointerEvents="none"
      onLayout={reportHeight}
      className={cn(
        'bg-foreground flex-row items-center justify-center gap-1.5 py-1.5',
        isStrip ? 'w-full px-4' : 'max-w-[90%] self-center rounded-full px-3',
      )}
      style={isStrip && { paddingBottom: bottom + STRIP_PADDING }}
    >
      <Icon as={WifiOff} className="text-background size-3.5" style={{ flexShrink: 0 }} />
      <Text numberOfLines={2} className="text-background shrink text-center text-xs font-medium">
        {message}
      </Text>
    </View>
  );
}
