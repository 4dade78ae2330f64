import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { CardDescription } from '@/components/ui/card';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Pressable, useReduceMotion } from '@/components/ui/pressable';
import { Text } from '@/components/ui/variantText';
import type { ChoiceOption } from './choicePromptPayload';
import type { buildStepEnter } from './stepEnter';

const EASE_OUT = cubicBezier(0.215, 0.61, 0.355, 1);

interface OptionRowProps {
  option: ChoiceOption;
  isSelected: boolean;
  isMultiSelect: boolean;
  isHorizontal: boolean;
  onPress: () => void;
  enter: ReturnType<typeof buildStepEnter>;
}

/** One answer to pick. */
export function OptionRow({
  option: { label, description, icon },
  isSelected,
  isMultiSelect,
  isHorizontal,
  onPress,
  enter,
}: OptionRowProps) {
  return (
    <Animated.View style={enter} className={cn(!isHorizontal && 'w-full')}>
      <Pressable
        role={isMultiSelect ? 'checkbox' : 'button'}
        accessibilityState={isMultiSelect ? { checked: isSelected } : { selected: isSelected }}
        aria-label={label}
        accessibilityHint={description}
        feedback="scale"
        pressedScale={0.97}
        onPress={onPress}
        className={cn(
          'min-h-12 flex-row items-center gap-3 rounded-md border px-4 py-3',
          isSelected ? 'border-primary bg-primary/10' : 'border-border-subtle',
        )}
      >
        {icon ? (
          <View aria-hidden className="size-5 items-center justify-center">
            <Text className="leading-5">{icon}</Text>
          </View>
        ) : null}
        <View className={cn('shrink', !isHorizontal && 'grow')}>
          <Text className="text-sm font-medium">{label}</Text>
          {description ? <CardDescription>{description}</CardDescription> : null}
        </View>
        {isMultiSelect ? <CheckBox isChecked={isSelected} /> : null}
      </Pressable>
    </Animated.View>
  );
}

function CheckBox({ isChecked }: { isChecked: boolean }) {
  const reduceMotion = useReduceMotion();
  const mark = {
    opacity: isChecked ? 1 : 0,
    transform: [{ scale: isChecked || reduceMotion ? 1 : 0.6 }],
    transitionProperty: ['opacity' as const, 'transform' as const],
    transitionDuration: isChecked ? 140 : 100,
    transitionTimingFunction: EASE_OUT,
  };
  return (
    <View aria-hidden className="border-input size-4 rounded-xs border">
      <Animated.View
        style={mark}
        className="bg-primary absolute -inset-px items-center justify-center rounded-xs"
      >
        <Icon as={Check} strokeWidth={2.5} className="text-primary-foreground size-3" />
      </Animated.View>
    </View>
  );
}
