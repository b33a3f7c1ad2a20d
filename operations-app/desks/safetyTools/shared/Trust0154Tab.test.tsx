import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Pressable } from 'react-native';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../../testing/steps';
import { Trust0154Tab } from './Trust0154Tab';

const sandbox = installSandbox();
const CASES = '/operations/dispute-cases';
const TRUST = '/operations/marketplace-trust';
const NOTE = 'Decision note / reason';

/** A host that keeps the tools while another of its tabs is open. */
function Host({ tabs }: { tabs: string[] }) {
  const [tab, setTab] = useState(tabs[0] ?? '');
  return (
    <>
      {tabs.map((key) => (
        <Pressable key={key} testID={key} onPress={() => setTab(key)} />
      ))}
      <Trust0154Tab tab={tab} />
    </>
  );
}
const go = (tab: string) => settle(() => fireEvent.press(screen.getByTestId(tab)));

const open = async (...tabs: string[]) => {
  const desk = await renderDesk(<Host tabs={tabs} />, sandbox.signInAs('risk-officer'));
  // Nothing goes out over what nobody has seen.
  await desk.allRead();
  return desk;
};
const field = (key: string) => screen.getByTestId(`t154-${key}`);
const write = (texts: Record<string, string>) => {
  for (const [key, text] of Object.entries(texts)) fireEvent.changeText(field(key), text);
};

test('a complaint is reviewed and escalated in the version that the worker sees', async () => {
  await open('dispute-cases', 'transport');
  await see(/DC-3001 · wrong item · opened/);
  await press('Open complaint', 0);
  await see('Selected complaint');
  await waitFor(() => expect(button('Escalate to senior review')).toBeDisabled());
  await press('Start review');
  await see('Review started.');
  expect(sandbox.sentTo('POST', `${CASES}/dispute-3001/review`)).toEqual([{ expectedVersion: 1 }]);
  await see('UNDER REVIEW');

  await type(NOTE, ' Needs a second look ');
  await go('transport');
  expect(screen.queryByText('Selected complaint')).toBeNull();
  await go('dispute-cases');
  await screen.findByDisplayValue(' Needs a second look ');
  await press('Escalate to senior review');
  expect(sandbox.sentTo('POST', `${CASES}/dispute-3001/escalate`)).toEqual([
    { expectedVersion: 2, note: 'Needs a second look' },
  ]);
  await press('waiting customer');
  await gone('Selected complaint');
  await see(/DC-3004/);
});

test('a refused decision says why, keeps the note, and a failed queue is no empty one', async () => {
  sandbox.answer('GET', `${CASES}?view=aging`, 500, { error: 'Not now.' });
  await open('dispute-cases');
  await press('Open complaint', 0);
  await screen.findByLabelText(NOTE);
  await type(NOTE, 'Look at it');
  sandbox.answerOnce('POST', `${CASES}/dispute-3001/escalate`, 409, { error: 'It has changed.' });
  await press('Escalate to senior review');
  await see('It has changed.');
  await screen.findByDisplayValue('Look at it');
  await press('aging');
  await see('Could not load complaints.');
  expect(screen.queryByText('No complaints in this queue.')).toBeNull();
});

test('a refusal is told also while the complaint can no longer be read', async () => {
  const { queries } = await open('dispute-cases');
  await press('Open complaint', 0);
  await screen.findByLabelText(NOTE);
  const complaint = queries.getQueryData(['ops-dispute-selected', 'dispute-3001']);
  sandbox.answerOnce('POST', `${CASES}/dispute-3001/review`, 409, { error: 'It has changed.' });
  sandbox.answer('GET', `${CASES}/dispute-3001`, 500, { error: 'Not now.' });
  // Right before the write it is still there.
  sandbox.answerOnce('GET', `${CASES}/dispute-3001`, 200, complaint);
  await press('Start review');
  await see('Could not open complaint.');
  await see('It has changed.');
});

