import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see, type } from '../../testing/steps';
import { SupportQueue } from './SupportQueue';

const sandbox = installSandbox();
const DESK = '/operations/support/desk';
const ACCEPT = '/operations/support/cases/case-2001/accept';
const FIRST = /^#E-2001 · Customer was charged twice/;

const open = (params?: AppStackParams['SupportQueue'], person: PersonId = 'support-officer') =>
  renderDesk(<SupportQueue />, sandbox.signInAs(person), { route: 'SupportQueue', params });

const asked = (query: string) => sandbox.sentTo('GET', `${DESK}?${query}`).length;
/** The most urgent case stands first. */
const acceptFirst = () => press('Accept', 0);

test('an agent takes the most urgent case and goes on to it', async () => {
  const { opened } = await open();
  await see(FIRST);
  await acceptFirst();
  await waitFor(() =>
    expect(opened()).toEqual({ name: 'SupportCaseDetail', params: { caseId: 'case-2001' } }),
  );
  expect(sandbox.sentTo('POST', ACCEPT)).toEqual([{ expectedVersion: 1 }]);
});

test('a case opens also when its row leaves the list before the answer', async () => {
  const { opened, queries } = await open();
  await see(FIRST);
  const { answer, give } = heldAnswer<void>();
  const real = globalThis.fetch;
  globalThis.fetch = (async (address: string, request) => {
    if (address.endsWith(ACCEPT)) await answer;
    return real(address, request);
  }) as typeof fetch;
  await acceptFirst();
  const [taken] = sandbox.world.supportCases.splice(0, 1);
  await act(() => queries.refetchQueries({ queryKey: ['support-desk'] }));
  await gone(FIRST);
  sandbox.world.supportCases.unshift(taken as never);
  await act(async () => give());
  await waitFor(() => expect(opened().name).toBe('SupportCaseDetail'));
});

test('whoever comes too late reads so in the row, which then shows who was faster', async () => {
  const { opened } = await open();
  await see(FIRST);
  const [taken] = sandbox.world.supportCases;
  Object.assign(taken as object, { holder: 'ceo', status: 'ASSIGNED', version: 2 });
  await acceptFirst();
  await see('Stale case version.');
  await see('Assigned to another worker · assistant thread');
  expect(opened().name).toBe('SupportQueue');
});

test('the queue is narrowed by tab, search and filters, always from its first page', async () => {
  await open({ page: '2' });
  await see('Page 2 of 3');
  expect(screen.getByRole('tab', { name: /^• All open \d+$/ })).toBeSelected();
  await type('Search support cases', 'k');
  await type('Search support cases', ' kaggwa ');
  await waitFor(() => expect(asked('tab=ALL&page=1&q=kaggwa')).toBe(1));
  expect(asked('tab=ALL&page=2&q=kaggwa') + asked('tab=ALL&page=1&q=k')).toBe(0);

  await press('More filters');
  await press('Urgent');
  await press('Unassigned');
  fireEvent.press(screen.getByRole('tab', { name: /^Waiting for support/ }));
  await waitFor(() =>
    expect(asked('tab=WAITING&page=1&q=kaggwa&priority=URGENT&assigned=unassigned')).toBe(1),
  );
  await see(/^1 cases · sorted by priority, then the oldest first · updated/);
  expect(screen.queryByText(/^Page/)).toBeNull();
});

test('a case is found by its number as the list writes it', async () => {
  await open();
  await type('Search support cases', '#E-2001');
  await see(/^1 cases ·/);
  await see(FIRST);
});

test('the cases of one customer leave out what speaks of the whole desk', async () => {
  await open({ customerId: 'customer-2', tab: 'RESOLVED' });
  await see(/^#E-1987/);
  expect(screen.getByRole('tab', { name: '• Resolved' })).toBeSelected();
  expect(screen.queryByRole('button', { name: /summary|^Partner Support chats/ })).toBeNull();
  await press('Show all customers');
  await see(FIRST);
  expect(screen.getByRole('tab', { name: /^• All open/ })).toBeSelected();
});

test('a desk that fails takes its rows and figures away until it is read again', async () => {
  const { queries } = await open();
  await press('Show summary');
  await see(/Median first response/);
  sandbox.answerOnce('GET', DESK, 503, { error: 'The queue rests.' });
  sandbox.answer('GET', DESK, 503, { error: 'The queue rests.' });
  await act(() => queries.refetchQueries({ queryKey: ['support-desk'] }));
  await see("Couldn't load the support desk");
  expect(screen.queryByText(/Median first response|^#E-2001|cases · sorted/)).toBeNull();
  expect(screen.getByRole('tab', { name: '• All open' })).toBeSelected();
});

test('workers who are no support agents read whom to ask', async () => {
  await open(undefined, 'finance-officer');
  await see('Support is for support agents. Ask a senior Trust reviewer for the support role.');
});

test('a partner is answered, and the conversation marked resolved', async () => {
  const RESOLVE = '/operations/support/partner-chats/partner-support-2/resolve';
  await open();
  await press(/^Partner Support chats/);
  await see('Kololo Pork Joint');
  await type('Search conversations', 'OFF SHIFT');
  await gone('Kololo Pork Joint');
  fireEvent.press(await see('Doreen Apio'));
  sandbox.answerOnce('POST', RESOLVE, 500, { error: 'No.' });
  await press('Mark resolved');
  await see('Could not mark resolved. Check the conversation and try again.');
  await press('Mark resolved');
  await see(/Case resolved/);
  expect(screen.queryByText(/^Could not mark resolved/)).toBeNull();
});
