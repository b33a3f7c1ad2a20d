import { fireEvent, screen } from '@testing-library/react-native';
import { decideReopenRequest } from '../../../api/orders/merchantReopening';
import { STILL_SO } from '../../../desk-kit/write/asSeen';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, press } from '../../../testing/steps';
import { MerchantReopenRequests } from './MerchantReopenRequests';

const sandbox = installSandbox();
const REQUESTS = '/operations/merchant-reopen-requests';
const open = () => renderDesk(<MerchantReopenRequests />, sandbox.signInAs('merchant-officer'));

test('a note goes to the merchant for whom it was typed, and not to the next one', async () => {
  await open();
  fireEvent.changeText(await screen.findByLabelText(/^Note to the merchant/), ' Welcome back ');
  await press('Reopen', 0);
  await screen.findByText('Decided. The merchant was told.');
  fireEvent.press(await screen.findByText('Refuse'));
  await screen.findByText('No merchant is asking to reopen.');
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-1/decide`)).toEqual([
    { decision: 'APPROVE', note: 'Welcome back' },
  ]);
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-2/decide`)).toEqual([{ decision: 'REJECT' }]);
});

test('a request that a colleague has decided goes from the list, and the note stays', async () => {
  await open();
  fireEvent.changeText(await screen.findByLabelText(/^Note to the merchant/), 'Welcome back');
  await screen.findByText(/^Merchant merchant-31/);
  await decideReopenRequest('reopen-1', 'REJECT', undefined, STILL_SO);
  await press('Reopen', 0);
  await screen.findByText(/^This has changed meanwhile, so nothing was sent/);
  await gone(/^Merchant merchant-31/);
  expect(screen.getByDisplayValue('Welcome back')).toBeOnTheScreen();
});

test('a list that could not be read is not an empty one', async () => {
  sandbox.answer('GET', REQUESTS, 500, { error: 'Out of order.' });
  await open();
  await screen.findByText('Out of order.');
  expect(screen.queryByText('No merchant is asking to reopen.')).toBeNull();
});
