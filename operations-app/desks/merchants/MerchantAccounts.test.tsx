import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setOnline } from '@vemora/ui';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  choose,
  gone,
  nth,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { MerchantAccounts } from './MerchantAccounts';

const sandbox = installSandbox();
const ROOT = '/operations/partners/merchant-accounts';
const REASON = 'Reason (required, kept in the history)';

const open = (params?: AppStackParams['MerchantAccounts'], person: PersonId = 'country-ceo') =>
  renderDesk(<MerchantAccounts />, sandbox.signInAs(person), { route: 'MerchantAccounts', params });
const all = (name: string) => screen.getAllByRole('button', { name });
const openTool = (name: string) =>
  settle(() => {
    fireEvent.press(screen.getByText(name));
  });

test('a merchant that the screen was opened for stays chosen where a tool works on it', async () => {
  const { opened } = await open({ merchantId: 'merchant-2', merchantName: 'Another one' });
  // Named as the service has it, whatever the link says.
  await see('Selected merchant: Nakasero Fresh Market');
  await see('Selling category enforcement');
  await press('All merchant account tools');
  await see('Choose what you need to do.');
  expect(opened().params).toMatchObject({ tool: 'menu' });
  await openTool('Motors and Property permissions');
  await see('Selected merchant: Nakasero Fresh Market');
  await see('Review the selected merchant’s permissions.');
  expect(screen.queryByLabelText(/^Merchant ID/)).toBeNull();
});

test('who replaces what they saved before is told of no change that was on the screen by then', async () => {
  const { queries } = await open({ tool: 'settings' });
  await see(/target: 48 h$/);
  await type(/^Target hours/, '36');
  await press('Save', 0);
  await see(/target: 36 h$/);
  await changeAnswer<{ verificationSla: { targetHours: number } }>(
    sandbox,
    `${ROOT}/settings`,
    ({ verificationSla }) => {
      verificationSla.targetHours = 72;
    },
  );
  await settle(() => queries.refetchQueries({ queryKey: ['merchant-accounts'] }));
  await see(/target: 72 h$/);
  await type(/^Target hours/, '40');
  await press('Save', 0);
  await waitFor(() =>
    expect(sandbox.sentTo('PUT', `${ROOT}/settings/verification_sla`)).toHaveLength(2),
  );
});

test('an owner is changed after a review', async () => {
  await open({ tool: 'ownership' });
  await see(/from none on record to Abdul Kasozi/);
  await see(/Merchant's supporting note: The new trading licence is on file\. Approval sends/);
  await press('Start review');
  await see('The review has begun.');
  await settle(() => {});
  expect(all('Approve')).toHaveLength(3);

  await type(/^Decision note/, ' four ', 0);
  expect(all('Reject')[0]).toBeDisabled();
  await see('At least 5 characters.');
  await type(/^Decision note/, 'Both agreed', 1);
  await press('Approve', 1);
  expect(screen.getAllByText('Kisenyi Hardware')).not.toHaveLength(0);
  await pressInDialog('Approve change');
  await gone(/Abdul Kasozi/);
  expect(sandbox.sentTo('POST', `${ROOT}/ownership/ownership-2/decide`)).toEqual([
    { decision: 'APPROVED', note: 'Both agreed' },
  ]);
});

test('a payout account is held with a reason, and released without one', async () => {
  await open({ tool: 'payout' });
  await see('On hold (2)');
  await see('Refused (—)');
  expect(all('Refuse account')[0]).toBeDisabled();
  await press('Release hold', 0);
  await see('On hold (1)');
  await press('Active (not reviewed) (1)');
  await see(/Nakasero Fresh Market/);
  await type(/^Reason for this account/, 'Odd name');
  await press('Put on hold');
  await see('Active (not reviewed) (—)');
  expect(sandbox.sentTo('POST', `${ROOT}/payout-verification/payout-account-1/decide`)).toEqual([
    { decision: 'VERIFIED', reason: '' },
  ]);
  expect(sandbox.sentTo('POST', `${ROOT}/payout-verification/payout-account-3/decide`)).toEqual([
    { decision: 'SUSPENDED', reason: 'Odd name' },
  ]);
});

test.each([
  ['payout', 'payout-verification', 'accounts', 'Release hold'],
  ['ownership', 'ownership', 'requests', 'Start review'],
  ['appeals', 'appeals', 'appeals', 'Reopen review'],
])('%s: what changed meanwhile is not decided unseen', async (tool, path, field, decision) => {
  const { queries } = await open({ tool });
  await waitFor(() => expect(button(decision, 0)).toBeEnabled());
  const read = queries.getQueriesData<object>({ queryKey: ['merchant-accounts', path] })[0]?.[1];
  const rows = Object.values({ ...read }).flat() as object[];
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', `${ROOT}/${path}`, 200, {
        [field]: rows.map((row) => ({ ...row, reason: 'Another', appeal_text: 'Another' })),
      }),
    send: () => press(decision, 0),
  });
});

