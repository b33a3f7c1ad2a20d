import { screen } from '@testing-library/react-native';
import { setOnline } from '@vemora/ui';
import {
  decideVerification,
  restrictCustomer,
  type VerificationsPage,
} from '../../api/customers/customerAccounts';
import { STILL_SO } from '../../desk-kit/write/asSeen';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  buttonInDialog,
  choose,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { CustomerAccounts } from './CustomerAccounts';
import { CustomerAccountPanel } from './shared/CustomerAccountPanel';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const FIND = 'Name or full phone number';
const END = 'End date (optional, YYYY-MM-DD)';
const NOTE = 'Review note (required for suspension)';

const open = (tab?: string) =>
  renderDesk(<CustomerAccounts />, sandbox.signInAs('risk-officer'), {
    route: 'CustomerAccounts',
    params: { tab },
  });

async function find(text: string, name: string) {
  await type(FIND, text);
  await press('Find customer');
  await press(`Open account of ${name}`);
}

/** The button that opens the review of the record with this place in the list. */
const review = async (name: string, place: number) => {
  await screen.findAllByRole('button', { name, disabled: false });
  const found = screen.getAllByRole('button', { name })[place];
  await settle(() => found?.props.onClick());
};

test('a customer is restricted until a day, and suspended, reinstated and freed', async () => {
  await open();
  await find(' 0772 100 009 ', 'Stella Aber');
  expect(sandbox.sentTo('GET', `${ROOT}/customer-search?q=0772100009`)).toHaveLength(1);
  await see('No records on this page');
  await choose('Why restrict this account?', 'Misuse of refunds');
  await type(END, ' 2099-02-28');
  expect(button('Restrict account')).toBeDisabled();
  await type(END, '2099-02-28');
  await type('Private note (optional)', 'Twice this week');
  await press('Restrict account');
  await see(
    'Stella Aber: Misuse of refunds. This limits account activity. The customer does not see your private note.',
  );
  await pressInDialog('Restrict account');
  await see('Saved.');
  expect(sandbox.sentTo('POST', `${ROOT}/customers/customer-9/restrictions`)).toEqual([
    {
      reasonCode: 'REFUND_ABUSE',
      requiredAction: null,
      expiresAt: '2099-02-28',
      internalNote: 'Twice this week',
    },
  ]);
  expect(screen.getByLabelText(END).props.value).toBe('');

  await press('Review restriction');
  await see('Private note: Twice this week');
  await type(NOTE, ' ');
  expect(button('Suspend account')).toBeDisabled();
  await type(NOTE, 'Goes on');
  await press('Suspend account');
  await pressInDialog('Suspend account');
  await see('Suspended');

  await press('Reinstate account');
  await see('Reinstate Stella Aber. Any other restrictions remain in force.');
  await pressInDialog('Reinstate account');
  await see('Not suspended');

  await press('Review restriction');
  await press('Lift restriction');
  await pressInDialog('Lift restriction');
  await see('Saved.');
  await see('No records on this page');
});

test('a failed write tells why and keeps what was typed', async () => {
  const { queries } = await open();
  await find('stella', 'Stella Aber');
  await see('No records on this page');
  await choose('Why restrict this account?', 'Other reason');
  await type('Private note (optional)', 'Asked by phone');
  sandbox.answerOnce('POST', `${ROOT}/customers/customer-9/restrictions`, 409, {
    error: 'Not now.',
  });
  await press('Restrict account');
  await pressInDialog('Restrict account');
  await see('Not now.');
  // A search that fails hides the form until it is tried again.
  sandbox.answerOnce('GET', `${ROOT}/customer-search`, 500, { error: 'The search is down.' });
  await settle(() => queries.refetchQueries());
  await see('The search is down.');
  await press('Try again');
  await see('Choose another customer');
  expect(screen.getByLabelText('Private note (optional)').props.value).toBe('Asked by phone');
  await type(FIND, 'stell');
  expect(screen.queryByLabelText('Private note (optional)')).toBeNull();
});

test('a search needs three letters, and says when it found too many or nobody', async () => {
  await open();
  await type(FIND, ' na ');
  expect(button('Find customer')).toBeDisabled();
  await type(FIND, 'nakato');
  await press('Find customer');
  await see('More customers match. Enter a more specific name or full phone number.');
  await type(FIND, 'nobody');
  await press('Find customer');
  await see('No matching customer');
  sandbox.answer('GET', `${ROOT}/customer-search`, 500, { error: 'The search is down.' });
  await press('Find customer');
  await see('The search is down.');
  expect(screen.queryByText('No matching customer')).toBeNull();
});

