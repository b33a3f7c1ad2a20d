import { act, fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, pressInDialog, see, settle, type } from '../../../testing/steps';
import { Finance } from '../Finance';

const sandbox = installSandbox();
const LIST = '/operations/finance/merchant-invoices';
const PAYMENT = `${LIST}/invoice-2041/payment`;
const AMOUNT = 'Amount received (UGX)';
const REFERENCE = 'Payment reference';
const pay = (number: number) => press(`Record a payment for MI-${number}`);

const open = async () => {
  const desk = await renderDesk(<Finance />, sandbox.signInAs('finance-officer'), {
    route: 'Finance',
    params: { tab: 'invoices' },
  });
  await see('MI-2041');
  return desk;
};

test('a payment is recorded in parts, and its reference only once', async () => {
  await open();
  await pay(2041);
  expect(screen.getByLabelText(AMOUNT)).toHaveDisplayValue('65000');
  await type(AMOUNT, '65001');
  await type(REFERENCE, ' MM-778 ');
  await see('Only UGX 65,000 is still owed on this invoice.');
  expect(button('Save payment')).toBeDisabled();
  await type(AMOUNT, '60000');
  await pressInDialog('Save payment');
  await see('Payment of UGX 60,000 recorded for MI-2041 (reference MM-778).');
  expect(sandbox.sentTo('POST', PAYMENT)).toEqual([{ amount: '60000', reference: 'MM-778' }]);

  await pay(2041);
  expect(screen.getByLabelText(AMOUNT)).toHaveDisplayValue('5000');
  await type(REFERENCE, 'MM-778');
  await pressInDialog('Save payment');
  await see('This reference was recorded before.');
  expect(screen.getByLabelText(REFERENCE)).toHaveDisplayValue('MM-778');
});

test('a payment whose answer was lost cannot be recorded once more', async () => {
  const { queries } = await open();
  await pay(2041);
  await type(REFERENCE, 'MM-778');
  sandbox.loseAnswer();
  await pressInDialog('Save payment');
  await see(
    'Recording the payment: the result could not be confirmed. Check the record before retrying.',
  );
  await act(() => queries.refetchQueries({ queryKey: ['finance-merchant-invoices'] }));
  await see(/^What is owed on this invoice has changed\./);
  expect(button('Save payment')).toBeDisabled();
});

test('after a lost answer the same payment is asked about once more, also on a screen opened anew', async () => {
  const payPart = async () => {
    await open();
    await pay(2041);
    await type(AMOUNT, '30000');
    await type(REFERENCE, 'MM-778');
  };
  await payPart();
  sandbox.loseAnswer();
  await pressInDialog('Save payment');
  await see(/^Recording the payment: the result could not be confirmed/);
  screen.unmount();

  await payPart();
  await pressInDialog('Save payment');
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', PAYMENT)).toHaveLength(1);
  await pressInDialog('Save payment');
  await see('This reference was recorded before.');
});

test('invoices are searched among those that are shown', async () => {
  await open();
  await type('Search these invoices', 'nakasero');
  await see('MI-2037');
  expect(screen.queryByText('MI-2041')).not.toBeOnTheScreen();
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'Settled' })));
  await see('Searched the 2 invoices in this list.');
  await settle(() => fireEvent.press(screen.getByText('Clear search')));
  await see('Paid to Vemora');
  expect(screen.queryByText('Record a payment')).not.toBeOnTheScreen();
});