test.each([
  ['ownership', 'ownership', 'None open.'],
  ['closures', 'closures', 'None open.'],
  ['appeals', 'appeals', 'None open.'],
  ['reasons', 'rejection-reasons', 'Final'],
  ['settings', 'settings', /none shown to merchants/],
  ['classification', 'unclassified', /Loading|Every merchant/],
  ['assets', 'asset-entitlements/review', /waiting for a decision/],
])('%s: a failed reading never looks like an answer', async (tool, path, answer) => {
  sandbox.answer('GET', `${ROOT}/${path}`, 500, { error: 'Out of order.' });
  await open({ tool });
  await see('Out of order.');
  expect(screen.queryByText(answer)).toBeNull();
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
});

test('closures, appeals and reasons send what was pressed, and tell what the service refuses', async () => {
  await open({ tool: 'closures' });
  await see('OPEN_ORDERS (2): Orders are still on their way.');
  await press('Check again (closes only if nothing is open)', 1);
  await see('Checked again.');
  await gone(/^Entebbe Fish Landing ·/);
  await press('All merchant account tools');
  await openTool('Application appeals');
  await see(/^Kisenyi Fireworks/);
  const application = sandbox.world.partnerApplications.all.find(({ name }) =>
    /Fireworks/.test(name),
  );
  await press('Reopen review', 0);
  await gone(/^Kisenyi Fireworks.* · /);
  expect(application?.application_status).toBe('UNDER_REVIEW');

  await press('All merchant account tools');
  await openTool('Rejection reasons');
  await see('No partners wanted in this city (off)');
  sandbox.answerOnce('PUT', `${ROOT}/rejection-reasons/DOCUMENTS_UNREADABLE`, 403, {
    error: 'Not you.',
  });
  fireEvent.press(nth(screen.getAllByLabelText('After this rejection'), 0));
  await settle(() => {
    fireEvent.press(screen.getByRole('menuitem', { name: 'Final' }));
  });
  await see('Not you.');
  expect(screen.getAllByLabelText('After this rejection')[0]).toHaveAccessibilityValue({
    text: 'Can correct and resubmit',
  });
  sandbox.switches.set({ gone: true });
  await settle(() => setOnline(false));
  fireEvent.press(nth(screen.getAllByLabelText('After this rejection'), 0));
  await settle(() => {
    fireEvent.press(screen.getByRole('menuitem', { name: 'Final' }));
  });
  await see('That did not work. Try again.');
});

