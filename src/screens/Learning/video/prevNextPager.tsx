import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { I18nManager, View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';

type PagerItem = { title: string; onPress: () => void };

interface PrevNextPagerProps {
  data: { prev?: PagerItem; next?: PagerItem };
  labels: { prev: string; next: string };
}

/** Leads to what comes before and after. */
export function PrevNextPager({ data: { prev, next }, labels }: PrevNextPagerProps) {
  if (!prev && !next) return null;
  return (
    <View className="border-border flex-row items-start justify-between gap-4 border-t pt-4">
      {prev ? <PrevNextPagerSide item={prev} direction="prev" label={labels.prev} /> : <View />}
      {next ? <PrevNextPagerSide item={next} direction="next" label={labels.next} /> : <View />}
    </View>
  );
}

interface PrevNextPagerSideProps {
  item: PagerItem;
  direction: 'prev' | 'next';
  label: string;
}

function PrevNextPagerSide({ item, direction, label }: PrevNextPagerSideProps) {
  const isPrev = direction === 'prev';
  const pointsLeft = isPrev !== I18nManager.getConstants().isRTL;
  return (
    <Pressable
      role="link"
      feedback="none"
      ripple={false}
      onPress={item.onPress}
      testID={isPrev ? TestIDs.learning.video.pagerPrev : TestIDs.learning.video.pagerNext}
      className="-m-1 min-h-11 max-w-[45%] p-1"
    >
      {({ pressed }) => (
        <View className={cn('items-center gap-2', isPrev ? 'flex-row' : 'flex-row-reverse')}>
          <View style={pressed && { transform: [{ translateX: pointsLeft ? -2 : 2 }] }}>
            <Icon
              as={pointsLeft ? ArrowLeft : ArrowRight}
              className="text-muted-foreground size-4"
            />
          </View>
          <PrevNextPagerText label={label} title={item.title} isPrev={isPrev} pressed={pressed} />
        </View>
      )}
    </Pressable>
  );
}

interface PrevNextPagerTextProps {
  label: string;
  title: string;
  isPrev: boolean;
  pressed: boolean;
}

const PrevNextPagerText = ({ label, title, isPrev, pressed }: PrevNextPagerTextProps) => (
  <View className={cn('min-w-0 shrink', !isPrev && 'items-end')}>
    <Text className="text-muted-foreground text-xs">{label}</Text>
    <Text numberOfLines={1} className={cn('text-sm font-medium', pressed && 'underline')}>
      {title}
    </Text>
  </View>
);
