import type { ReactNode } from 'react';
import { View } from 'react-native';
import { NativeOnlyAnimatedView } from '../animatedView';
import { cn } from '../cn';
import { Empty, EmptyDescription, EmptyHeader, EmptyMedia, EmptyTitle } from '../empty';
import { stateEnter } from './stateEnter';

interface CardStateViewProps {
  icon?: ReactNode;
  title?: string;
  description?: string | null;
  /** "compact" is the left-aligned form for dense cards. */
  variant?: 'default' | 'compact';
  /** Whether the block takes all the room its parent has; the compact one never does. */
  fill?: boolean;
  fadeIn?: boolean;
  className?: string;
  children?: ReactNode;
}

/** The error, offline or empty face of a card or a list. */
export function CardStateView({
  icon,
  title,
  description,
  variant = 'default',
  fill = true,
  fadeIn = false,
  className,
  children,
}: CardStateViewProps) {
  const isCompact = variant === 'compact';
  const fills = fill && !isCompact;
  return (
    <NativeOnlyAnimatedView
      entering={fadeIn ? stateEnter() : undefined}
      className={fills ? 'min-h-0 flex-1' : undefined}
    >
      <Empty
        className={cn(
          'min-h-0 gap-3 px-2 py-6',
          !fills && 'flex-none',
          isCompact && 'items-start gap-2 p-0',
          className,
        )}
      >
        <EmptyHeader className={cn('gap-1', isCompact && 'max-w-none items-start self-stretch')}>
          {isCompact ? (
            <View className="flex-row items-center gap-1.5 self-stretch">
              <View aria-hidden className="shrink-0">
                {icon}
              </View>
              <EmptyTitle className="flex-1 self-auto text-left text-sm">{title}</EmptyTitle>
            </View>
          ) : (
            <>
              <EmptyMedia aria-hidden variant="icon" className="mb-1 size-9">
                {icon}
              </EmptyMedia>
              <EmptyTitle className="text-sm">{title}</EmptyTitle>
            </>
          )}
          {description != null && (
            <EmptyDescription className={cn(isCompact && 'self-stretch text-left')}>
              {description}
            </EmptyDescription>
          )}
        </EmptyHeader>
        {children}
      </Empty>
    </NativeOnlyAnimatedView>
  );
}
