import { screen } from '@testing-library/react-native';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, press, see, settle, type } from '../../../testing/steps';
import { FullRefundPolicyPanel } from './FullRefundPolicyPanel';
import { PaymentAlertsPanel } from './PaymentAlertsPanel';

const sandbox = installSandbox();
const ALERTS = '/operations/payment-alert-policies';
const CHECK = `${ALERTS}/check`;

const me = () => sandbox.signInAs('country-ceo');

test('an alert is saved for one provider or for all', async () => {
  await renderDesk(<PaymentAlertsPanel />, me());
  await see('MTN: 5 failures in 15 min · on');
  await see('All providers: 20 failures in 60 min · off');
  await type('Reason', 'Fewer alerts');
  await type('Window (minutes)', '30');
  expect(button('Save')).toBeDisabled();
  await type('Failed attempts', '12');
  await press('Save');
  await see('All providers: 12 failures in 30 min · off');
  await choose('Provider', 'Airtel');
  await choose('Alert', 'On');
  await type('Reason', 'It fails often');
  await press('Save');
  await see('AIRTEL: 12 failures in 30 min · on');
  await see('Saved. Recorded with your name.', -1);
  const same = { window_minutes: '30', failed_attempts_count: '12' };
  expect(sandbox.sentTo('PUT', ALERTS)).toEqual([
    { ...same, provider: null, enabled: false, reason: 'Fewer alerts' },
    { ...same, provider: 'AIRTEL', enabled: true, reason: 'It fails often' },
  ]);
});

test('an alert that is on stays on when only its numbers are changed', async () => {
  await renderDesk(<PaymentAlertsPanel />, me());
  await see(/^MTN: 5/);
  await type('Window (minutes)', '30');
  await type('Failed attempts', '12');
  await type('Reason', 'Fewer alerts');
  await choose('Provider', 'MTN');
  await press('Save');
  await see('MTN: 12 failures in 30 min · on');
  // The next one has a state of its own.
  await choose('Provider', 'All');
  await type('Reason', 'Fewer alerts');
  await press('Save');
  await see('All providers: 12 failures in 30 min · off');
});

test('what was refused for one provider is not told beside another', async () => {
  sandbox.answer('PUT', ALERTS, 409, { error: 'That is too often.' });
  await renderDesk(<PaymentAlertsPanel />, me());
  await see(/^MTN: 5/);
  await choose('Provider', 'MTN');
  await type('Window (minutes)', '1');
  await type('Failed attempts', '1');
  await type('Reason', 'More alerts');
  await press('Save');
  await see('That is too often.');
  await choose('Provider', 'Airtel');
  const told = await screen.findByTestId('floating-messages');
  expect(told).toHaveTextContent('MTN That is too often.');
  expect(screen.getAllByText('That is too often.')).toHaveLength(1);
});

test('an alert is saved only once the stored ones are known', async () => {
  sandbox.answer('GET', ALERTS, 500, { error: 'Not now.' });
  await renderDesk(<PaymentAlertsPanel />, me());
  await see('Not now.');
  await type('Window (minutes)', '30');
  await type('Failed attempts', '12');
  await type('Reason', 'Fewer alerts');
  expect(button('Save')).toBeDisabled();
});

test("a colleague's alert that the screen has read meanwhile isn't undone", async () => {
  const { queries } = await renderDesk(<PaymentAlertsPanel />, me());
  await see(/^MTN: 5/);
  await choose('Provider', 'MTN');
  await type('Window (minutes)', '30');
  await type('Failed attempts', '12');
  await type('Reason', 'Fewer alerts');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ provider?: string; window_minutes: number }[]>(
        sandbox,
        ALERTS,
        (all) => {
          for (const one of all) if (one.provider === 'MTN') one.window_minutes = 45;
        },
      );
      await settle(() => queries.refetchQueries());
      await see(/^MTN: 5 failures in 45/);
    },
    send: () => press('Save'),
    says: /^This has changed meanwhile/,
  });
});

test('payments are checked only on request, and afresh each time', async () => {
  await renderDesk(<PaymentAlertsPanel />, me());
  await see(/^MTN: 5/);
  expect(sandbox.sentTo('GET', CHECK)).toHaveLength(0);
  await press('Check now');
  await see('MTN: 6 failed in 15 min (alert at 5) · reached');
  sandbox.answer('GET', CHECK, 403, { error: 'Not now.' });
  await press('Check now');
  await see('Not now.');
  await see(/^MTN: 6 failed/);
  expect(sandbox.sentTo('GET', CHECK).length).toBeGreaterThan(1);
});

test('a check without a connection fails, in place of passing off the one before as new', async () => {
  await renderDesk(<PaymentAlertsPanel />, me());
  await press('Check now');
  await see(/^MTN: 6 failed/);
  sandbox.switches.set({ gone: true });
  await press('Check now');
  await see("Couldn't check the payments");
});

test('the old refund rules keep their order; a failed reading of them says so', async () => {
  const rule = { threshold: '100000', currency: 'UGX', effective_from: '2025-03-10T07:15:00Z' };
  sandbox.answer('GET', '/operations/full-refund-approval-policy', 403, { error: 'No.' });
  await renderDesk(<FullRefundPolicyPanel />, me());
  await see('Could not load old rules');
  sandbox.answer('GET', '/operations/full-refund-approval-policy', 200, {
    history: [
      rule,
      {
        ...rule,
        threshold: '5',
        effective_from: '2024-09-01T06:00:00Z',
        effective_to: rule.effective_from,
      },
    ],
  });
  await press('Try again');
  await see(/^100000 UGX · [^–]+$/);
  expect(screen.getByText(/^5 UGX · .+ – /)).toBeOnTheScreen();
});
