import CircleAlert from 'lucide-react-native/icons/circle-alert';
import type { ReactNode } from 'react';
import {
  Empty,
  EmptyContent,
  EmptyDescription,
  EmptyHeader,
  EmptyMedia,
  EmptyTitle,
} from '@/components/ui/emptyHeading';
import { Icon } from '@/components/ui/icon';

interface DocumentMessageProps {
  title: string;
  description: string;
  /** What can be done about it. */
  children?: ReactNode;
  testID?: string;
}

/** Stands where a document would, and says why there is none. */
export function DocumentMessage({ title, description, children, testID }: DocumentMessageProps) {
  return (
    <Empty testID={testID}>
      <EmptyHeader>
        <EmptyMedia variant="icon">
          <Icon as={CircleAlert} className="size-6" />
        </EmptyMedia>
        <EmptyTitle>{title}</EmptyTitle>
        <EmptyDescription>{description}</EmptyDescription>
      </EmptyHeader>
      {children ? <EmptyContent>{children}</EmptyContent> : null}
    </Empty>
  );
}
