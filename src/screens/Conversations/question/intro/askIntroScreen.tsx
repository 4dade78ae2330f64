import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { FadeIn, ReduceMotion } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { cn } from '@/components/ui/cn';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { askIntroSteps } from './askIntroSteps';
import { StepPage } from './stepPage';
import { useFinishIntro } from './useFinishIntro';

const entering = FadeIn.duration(150).reduceMotion(ReduceMotion.Never);

/** Explains, before the first question, what a tutor or Vyo does with it. */
export function AskIntroScreen() {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const { target: asked } = useLocalSearchParams<{ target?: string }>();
  const target = asked === 'tutor' ? 'tutor' : 'vyo';
  const finish = useFinishIntro(target);
  const pager = useRef<ScrollView>(null);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [page, setPage] = useState(0);

  const steps = askIntroSteps(target, t);
  const goTo = (index: number, animated: boolean) =>
    pager.current?.scrollTo({ x: index * width, animated });

  return (
    <NativeOnlyAnimatedView
      entering={entering}
      testID={TestIDs.askIntro.root}
      className="bg-background flex-1"
    >
      <View className="flex-1" onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        {width > 0 && (
          <ScrollView
            ref={pager}
            horizontal
            pagingEnabled
            bounces={false}
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
            // A turned tablet has pages of another width.
            onContentSizeChange={() => goTo(page, false)}
            testID={TestIDs.askIntro.pager}
          >
            {steps.map((step) => (
              <StepPage key={step.key} step={step} width={width} height={height} />
            ))}
          </ScrollView>
        )}
      </View>
      <View
        className="w-full max-w-xl gap-4 self-center px-6 pt-2"
        style={{ paddingBottom: bottom + 16 }}
      >
        <View
          accessible
          role="img"
          aria-label={t('v3.askIntro.a11y.progress', { step: page + 1, total: steps.length })}
          testID={TestIDs.askIntro.progress}
          className="flex-row justify-center gap-1.5"
        >
          {steps.map(({ key }, index) => (
            <View
              key={key}
              className={cn(
                'h-2 rounded-full',
                index === page ? 'bg-primary w-5' : 'bg-muted-foreground/30 w-2',
              )}
            />
          ))}
        </View>
        <Button
          size="lg"
          testID={TestIDs.askIntro.continue}
          onPress={() => (page < steps.length - 1 ? goTo(page + 1, true) : finish())}
        >
          <Text>{t('v3.common.continue')}</Text>
        </Button>
      </View>
    </NativeOnlyAnimatedView>
  );
}
