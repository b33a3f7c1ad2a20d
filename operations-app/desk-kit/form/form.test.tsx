import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { type } from '../../testing/steps';
import { amountText, count, decimal, json, type Kind, limited, whole, yesNo } from './kinds';
import { useForm } from './useForm';

test.each<[string, Kind<unknown>, [string, unknown][]]>([
  [
    'decimal',
    decimal,
    [
      ['12.50', 12.5],
      ['-3', -3],
      ['.5', 0.5],
      ['12,500', undefined],
      ['0x10', undefined],
      ['3O', undefined],
    ],
  ],
  [
    'whole',
    whole,
    [
      ['0', 0],
      ['15', 15],
      ['-1', undefined],
      ['1.5', undefined],
      ['1e3', undefined],
    ],
  ],
  [
    'count',
    count,
    [
      ['1', 1],
      ['010', 10],
      ['0', undefined],
      ['00', undefined],
    ],
  ],
  [
    'amountText',
    amountText,
    [
      ['2500.50', '2500.50'],
      ['10.', undefined],
      ['-1', undefined],
    ],
  ],
  [
    'yesNo',
    yesNo,
    [
      ['YES', true],
      ['no', false],
      ['n', undefined],
    ],
  ],
  [
    'json',
    json,
    [
      ['{"a":1}', { a: 1 }],
      ['null', null],
      ['{a}', undefined],
    ],
  ],
  [
    'limited',
    limited(whole, (hours) => hours <= 24, 'At most 24.'),
    [
      ['24', 24],
      ['25', undefined],
    ],
  ],
])('%s', (_name, kind, cases) => {
  for (const [text, value] of cases) expect([text, kind.read(text)]).toEqual([text, value]);
});

interface Rule {
  days: string;
  note: string;
  open: boolean;
  lines: { item: string; quantity: string }[];
}
const STORED: Rule = { days: '7', note: 'as stored', open: false, lines: [] };

let body: unknown;

function RuleForm({ stored, of }: { stored: Rule; of?: string }) {
  const form = useForm(stored, { of, kinds: { days: whole, lines: { quantity: count } } });
  const [refused, setRefused] = useState('');
  const send = () => {
    try {
      body = {
        days: form.toSend('days', null),
        note: form.toSend('note'),
        open: form.values.open,
        lines: form.rows('lines').map((row) => row.toSend('quantity', 1)),
      };
    } catch (error) {
      setRefused(String(error));
    }
  };
  return (
    <>
      <TextInput label="Days" {...form.field('days')} />
      <TextInput label="Note" {...form.field('note')} />
      <Text onPress={form.toggle('open').onToggle}>Open</Text>
      {form.rows('lines').map((row) => (
        <TextInput key={row.key} label={`Quantity ${row.key}`} {...row.field('quantity')} />
      ))}
      <Text onPress={() => form.add('lines', { item: 'tea', quantity: '' })}>Add</Text>
      <Text onPress={form.rows('lines')[0]?.remove}>Remove first</Text>
      <Text onPress={form.reset}>Reset</Text>
      <Text onPress={() => form.goesOut()(true)}>Saved</Text>
      <Text onPress={send}>{form.readable ? 'Ready' : 'Held'}</Text>
      <Text>{refused}</Text>
    </>
  );
}

const press = (text: string) => fireEvent.press(screen.getByText(text));
const shows = (label: string, text: string) =>
  expect(screen.getByLabelText(label)).toHaveDisplayValue(text);

test('fields that nobody touched follow newer readings, touched ones stay until another record', async () => {
  const { rerender } = render(<RuleForm stored={STORED} of="a" />);
  await type('Note', 'mine');
  rerender(<RuleForm stored={{ ...STORED, days: '9', note: 'a colleague' }} of="a" />);
  shows('Days', '9');
  shows('Note', 'mine');
  // Who takes a change back leaves the field as if it had never been touched.
  await type('Days', '12');
  await type('Days', '9');
  rerender(<RuleForm stored={{ ...STORED, days: '10' }} of="a" />);
  shows('Days', '10');
  rerender(<RuleForm stored={{ ...STORED, note: 'other' }} of="b" />);
  shows('Note', 'other');
  await type('Note', 'changed');
  press('Reset');
  shows('Note', 'other');
});

test('a late answer about another record leaves alone what is typed for this one', async () => {
  const { result, rerender } = renderHook(
    ({ of }: { of: string }) => useForm({ note: '' }, { of }),
    {
      initialProps: { of: 'a' },
    },
  );
  const before = result.current;
  rerender({ of: 'b' });
  act(() => result.current.set({ note: 'mine' }));
  act(() => before.set({ note: 'late' }));
  act(() => before.reset());
  expect(result.current.values.note).toBe('mine');
});

test('what was changed while a save ran can be saved next', () => {
  const { result } = renderHook(() => useForm<Record<string, string>>({ fee: '60', limit: '5' }));
  act(() => result.current.set({ fee: '70' }));
  const save = (meanwhile = () => {}) => {
    let end!: (hasArrived: boolean) => void;
    act(() => {
      end = result.current.goesOut();
    });
    act(meanwhile);
    act(() => end(true));
  };
  // A button may fill a field that waits for the answer.
  save(() => result.current.fill({ limit: '6' }));
  expect(result.current.isSent).toBe(false);
  save();
  expect(result.current.isSent).toBe(true);
  // A field that the form didn't have then, such as another worker's amount.
  act(() => result.current.set({ bonus: '1' }));
  expect(result.current.isSent).toBe(false);
});

test('a text that was saved stays until it is read, and follows the readings from then on', async () => {
  const { rerender } = render(<RuleForm stored={STORED} />);
  const readAgain = (note: string) => rerender(<RuleForm stored={{ ...STORED, note }} />);
  await type('Note', 'mine');
  press('Saved');
  shows('Note', 'mine');
  readAgain('mine');
  readAgain('a colleague');
  shows('Note', 'a colleague');
  await type('Note', 'mine');
  press('Saved');
  await type('Note', 'mine again');
  readAgain('mine');
  shows('Note', 'mine again');
});

test('blank, readable and unreadable are three things, in rows too', async () => {
  render(<RuleForm stored={STORED} />);
  await type('Days', ' ');
  await type('Note', '  ');
  press('Open');
  press('Add');
  press('Add');
  await type('Quantity 0', '12');
  await type('Quantity 1', '0');
  expect(screen.getByText('Enter a whole number above 0.')).toBeOnTheScreen();
  press('Held');
  expect(body).toBeUndefined();
  expect(screen.getByText('Error: Enter a whole number above 0.')).toBeOnTheScreen();
  await type('Quantity 1', '');
  press('Ready');
  expect(body).toEqual({ days: null, note: undefined, open: true, lines: [12, 1] });
  press('Remove first');
  shows('Quantity 0', '');
});

test('a number written as screens show it is told how to type it', async () => {
  render(<RuleForm stored={STORED} />);
  for (const text of ['5,000', '5 000', ' UGX 5000', '5000 UGX']) {
    await type('Days', text);
    expect(screen.getByText('Enter it as 5000.')).toBeOnTheScreen();
  }
  for (const text of ['1.5', '0,9', '0,500', '36S', '5%', '2 hrs', 'USD 500']) {
    await type('Days', text);
    expect(screen.getByText('Enter a whole number.')).toBeOnTheScreen();
  }
});
