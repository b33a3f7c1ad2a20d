import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { decideReopenRequest } from '../../../api/orders/merchantReopening';
import { STILL_SO } from '../../../desk-kit/write/asSeen';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, nth, press, see } from '../../../testing/steps';
import { MerchantReopenRequests } from './MerchantReopenRequests';

const sandbox = installSandbox();
const REQUESTS = '/operations/merchant-reopen-requests';
const open = () => renderDesk(<MerchantReopenRequests />, sandbox.signInAs('merchant-officer'));

const note = async (index: number, text: string) => {
  await screen.findByText(/^Merchant merchant-31/);
  fireEvent.changeText(nth(screen.getAllByLabelText(/^Note to the merchant/), index), text);
};

test('a note goes to the merchant for whom it was typed, and not to the next one', async () => {
  await open();
  await note(0, ' Welcome back ');
  await press('Refuse', 1);
  await see('Refused. The merchant was told.');
  await waitFor(() => expect(screen.getAllByText('Refuse')).toHaveLength(1));
  await press('Reopen');
  await see('The account is open again. The merchant was told.');
  await see('No merchant is asking to reopen.');
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-1/decide`)).toEqual([
    { decision: 'APPROVE', note: 'Welcome back' },
  ]);
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-2/decide`)).toEqual([{ decision: 'REJECT' }]);
});

test('a request that a colleague has decided goes from the list', async () => {
  await open();
  await note(0, 'Welcome back');
  await decideReopenRequest('reopen-1', 'REJECT', undefined, STILL_SO);
  await press('Reopen', 0);
  await see(/^This has changed meanwhile, so nothing was sent/);
  await gone(/^Merchant merchant-31 · asked/);
  expect(screen.queryByDisplayValue('Welcome back')).toBeNull();
});

test('a list that could not be read is not an empty one', async () => {
  sandbox.answer('GET', REQUESTS, 500, { error: 'Out of order.' });
  await open();
  await screen.findByText('Out of order.');
  expect(screen.queryByText('No merchant is asking to reopen.')).toBeNull();
});
