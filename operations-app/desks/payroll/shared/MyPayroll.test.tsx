import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, press, see, type } from '../../../testing/steps';
import { MyPayroll } from './MyPayroll';

const sandbox = installSandbox();
const DETAILS = '/operations/payroll/me/destination';

test('a worker reads their pay and changes where it goes', async () => {
  const session = sandbox.signInAs('fulfilment-officer');
  for (const one of sandbox.world.sessions) one.confirmedUntil = Number.POSITIVE_INFINITY;
  await renderDesk(<MyPayroll />, session);
  await see(
    'UGX 780,000 of earlier months was recorded as paid with your salary before payments were made in Vemora.',
  );
  await see('Recorded as paid');
  await see('Finalized UGX 840,000 · paid UGX 0 · still owed UGX 840,000');

  await press('Change payment details');
  await type('Mobile number', '0772');
  await choose('Paid by', 'Bank account');
  await type('Bank name', 'Pearl Bank');
  await type('Account holder name', 'Sarah Nansubuga');
  await type('Account number', '9030055512');
  await type('Code from your email', '  ');
  expect(button('Save')).toBeDisabled();
  await press('Send code');
  await see(/^Code sent to sa•••@/);
  // What was typed outlives the form's closing.
  await press('Cancel');
  await press('Change payment details');
  await type('Code from your email', '999999');
  await press('Save');
  await see(/^That code is not right/);
  await type('Code from your email', '123456');
  await press('Save');
  await see('Waiting for Finance to verify');
  await see(/^v1 · MTN •+ 412 · Replaced · until /);
  expect(sandbox.sentTo('POST', DETAILS).at(-1)).toEqual({
    method: 'BANK',
    bankName: 'Pearl Bank',
    accountHolderName: 'Sarah Nansubuga',
    accountNumber: '9030055512',
    code: '123456',
  });
  await press('Change payment details');
  expect(screen.getByLabelText('Account number')).toHaveDisplayValue('');
  expect(screen.getByLabelText('Bank name')).toHaveDisplayValue('Pearl Bank');
});
