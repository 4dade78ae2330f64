import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { Icon, type IconComponent } from '../icon';
import { CardStateView } from '../queryState';
import { Button } from '../variantButton';
import { Text } from '../variantText';
import type { CardState } from './dashboardCard';

export interface CardMessages {
  error?: { title: string; description?: string; retryButton: string };
  empty?: { title: string; description?: string };
}

interface DashboardCardMessageProps {
  state: CardState;
  messages?: CardMessages;
  emptyIcon?: IconComponent;
  /** The way out of an empty card. */
  emptyAction?: { label: string; onPress: () => void; testID?: string };
  isCompact?: boolean;
  /** Takes all the room that the card has. */
  fill?: boolean;
  onRetry?: () => void;
  retryTestID?: string;
}

/** The body of a card that failed or has nothing to show; nothing in other states or without texts. */
export function DashboardCardMessage({
  state,
  messages,
  emptyIcon,
  emptyAction,
  isCompact = false,
  fill = false,
  onRetry,
  retryTestID,
}: DashboardCardMessageProps) {
  const message = state === 'error' || state === 'empty' ? messages?.[state] : undefined;
  if (!message) return null;
  const icon = state === 'error' ? CircleAlert : emptyIcon;
  const retryLabel = state === 'error' ? messages?.error?.retryButton : undefined;
  return (
    <CardStateView
      variant={isCompact ? 'compact' : 'default'}
      fill={fill}
      icon={
        icon && (
          <Icon
            as={icon}
            className={isCompact ? 'text-muted-foreground size-4' : 'text-muted-foreground'}
          />
        )
      }
      title={message.title}
      description={message.description}
    >
      {retryLabel && onRetry ? (
        <Button variant="outline" size="sm" hitSlop={8} testID={retryTestID} onPress={onRetry}>
          <Text>{retryLabel}</Text>
        </Button>
      ) : null}
      {state === 'empty' && emptyAction ? (
        <Button size="sm" hitSlop={8} testID={emptyAction.testID} onPress={emptyAction.onPress}>
          <Text>{emptyAction.label}</Text>
        </Button>
      ) : null}
    </CardStateView>
  );
}
