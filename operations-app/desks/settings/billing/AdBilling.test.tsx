import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, type } from '../../../testing/steps';
import { AdBilling } from './AdBilling';

const sandbox = installSandbox();
const READ = '/operations/advertising-billing';
const SAVE = '/operations/advertising-billing/policy';

const edit = async () => {
  await waitFor(() => expect(button('Review current rules and edit')).toBeEnabled());
  await press('Review current rules and edit');
};
const open = () => renderDesk(<AdBilling />, sandbox.signInAs('ceo'), { route: 'Settings' });

test('a new version is sent as it was typed, without the decisions that are still open', async () => {
  await open();
  await edit();
  expect(screen.getByLabelText(/^Attribution window/).props.value).toBe('24');
  await type(/^Qualifying/, 'DELIVERED, , SETTLEMENT_ELIGIBLE');
  await type(/^Fee rate/, ' 7.50 ');
  await type(/^Fee basis/, ' ');
  await press('Charges: OFF');
  await press('Save version');
  const summary = screen.getByText(/^Platform default — charges ON/);
  expect(summary).toHaveTextContent(/Qualifying order states: DELIVERED,SETTLEMENT_ELIGIBLE/);
  expect(summary).toHaveTextContent(/Fee basis: Not set/);

  await press('Confirm');
  await screen.findByText('Saved as a new version; the previous one is kept.');
  expect(sandbox.sentTo('PUT', SAVE)).toEqual([
    {
      chargesEnabled: true,
      attributionWindowHours: '24',
      attributionModel: 'LAST_CLICK',
      qualifyingStates: ['DELIVERED', 'SETTLEMENT_ELIGIBLE'],
      feeRate: '7.50',
    },
  ]);
  expect(screen.queryByText('Save version')).toBeNull();
});

test('rules that changed before Confirm are not overwritten', async () => {
  await open();
  await edit();
  await press('Save version');
  sandbox.answer('GET', READ, 200, {
    active: false,
    switchOn: true,
    missing: [],
    policy: { policy_id: 'billing-9', charges_enabled: true },
  });
  fireEvent.press(button('Confirm'));
  await screen.findByText('Rules changed. Review them again.');
  expect(sandbox.sentTo('PUT', SAVE)).toEqual([]);
  expect(button('Confirm')).toBeDisabled();
});

test('a city can be typed letter by letter, though no city has half its name', async () => {
  await open();
  await edit();
  await type(/^City id/, 'kamp');
  await screen.findByText('There is no city with this id.');
  await type(/^City id/, 'kampala');
  await edit();
  expect(screen.getByLabelText(/^Attribution window/).props.value).toBe('');
  await press('Save version');
  await press('Confirm');
  await waitFor(() =>
    expect(sandbox.sentTo('PUT', SAVE)).toEqual([{ cityId: 'kampala', chargesEnabled: false }]),
  );
});
