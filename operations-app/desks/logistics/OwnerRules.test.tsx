import { screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press, see, type } from '../../testing/steps';
import { Logistics } from './Logistics';

const sandbox = installSandbox();
const RULES = '/operations/logistics/policy-decisions';
const DECISION = "Owner's decision (verbatim)";

const open = (person: PersonId) =>
  renderDesk(<Logistics />, sandbox.signInAs(person), {
    route: 'Logistics',
    params: { tab: 'rules' },
  });

test("an administrator records the owner's words as they are", async () => {
  await open('admin');
  await see(/^The seller pays when .* · recorded 11 Feb 2025/);
  expect(button('Record decision')).toBeDisabled();
  await type(DECISION, ' Refund all.\nPay nobody. ');
  await press('Record decision');
  await see('Decision recorded.');
  await see(/^Refund all\. Pay nobody\. · recorded/);
  expect(sandbox.sentTo('POST', RULES)).toEqual([
    { key: 'RETURN_REFUND_PAYOUT_TREATMENT', decision: ' Refund all.\nPay nobody. ' },
  ]);
});

test('whoever may not record it reads so, and keeps the text', async () => {
  await open('fulfilment-officer');
  await screen.findByLabelText(DECISION);
  await type(DECISION, 'Refund all.');
  await press('Record decision');
  await see('Only Operations administrators can do this.');
  expect(screen.getByLabelText(DECISION)).toHaveDisplayValue('Refund all.');
});
