import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { decideReopenRequest } from '../../../api/orders/merchantReopening';
import { STILL_SO } from '../../../desk-kit/write/asSeen';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, press, see } from '../../../testing/steps';
import { MerchantReopenRequests } from './MerchantReopenRequests';

const sandbox = installSandbox();
const REQUESTS = '/operations/merchant-reopen-requests';
const open = () => renderDesk(<MerchantReopenRequests />, sandbox.signInAs('merchant-officer'));

const note = async (text: string) => {
  await screen.findByText(/^Merchant merchant-31/);
  fireEvent.changeText(screen.getByLabelText(/^Note to the merchant/), text);
};

test('a note goes to the merchant who is decided on, and not to the next one', async () => {
  await open();
  await note(' Welcome back ');
  await press('Refuse', 1);
  await see('Decided. The merchant was told.');
  await waitFor(() => expect(screen.getAllByText('Refuse')).toHaveLength(1));
  // Away from the list, with its name.
  const told = () => screen.getByTestId('floating-messages');
  expect(told()).toHaveTextContent('Merchant merchant-44 Decided. The merchant was told.');
  await press('Reopen');
  await see('No merchant is asking to reopen.');
  expect(told()).toHaveTextContent(/Merchant merchant-31 Decided\. The merchant was told\.$/);
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-2/decide`)).toEqual([
    { decision: 'REJECT', note: 'Welcome back' },
  ]);
  expect(sandbox.sentTo('POST', `${REQUESTS}/reopen-1/decide`)).toEqual([{ decision: 'APPROVE' }]);
});

test('a request that a colleague has decided goes from the list, and the note stays', async () => {
  await open();
  await note('Welcome back');
  await decideReopenRequest('reopen-1', 'REJECT', undefined, STILL_SO);
  await press('Reopen', 0);
  await see(/^This has changed meanwhile, so nothing was sent/);
  await gone(/^Merchant merchant-31 · asked/);
  expect(screen.getByDisplayValue('Welcome back')).toBeOnTheScreen();
});

test('a list that could not be read is not an empty one', async () => {
  sandbox.answer('GET', REQUESTS, 500, { error: 'Out of order.' });
  await open();
  await screen.findByText('Out of order.');
  expect(screen.queryByText('No merchant is asking to reopen.')).toBeNull();
});
