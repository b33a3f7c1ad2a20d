import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press } from '../../testing/steps';
import { WorkAlerts } from './WorkAlerts';

const sandbox = installSandbox();
const open = () =>
  renderDesk(<WorkAlerts />, sandbox.signInAs('support-officer'), { route: 'WorkAlerts' });

test('an alert that is marked as read leaves the unread ones', async () => {
  await open();
  await screen.findByText('5 unread among the latest 6 alerts (up to 100).');
  await press('Mark as read', 0);
  await screen.findByText('4 unread among the latest 6 alerts (up to 100).');
  expect(screen.queryByText('Order not accepted')).toBeNull();

  fireEvent.press(screen.getByText('Show all recent alerts'));
  expect(screen.getByText('Order not accepted')).toBeOnTheScreen();
  // Two of the six are read, and one of these leads nowhere.
  expect(screen.getAllByText('New')).toHaveLength(4);
  expect(screen.getAllByText('Open related work')).toHaveLength(4);
});

test('an alert opens what it is about', async () => {
  const desk = await open();
  fireEvent.press(await screen.findByText('Open chats'));
  expect(desk.opened()).toEqual({
    name: 'DeepLink',
    params: { type: 'CHAT_THREAD', id: 'thread-1', mode: 'detail' },
  });
});

test('what could not be marked stays, and so do its buttons', async () => {
  sandbox.answer('POST', '/operations/alerts/alert-1/read', 500, { error: 'No.' });
  await open();
  await press('Mark as read', 0);
  await screen.findByText('Could not mark the alert as read. Try again.');
  await waitFor(() =>
    expect(screen.getAllByRole('button', { name: 'Mark as read' })[0]).toBeEnabled(),
  );
});