test('a single case has no queue, and its tools wait until it has been read', async () => {
  // It is tried once again by itself.
  sandbox.answerOnce('GET', `${CASES}/dispute-3001`, 404, { error: 'Gone.' });
  sandbox.answerOnce('GET', `${CASES}/dispute-3001`, 404, { error: 'Gone.' });
  await renderDesk(
    <Trust0154Tab tab="dispute-cases" initialCaseId="dispute-3001" />,
    sandbox.signInAs('risk-officer'),
  );
  await see('Could not open complaint.');
  expect(screen.queryByText('Complaint queues')).toBeNull();
  expect(button('Detailed decisions and evidence tools')).toBeDisabled();
  await press('Try again');
  await press('Detailed decisions and evidence tools');
  expect(field('case')).toHaveDisplayValue('dispute-3001');
  expect(field('ver')).toHaveDisplayValue('1');

  write({ act: 'assign', team: ' Returns ' });
  await press('Apply');
  await see('Case updated.');
  await see('team: Returns');
  write({ act: 'review' });
  await press('Apply');
  // The version that their own last step has made.
  expect(sandbox.sentTo('POST', `${CASES}/dispute-3001/assign`)).toEqual([
    { expectedVersion: 1, team: 'Returns' },
  ]);
  expect(sandbox.sentTo('POST', `${CASES}/dispute-3001/review`)).toEqual([{ expectedVersion: 2 }]);
  write({ ver: 'two' });
  expect(button('Apply')).toBeDisabled();

  // A window is saved only whole, and its answer leaves the result alone.
  write({ wtype: 'FOOD_QUALITY', wmax: '6' });
  expect(button('Save')).toBeDisabled();
  write({ wmin: '2' });
  await press('Save');
  await see('Window saved.');
  expect(sandbox.sentTo('PUT', '/operations/dispute-resolution-rules')).toEqual([
    // The merchant's time was left blank, and stays.
    { disputeType: 'FOOD_QUALITY', minHours: 2, maxHours: 6, merchantResponseHours: 2 },
  ]);
  write({ wresp: '5' });
  write({ wresp: '' });
  await press('Save');
  await waitFor(() =>
    expect(sandbox.sentTo('PUT', '/operations/dispute-resolution-rules')).toHaveLength(2),
  );
  expect(sandbox.sentTo('PUT', '/operations/dispute-resolution-rules')[1]).toHaveProperty(
    'merchantResponseHours',
    null,
  );
  await see('Result');
});

test('a refund is rejected with a reason and opened again', async () => {
  await renderDesk(<Trust0154Tab tab="refund-decisions" />, sandbox.signInAs('ceo'));
  await see('reason code: RETURN_WINDOW_EXPIRED');
  write({ rid: 'refund-00000987', rcode: 'INSUFFICIENT_EVIDENCE' });
  await press('Reject');
  await see('Refund rejected; reason recorded.');
  await see('reason code: INSUFFICIENT_EVIDENCE');
  write({ did: 'refund-decision-5', onote: 'New photos came' });
  await press('Reopen');
  await see('A new refund request was opened; approve it on the Refunds screen.');
  await gone('decision id: refund-decision-5');
});

