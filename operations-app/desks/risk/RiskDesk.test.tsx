import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { RiskDesk } from './RiskDesk';

const sandbox = installSandbox();
const DESK = '/operations/risk-desk';
const ONE_CASE = '#G-4001 · Customer · Five accounts on one phone';

const open = (params?: AppStackParams['RiskDesk'], person: PersonId = 'risk-officer') =>
  renderDesk(<RiskDesk />, sandbox.signInAs(person), { route: 'RiskDesk', params });
const asked = (query: string) => sandbox.sentTo('GET', `${DESK}?${query}`).length;

test('the queue is narrowed by tab, search and filters, always from its first page', async () => {
  await open({ page: '2' });
  await see(/^Page 2 of/);
  await type('Search risk cases', 'k');
  await type('Search risk cases', ' rider ');
  await waitFor(() => expect(asked('tab=OPEN&page=1&q=rider')).toBe(1));
  await press('More filters');
  await press('Rider');
  await press('HIGH');
  await press('Sort: Oldest');
  fireEvent.press(screen.getByRole('tab', { name: /^Investigating \d+$/ }));
  await waitFor(() =>
    expect(asked('tab=INVESTIGATING&page=1&q=rider&subject=RIDER&severity=HIGH&sort=oldest')).toBe(
      1,
    ),
  );
  await press('• Sort: Oldest');
  await press('Sort: Severity');
  await waitFor(() =>
    expect(asked('tab=INVESTIGATING&page=1&q=rider&subject=RIDER&severity=HIGH')).toBe(1),
  );
});

test('a case is opened from its row', async () => {
  const { opened } = await open({ q: 'five customer' });
  await press('Open case');
  await waitFor(() =>
    expect(opened()).toEqual({ name: 'RiskCase', params: { flagId: 'flag-4001' } }),
  );
});

test('after a failed refresh the counts stay, and rows and figures go', async () => {
  const { queries } = await open();
  await press('Show summary');
  await see(/Oldest unresolved/);
  sandbox.answer('GET', DESK, 503, { error: 'The queue rests.' });
  await act(() => queries.refetchQueries({ queryKey: ['risk-desk'] }));
  await see("Couldn't load the risk desk");
  expect(screen.queryByText(/Oldest unresolved/)).toBeNull();
  expect(screen.queryByText(ONE_CASE)).toBeNull();
  expect(screen.getByText(/^\d+ cases · updated/)).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: /^• Needs review \d+$/ })).toBeSelected();
});

test('without the Risk module the desk says so', async () => {
  await open(undefined, 'finance-officer');
  await see('Risk needs the Risk module.');
});
