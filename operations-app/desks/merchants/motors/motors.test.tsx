import { fireEvent, screen } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../../testing/steps';
import { MerchantAccounts } from '../MerchantAccounts';

const sandbox = installSandbox();
const ROOT = '/operations/partners/merchant-accounts';
const BUSINESS = `${ROOT}/merchants/merchant-105/asset-entitlements`;
const REASON = 'Reason (saved in the decision history)';
const CONFIRM = 'I checked this business and my decision';

const open = (params?: object, person: PersonId = 'country-ceo') =>
  renderDesk(<MerchantAccounts />, sandbox.signInAs(person), {
    route: 'MerchantAccounts',
    params: { focus: 'MOTORS', ...params },
  });

test('a business is found, checked and allowed to sell', async () => {
  const { opened } = await open();
  await see('1–25 of 31');
  await press('Next page');
  await see('26–31 of 31');
  await type('Find business by name', ' jinja ROAD car ');
  await press('Find business');
  await see('1–1 of 1');
  await settle(() => {
    fireEvent.press(screen.getByText('Jinja Road Car Bond'));
  });
  await see('Current status: Waiting for approval');

  await press('Vehicle dealer — selected');
  await press('Allow selling / save roles');
  await type(REASON, ' Yard visited ');
  await press(CONFIRM);
  expect(button('Save decision')).toBeDisabled();
  await press('Vehicle broker');
  await press('Vehicle dealer');
  expect(button('Save decision')).toBeDisabled();
  await press(CONFIRM);
  await press('Save decision');
  await see('Decision saved.');
  await see('None waiting');
  expect(opened().params).toEqual({ focus: 'MOTORS', q: 'jinja ROAD car' });
  expect(sandbox.sentTo('POST', BUSINESS)).toEqual([
    {
      vertical: 'MOTORS',
      status: 'ACTIVE',
      reason: 'Yard visited',
      confirm: true,
      expectedVersion: 1,
      motorsRoles: ['DEALER', 'BROKER'],
    },
  ]);
});

test('a colleague was faster: nothing goes out until the business was read and checked again', async () => {
  const { queries } = await open({ businessId: 'merchant-105' });
  await press('Pause selling');
  await type(REASON, 'Stolen car');
  await press(CONFIRM);
  sandbox.answerOnce('POST', BUSINESS, 409, { error: 'Changed.' });
  await press('Save decision');
  await see('Changed. — Reload before deciding again.');
  expect(button('Save decision')).toBeDisabled();
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('Stolen car');
  await press('Reload business');
  await gone(/^Changed/);
  expect(screen.queryByLabelText(REASON)).toBeNull();

  await press('Remove approval');
  await type(REASON, 'Stolen car');
  await press(CONFIRM);
  expect(button('Save decision')).toBeEnabled();
  const entry = { vertical: 'MOTORS', status: 'ACTIVE', version: 7 };
  sandbox.answer('GET', BUSINESS, 200, { merchantId: 'merchant-105', verticals: [entry] });
  await settle(() => queries.refetchQueries({ queryKey: ['merchant-accounts'] }));
  await see(CONFIRM);
  expect(button('Save decision')).toBeDisabled();
});

test('a version that is missing is left out; another merchant than the wanted one is not decided', async () => {
  const entry = { vertical: 'MOTORS', status: 'ACTIVE' };
  sandbox.answer('GET', BUSINESS, 200, { merchantId: 'merchant-9', verticals: [entry] });
  const { queries } = await open({}, 'merchant-officer');
  await see('Only workers for all cities see this list.');
  await press('Look up a specific merchant ID');
  await type('Merchant ID', 'merchant-l05');
  await press('Open merchant');
  await see('This merchant does not exist.');
  await press('Back to businesses');
  expect(screen.getByLabelText('Merchant ID')).toHaveDisplayValue('merchant-l05');
  await type('Merchant ID', ' merchant-105 ');
  await press('Open merchant');
  await press('Do not approve');
  await type(REASON, 'No yard');
  await press(CONFIRM);
  expect(button('Save decision')).toBeDisabled();
  sandbox.answer('GET', BUSINESS, 200, { merchantId: 'merchant-105', verticals: [entry] });
  await settle(() => queries.refetchQueries({ queryKey: ['merchant-accounts'] }));
  await press('Save decision');
  expect(sandbox.sentTo('POST', BUSINESS)).toEqual([
    { vertical: 'MOTORS', status: 'DENIED', reason: 'No yard', confirm: false },
  ]);
});

test('a business without an entry for vehicles says so', async () => {
  sandbox.answer('GET', BUSINESS, 200, { merchantId: 'merchant-105', verticals: [] });
  await open({ businessId: 'merchant-105' });
  await see(/^This merchant has no record for Vemora Motors/);
});
