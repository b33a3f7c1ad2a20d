import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { Help } from './Help';

const sandbox = installSandbox();
const FAQ = '/operations/help/faq';

const open = (params?: AppStackParams['Help']) =>
  renderDesk(<Help />, sandbox.signInAs('support-officer'), { route: 'Help', params });
const question = (name: string | RegExp) => screen.findByRole('button', { name });
const search = (text: string) => {
  fireEvent.changeText(screen.getByLabelText('Search help'), text);
  fireEvent(screen.getByLabelText('Search help'), 'submitEditing');
};

test('an address opens its question, and a related one takes its place in the address', async () => {
  const desk = await open({ categoryId: 'orders', questionSlug: 'late-rider' });
  expect(await question(/does not move/)).toBeExpanded();
  // Named twice by the answer.
  expect(screen.getAllByText('Open Dispatch')).toHaveLength(1);

  fireEvent.press(screen.getByRole('link', { name: /no PIN/ }));
  expect(await question(/no PIN/)).toBeExpanded();
  expect(await question(/does not move/)).toBeCollapsed();
  expect(desk.opened().params).toEqual({ categoryId: 'orders', questionSlug: 'customer-no-pin' });

  fireEvent.press(await question(/no PIN/));
  expect(await question(/no PIN/)).toBeCollapsed();
  fireEvent.press(screen.getByText('All categories'));
  await screen.findByText('Popular questions');
});

test('a found question opens within its category, and unknown ids are skipped', async () => {
  sandbox.answer('GET', `${FAQ}/search`, 200, { results: ['gone/away', 'orders/wrong-item'] });
  const { goBack } = await open();
  await screen.findByText('Popular questions');
  search('wrong');
  await screen.findByText('Results for "wrong"');
  fireEvent.press(await question(/wrong item/));
  await screen.findByText('Orders and deliveries');
  expect(await question(/wrong item/)).toBeExpanded();
  expect(screen.getByLabelText('Search help').props.value).toBe('');
  await goBack();
  await screen.findByText('Results for "wrong"');
});

test('results never stand under another search', async () => {
  await open();
  await screen.findByText('Popular questions');
  search('wrong');
  await screen.findByText('Results for "wrong"');
  sandbox.switches.set({ slowMs: 50 }, `${FAQ}/search`);
  search('wrong item');
  expect(screen.queryByText(/Results for/)).toBeNull();
  expect(screen.getByText('Popular questions')).toBeOnTheScreen();
  await screen.findByText('Results for "wrong item"');
});

test('when the service cannot search, longer words are looked for here', async () => {
  sandbox.answer('GET', `${FAQ}/search`, 500, { error: 'No.' });
  await open();
  await screen.findByText('Popular questions');
  search('PIN of');
  await screen.findByText('Results for "PIN of"');
  expect(screen.getAllByText(/PIN/).length).toBeGreaterThan(1);
  expect(screen.queryByText(/return/)).toBeNull();
  search('no');
  await screen.findByText('No question matches. Try other words, or ask Vemora AI.');
  search('n');
  await waitFor(() => expect(screen.getByText('Popular questions')).toBeOnTheScreen());
});

test('a search among answers that could not be read claims no result', async () => {
  sandbox.answer('GET', FAQ, 500, { error: 'Not now.' });
  const { allRead } = await open();
  await screen.findByText('Could not load the help answers');
  search('wrong');
  await waitFor(() => expect(sandbox.sentTo('GET', `${FAQ}/search?q=wrong`)).toHaveLength(1));
  await allRead();
  expect(screen.queryByText(/^No question matches/)).toBeNull();
});
