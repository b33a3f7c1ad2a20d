import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { REQUEST_TIMEOUTS_MS } from '@vemora/ui';
import { Share, Text } from 'react-native';
import { useAppNavigation } from '../../desk-kit/navigation';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, pressInDialog, type } from '../../testing/steps';
import { Settings } from './Settings';

const sandbox = installSandbox();
const open = (tab?: string, who: 'ceo' | 'support-officer' = 'ceo') =>
  renderDesk(<Settings />, sandbox.signInAs(who), { route: 'Settings', params: { tab } });

function WithLink() {
  const { goTo } = useAppNavigation();
  return (
    <>
      <Text onPress={() => goTo('Settings', { tab: 'exports' })}>To the exports</Text>
      <Settings />
    </>
  );
}

test('a link to a tab leads there each time it is followed', async () => {
  await renderDesk(<WithLink />, sandbox.signInAs('ceo'), {
    route: 'Settings',
    params: { tab: 'nowhere' },
  });
  expect(screen.getByText('Choose a setting')).toBeOnTheScreen();
  for (const _time of ['first', 'second']) {
    fireEvent.press(screen.getByText('To the exports'));
    fireEvent.press(await screen.findByText('All settings'));
  }
  expect(screen.getByText('Choose a setting')).toBeOnTheScreen();
});

test('a launch that is not ready shows what fails, and leads to screens that exist', async () => {
  const desk = await open('checklist');
  await screen.findByText('Not ready: 1 blocker(s) and 2 warning(s) failing.');
  expect(screen.getByText('1 of 4 checks pass.')).toBeOnTheScreen();
  expect(screen.getByText('This app has no screen "DroneDesk".')).toBeOnTheScreen();
  await press('Open the screen', 1);
  expect(desk.opened()).toEqual({ name: 'CityPricing', params: { tab: 'rates' } });
});

test('who leaves before a switch of the work alerts is refused is told all the same', async () => {
  sandbox.answer('PUT', '/operations/alert-preferences', 409, { error: 'Not while on duty.' });
  sandbox.switches.set({ slowMs: 50 }, '/operations/alert-preferences');
  await open('alerts');
  const [first] = await screen.findAllByRole('button', { name: /^[✓✕]/ });
  fireEvent.press(first);
  fireEvent.press(screen.getByText('All settings'));
  await screen.findByRole('button', { name: /Work alerts. Not while on duty./ });
});

test.each(['access', 'billing', 'events'])('%s shows others only the refusal', async (tab) => {
  await open(tab, 'support-officer');
  await screen.findByText('Only Operations administrators can do this.');
  expect(screen.queryByRole('header', { name: /Dead letters|Prepaid|History/ })).toBeNull();
  expect(screen.queryByLabelText(/City id/)).toBeNull();
});

test.each(['access', 'billing', 'events'])('%s calls a late answer no refusal', async (tab) => {
  const patience = jest.replaceProperty(REQUEST_TIMEOUTS_MS, 'read', 20 as never);
  sandbox.switches.set({ slowMs: 500 });
  await open(tab);
  await screen.findAllByText(/^No answer from Vemora in time/);
  expect(screen.queryByText(/^Only Operations administrators/)).toBeNull();
  expect(screen.getAllByRole('button', { name: 'Try again' })[0]).toBeEnabled();
  patience.restore();
});