test('a verification is decided on as it was seen', async () => {
  await open('verifications');
  await review('Review verification', 0);
  await see(/^Account …\u2060stomer-7 · Attempts: 1 · Submitted /);
  expect(button('Mark failed')).toBeDisabled();
  await choose('Why did verification fail?', 'Document expired');
  await press('Mark failed');
  await see('Rehema Namugaya: Document expired.');
  await pressInDialog('Mark failed');
  await see('Saved.');
  const [sent] = sandbox.sentTo('POST', `${ROOT}/verifications/verification-1/decide`);
  expect(sent).toEqual({
    decision: 'FAILED',
    failureCategory: 'DOCUMENT_EXPIRED',
    expectedUpdatedAt: expect.stringMatching(/^\d{4}-/),
  });

  await choose('Show', 'Not verified');
  await gone('Ivan Kaggwa');
  await review('Review verification', 0);
  expect(screen.queryByRole('button', { name: 'Mark verified' })).toBeNull();
});

test('what somebody else decided meanwhile holds the confirmation', async () => {
  const { queries } = await open('verifications');
  await review('Review verification', 0);
  await press('Mark verified');
  const [page] = queries.getQueriesData<VerificationsPage>({
    queryKey: ['marketplace-trust', 'customer-management'],
  });
  const expectedUpdatedAt = page?.[1]?.verifications[0]?.updated_at ?? null;
  await decideVerification('verification-1', { decision: 'VERIFIED', expectedUpdatedAt });
  await expectHeld(sandbox, {
    change: () => {},
    send: () => pressInDialog('Mark verified'),
    says: /^This changed meanwhile/,
  });
  expect(buttonInDialog('Mark verified')).toBeDisabled();
});

test('nobody is restricted twice for the same', async () => {
  await open();
  await find('stella', 'Stella Aber');
  await see('No records on this page');
  await choose('Why restrict this account?', 'Other reason');
  await press('Restrict account');
  await restrictCustomer(
    'customer-9',
    { reasonCode: 'OTHER', requiredAction: null, expiresAt: null, internalNote: null },
    STILL_SO,
  );
  await expectHeld(sandbox, {
    change: () => {},
    send: () => pressInDialog('Restrict account'),
    says: /^This changed meanwhile/,
  });
});

test('the records stand on pages, of which the last may be empty', async () => {
  await open('verifications');
  await press('Next');
  await see('Page 2');
  await screen.findAllByText('Basic account check · Expired');
  expect(button('Next')).toBeDisabled();
});

test('without a connection nothing is shown of customers, and what was typed comes back', async () => {
  await open();
  await review('Review restriction', 0);
  await type(NOTE, 'Talked to the customer');
  await settle(() => setOnline(false));
  await see('Connect to the internet to see customer records or make decisions.');
  expect(screen.queryByText('Ivan Kaggwa')).toBeNull();
  await settle(() => setOnline(true));
  expect((await screen.findByLabelText(NOTE)).props.value).toBe('Talked to the customer');
});

test('a rule for everybody is changed, but never one that would lock customers out', async () => {
  await renderDesk(
    <CustomerAccountPanel mode="customer-verification-policy" />,
    sandbox.signInAs('risk-officer'),
  );
  await see('Identity check · Required');
  const [refunds, signIn] = screen.getAllByRole('button', { name: 'Switch on' });
  expect(refunds).toBeEnabled();
  expect(signIn).toBeDisabled();
  await press('Switch off');
  await see('Pay on delivery: remove the verification requirement. This affects all customers.');
  await pressInDialog('Switch off');
  await see('Identity check · Not required');

  expect(button('Require verification')).toBeDisabled();
  await choose('Customer action', 'Send gift');
  await choose('Required verification', 'Extra verification');
  await press('Require verification');
  await pressInDialog('Require verification');
  await see('Extra verification · Required');
  expect(sandbox.sentTo('PUT', `${ROOT}/verification-policy`)).toEqual([
    { action: 'PAY_ON_DELIVERY', verificationType: 'CUSTOMER_IDENTITY', enabled: false },
    { action: 'SEND_GIFT', verificationType: 'ENHANCED', enabled: true },
  ]);
});