test.each<[string, Record<string, string>, string, string, unknown]>([
  [
    'verification-checks',
    { merchant: 'merchant-7', chtype: 'CONTACT', chn: 'Which number?' },
    'Request information',
    `POST ${TRUST}/merchant-verifications/merchant-7/request-information`,
    { checkType: 'CONTACT', note: 'Which number?' },
  ],
  [
    'verification-checks',
    { chk: 'check-4-3', chs: 'PASSED' },
    'Record check',
    `POST ${TRUST}/verification-checks/check-4-3`,
    { status: 'PASSED' },
  ],
  [
    'enforcement',
    { vmerchant: 'merchant-7', vcode: 'FAKE', vdesc: 'Copies', vlist: ' product-14 ,, product-2' },
    'Record',
    `POST ${TRUST}/violations`,
    {
      merchantId: 'merchant-7',
      policyCode: 'FAKE',
      description: 'Copies',
      listingIds: ['product-14', '', 'product-2'],
    },
  ],
  [
    'enforcement',
    { vid: 'violation-1', vact: 'dismiss', vreason: 'Proved wrong', vapp: 'No' },
    'Apply',
    `POST ${TRUST}/violations/violation-1/dismiss`,
    { reason: 'Proved wrong', appealAllowed: false },
  ],
  [
    'enforcement',
    { vid: 'violation-1', vact: 'investigate' },
    'Apply',
    `POST ${TRUST}/violations/violation-1/investigate`,
    { appealAllowed: true },
  ],
  [
    'ratings',
    { pt: 'MERCHANT', pr: '14', pe: '0', pd: '30' },
    'Save',
    `PUT ${TRUST}/review-policies`,
    { reviewType: 'MERCHANT', ratingWindowDays: 14, editWindowDays: 0, deleteWindowDays: 30 },
  ],
])('%s: %j is sent by %s', async (tab, texts, label, request, body) => {
  await open(tab);
  const [method = '', path = ''] = request.split(' ');
  expect(await screen.findByRole('button', { name: label })).toBeDisabled();
  write(texts);
  await press(label);
  expect(sandbox.sentTo(method, path)).toEqual([body]);
});

test.each<[string, Record<string, string>, string, string, Record<string, unknown>]>([
  [
    'ratings',
    { pt: 'DELIVERY', pr: '14', pe: '0', pd: '30' },
    'Save',
    'review-policies',
    { edit_window_days: 3 },
  ],
  ['enforcement', { vid: 'violation-1', vact: 'lift' }, 'Apply', 'violations', { severity: 'LOW' }],
])('%s: %j is sent by %s only for what was there', async (tab, texts, label, read, changes) => {
  const { queries } = await open(tab);
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  write(texts);
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<Record<string, object[]>>(sandbox, `${TRUST}/${read}`, (answer) => {
        for (const one of Object.values(answer).flat()) Object.assign(one, changes);
      });
      await settle(() => queries.refetchQueries());
    },
    send: () => press(label, 0),
    says: /^This has changed meanwhile/,
  });
});

test('what was written for one sending does not go out with the next one', async () => {
  await open('dispute-cases', 'verification-checks', 'enforcement');
  await press('Open complaint', 0);
  await type(NOTE, 'Photos are blurred');
  await press('Start review');
  await see('Review started.');
  expect(await screen.findByLabelText(NOTE)).toHaveDisplayValue('');
  expect(button('Escalate to senior review')).toBeDisabled();

  await go('verification-checks');
  write({ merchant: 'merchant-7', chk: 'check-4-3', chs: 'PASSED', chn: 'His uncle vouches' });
  await press('Record check');
  await see('Check recorded.');
  // The merchant would read it.
  expect(button('Require re-verification')).toBeDisabled();

  await go('enforcement');
  write({ vid: 'violation-1', vact: 'enforce', vaction: 'WARNING', vmr: 'Copies' });
  write({ vexp: '2031-01-15', vapp: 'no' });
  await press('Apply');
  await see('Violation updated.');
  write({ vact: 'lift', vreason: 'Proved wrong' });
  await press('Apply');
  expect(sandbox.sentTo('POST', `${TRUST}/violations/violation-1/lift`)).toEqual([
    { reason: 'Proved wrong', appealAllowed: true },
  ]);
});

test('an id that would lead elsewhere is refused before anything is sent', async () => {
  await open('enforcement');
  write({ vid: '..', vact: 'enforce' });
  await press('Apply');
  await see('This link is not valid.');
  expect(sandbox.sentTo('POST', `${TRUST}/enforce`)).toEqual([]);
});

test('words that are neither yes nor no, and missing windows, hold the button', async () => {
  await open('enforcement', 'ratings');
  write({ vid: 'violation-1', vact: 'enforce', vapp: 'perhaps' });
  expect(button('Apply')).toBeDisabled();
  await see('Enter yes or no.');
  await go('ratings');
  write({ pt: 'MERCHANT', pr: '14', pe: '7' });
  expect(button('Save')).toBeDisabled();
});
