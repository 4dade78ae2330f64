import { View, type ViewProps } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Pressable } from '@/components/ui/pressable';
import { Text } from '@/components/ui/variantText';
import type { EventAccent } from './eventKinds';

export const eventStyles: Record<EventAccent, { block: string; text: string }> = {
  lesson: {
    block: 'bg-event-lesson-surface border-l-2 border-l-event-lesson-border',
    text: 'text-event-lesson-foreground',
  },
  exam: {
    block: 'bg-event-exam-surface border-l-2 border-l-event-exam-border',
    text: 'text-event-exam-foreground',
  },
  school: {
    block: 'bg-event-school-surface border-l-2 border-l-event-school-border',
    text: 'text-event-school-foreground',
  },
  coaching: {
    block: 'bg-event-coaching-surface border-l-2 border-l-event-coaching-border',
    text: 'text-event-coaching-foreground',
  },
  seminar: {
    block: 'bg-event-seminar-surface border-l-2 border-l-event-seminar-border',
    text: 'text-event-seminar-foreground',
  },
};

const SIZES = {
  sm: { block: 'rounded-xs px-1.5 py-1', text: 'text-2xs' },
  md: { block: 'gap-0.5 rounded-sm px-2 py-1.5', text: 'text-xs' },
};

interface CalendarEventBlockProps extends ViewProps {
  color: EventAccent;
  size?: keyof typeof SIZES;
  title: string;
  subtitle?: string | null;
  /** Makes the block a button. */
  onPress?: () => void;
  disabled?: boolean;
}

/** An event as a small coloured box. */
export function CalendarEventBlock({
  color,
  size = 'sm',
  title,
  subtitle,
  onPress,
  disabled = false,
  className,
  ...props
}: CalendarEventBlockProps) {
  const accent = eventStyles[color];
  const look = cn('flex-col overflow-hidden', SIZES[size].block, accent.block);
  const textLook = cn('leading-tight', SIZES[size].text, accent.text);
  const texts = (
    <>
      <Text numberOfLines={1} className={cn(textLook, 'font-medium')}>
        {title}
      </Text>
      {subtitle != null && (
        <Text numberOfLines={1} className={textLook}>
          {subtitle}
        </Text>
      )}
    </>
  );
  if (!onPress) {
    return (
      <View {...props} className={cn(look, className)}>
        {texts}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      {...props}
      accessibilityState={{ disabled }}
      disabled={disabled}
      feedback="highlight"
      onPress={onPress}
      className={cn(look, disabled && 'opacity-50', className)}
    >
      {texts}
    </Pressable>
  );
}
