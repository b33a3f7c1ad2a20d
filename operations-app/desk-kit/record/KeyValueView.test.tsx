import { fireEvent, render, screen } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { KeyValueView } from './KeyValueView';
import { SupersededNotice } from './SupersededNotice';

const sandbox = installSandbox();
const SHOW = 'Show technical detail';
const shows = (...texts: string[]) => {
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen();
};

test('records nest four levels deep, and what lies deeper is one line', () => {
  const fifth = { level: 5, more: { level: 6 } };
  render(<KeyValueView data={{ a: { b: { c: { level: 4, d: fifth } } } }} />);
  shows('A', 'B', 'C', 'Level', '4', 'D', 'Level: 5 · More: …');
});

test('lists of records show how many there are, and the first twenty', () => {
  const rows = Array.from({ length: 21 }, (_, index) => ({ name: `Row ${index}` }));
  render(
    <KeyValueView data={{ rows, one: [{ name: 'Alone' }], mixed: [{ x: 1 }, null, 'AB_C'] }} />,
  );
  shows('21 items', 'Row 19', 'and 1 more', '1 item', 'Alone', '3 items', 'Not recorded', 'Ab c');
  expect(screen.queryByText('Row 20')).toBeNull();
});

test('the technical detail hides secrets at every depth and ends somewhere', () => {
  const data = { token: 't-1', people: [{ phone: '0701', name: 'x'.repeat(5000) }] };
  render(<KeyValueView data={data} />);
  expect(screen.queryByText(/t-1/)).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: SHOW }));
  const detail = screen.getByText(/"token": "\[hidden\]"/);
  expect(detail).toHaveTextContent(/"phone": "\[hidden\]"/);
  expect(detail.props.children).toHaveLength(4000);
  fireEvent.press(screen.getByRole('button', { name: 'Hide technical detail' }));
  expect(screen.queryByText(/hidden/)).toBeNull();
});

test.each([
  [{ token: 'secret' }, 'Nothing recorded.', true],
  [['a', { b: 1 }], 'a, B: 1', true],
  [null, 'Not recorded', false],
])('%j alone reads "%s"', (data, text, technical) => {
  render(<KeyValueView data={data} />);
  shows(text);
  expect(Boolean(screen.queryByText(SHOW))).toBe(technical);
  render(<KeyValueView data={data} technical={false} />);
  expect(screen.queryByText(SHOW)).toBeNull();
});

test('an older screen leads to the one that replaced it', async () => {
  const desk = await renderDesk(
    <SupersededNotice current="RiskDesk" label="Risk desk" what="Reviewing risk signals" />,
    sandbox.signInAs('risk-officer'),
    { route: 'RiskFlags' },
  );
  shows(
    'Older view. Reviewing risk signals is now done on the Risk desk. This screen is kept for administrators and old links.',
  );
  fireEvent.press(screen.getByRole('button', { name: 'Open Risk desk' }));
  expect(desk.opened()).toEqual({ name: 'RiskDesk', params: undefined });
});
