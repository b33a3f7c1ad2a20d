import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setAuthChallengeHandler } from '@vemora/ui';
import { photoPicker } from '../../../packages/ui/src/platform/photoPicker';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import * as csv from '../../desk-kit/saveCsv';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  choose,
  enter,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { Treasury } from './Treasury';

const sandbox = installSandbox();
const TRANSFERS = '/operations/treasury/transfers';
const LINES = '/operations/treasury/statements/lines';
const DRAFT = `${TRANSFERS}/transfer-9a41c07e`;
const STARTED = `${TRANSFERS}/transfer-21ee94b6`;

type Worker = 'country-ceo' | 'finance-officer';
const open = (worker: Worker, tab?: string, countryId = 'uganda') => {
  const params: AppStackParams['Treasury'] = { tab, countryId };
  return renderDesk(<Treasury />, sandbox.signInAs(worker), { route: 'Treasury', params });
};

/** Leaves only one transfer on the screen, so that its buttons are the only ones. */
const find = async (text: string) => {
  await screen.findAllByText(/^UGX .* → /);
  await type('Find transfer in this list', text);
};

beforeEach(() => {
  jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(true);
  jest.spyOn(photoPicker, 'pick').mockResolvedValue({ base64: 'cGhvdG8=' } as never);
});

test('the Country CEO drafts, authorizes and submits a transfer, and Finance records it', async () => {
  await open('country-ceo', 'transfers');
  await see('New corporate transfer');
  await see(/^UGX 6,500,000 → /);
  await choose('Beneficiary', 'Stanbic Bank ••••8812 · Vemora Uganda Ltd (company)');
  await type('Amount (UGX)', ' 1250000.50 ');
  await see(/^Transferable now: UGX .* · beneficiary receives about UGX 1,250,000\.5$/);
  await press('Create draft');
  await see(/^UGX 1,250,000\.5 by Manual bank transfer from the Paytota balance to Stanbic Bank /);
  await pressInDialog('Create draft');
  await see(/^Draft .{8} created for UGX 1,250,000\.5\. Review it below and authorize it\.$/);
  const [sent] = sandbox.sentTo('POST', TRANSFERS) as { idempotencyKey: string }[];
  expect(sent).toEqual({
    countryId: 'uganda',
    method: 'MANUAL_BANK_TRANSFER',
    provider: 'PAYTOTA',
    beneficiaryId: 'beneficiary-1',
    amount: '1250000.50',
    idempotencyKey: expect.any(String),
  });

  const words = screen.getByText(/^Draft .{8} created/).props.children as string;
  const id = words.split(' ')[1] ?? '';
  await type('Find transfer in this list', id.toLowerCase());
  await press('Authorize');
  await see(/^You alone authorize exactly these terms: UGX 1,250,000\.5 by /);
  await pressInDialog('Authorize');
  await see('Authorize: the transfer is now Authorized.');
  await press('Submit');
  await pressInDialog('Submit');
  await see('Submit: the transfer is now Transfer started.');
  screen.unmount();

  await open('finance-officer', 'transfers');
  await find(id);
  await press('Record execution');
  await type('Bank / Paytota reference', 'FT');
  await type('Executed on (YYYY-MM-DD, empty = today)', '31/05/2024');
  await type('Actual fee (UGX, optional)', '12.345');
  const confirm = () => buttonInDialog('Record execution');
  expect(confirm()).toBeDisabled();
  await type('Bank / Paytota reference', 'FT-1');
  await type('Executed on (YYYY-MM-DD, empty = today)', '2024-05-31');
  expect(confirm()).toBeDisabled();
  await type('Actual fee (UGX, optional)', '3500');
  await pressInDialog('Record execution');
  // It has left the open transfers, and its own line with it.
  await see('Record execution: the transfer is now Succeeded.');
  await see('No transfers here.');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'All' })));
  await see(/^Reference: FT-1$/);
});

test('what was typed is sent, and nothing else', async () => {
  await open('finance-officer', 'transfers');
  await find('21ee94b6');
  await press('Record execution');
  await type('Bank / Paytota reference', ' FT-2291 ');
  await type('Executed on (YYYY-MM-DD, empty = today)', '2024-05-31');
  await pressInDialog('Record execution');
  await see(/the transfer is now Succeeded/);
  expect(sandbox.sentTo('POST', `${STARTED}/confirm`)).toEqual([
    { bankReference: 'FT-2291', executedAt: '2024-05-31T00:00:00Z', evidenceIds: [] },
  ]);
});

/** A colleague's write, which this screen isn't told of. */
const colleaguePosts = (path: string, body: object) =>
  fetch(`http://sandbox${path}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${sandbox.signInAs('country-ceo').token}` },
    body: JSON.stringify(body),
  });

