import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, type } from '../../../testing/steps';
import { Trust0161Tab } from './Trust0161Tab';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const open = () => renderDesk(<Trust0161Tab tab="compliance" />, sandbox.signInAs('risk-officer'));

test('a listing is flagged once it has a reason and a message', async () => {
  await open();
  await type('Listing id', 'product-2');
  await type('Message the merchant reads', 'Say what is in it.');
  expect(button('Raise flag')).toBeDisabled();
  await press('Missing information');
  await press('warning');
  await press('Raise flag');
  await see('Flag raised; the merchant was told.');
  expect(sandbox.sentTo('POST', `${ROOT}/listings/product-2/flags`)).toEqual([
    {
      listing: 'product-2',
      reasonCode: 'MISSING_INFORMATION',
      flagStatus: 'WARNING',
      merchantMessage: 'Say what is in it.',
      requiredAction: '',
      note: '',
    },
  ]);
  // Neither the same merchant nor the next listing's is told it again.
  await type('Listing id', 'product-3');
  expect(button('Raise flag')).toBeDisabled();
});

test('merchants and drafts are looked up, and a failure takes the last answer away', async () => {
  await open();
  await type('Merchant (merchant) id', 'merchant-7');
  await press('Look up');
  await see('If the next one is confirmed: suspend listings for 14 days');
  await see('Flag · Phone charger · PENDING_REVIEW · Safety concern');
  await type('Merchant (merchant) id', 'merchant-99');
  await press('Look up');
  await see('This merchant does not exist.');
  await gone(/^If the next one/);
  await type('Policy version id', 'policy-product-3');
  await press('Preview affected listings');
  await see(/^Checked \d+: ALLOWED \d+ · REVIEW 1$/);
});

test('access to a digital item is revoked with a reason', async () => {
  await open();
  // The reasons of a flag have the same name, and come with their reading.
  await see('Missing information');
  await type('Digital item id', 'digital-1');
  expect(button('Revoke access')).toBeDisabled();
  await type('Reason', 'Paid back', -1);
  await press('Revoke access');
  await see('Access revoked.');
  expect(sandbox.sentTo('POST', `${ROOT}/digital-items/digital-1/revoke`)).toEqual([
    { reason: 'Paid back' },
  ]);
});
