import FileText from 'lucide-react-native/icons/file-text';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { View } from 'react-native';
import { NoteProse } from '@/components/markdown/noteProse';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { Text } from '@/components/ui/variantText';
import type { SessionSummary } from '@/data/coaching/counselingRecords';
import { Shimmer } from './shimmer';

interface SessionSummaryPreparingProps {
  title: string;
  description?: string;
  /** "settled": there will be none. */
  variant?: 'preparing' | 'settled';
  className?: string;
}

/** Stands in the place of a summary that is not there. */
export function SessionSummaryPreparing({
  title,
  description,
  variant = 'preparing',
  className,
}: SessionSummaryPreparingProps) {
  const isStill = useReduceMotion() || variant === 'settled';
  return (
    <View
      className={cn(
        'bg-secondary/60 items-center justify-center gap-1.5 rounded-sm px-4 py-5',
        className,
      )}
    >
      <Icon
        as={variant === 'settled' ? FileText : Sparkles}
        className="text-muted-foreground size-5"
      />
      {isStill ? (
        <Text className="text-muted-foreground text-center font-medium">{title}</Text>
      ) : (
        <Shimmer key={title} className="font-medium">
          {title}
        </Shimmer>
      )}
      {description ? (
        <Text className="text-muted-foreground text-center text-sm">{description}</Text>
      ) : null}
    </View>
  );
}

const PROSE = 'text-secondary-foreground leading-[26px]';

/** What the coach and the student talked about, as markdown or as blocks. */
export function SessionSummaryBody({ content }: { content: SessionSummary }) {
  if (typeof content === 'string') return <NoteProse markdown={content} />;
  return (
    <View className="gap-2">
      {content.map((block, index) => {
        const key = `${index}`;
        if (block.type === 'paragraph') {
          return (
            <Text key={key} className={PROSE}>
              {block.text}
            </Text>
          );
        }
        return (
          <View key={key} className="gap-1 ps-2">
            {block.items.map((item, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two items may say the same.
              <View key={place} className="flex-row gap-2">
                <Text aria-hidden className="text-muted-foreground leading-[26px]">
                  •
                </Text>
                <Text className={cn('min-w-0 flex-1', PROSE)}>{item}</Text>
              </View>
            ))}
          </View>
        );
      })}
    </View>
  );
}