test('a fee whose answer was lost is recorded once, unless a second one is meant', async () => {
  const PAID = `${TRANSFERS}/transfer-08f3a9c4`;
  await open('finance-officer', 'transfers');
  await screen.findAllByText(/^UGX .* → /);
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'All' })));
  await find('08f3a9c4');
  const record = async () => {
    await press('Record actual fee');
    await pressInDialog('Record actual fee');
  };
  await press('Record actual fee');
  await type('Actual fee (UGX)', '3500');
  sandbox.loseAnswer(() => new Response('', { status: 504 }));
  await pressInDialog('Record actual fee');
  await see(/It may have gone through/);
  await record();
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', `${PAID}/fees`)).toHaveLength(1);
  await pressInDialog('Record actual fee');
  await see(/^Record actual fee: the transfer is now/);
  expect(sandbox.sentTo('POST', `${PAID}/fees`)).toHaveLength(2);
});

test('a step waits when the terms have changed since the worker saw them', async () => {
  await open('country-ceo', 'transfers');
  await find('9a41c07e');
  // A colleague changes the amount; this screen still has the old one.
  await colleaguePosts(`${DRAFT}/change`, { amount: '7000000' });
  await press('Authorize');
  await see('This transfer changed. Close this review and open it again.');
  expect(buttonInDialog('Authorize')).toBeDisabled();
  await press('Cancel');
  await see(/^UGX 7,000,000 → /);
  await press('Authorize');
  await pressInDialog('Authorize');
  await see('Authorize: the transfer is now Authorized.');
});

test('funds that could not be reserved are told of, and tried again', async () => {
  await open('country-ceo', 'transfers');
  await find('5d20be13');
  await press('Authorize');
  await pressInDialog('Authorize');
  await see(/^Authorized, but the funds could not be reserved: /);
  await press('Retry reservation');
  await pressInDialog('Retry reservation');
  await see('Retry reservation: the transfer is now Authorized.');
});

test('a typed reason outlives a refusal and a cancelled step, until one succeeds', async () => {
  await open('country-ceo', 'transfers');
  await find('9a41c07e');
  await press('Cancel transfer');
  await type('Reason', 'Wrong bank');
  sandbox.answerOnce('POST', `${DRAFT}/cancel`, 409, { error: 'Not now.' });
  await pressInDialog('Cancel transfer');
  await see('Not now.');
  await press('Cancel transfer');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Wrong bank');
  // The refusal was of the last step.
  expect(screen.queryByText('Not now.')).toBeNull();
  await pressInDialog('Cancel');
  await press('Cancel transfer');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Wrong bank');
  await pressInDialog('Cancel transfer');
  await see(/: the transfer is now Cancelled\.$/);
});

test('a reversal needs evidence, which is a photo of the worker', async () => {
  await open('country-ceo', 'transfers');
  await see('New corporate transfer');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'All' })));
  await find('08f3a9c4');
  await press('Add evidence');
  await pressInDialog('Add evidence');
  await see('Evidence attached.');
  expect(sandbox.sentTo('POST', '/operations/treasury/evidence')).toEqual([
    {
      transferId: 'transfer-08f3a9c4',
      kind: 'BANK_CONFIRMATION',
      file: 'cGhvdG8=',
      description: 'photo',
    },
  ]);
  await press('Reverse transfer');
  await type('Reason', 'Paid twice');
  const confirm = () => buttonInDialog('Reverse transfer');
  await see('Evidence (required)');
  expect(confirm()).toBeDisabled();
  await press(/^Bank statement /);
  await pressInDialog('Reverse transfer');
  await see('Reverse transfer: the transfer is now Reversed.');
});

test('who chooses no photo after all finds what they typed', async () => {
  await open('country-ceo', 'transfers');
  await find('21ee94b6');
  await press('Add evidence');
  await type('Description (optional)', 'Slip of the bank');
  jest.mocked(photoPicker.pick).mockResolvedValueOnce(null);
  await pressInDialog('Add evidence');
  await gone('Add evidence?');
  await press('Add evidence');
  expect(screen.getByLabelText('Description (optional)')).toHaveDisplayValue('Slip of the bank');
});

test('a half-typed execution isn’t booked by Enter, and outlives the evidence added for it', async () => {
  await open('finance-officer', 'transfers');
  await find('21ee94b6');
  await press('Record execution');
  const reference = () => screen.getByLabelText('Bank / Paytota reference');
  await type('Bank / Paytota reference', 'FT-2291-774');
  await enter('Bank / Paytota reference');
  await pressInDialog('Cancel');
  await press('Add evidence');
  await pressInDialog('Add evidence');
  await see('Evidence attached.');
  await press('Record execution');
  expect(reference()).toHaveDisplayValue('FT-2291-774');
});

