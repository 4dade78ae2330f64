import { type ComponentProps, useContext, useEffect } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { cn } from '../cn';
import { useReduceMotion } from '../systemSettings';
import { TextClassContext } from '../variantText';
import { AccordionItemContext } from './accordionItem';
import { ACCORDION_DURATION, ACCORDION_EASING } from './motion';

const timing = { duration: ACCORDION_DURATION, easing: ACCORDION_EASING };

type AccordionContentProps = Omit<ComponentProps<typeof Animated.View>, 'children'> & {
  children?: React.ReactNode;
  className?: string;
};

/** The body of an item. It stays mounted while closed, out of reach. */
export function AccordionContent({ className, children, style, ...props }: AccordionContentProps) {
  const { isOpen } = useContext(AccordionItemContext);
  const reduceMotion = useReduceMotion();
  const extent = isOpen ? 1 : 0;
  const contentHeight = useSharedValue(0);
  const heightShare = useSharedValue(extent);
  const opacity = useSharedValue(extent);

  useEffect(() => {
    heightShare.set(reduceMotion ? extent : withTiming(extent, timing));
    opacity.set(withTiming(extent, timing));
  }, [extent, reduceMotion, heightShare, opacity]);

  // An open body has its natural height: it needs no measuring, and what it holds may grow.
  const motion = useAnimatedStyle(() => ({
    height: heightShare.get() === 1 ? 'auto' : contentHeight.get() * heightShare.get(),
    opacity: opacity.get(),
  }));

  return (
    <TextClassContext value="text-foreground text-base">
      <Animated.View
        pointerEvents={isOpen ? 'auto' : 'none'}
        aria-hidden={!isOpen}
        // Keeps the keyboard's focus out in a browser; a phone doesn't know it.
        {...{ inert: !isOpen }}
        {...props}
        className="overflow-hidden"
        style={[motion, style]}
      >
        <View
          onLayout={({ nativeEvent }) => contentHeight.set(nativeEvent.layout.height)}
          className={cn('shrink-0 pb-4', className)}
        >
          {children}
        </View>
      </Animated.View>
    </TextClassContext>
  );
}
