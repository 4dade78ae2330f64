import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { cn } from '../cn';
import { Icon } from '../icon';
import { Pressable } from '../pressable';
import { Text } from '../variantText';
import { reportSegment, type SegmentedControlProps } from './props';

/** The browser's drawing of the phone's segmented buttons. */
export function SegmentedControl(props: SegmentedControlProps) {
  const { values = [], selectedIndex, enabled = true, tintColor, style } = props;
  return (
    <View
      role="radiogroup"
      className="border-border w-full flex-row overflow-hidden rounded-full border"
      style={style}
    >
      {values.map((value, index) => {
        const isSelected = index === selectedIndex;
        return (
          <Pressable
            key={value}
            role="radio"
            accessibilityState={{ checked: isSelected, disabled: !enabled }}
            disabled={!enabled}
            disabledOpacity={0.5}
            pressGuardMs={0}
            onPress={() => reportSegment(props, index)}
            className={cn(
              'border-border min-h-10 min-w-0 flex-1 flex-row items-center justify-center gap-1.5 px-3 -outline-offset-2',
              index === 0 && 'rounded-s-full',
              index === values.length - 1 && 'rounded-e-full',
              index > 0 && 'border-s',
              isSelected && 'bg-primary-subtle',
            )}
            style={isSelected && tintColor ? { backgroundColor: tintColor } : undefined}
          >
            {isSelected && <Icon as={Check} className="text-primary-subtle-foreground size-4" />}
            <Text
              numberOfLines={1}
              className={cn(
                'min-w-0 shrink text-sm font-medium',
                isSelected && 'text-primary-subtle-foreground',
              )}
            >
              {value}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

export { SegmentedControl as PathSegmentedControl };
