import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '../cn';
import { IconClassContext } from '../icon';
import { Pressable } from '../pressable';
import { Text, TextClassContext } from '../variantText';
import type { TabFrame } from './tabScroller';

export interface TabBarItem {
  value: string;
  label: ReactNode;
  icon?: ReactNode;
  disabled?: boolean;
}

interface TabBarTabProps {
  item: TabBarItem;
  isActive: boolean;
  /** Starts at the row's edge. */
  isFlush: boolean;
  testID?: string;
  onSelect: (value: string) => void;
  onMeasure: (value: string, frame: TabFrame) => void;
}

export function TabBarTab({
  item,
  isActive,
  isFlush,
  testID,
  onSelect,
  onMeasure,
}: TabBarTabProps) {
  const { value, label, icon, disabled = false } = item;
  const color = isActive ? 'text-foreground' : 'text-muted-foreground';
  const textClass = cn('shrink-0 text-sm font-medium', color);
  return (
    <View onLayout={({ nativeEvent }) => onMeasure(value, nativeEvent.layout)}>
      <Pressable
        role="tab"
        accessibilityState={{ selected: isActive, disabled }}
        disabled={disabled}
        disabledOpacity={0.5}
        pressGuardMs={0}
        testID={testID}
        onPress={() => onSelect(value)}
        className={cn(
          'min-w-11 flex-row items-center justify-center gap-1.5 rounded-sm p-3',
          isFlush && 'ps-0',
        )}
      >
        <IconClassContext value={cn('size-4', color)}>{icon}</IconClassContext>
        {typeof label === 'string' ? (
          <Text
            textBreakStrategy="simple"
            className={textClass}
            style={{ includeFontPadding: false }}
          >
            {label}
          </Text>
        ) : (
          <TextClassContext value={textClass}>{label}</TextClassContext>
        )}
      </Pressable>
      {isActive && (
        <View className="bg-foreground absolute inset-x-0 -bottom-px h-0.5 rounded-full" />
      )}
    </View>
  );
}
