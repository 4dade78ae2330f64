import CircleAlert from 'lucide-react-native/icons/circle-alert';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import type { ReactNode } from 'react';
import { ActivityIndicator, View, type ViewProps } from 'react-native';
import { cn } from '@/components/ui/cn';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@/components/ui/empty';
import { Icon } from '@/components/ui/icon';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { useColor } from '@/utils/theme';

interface ConversationEmptyStateProps extends ViewProps {
  title?: string;
  description?: string;
  icon?: ReactNode;
  actionLabel?: string;
  onAction?: () => void;
}

/** Stands in place of the messages, unless told otherwise because they could not be loaded. */
export function ConversationEmptyState({
  title = "Couldn't load conversation",
  description = 'Something went wrong. Please try again.',
  icon = <Icon as={CircleAlert} className="text-foreground" />,
  actionLabel = 'Retry',
  onAction,
  ...props
}: ConversationEmptyStateProps) {
  return (
    <Empty {...props}>
      <EmptyHeader>
        <EmptyMedia variant="icon">{icon}</EmptyMedia>
        <EmptyTitle>{title}</EmptyTitle>
        <EmptyDescription>{description}</EmptyDescription>
      </EmptyHeader>
      {onAction ? (
        <EmptyContent>
          <Button variant="outline" size="sm" onPress={onAction}>
            <Icon as={RefreshCw} className="size-4" />
            <Text>{actionLabel}</Text>
          </Button>
        </EmptyContent>
      ) : null}
    </Empty>
  );
}

export function ConversationLoading({ className, ...props }: ViewProps) {
  const { t } = useTranslation();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('v3.a11y.loadingConversation')}
      aria-busy
      className={cn('min-h-full items-center justify-center', className)}
      {...props}
    >
      <ActivityIndicator color={useColor('--color-muted-foreground')} />
    </View>
  );
}
