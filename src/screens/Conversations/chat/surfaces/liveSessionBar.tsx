import { View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { useReduceMotion } from '@/components/ui/pressable';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';

interface LiveSessionBarProps {
  /** The time that is left; empty when the session has no end. */
  remaining: string;
  onEnd: () => void;
}

/** Stands above the composer while a human tutor is there. */
export function LiveSessionBar({ remaining, onEnd }: LiveSessionBarProps) {
  const { t } = useTranslation();
  return (
    <View className="bg-background flex-row items-center justify-between px-3 py-2">
      <View className="flex-row items-center gap-2">
        <LivePulseDot />
        <Text className="text-xs font-medium text-green-600 dark:text-green-400">
          {t('v3.chat.qanda.followup.liveTag')}
        </Text>
        <Text className="text-muted-foreground text-xs tabular-nums">{remaining}</Text>
      </View>
      <Button
        variant="ghost"
        hitSlop={8}
        onPress={onEnd}
        className="bg-destructive/10 min-h-8 px-3 py-1"
      >
        <Text className="text-destructive-text text-xs font-medium">
          {t('v3.chat.qanda.followup.endSession')}
        </Text>
      </Button>
    </View>
  );
}

const PULSE = {
  animationName: {
    from: { opacity: 0.75, transform: [{ scale: 1 }] },
    to: { opacity: 0, transform: [{ scale: 1.75 }] },
  },
  animationDuration: 1000,
  animationTimingFunction: cubicBezier(0.4, 0, 0.6, 1),
  animationIterationCount: 'infinite',
  animationDirection: 'alternate',
} as const;

function LivePulseDot() {
  const reduceMotion = useReduceMotion();
  return (
    <View className="size-2">
      <Animated.View
        pointerEvents="none"
        className="absolute inset-0 rounded-full bg-green-500 opacity-75"
        style={!reduceMotion && PULSE}
      />
      <View className="size-2 rounded-full bg-green-500" />
    </View>
  );
}
