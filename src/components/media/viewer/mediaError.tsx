import CircleAlert from 'lucide-react-native/icons/circle-alert';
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

export interface MediaErrorLabels {
  errorTitle: string;
  errorDescription: string;
  retryLabel: string;
}

interface MediaErrorProps {
  labels: MediaErrorLabels;
  onRetry: () => void;
  retryTestID?: string;
  className?: string;
}

/** Takes the place of a picture or a video that couldn't be loaded. */
export function MediaError({ labels, onRetry, retryTestID, className }: MediaErrorProps) {
  return (
    <Empty role="alert" className={className}>
      <EmptyHeader>
        <EmptyMedia variant="icon">
          <Icon as={CircleAlert} className="size-6" />
        </EmptyMedia>
        <EmptyTitle>{labels.errorTitle}</EmptyTitle>
        <EmptyDescription>{labels.errorDescription}</EmptyDescription>
      </EmptyHeader>
      <EmptyContent>
        <Button variant="outline" size="sm" testID={retryTestID} onPress={onRetry}>
          <Text>{labels.retryLabel}</Text>
        </Button>
      </EmptyContent>
    </Empty>
  );
}