test('administrators are granted and revoked for a reason', async () => {
  await open('access');
  await screen.findByText('Grant administrator access');
  await type('Operator id', ' risk-officer ');
  await type('Reason (required, recorded)', 'no ');
  expect(button('Grant administrator')).toBeDisabled();
  expect(button('Revoke Grace Namuli')).toBeDisabled();
  await type('Reason (required, recorded)', ' Stands in for Samuel ');
  await press('Grant administrator');
  await screen.findByText(
    'Grant administrator access to risk-officer. Reason: Stands in for Samuel',
  );
  await press('Confirm');
  await screen.findByText('Administrator access granted.');
  expect(sandbox.sentTo('POST', '/operations/operations-admins')).toEqual([
    { operatorId: 'risk-officer', reason: 'Stands in for Samuel' },
  ]);

  await screen.findByText(/^Isaac Kato · since/);
  // The reason has gone with its change.
  expect(button('Revoke Isaac Kato')).toBeDisabled();
  await type('Reason (required, recorded)', 'Is back');
  await press('Revoke Isaac Kato');
  expect(screen.getByText('Revoke Isaac Kato?')).toBeOnTheScreen();
  await press('Confirm');
  await screen.findByText('Administrator access revoked.');
  await screen.findByText(/risk-officer: granted .* · revoked .* by ceo/);
});

test('access that a colleague has revoked meanwhile is not revoked again', async () => {
  await open('access');
  await screen.findByText('Grant administrator access');
  await type('Reason (required, recorded)', 'Has left');
  await press('Revoke Grace Namuli');
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', '/operations/operations-admins', 200, { admins: [], history: [] }),
    send: () => press('Confirm'),
  });
});

test('an export covers its days and is handed over as a named table', async () => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await open('exports');
  await type('From (YYYY-MM-DD)', '2026-02-30');
  expect(button('Export orders')).toBeDisabled();
  await type('From (YYYY-MM-DD)', '2026-02-01');
  await type('To (YYYY-MM-DD)', '2026-02-28');
  await type('City id (optional)', ' kampala ');

  await press('Export orders');
  await waitFor(() => expect(button('Export audit log')).toBeEnabled());
  await press('Export audit log');
  await waitFor(() => expect(share).toHaveBeenCalledTimes(2));
  const days = 'from=2026-02-01&to=2026-02-28';
  expect(sandbox.sentTo('GET', `/operations/exports/orders?${days}&cityId=kampala`)).toHaveLength(
    1,
  );
  expect(sandbox.sentTo('GET', `/operations/audit-export?${days}`)).toHaveLength(1);
  expect(share.mock.calls.map(([content]) => content.title)).toEqual([
    'vemora-orders-2026-02-01-to-2026-02-28.csv',
    'vemora-audit-2026-02-01-to-2026-02-28.csv',
  ]);
  expect(share.mock.calls[0]?.[0]).toMatchObject({ message: expect.stringContaining('VM-1001') });

  share.mockRejectedValueOnce(new Error('Too large'));
  await waitFor(() => expect(button('Export fees')).toBeEnabled());
  await press('Export fees');
  await screen.findByText('The export failed.');
});

test('given-up deliveries are replayed, and old events are only counted by a dry run', async () => {
  await open('events');
  await screen.findByText(/^Delivery is on · 3 waiting · 2 dead-lettered/);
  await screen.findByText('The customer has no phone number.');
  expect(screen.getByText(/2 dead lettered$/)).toBeOnTheScreen();
  await type('Reason for a replay (required)', 'four ');
  expect(button('Replay ORDER_ACCEPTED → notifications')).toBeDisabled();
  await type('Reason for a replay (required)', 'Number was added');
  await press('Replay ORDER_ACCEPTED → notifications');
  await pressInDialog('Replay');
  await screen.findByText(/^1 deliveries reopened \(1 events\)/);
  await waitFor(() => expect(screen.queryByText('The customer has no phone number.')).toBeNull());
  expect(sandbox.sentTo('POST', '/operations/event-delivery/replay')).toEqual([
    { deliveryIds: ['delivery-4'], reason: 'Number was added' },
  ]);

  sandbox.answerOnce('POST', '/operations/event-delivery/retention-runs', 200, {
    mode: 'dry-run',
    classes: [{ eligible: 300, purged: 0 }],
    attempts: { eligible: 20, purged: 0 },
  });
  await press('Dry run now');
  await screen.findByText('Dry run: 320 rows would be purged. Nothing was changed.');
  expect(sandbox.sentTo('POST', '/operations/event-delivery/retention-runs')).toEqual([
    { apply: false },
  ]);
});