test('a draft whose answer was lost is not made twice', async () => {
  await open('country-ceo', 'transfers');
  await see(/^UGX 6,500,000 → /);
  await choose('Beneficiary', 'Stanbic Bank ••••8812 · Vemora Uganda Ltd (company)');
  await type('Amount (UGX)', '1,000');
  expect(button('Create draft')).toBeDisabled();
  await type('Amount (UGX)', '900000000');
  await see('This is more than may be transferred now.');
  expect(button('Create draft')).toBeDisabled();
  sandbox.switches.set({ fail: true }, '/operations/treasury/preview');
  await type('Amount (UGX)', '1000');
  await see('Try again');
  sandbox.switches.set({}, '/operations/treasury/preview');
  await press('Try again');
  await see(/^Transferable now: /);
  sandbox.answerOnce('POST', TRANSFERS, 503, { error: 'Try later.' });
  for (const said of ['Try later.', /^Draft .{8} created for UGX 1,000\./]) {
    await press('Create draft');
    await pressInDialog('Create draft');
    await see(said);
  }
  const [first, second] = sandbox.sentTo('POST', TRANSFERS);
  expect(second).toEqual(first);
});

test('the position says what may leave and why no more', async () => {
  await open('finance-officer');
  await see('New payments: Paytota');
  await see(/^Paytota payouts: .* · 1 stopped after failing$/);
  await press('Show eligible order lines');
  await screen.findAllByText(/^Net revenue UGX .* · already transferred UGX 0 · /);
  await choose('Country', 'Kenya · Finance');
  await see('No customer money has been collected in this country yet.');
  await see('Kenya (KES) · you act as Finance');
  expect(screen.getAllByText('Transferable now: 0 KES')).toHaveLength(2);
  expect(screen.getAllByText('None set')).toHaveLength(2);
});

test('a whole account number shows only with a reason, and a change masks it again', async () => {
  await open('country-ceo', 'beneficiaries');
  await see('Stanbic Bank ••••8812');
  await press('Show full number', 0);
  await type('Reason', 'audi');
  expect(button('Show')).toBeDisabled();
  await type('Reason', 'audit');
  await pressInDialog('Show');
  await see('Stanbic Bank 9030014478812');
  await press('Change', 0);
  await type('Bank name', 'Stanbic');
  await type('Reason for this entry or change', 'Shorter name');
  await press('Save');
  await see('Stanbic ••••8812');
  expect(sandbox.sentTo('POST', '/operations/treasury/beneficiaries/beneficiary-1')).toEqual([
    {
      bankName: 'Stanbic',
      bankCode: 'SBICUGKX',
      accountHolderName: 'Vemora Uganda Ltd',
      ownershipType: 'COMPANY',
      designationNote: null,
      reason: 'Shorter name',
    },
  ]);
});

test('an account that got another bank meanwhile is not mixed with the old one', async () => {
  await open('country-ceo', 'beneficiaries');
  await press('Change', 0);
  await type('Account holder name (as the bank holds it)', 'Vemora (U) Ltd');
  await type('Reason for this entry or change', 'New name');
  await colleaguePosts('/operations/treasury/beneficiaries/beneficiary-1', {
    bankName: 'Centenary Bank',
    accountNumber: '3100042217',
    reason: 'Other bank',
  });
  await expectHeld(sandbox, {
    change: () => undefined,
    send: () => press('Save'),
    says: /Bank name is now Centenary Bank/,
  });
  // What was typed stands on the account as it is now.
  expect(screen.getByLabelText('Bank name')).toHaveDisplayValue('Centenary Bank');
  expect(screen.getByLabelText('Reason for this entry or change')).toHaveDisplayValue('New name');
});

test('a number typed for one account and given up goes to no other', async () => {
  await open('country-ceo', 'beneficiaries');
  await press('Change', 0);
  await type(/^Account number /, '3100042217');
  await press('Cancel');
  for (const place of [0, 1]) {
    await press('Change', place);
    expect(screen.getByLabelText(/^Account number /)).toHaveDisplayValue('');
    await press('Cancel');
  }
});

test('an account of the company keeps no justification for a director', async () => {
  await open('country-ceo', 'beneficiaries');
  await see(/^Designated because: /);
  await press('Change', 1);
  await choose('Account held by', 'The company');
  await type('Reason for this entry or change', 'Taken over');
  await press('Save');
  await gone(/^Designated because: /);
});

