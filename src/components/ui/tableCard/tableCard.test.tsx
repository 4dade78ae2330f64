import { fireEvent, render, screen } from '@testing-library/react-native';
import { NO_WIDTHS, widestCell, withCellWidth } from './cellWidths';
import { TableCard } from './tableCard';
import type { TableCardData } from './tableData';

const data: TableCardData = {
  label: 'Derslere göre sonuç',
  columns: [
    { key: 'course', header: 'Ders' },
    { key: 'net', header: 'Net', sizing: 'fit', align: 'end' },
  ],
  rows: [
    { id: 'tr', cells: { course: 'Türkçe', net: 8 }, accessibilityLabel: 'Türkçe, 8 net' },
    { id: 'math', cells: { course: 'Matematik', net: 120 }, accessibilityLabel: 'Matematik, 120' },
  ],
};

test('a column is as wide as its widest cell among the rows that are there', () => {
  let widths = withCellWidth(NO_WIDTHS, 'net', undefined, 20);
  widths = withCellWidth(widths, 'net', 'tr', 9);
  widths = withCellWidth(widths, 'net', 'math', 27);
  expect(widestCell(widths, 'net', data.rows)).toBe(27);
  expect(widestCell(widths, 'net', data.rows.slice(0, 1))).toBe(20);
  expect(withCellWidth(widths, 'net', 'math', 27)).toBe(widths);
});

test('a press on a row tells its id', () => {
  const open = jest.fn();
  render(<TableCard data={data} onRowPress={open} />);
  fireEvent.press(screen.getByRole('button', { name: 'Matematik, 120' }));
  expect(open).toHaveBeenCalledWith('math');
});

test('the header is read only as long as some row has no label of its own', () => {
  const { rerender } = render(<TableCard data={data} />);
  expect(screen.queryByText('Ders')).toBeNull();
  const unlabelled = { id: 'sci', cells: { course: 'Fen', net: 3 } };
  rerender(<TableCard data={{ ...data, rows: [...data.rows, unlabelled] }} />);
  expect(screen.getByText('Ders')).toBeTruthy();
});

test('a failed card can be tried again where its caller can', () => {
  const retry = jest.fn();
  const labels = { error: { title: 'Yüklenemedi', retryButton: 'Tekrar dene' } };
  const { rerender } = render(
    <TableCard data={data} state="error" labels={labels} onRetry={retry} />,
  );
  expect(screen.queryByText('Matematik')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Tekrar dene' }));
  expect(retry).toHaveBeenCalledTimes(1);
  rerender(<TableCard data={data} state="error" labels={labels} />);
  expect(screen.getByText('Yüklenemedi')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});
