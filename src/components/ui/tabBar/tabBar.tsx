import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, View, type ViewProps } from 'react-native';
import { cn } from '../cn';
import { type TabBarItem, TabBarTab } from './tabBarTab';
import { createTabScroller } from './tabScroller';

export interface TabBarProps extends Omit<ViewProps, 'children'> {
  data: readonly TabBarItem[];
  /** Makes the caller hold the selection. */
  value?: string;
  defaultValue?: string;
  onValueChange?: (value: string) => void;
  align?: 'start' | 'center';
  a11yLabels?: { list?: string };
  testIDs?: { list?: string; item?: (value: string) => string };
}

/** Text tabs with an underline; the row scrolls so that the active one is always in view. */
export function TabBar({
  data,
  value,
  defaultValue,
  onValueChange,
  align = 'start',
  a11yLabels,
  testIDs,
  className,
  ...props
}: TabBarProps) {
  const [ownValue, setOwnValue] = useState(defaultValue);
  const selected = value ?? ownValue;
  const [scroller] = useState(createTabScroller);
  const scrollView = useRef<ScrollView>(null);
  const scrollTo = (x: number | undefined) => {
    if (x !== undefined) scrollView.current?.scrollTo({ x, animated: true });
  };
  const reveal = useEffectEvent((tab: string) => scrollTo(scroller.reveal(tab)));

  useEffect(() => {
    if (selected !== undefined) reveal(selected);
  }, [selected]);

  const select = (next: string) => {
    if (value === undefined) setOwnValue(next);
    onValueChange?.(next);
  };

  return (
    <View className="w-full" {...props}>
      <ScrollView
        ref={scrollView}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onLayout={({ nativeEvent }) => scrollTo(scroller.measureViewport(nativeEvent.layout.width))}
        onContentSizeChange={(width) => scrollTo(scroller.measureContent(width))}
        onScroll={({ nativeEvent }) => scroller.scrolledTo(nativeEvent.contentOffset.x)}
        className={className}
        contentContainerClassName="grow"
      >
        <View
          role="tablist"
          aria-label={a11yLabels?.list}
          testID={testIDs?.list}
          className={cn(
            'border-border grow flex-row items-center gap-1 border-b',
            align === 'center' && 'justify-center',
          )}
        >
          {data.map((item, index) => (
            <TabBarTab
              key={item.value}
              item={item}
              isActive={item.value === selected}
              isFlush={align === 'start' && index === 0}
              testID={testIDs?.item?.(item.value)}
              onSelect={select}
              onMeasure={(tab, frame) => scrollTo(scroller.measureTab(tab, frame))}
            />
          ))}
        </View>
      </ScrollView>
    </View>
  );
}
