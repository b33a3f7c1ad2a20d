import { fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { buttonInDialog, press, pressInDialog, see, settle, type } from '../../../testing/steps';
import { Treasury } from '../Treasury';

const sandbox = installSandbox();
const TRANSFERS = '/operations/treasury/transfers';

type Worker = 'country-ceo' | 'finance-officer';

/** Opens all transfers and leaves one on the screen, so that its buttons are the only ones. */
async function open(worker: Worker, id: string) {
  const params = { tab: 'transfers', countryId: 'uganda' };
  await renderDesk(<Treasury />, sandbox.signInAs(worker), { route: 'Treasury', params });
  await see('Open');
  await settle(() => fireEvent.press(screen.getByRole('tab', { name: 'All' })));
  await type('Find transfer in this list', id);
  await see(/^Transfer .{8} · /);
}

const post = (worker: Worker, path: string, body: object) =>
  fetch(`http://sandbox${path}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${sandbox.signInAs(worker).token}` },
    body: JSON.stringify(body),
  });

interface Step {
  by: Worker;
  on: string;
  typed?: Record<string, string>;
  /** The beginning of the evidence to choose. */
  evidence?: RegExp;
  sends: [path: string, body: object];
}

test.each<[string, Step]>([
  [
    'Change',
    {
      by: 'country-ceo',
      on: 'transfer-9a41c07e',
      typed: { 'Note (empty = unchanged)': ' For the rent ' },
      sends: ['change', { note: 'For the rent' }],
    },
  ],
  ['Check status', { by: 'country-ceo', on: 'transfer-e30b6d55', sends: ['reconcile', {}] }],
  [
    'Needs reconciliation',
    {
      by: 'finance-officer',
      on: 'transfer-21ee94b6',
      typed: { Reason: 'No word yet' },
      sends: ['needs-reconciliation', { reason: 'No word yet' }],
    },
  ],
  [
    'Record failure',
    {
      by: 'finance-officer',
      on: 'transfer-21ee94b6',
      typed: { Reason: 'Returned' },
      evidence: /^Bank confirmation /,
      sends: ['fail', { reason: 'Returned', evidenceIds: [expect.any(String)] }],
    },
  ],
  [
    'Record actual fee',
    {
      by: 'finance-officer',
      on: 'transfer-08f3a9c4',
      typed: { 'Actual fee (UGX)': '3500' },
      sends: [
        'fees',
        {
          feeKind: 'BANK_TRANSFER_FEE',
          feeAmount: '3500',
          feeChargedTo: 'TREASURY_ACCOUNT',
          source: 'MANUAL',
        },
      ],
    },
  ],
  [
    'Correct to successful',
    {
      by: 'country-ceo',
      on: 'transfer-b61d7720',
      typed: { 'Bank / Paytota reference': 'FT-9', Reason: 'It arrived' },
      evidence: /^Failure evidence /,
      sends: [
        'correct-to-successful',
        { bankReference: 'FT-9', reason: 'It arrived', evidenceIds: [expect.any(String)] },
      ],
    },
  ],
])('%s', async (label, { by, on, typed = {}, evidence, sends: [path, body] }) => {
  await open(by, on);
  await press(label);
  for (const [field, text] of Object.entries(typed)) await type(field, text);
  if (evidence) await press(evidence);
  await see(/^UGX .* · .* · /);
  await pressInDialog(label);
  expect(sandbox.sentTo('POST', `${TRANSFERS}/${on}/${path}`)).toEqual([body]);
});

test('a beneficiary that changed is authorized anew before the money leaves', async () => {
  await post('country-ceo', '/operations/treasury/beneficiaries/beneficiary-1', {
    bankName: 'Stanbic',
    reason: 'New name',
  });
  await open('country-ceo', 'transfer-c7780f2a');
  await see(/^The beneficiary changed after this transfer was authorized\./);
  expect(screen.queryByText('Submit')).not.toBeOnTheScreen();
  await press('Renew authorization');
  await pressInDialog('Renew authorization');
  await see('Renew authorization: the transfer is now Authorized.');
  await press('Submit');
  await see(/^Sends UGX 4,000,000 to Stanbic .* This happens once\.$/);
});

test('a fee is reversed from the details, which say so afterwards', async () => {
  const fee = { feeKind: 'OTHER', feeAmount: '900', feeChargedTo: 'BENEFICIARY' };
  await post('finance-officer', `${TRANSFERS}/transfer-08f3a9c4/fees`, fee);
  await open('finance-officer', 'transfer-08f3a9c4');
  await press('Details');
  await see(/^Other UGX 900 · charged to Beneficiary · /);
  await press('Reverse fee');
  await type('Reason', 'Typed twice');
  await pressInDialog('Reverse a fee');
  await see(/ · reversed: Typed twice$/);
});

test('details that cannot be read are told of, and no step goes out', async () => {
  await open('finance-officer', 'transfer-21ee94b6');
  sandbox.answer('GET', `${TRANSFERS}/transfer-21ee94b6`, 500, { error: 'Try later.' });
  await press('Details');
  await see("Couldn't load the details");
  await press('Check status');
  await see('Could not check whether this has changed. Cancel and try again.');
  expect(buttonInDialog('Check status')).toBeDisabled();
});
