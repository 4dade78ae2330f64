import { render, screen } from '@testing-library/react-native';
import { BreakdownCard } from './breakdownCard';
import { colorSegments, DistributionStrip } from './distributionStrip';

test('a segment without a value is not drawn, but keeps its colour from the next one', () => {
  const data = [
    { key: 'correct', value: 6 },
    { key: 'wrong', value: 0 },
    { key: 'blank', value: 2 },
  ];
  expect(colorSegments(data).map(({ color }) => color)).toEqual([
    'var(--chart-1)',
    'var(--chart-2)',
    'var(--chart-3)',
  ]);
  render(<DistributionStrip data={data} a11yLabels={{ strip: '6 correct, 2 blank' }} />);
  expect(screen.getByLabelText('6 correct, 2 blank').children).toHaveLength(2);
});

test('the way on stands below the figures, not below their placeholders', () => {
  const card = (state: 'loading' | 'default') => (
    <BreakdownCard
      data={{
        label: 'Konu analizi',
        kpi: { value: '%67' },
        strip: [{ key: 'correct', value: 2 }],
        columns: [{ key: 'name' }],
        rows: [{ id: 'correct', cells: { name: 'Doğru' } }],
      }}
      state={state}
      a11yLabels={{}}
      footerAction={{ label: 'İncele', onPress: jest.fn() }}
    />
  );
  const { rerender } = render(card('loading'));
  expect(screen.queryByText('İncele')).toBeNull();
  rerender(card('default'));
  for (const text of ['%67', 'Doğru', 'İncele']) expect(screen.getByText(text)).toBeTruthy();
});
