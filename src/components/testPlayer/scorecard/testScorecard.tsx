import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { BreakdownCard } from '@/components/ui/breakdownCard';
import { interpolate } from '@/components/ui/queryState';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { useScreenReaderEnabled } from '@/platform/screenReader';
import { focusAfterSettle } from '@/utils/react/focusAfterSettle';
import type { PlayerScore } from '../playerTest';
import type { TestScreenA11yLabels, TestScreenLabels } from '../testScreenLabels';
import { HeadlineTally, RevealSweep, RevealValue, useSweep } from './reveal';

const COLUMNS = [
  { key: 'label' },
  { key: 'rate', sizing: 'fit', align: 'end' },
  { key: 'count', sizing: 'fit', align: 'end' },
] as const;

const COLORS = {
  correct: 'var(--success)',
  wrong: 'var(--destructive)',
  blank: 'var(--warning)',
} as const;

const KINDS = ['correct', 'wrong', 'blank'] as const;

interface TestScorecardProps {
  data: PlayerScore;
  labels: TestScreenLabels['player']['score'];
  a11yLabels: TestScreenA11yLabels['player']['score'];
  /** Uncovers the score bit by bit: the student has just earned it. */
  reveal: boolean;
}

export function TestScorecard({ data, labels, a11yLabels, reveal }: TestScorecardProps) {
  const isAnimated = !useReduceMotion() && reveal;
  // A reader would speak every number on the way.
  const isCounting = !useScreenReaderEnabled() && isAnimated;
  const progress = useSweep(isAnimated);
  const card = useRef<View>(null);
  useEffect(() => {
    const timer = focusAfterSettle(card);
    return () => clearTimeout(timer);
  }, []);

  const [before, after, ...others] = labels.rate.split('{{value}}');
  const headline =
    after !== undefined && others.length === 0 ? (
      <>
        {before}
        <HeadlineTally progress={progress} target={data.successRate} isCounting={isCounting} />
        {after}
      </>
    ) : (
      interpolate(labels.rate, { value: data.successRate })
    );

  const sum = data.correct + data.wrong + data.blank;
  let swept = 0;
  const rows = KINDS.map((kind) => {
    swept += data[kind];
    const rate = data.total ? Math.round((100 * data[kind]) / data.total) : 0;
    const cell = (text: string) => (
      <RevealValue isAnimated={isAnimated} share={sum ? swept / sum : 1}>
        {text}
      </RevealValue>
    );
    return {
      id: kind,
      cells: {
        label: labels[kind],
        rate: cell(interpolate(labels.rate, { value: rate })),
        count: cell(String(data[kind])),
      },
    };
  });

  return (
    <View ref={card} className="w-full max-w-[720px] self-center outline-none">
      <BreakdownCard
        data={{
          label: labels.score,
          kpi: { value: headline },
          strip: KINDS.map((kind) => ({ key: kind, value: data[kind], color: COLORS[kind] })),
          columns: COLUMNS,
          rows,
        }}
        renderStrip={
          isAnimated ? (strip) => <RevealSweep progress={progress}>{strip}</RevealSweep> : undefined
        }
        a11yLabels={{
          strip: interpolate(a11yLabels.strip, {
            correct: data.correct,
            wrong: data.wrong,
            blank: data.blank,
          }),
        }}
      />
    </View>
  );
}
