import type { Ref } from 'react';
import type { Text as PlatformText, ViewProps } from 'react-native';
import { cn } from '../cn';
import { Empty, EmptyContent, EmptyDescription, EmptyHeader } from '../empty';
import { EmptyTitle } from '../emptyHeading';
import type { VyoMood } from './vyoPicture';
import { VyoPicture } from './vyoPicture';

export interface VyoMessageProps extends ViewProps {
  mood: VyoMood;
  title: string;
  description?: string;
  /** "page" has the screen to itself; "section" is as high as its content, in a list or a card. */
  size?: 'page' | 'section';
  /** For a screen reader's focus. */
  titleRef?: Ref<PlatformText>;
  /** The ways on: buttons, the likeliest first. */
  children?: React.ReactNode;
}

/**
 * What the app says when it speaks for itself: an error, an empty list, a wait, a closed door. A
 * failure takes the role "alert".
 */
export function VyoMessage({
  mood,
  title,
  description,
  size = 'page',
  titleRef,
  className,
  children,
  ...props
}: VyoMessageProps) {
  const isSection = size === 'section';
  return (
    <Empty className={cn('gap-6 px-4', isSection && 'flex-none gap-4 py-6', className)} {...props}>
      <EmptyHeader>
        <VyoPicture mood={mood} size={isSection ? 112 : 160} />
        <EmptyTitle ref={titleRef} className={cn(!isSection && 'text-xl font-semibold')}>
          {title}
        </EmptyTitle>
        {description ? (
          <EmptyDescription className={cn(!isSection && 'text-base')}>
            {description}
          </EmptyDescription>
        ) : null}
      </EmptyHeader>
      {children ? (
        <EmptyContent className={cn('gap-3', !isSection && 'max-w-[388px] items-stretch')}>
          {children}
        </EmptyContent>
      ) : null}
    </Empty>
  );
}