test('settings are saved one by one; a word is no number, and an untouched text says nothing', async () => {
  await open({ tool: 'settings' });
  await see('Verification time target: 48 h');
  await see('Last 30 days - median review 21 h; decisions APPROVED 41, REJECTED 7');
  const save = async (place: number) => {
    // The one before may still be on its way.
    await waitFor(() => expect(all('Save')[place]).toBeEnabled());
    await press('Save', place);
  };
  expect(all('Save').map((one) => one.props.accessibilityState?.disabled ?? false)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  await type('Target hours (empty = none)', 'twelve');
  expect(all('Save')[0]).toBeDisabled();
  await type('Target hours (empty = none)', ' 12 ');
  await save(0);
  await see('Verification time target: 12 h');
  await choose('Reopening', 'Not allowed');
  await save(1);
  await see('Reopening after closure: NOT_ALLOWED');
  await type('Retention policy text (legal decision)', '  ');
  await save(2);
  await type('Usual preparation time (minutes)', '');
  await save(3);
  const sent = (name: string) => sandbox.sentTo('PUT', `${ROOT}/settings/${name}`);
  expect(sent('verification_sla')).toEqual([{ value: { enabled: true, targetHours: 12 } }]);
  expect(sent('retention_policy')).toEqual([{ value: { configured: false, text: '  ' } }]);
  await waitFor(() =>
    expect(sent('restaurant_ordering')).toEqual([
      { value: { defaultPrepMinutes: 0, riderLeadMinutes: 10, maxPrepMinutes: 90 } },
    ]),
  );
});

test.each([
  [
    'settings',
    'the target',
    () => type('Target hours (empty = none)', '12'),
    `${ROOT}/settings`,
    { verificationSla: { enabled: true, targetHours: 24 } },
    () => press('Save', 0),
  ],
  [
    'settings',
    'the reopening',
    () => choose('Reopening', 'Not allowed'),
    `${ROOT}/settings`,
    { reopeningPolicy: { mode: 'NEW_APPLICATION' } },
    () => press('Save', 1),
  ],
  [
    'assets',
    'a permission',
    () => type(REASON, 'Checked on site'),
    `${ROOT}/merchants/merchant-105/asset-entitlements`,
    {
      merchantId: 'merchant-105',
      merchantName: 'Jinja Road Car Bond',
      verticals: [{ vertical: 'MOTORS', status: 'SUSPENDED', version: 7 }],
    },
    () => press('Revoke', 0),
  ],
])(
  '%s: %s that a colleague changed while somebody typed is not replaced, even once it was read',
  async (tool, _, change, path, answer, send) => {
    const { queries } = await open({
      tool,
      merchantId: tool === 'assets' ? 'merchant-105' : undefined,
    });
    await settle(() => {});
    await waitFor(() => expect(queries.isFetching()).toBe(0));
    await change();
    await expectHeld(sandbox, {
      change: async () => {
        sandbox.answer('GET', path, 200, answer);
        await settle(() => queries.refetchQueries({ queryKey: ['merchant-accounts'] }));
      },
      send,
      says: /^This has changed meanwhile/,
    });
  },
);

test('a colleague who changed a restaurant time meanwhile is not overwritten', async () => {
  await open({ tool: 'settings' });
  await see('Verification time target: 48 h');
  const stored = { defaultPrepMinutes: 25, riderLeadMinutes: 15, maxPrepMinutes: 90 };
  sandbox.answer('GET', `${ROOT}/settings`, 200, { restaurantOrdering: stored });
  await type('Usual preparation time (minutes)', '30');
  await press('Save', 3);
  await see(/^This has changed meanwhile/);
  expect(
    screen.getByLabelText('Send the Delivery Partner this many minutes before'),
  ).toHaveDisplayValue('15');
  const sent = () => sandbox.sentTo('PUT', `${ROOT}/settings/restaurant_ordering`);
  expect(sent()).toEqual([]);
  await press('Save', 3);
  await waitFor(() => expect(sent()).toEqual([{ value: { ...stored, defaultPrepMinutes: 30 } }]));
});

test('a selling category is set only where a commission applies', async () => {
  await open({ tool: 'classification' });
  await see(/^2 of 9 merchants have no category/);
  await press('Set the category', 0);
  fireEvent.press(screen.getByLabelText('What this merchant sells'));
  const name = 'Agricultural supplies - NO commission policy';
  fireEvent.press(await screen.findByRole('menuitem', { name }));
  await see('This category has no commission policy yet.');
  expect(button('Confirm this category and commission')).toBeDisabled();
  await choose('What this merchant sells', 'Fashion - commission 12%');
  await press('Confirm this category and commission');
  await see(/^1 of 9 merchants have no category/);
  expect(sandbox.sentTo('POST', `${ROOT}/merchants/merchant-5/classification`)).toEqual([
    { categoryId: 'fashion', reason: '', confirm: true },
  ]);
});

test('roles go out in the order in which they were chosen, with the version that was seen', async () => {
  await open({ tool: 'assets' });
  await press('Open Jinja Road Car Bond');
  await see('Vemora Motors: needs review');
  await type(REASON, 'Checked on site');
  await press('Property Agent');
  await press('Vehicle Dealer');
  for (const place of [0, 1]) expect(all('Approve')[place]).toBeDisabled();
  await press('Vehicle Broker');
  await press('Vehicle Dealer');
  await press('Approve', 0);
  await see('Vemora Motors: active');
  await see('The decision is saved: active.');
  expect(screen.queryByTestId('floating-messages')).toBeNull();
  expect(button('Save approval')).toBeEnabled();
  expect(sandbox.sentTo('POST', `${ROOT}/merchants/merchant-105/asset-entitlements`)).toEqual([
    {
      vertical: 'MOTORS',
      status: 'ACTIVE',
      reason: 'Checked on site',
      confirm: true,
      expectedVersion: 1,
      motorsRoles: ['BROKER', 'DEALER'],
    },
  ]);
});

test('a merchant who waits in two rows is given a reason for each', async () => {
  await open({ tool: 'assets' });
  await press('Open Mbarara Car Bond', 0);
  await type(REASON, 'Sells cars without papers');
  await press('Open Mbarara Car Bond', 1);
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('');
});

test('who works in one city looks a merchant up', async () => {
  await open({ tool: 'assets' }, 'merchant-officer');
  await see(/^Only all-city workers see the waiting list/);
  await type(/^Merchant ID/, 'mercha');
  expect(screen.queryByText('Loading permissions…')).toBeNull();
  await type(/^Merchant ID/, 'merchant-4');
  await see('Vemora Property: none');
  await type(REASON, 'Sells a plot');
  await press('Deny', 1);
  await see('Vemora Property: denied');
  expect(sandbox.sentTo('POST', `${ROOT}/merchants/merchant-4/asset-entitlements`)).toEqual([
    {
      vertical: 'PROPERTY',
      status: 'DENIED',
      reason: 'Sells a plot',
      confirm: false,
      expectedVersion: null,
    },
  ]);
});

test('a selling permission is taken and given back; health has its own words', async () => {
  await open({ merchantId: 'merchant-2' });
  await see('Food & drinks: approved (main category - commission)');
  expect(screen.queryByText(/^Vehicles|^Fashion/)).toBeNull();
  await type(REASON, ' ');
  expect(button('Reinstate')).toBeDisabled();
  await press('Health');
  expect(screen.queryByText(/^Food/)).toBeNull();
  await type(REASON, 'No licence');
  await press('Stop selling health products');
  await see('Pharmacy, health & wellness: suspended');
  // What was said of one decision isn't said of the next.
  expect(button('Allow selling again')).toBeDisabled();
  await type(REASON, 'Licence renewed');
  await press('Allow selling again');
  await see('Selling is allowed again.');
});
