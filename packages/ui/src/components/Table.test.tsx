import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Profiler } from 'react';
import { ScrollView, TextInput } from 'react-native';
import { Badge } from './Badge';
import { Table, type TableColumn, type TableProps } from './Table';

interface Payment {
  id: string;
  sum: number;
}
const PAYMENTS: Payment[] = [
  { id: 'b', sum: 2 },
  { id: 'a', sum: 3 },
  { id: 'c', sum: 1 },
];
const COLUMNS: TableColumn<Payment>[] = [
  { key: 'id', header: 'Payment', render: (row) => <Badge>{row.id}</Badge>, primary: true },
  { key: 'sum', header: 'Sum', render: (row) => row.sum, sortValue: (row) => row.sum },
];

const table = (props: Partial<TableProps<Payment>> = {}) => (
  <Table columns={COLUMNS} rows={PAYMENTS} rowKey={(row) => row.id} {...props} />
);
const layOut = (width: number) =>
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });
const rowOrder = () =>
  screen.getAllByTestId(/^table-row-/).map((row) => row.props.testID.slice(10));
const drawnAsCards = () => screen.queryByTestId('table-card-list') !== null;

// The tests' window is 750 points wide.
test.each([
  [undefined, 639.9, true],
  [undefined, 640, false],
  [0, 100, false],
  [100_000, 2000, true],
  [760, 2000, true],
])('with cardBelow %p a table %p points wide is drawn as cards: %p', (cardBelow, width, cards) => {
  render(table({ cardBelow }));
  layOut(width);
  expect(drawnAsCards()).toBe(cards);
});

test.each([
  [207, true],
  [208, false],
])('two columns in %p points are moved sideways: %p', (width, sideways) => {
  render(table({ cardBelow: 0 }));
  layOut(width);
  const { contentContainerStyle: asWideAsTable } = screen.UNSAFE_getByType(ScrollView).props;
  expect(!asWideAsTable).toBe(sideways);
});

test('a sort chosen by the header lasts through new rows and the card layout', async () => {
  render(table());
  await userEvent.press(screen.getByRole('button', { name: 'Sum' }));
  expect(rowOrder()).toEqual(['c', 'b', 'a']);
  await userEvent.press(screen.getByRole('button', { name: 'Sum ↑' }));
  expect(rowOrder()).toEqual(['a', 'b', 'c']);
  expect(screen.getByText('Sum ↓')).toBeOnTheScreen();

  screen.rerender(table({ rows: [...PAYMENTS, { id: 'd', sum: 9 }] }));
  layOut(300);
  expect(drawnAsCards()).toBe(true);
  expect(rowOrder()).toEqual(['d', 'a', 'b', 'c']);
});

test('a field in a cell keeps what was typed in every layout, and a covered table its own', () => {
  const note = { key: 'note', header: 'Note', render: () => <TextInput aria-label="Note" /> };
  const rows = PAYMENTS.slice(0, 1);
  render(table({ columns: [...COLUMNS, note], rows, cardBelow: 200 }));
  const field = screen.getByLabelText('Note');
  for (const [width, cards] of [
    [0, false],
    [250, false],
    [150, true],
    [0, true],
    [600, false],
  ] as const) {
    layOut(width);
    expect(drawnAsCards()).toBe(cards);
    expect(screen.getByLabelText('Note')).toBe(field);
  }
});

test('an empty table keeps its header, empty cards only the message', () => {
  render(table({ rows: [], emptyMessage: 'No payments.' }));
  expect(screen.root).toHaveTextContent('PaymentSumNo payments.');
  layOut(300);
  expect(screen.root).toHaveTextContent('No payments.');
});

test('a long table shows its first rows at once and draws the others afterwards', () => {
  const drawn = new Set<number>();
  const column = {
    key: 'sum',
    header: 'Sum',
    render: ({ sum }: Payment) => {
      drawn.add(sum);
      return sum;
    },
  };
  const rows = Array.from({ length: 320 }, (_, sum) => ({ id: String(sum), sum }));
  const steps: number[] = [];
  render(
    <Profiler id="table" onRender={() => steps.push(drawn.size)}>
      {table({ rows, columns: [column] })}
    </Profiler>,
  );
  expect(steps[0]).toBeLessThan(100);
  expect(rowOrder()).toHaveLength(320);
});
