import { GlassView, isLiquidGlassAvailable } from 'expo-glass-effect';
import { usePathname } from 'expo-router';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNewChatPress, useNewConversation } from '@/components/navigation/tabRoot/newChat';
import {
  COMPOSE_FAB_GAP,
  isComposeFabRoute,
  tabBarSpace,
  useComposeFab,
} from '@/components/navigation/tabRoot/tabBarGeometry';
import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import { PlatformIcon } from '@/components/ui/platformIcon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { isIOS } from '@/platform/platformFacts';
import {
  composeFabOfflineLift,
  useOfflineBannerLayout,
} from '@/shell/offlineBanner/offlineBannerLayout';
import { useColors } from '@/utils/theme';

const CIRCLE = { width: 56, height: 56, borderRadius: 28 };
const SHADOW = { boxShadow: '0px 4px 12px rgba(0, 0, 0, 0.18)' };

/** The new-chat button over the tab bar. */
export function ComposeFab() {
  const floats = useComposeFab();
  const isOnRoute = isComposeFabRoute(usePathname(), useUsesSplitInbox());
  return floats && isOnRoute ? <FloatingButton /> : null;
}

function FloatingButton() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const offlineLift = useOfflineBannerLayout(composeFabOfflineLift);
  const [primary, onPrimary] = useColors('--color-primary', '--color-primary-foreground');
  const press = useNewChatPress(useNewConversation());

  const place = {
    position: 'absolute',
    right: insets.right + 16,
    bottom: tabBarSpace(insets.bottom) + COMPOSE_FAB_GAP + offlineLift,
  } as const;
  const isGlass = isIOS && isLiquidGlassAvailable();

  const button = (
    <Pressable
      {...press}
      role="button"
      aria-label={t('v3.a11y.newChat')}
      testID={TestIDs.tabs.composeFab}
      pressGuardMs={0}
      ripple={{ tone: 'onFilled' }}
      className="items-center justify-center"
      style={[CIRCLE, !isGlass && [place, SHADOW, { backgroundColor: primary }]]}
    >
      <PlatformIcon ios="plus" android="add" size={26} color={onPrimary} />
    </Pressable>
  );
  if (!isGlass) return button;
  return (
    <GlassView isInteractive glassEffectStyle="regular" tintColor={primary} style={[CIRCLE, place]}>
      {button}
    </GlassView>
  );
}
