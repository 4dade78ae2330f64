import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '../card';
import { cn } from '../cn';
import { type CardAction, CardHeaderAction } from './cardHeaderAction';

/** The body that a dashboard card shows; its caller decides. */
export type CardState = 'default' | 'loading' | 'error' | 'empty';

export interface DashboardCardProps extends Omit<ViewProps, 'children'> {
  state?: CardState;
  icon?: ReactNode;
  action?: CardAction;
}

interface FrameProps extends DashboardCardProps {
  title: string;
  caption?: string;
  actionTestID?: string;
  /** Set where the body's own label already says title and caption. */
  areTextsHidden?: boolean;
  /** Fills the tile of a grid; what finds no room there is cut off. */
  isTile?: boolean;
  children: ReactNode;
}

/** What all dashboard cards share: the surface, the title line and the caption. */
export function DashboardCard({
  state = 'default',
  icon,
  action,
  title,
  caption,
  actionTestID,
  areTextsHidden,
  isTile = false,
  className,
  children,
  ...props
}: FrameProps) {
  const isLoading = state === 'loading';
  return (
    <Card
      role={isLoading ? 'status' : undefined}
      aria-busy={isLoading}
      className={cn('gap-3 py-4', isTile && 'h-full overflow-hidden', className)}
      {...props}
    >
      <CardHeader className="px-4">
        <View className="flex-row items-center gap-1.5">
          {icon ? (
            <View aria-hidden className="shrink-0">
              {icon}
            </View>
          ) : null}
          <CardTitle
            aria-hidden={areTextsHidden}
            numberOfLines={1}
            className="text-foreground min-w-0 flex-1 font-medium"
          >
            {title}
          </CardTitle>
          {action && <CardHeaderAction action={action} testID={actionTestID} />}
        </View>
        {caption ? <CardDescription aria-hidden={areTextsHidden}>{caption}</CardDescription> : null}
      </CardHeader>
      <CardContent className={cn('px-4', isTile && 'min-h-0 flex-1')}>{children}</CardContent>
    </Card>
  );
}
