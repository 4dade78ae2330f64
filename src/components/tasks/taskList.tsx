import { type ComponentType, memo, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { LinearTransition } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { cn } from '@/components/ui/cn';
import { ItemGroup, ItemSeparator } from '@/components/ui/item';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage, type VyoMood } from '@/components/ui/vyo';
import {
  TaskItem,
  type TaskItemData,
  type TaskItemLabels,
  type TaskItemSize,
  TaskItemSkeleton,
  type TaskItemTestIDs,
} from './taskItem';
import { useDeferredCheckedOrder } from './useDeferredCheckedOrder';

const GAPS = { none: 'gap-0', sm: 'gap-1', md: 'gap-2' };

const glide = LinearTransition.springify(450).dampingRatio(0.85);

interface Message {
  title: string;
  description: string;
}

export interface TaskListLabels {
  error: Message & { retryButton: string; mood?: VyoMood };
  empty: Message;
}

export interface TaskRowProps {
  id: string;
  data: TaskItemData;
  labels?: TaskItemLabels;
  size: TaskItemSize;
  onPress?: () => void;
  testIDs?: TaskItemTestIDs;
}

interface TaskListProps extends Omit<ViewProps, 'children'> {
  state: 'loading' | 'error' | 'empty' | 'default';
  data?: readonly TaskItemData[];
  /** For the faces "error" and "empty". */
  labels?: TaskListLabels;
  itemLabels?: TaskItemLabels;
  size?: TaskItemSize;
  /** Receives the row's id. */
  onItemPress?: (id: string) => void;
  onRetry?: () => void;
  retryTestID?: string;
  skeletonCount?: number;
  /** "fill" takes the room that its parent has, "hug" is as high as its content. */
  stateLayout?: 'fill' | 'hug';
  separated?: boolean;
  gap?: keyof typeof GAPS;
  sortCompletedLast?: boolean;
  /** How long a row that was completed or reopened stays where it is. */
  reorderDelayMs?: number;
  ItemComponent?: ComponentType<TaskRowProps>;
  getItemTestIDs?: (id: string) => TaskItemTestIDs;
}

/** A list of tasks, or what stands in its place. */
export function TaskList({
  state,
  data = [],
  labels,
  itemLabels,
  size = 'default',
  onItemPress,
  onRetry,
  retryTestID,
  skeletonCount = 6,
  stateLayout = 'fill',
  separated = true,
  gap = 'none',
  sortCompletedLast = false,
  reorderDelayMs = 500,
  ItemComponent = DefaultItem,
  getItemTestIDs,
  className,
  ...props
}: TaskListProps) {
  const groupClass = GAPS[gap];
  return (
    <View
      aria-busy={state === 'loading'}
      className={cn('min-h-0', stateLayout === 'fill' && 'grow', className)}
      {...props}
    >
      {state === 'loading' && (
        <ItemGroup className={groupClass}>
          {Array.from({ length: skeletonCount }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are all alike
            <SeparatedRow key={index} isSeparated={separated && index > 0}>
              <TaskItemSkeleton size={size} />
            </SeparatedRow>
          ))}
        </ItemGroup>
      )}
      {state === 'error' && labels && (
        <ListMessage
          mood={labels.error.mood ?? 'puzzled'}
          title={labels.error.title}
          description={labels.error.description}
          layout={stateLayout}
        >
          {onRetry && (
            <Button variant="outline" size="sm" testID={retryTestID} onPress={onRetry}>
              <Text>{labels.error.retryButton}</Text>
            </Button>
          )}
        </ListMessage>
      )}
      {state === 'empty' && labels && (
        <ListMessage mood="asleep" {...labels.empty} layout={stateLayout} />
      )}
      {state === 'default' && (
        <TaskRows
          data={data}
          reorderDelayMs={reorderDelayMs}
          sortCompletedLast={sortCompletedLast}
          separated={separated}
          className={groupClass}
          labels={itemLabels}
          size={size}
          onItemPress={onItemPress}
          ItemComponent={ItemComponent}
          getItemTestIDs={getItemTestIDs}
        />
      )}
    </View>
  );
}

interface ListMessageProps extends Message {
  mood: VyoMood;
  layout: 'fill' | 'hug';
  children?: ReactNode;
}

function ListMessage({ mood, title, description, layout, children }: ListMessageProps) {
  return (
    <View className={cn('items-center', layout === 'fill' && 'min-h-96 grow justify-center')}>
      <VyoMessage mood={mood} size="section" title={title} description={description}>
        {children}
      </VyoMessage>
    </View>
  );
}

function SeparatedRow({ isSeparated, children }: { isSeparated: boolean; children: ReactNode }) {
  return (
    <>
      {isSeparated && <ItemSeparator />}
      {children}
    </>
  );
}

interface RowBasis
  extends Pick<TaskListProps, 'onItemPress' | 'getItemTestIDs'>,
    Pick<TaskRowProps, 'labels' | 'size'> {
  ItemComponent: ComponentType<TaskRowProps>;
}

interface TaskRowsProps extends RowBasis {
  data: readonly TaskItemData[];
  reorderDelayMs: number;
  sortCompletedLast: boolean;
  separated: boolean;
  className: string;
}

function TaskRows({
  data,
  reorderDelayMs,
  sortCompletedLast,
  separated,
  className,
  ...row
}: TaskRowsProps) {
  const reduceMotion = useReduceMotion();
  const delay = reduceMotion ? 0 : reorderDelayMs;
  const items = useDeferredCheckedOrder(data, delay, sortCompletedLast);
  return (
    <ItemGroup className={className}>
      {items.map((item, index) => (
        <SeparatedRow key={item.id} isSeparated={separated && index > 0}>
          <NativeOnlyAnimatedView layout={reduceMotion ? undefined : glide}>
            <TaskListRow item={item} {...row} />
          </NativeOnlyAnimatedView>
        </SeparatedRow>
      ))}
    </ItemGroup>
  );
}

const TaskListRow = memo(function TaskListRow({
  item,
  labels,
  size,
  onItemPress,
  getItemTestIDs,
  ItemComponent,
}: RowBasis & { item: TaskItemData }) {
  return (
    <ItemComponent
      id={item.id}
      data={item}
      labels={labels}
      size={size}
      onPress={onItemPress && (() => onItemPress(item.id))}
      testIDs={getItemTestIDs?.(item.id)}
    />
  );
});

const DefaultItem = ({ id: _, ...props }: TaskRowProps) => <TaskItem {...props} />;