test('a beneficiary whose answer was lost is not added once more', async () => {
  await open('country-ceo', 'beneficiaries');
  await press('Add beneficiary');
  await type('Bank name', 'Equity Bank');
  await type('Account holder name (as the bank holds it)', 'Vemora Uganda Ltd');
  await type('Account number', '9030001234567');
  await type('Reason for this entry or change', 'Second account');
  sandbox.loseAnswer();
  await press('Save');
  await see(/It may have gone through/);
  await press('Save');
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', '/operations/treasury/beneficiaries')).toHaveLength(1);
});

test('Finance sees the beneficiaries and changes none', async () => {
  await open('finance-officer', 'beneficiaries');
  await see('Stanbic Bank ••••8812');
  expect(screen.queryByText('Add beneficiary')).not.toBeOnTheScreen();
  expect(screen.queryByText('Change')).not.toBeOnTheScreen();
  await press('Show history');
  await see(/ · entered before report 0228, no country$/);
});

test('statement lines are matched or set aside, and differences resolved', async () => {
  await open('finance-officer', 'reconciliation');
  await see(/ · DEBIT UGX 3,500 · no reference$/);
  await press('Ignore', 0);
  await type('Why ignore this line', 'Not ours');
  // Straight on to another line.
  await press('Ignore', 0);
  expect(screen.getByLabelText('Why ignore this line')).toHaveDisplayValue('');
  await type('Why ignore this line', 'Ask the bank');
  await press('Cancel');
  await press('Match', 1);
  expect(screen.getByLabelText('Note (optional)')).toHaveDisplayValue('Ask the bank');
  await press('Cancel');
  await press('Match', 1);
  await type('Transfer id', ' transfer-e30b6d55 ');
  await type('Note (optional)', '');
  await press('Confirm match');
  await see('Line matched. Any difference opened a discrepancy.');
  await see('The statement has 1195000, the transfer 1200000.');
  await press('Ignore', 1);
  await type('Why ignore this line', 'ab');
  expect(button('Ignore line')).toBeDisabled();
  await type('Why ignore this line', 'Bank fee');
  await press('Ignore line');
  await see('Line ignored.');

  await press('Resolve', 0);
  await type('Resolution', 'The fee of the bank');
  await press('Resolve', 1);
  expect(screen.getByLabelText('Resolution')).toHaveDisplayValue('');
  await type('Resolution', 'It arrived');
  await pressInDialog('Resolve');
  await see('Discrepancy resolved.');
  await see('Resolved: It arrived');
  await press('Resolve');
  await waitFor(() =>
    expect(screen.getByLabelText('Resolution')).toHaveDisplayValue('The fee of the bank'),
  );
});

test('two lines can be matched to the same transfer, one after the other', async () => {
  const line = {
    direction: 'DEBIT',
    match_status: 'SUGGESTED',
    suggested_sweep_ids: ['transfer-1'],
  };
  sandbox.answer('GET', LINES, 200, {
    lines: ['3500', '1195000'].map((amount) => ({ ...line, line_id: `line-${amount}`, amount })),
  });
  await open('finance-officer', 'reconciliation');
  for (const [place, id] of ['line-3500', 'line-1195000'].entries()) {
    sandbox.answer('POST', `${LINES}/${id}/match`, 200, {});
    await press('Match', place);
    await press('Confirm match');
    await see(/^Line matched\./, -1);
    await gone('Confirm match');
    expect(sandbox.sentTo('POST', `${LINES}/${id}/match`)).toHaveLength(1);
  }
});

test('files that could not be read are not taken for none', async () => {
  sandbox.answer('GET', '/operations/treasury/evidence', 500, { error: 'Try later.' });
  await open('finance-officer', 'reconciliation');
  await see("Couldn't load the evidence");
  await see(/ · DEBIT UGX 3,500 · no reference$/);
});

test('exports carry whole numbers only for the Country CEO, with a reason', async () => {
  const shared = jest.spyOn(csv, 'saveCsv').mockResolvedValue(undefined);
  await open('country-ceo', 'exports');
  await see('Transfers (CSV)');
  await choose('Account numbers in the transfers export', 'Full (Country CEO, with a reason)');
  expect(button('Transfers (CSV)')).toBeDisabled();
  await type('Reason for a full export', 'audit');
  setAuthChallengeHandler(async () => {
    for (const one of sandbox.world.sessions) one.confirmedUntil = Number.POSITIVE_INFINITY;
    return true;
  });
  await press('Transfers (CSV)');
  await see('Export ready.');
  setAuthChallengeHandler(null);
  expect(shared).toHaveBeenCalledWith(
    'vemora-treasury-transfers-uganda.csv',
    expect.stringContaining('9030014478812'),
  );
});

test('somebody without a part in any treasury is told so', async () => {
  await renderDesk(<Treasury />, sandbox.signInAs('ceo'), { route: 'Treasury' });
  await see(/You hold neither\.$/);
  await gone('Position');
});
