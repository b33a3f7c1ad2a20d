import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { Briefing } from './Briefing';
import { Dashboard } from './Dashboard';
import { Overview } from './Overview';
import { Scorecard } from './Scorecard';

const sandbox = installSandbox();
const open = (desk: ReactElement) => renderDesk(desk, sandbox.signInAs('city-manager'));

test('the dashboard marks exceptions only, and keeps its counts when a refresh fails', async () => {
  const card = { unit: 'orders', definition: 'Now.' };
  sandbox.answer('GET', '/operations/dashboard/summary', 200, {
    scope: 'Kampala',
    generated_at: '2026-01-01T10:00:00Z',
    exceptions: [
      { ...card, key: 'held', label: 'Held', value: 2 },
      { ...card, key: 'disputed', label: 'Disputed', value: 0 },
    ],
    pipeline: [{ ...card, key: 'new', label: 'New', value: 900 }],
  });
  const { queries } = await open(<Dashboard />);
  await screen.findByText('Order and delivery counts for Kampala · refreshes every 30s');
  expect(screen.getAllByText('needs attention')).toHaveLength(1);

  sandbox.answer('GET', '/operations/dashboard/summary', 500, { error: 'Not now.' });
  await queries.refetchQueries();
  await screen.findByText("Couldn't load the dashboard counts");
  screen.getByText('New (orders)');
});

test('the overview follows the chosen country and city', async () => {
  const choose = async (chooser: string, option: string) => {
    fireEvent.press(screen.getByRole('button', { name: chooser }));
    fireEvent.press(await screen.findByText(option));
  };
  await open(<Overview />);
  await screen.findByText('Everything · 1 countries');
  await choose('Country', 'Uganda');
  await screen.findByText('Uganda · 6 cities');
  await choose('City', 'Jinja');
  await waitFor(() => expect(screen.getAllByText('Jinja').length).toBeGreaterThan(1));
  await choose('Country', 'All countries');
  await screen.findByText('Everything · 1 countries');
  expect(screen.queryByRole('button', { name: 'City' })).toBeNull();
});

test('a question about the queues is answered, refused or failed', async () => {
  const ASK = '/operations/assistant/ask';
  await open(<Briefing />);
  await screen.findByText('Order anomaly · VM-1001');
  fireEvent.press(screen.getByText('Search operational queues'));
  const field = screen.getByPlaceholderText('e.g. Which settlements are waiting?');
  const ask = async (question: string, shown: string) => {
    fireEvent.changeText(field, question);
    fireEvent.press(screen.getByRole('button', { name: 'Ask' }));
    await screen.findByText(shown);
  };
  fireEvent.changeText(field, '  ');
  expect(screen.getByRole('button', { name: 'Ask' })).toBeDisabled();
  await ask(' Which settlements wait? ', 'List settlements · 2 item(s)');
  expect(sandbox.sentTo('POST', ASK)).toEqual([{ query: 'Which settlements wait?' }]);
  sandbox.answerOnce('POST', ASK, 200, { status: 'UNRECOGNIZED', reason: 'Say it differently.' });
  await ask('Hm?', 'Say it differently.');
  expect(screen.queryByText(/^List settlements/)).toBeNull();
  sandbox.answerOnce('POST', ASK, 500, { error: 'Not now.' });
  await ask('Hm?', 'Not now.');
  sandbox.loseAnswer();
  await ask('Hm?', 'No connection');
});

test('the scorecard compares only what the newest week has', async () => {
  const metric = { label: 'On time', definition: 'By the promise.', unit: 'ratio' };
  const week = (from: string, keys: string[], value: number) => ({
    from,
    to: '2026-01-11',
    metrics: keys.map((key) => ({
      ...metric,
      key,
      value,
      available: true,
      denominator: 10,
      sample: 5,
      sampled: true,
    })),
  });
  sandbox.answer('GET', '/operations/ops-metrics/scorecard', 200, {
    scope: 'Kampala',
    note: 'A note.',
    weeks: [
      week('2026-01-05', ['on_time'], 0.9),
      week('2025-12-29', ['older'], 0.7),
      week('2025-12-22', ['on_time', 'older'], 0.8),
    ],
  });
  const { queries } = await open(<Scorecard />);
  await screen.findByText('01-05 – 01-11');
  screen.getByText('0 of 10');
  screen.getByText('from 5 (newest only)');
  expect(screen.queryByText('80%')).toBeNull();
  fireEvent.press(screen.getByText('Compare four weeks'));
  screen.getByText('80%');
  expect(screen.queryByText('70%')).toBeNull();

  sandbox.answer('GET', '/operations/ops-metrics/scorecard', 500, { error: 'Not now.' });
  await queries.refetchQueries();
  await screen.findByText("Couldn't compute the scorecard");
  expect(screen.queryByText('90%')).toBeNull();
});

test('figures that wait for a connection are said to be missing', async () => {
  sandbox.switches.set({ gone: true });
  await open(<Dashboard />);
  await screen.findByText("Couldn't load the dashboard counts");
  expect(screen.queryByText('No counts yet')).toBeNull();
});
