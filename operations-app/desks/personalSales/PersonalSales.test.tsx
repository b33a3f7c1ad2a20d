import { act, fireEvent, screen, within } from '@testing-library/react-native';
import type { C2cModerationCase } from '../../api/personalSales/personalSales';
import type {
  C2cHandlingFees,
  C2cSettingsRecord,
} from '../../api/personalSales/personalSalesSetup';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../testing/steps';
import { ruleLine } from './fees/ruleLine';
import { PersonalSales } from './PersonalSales';

const sandbox = installSandbox();
const ROOT = '/operations/c2c';
const REASON = 'Reason for this decision';

const open = (params?: AppStackParams['PersonalSales']) =>
  renderDesk(<PersonalSales />, sandbox.signInAs('merchant-officer'), {
    route: 'PersonalSales',
    params,
  });

test('a listing is found, its photos reviewed, and it leaves the queue when published', async () => {
  await open();
  await see('Kitenge dress, size M');
  await type('Find in this list', ' OUMA ');
  expect(screen.queryByText('Kitenge dress, size M')).not.toBeOnTheScreen();
  await press('Open record');
  await see('KEYWORD: "no returns" · DUPLICATE_PHOTO: 3 photos');
  await see('Matching listing is outside your area.');
  await see("Same photo on another seller's listing · exact match · reviewed: NO_CONCERN");
  expect(screen.getAllByRole('button', { name: 'No concern' })).toHaveLength(2);

  await type(REASON, 'Seen it ');
  await press('Approve and publish');
  await see('Approved and published.');
  await see('This record is no longer in this list. Go back and refresh.');
  expect(sandbox.sentTo('POST', `${ROOT}/moderation/moderation-3/decide`)).toEqual([
    { decision: 'APPROVE', reason: 'Seen it ' },
  ]);
  await press('Back to list');
  await see('No matching records in the loaded list.');
});

test('a refused decision keeps its reason, until its record is left', async () => {
  await open({ view: 'RETURNS', recordId: 'sale-return-4' });
  await see('PR-304 · UNCLAIMED');
  await type(REASON, 'She called');
  await press('Release to the seller (after the fee is paid)');
  await see('The seller has not paid the platform fee.');
  expect(screen.getByLabelText(REASON).props.value).toBe('She called');
  await press('Back to list');
  await type('Find in this list', 'PR-304');
  await press('Open record');
  expect(screen.getByLabelText(REASON).props.value).toBe('');
  await type(REASON, 'Typed for her');
  await press('Back to list');
  await type('Find in this list', 'PR-303');
  await press('Open record');
  await see(/^The returned item is waiting/);
  expect(screen.getByLabelText(REASON).props.value).toBe('');
  await type(REASON, ' four ');
  expect(button('Retry return route (reason required)')).toBeDisabled();
  await type(REASON, 'Route is set');
  await press('Retry return route (reason required)');
  await see('PR-303 · IN_TRANSIT');
});

test('nothing is decided on a list that could not be read', async () => {
  const { queries } = await open({ view: 'REPORTS', recordId: 'sale-report-1' });
  await see(/^LISTING listing-4/);
  sandbox.answer('GET', `${ROOT}/reports`, 500, { error: 'Not now.' });
  await act(() => queries.refetchQueries({ queryKey: ['c2c-ops'] }));
  await see('Not now.');
  expect(button('Actioned')).toBeDisabled();
  expect(screen.queryByText('Nothing here right now.')).not.toBeOnTheScreen();
});

test('a note on the money sends only what was set, and outlives closed details', async () => {
  await open({ view: 'UNCOLLECTED', state: 'SELLER_UNCLAIMED' });
  await press('Open record');
  await see('PS-2011 · Unclaimed by the seller');
  await press('Open details');
  await see('Notifications');
  await type('Amount (UGX, optional)', '4,500');
  expect(button('Record (uses the reason)')).toBeDisabled();
  await type('Amount (UGX, optional)', '4500');
  await choose('Party', 'SELLER');
  await choose('Party', '-');
  await press('Close');
  await press('Open details');
  await type(REASON, 'Seller pays');
  await press('Record (uses the reason)');
  await see('Recorded (not posted).');
  await see(/ · POLICY_NOTE UGX 4500 · Seller pays · Brian Ssemakula$/);
  // Pressed once more, the same isn't recorded again; with another reason it may be.
  expect(button('Record (uses the reason)')).toBeDisabled();
  await type(REASON, 'Wait for her');
  expect(button('Record (uses the reason)')).toBeEnabled();
  await type('Amount (UGX, optional)', '500');
  await press('Put on hold (reason)');
  await see('On hold');
  await type(REASON, 'For storage');
  await press('Record (uses the reason)');
  await see(/ · POLICY_NOTE UGX 500 · For storage · Brian Ssemakula$/);
  const sent = `${ROOT}/uncollected/uncollected-7`;
  expect(sandbox.sentTo('POST', `${sent}/financial-records`)).toEqual([
    { kind: 'POLICY_NOTE', amount: '4500', party: '', reason: 'Seller pays' },
    { kind: 'POLICY_NOTE', amount: '500', party: '', reason: 'For storage' },
  ]);
  expect(sandbox.sentTo('POST', `${sent}/hold`)).toEqual([{ hold: true, reason: 'Wait for her' }]);
  // Another filter closes the record; another view keeps the filter.
  await choose('State', 'On its way back');
  await see('PS-2022');
  await choose('View', 'Audit');
  await see(/ · HOLD · UNCOLLECTED_CASE uncollected-7 · OPERATOR .* · Wait for her$/);
  await choose('View', 'Not collected by buyer');
  await see('PS-2022');
});

test('whoever looks for another parcel beside an open one goes on typing', async () => {
  await open({ view: 'UNCOLLECTED', recordId: 'uncollected-3' });
  await see('Back to list');
  const field = screen.getByLabelText('Order number');
  fireEvent.changeText(field, 'P');
  await gone('Back to list');
  expect(screen.getByLabelText('Order number') === field).toBe(true);
  // They may be in the next field by the time that the list follows.
  const next = screen.getByLabelText('Find in this list');
  fireEvent.changeText(field, 'PS-2022');
  await gone('PS-2041');
  await see('PS-2022');
  expect(screen.getByLabelText('Find in this list') === next).toBe(true);
});

test('a transfer is assigned to somebody who can take it, and released', async () => {
  await open({ view: 'LOCAL_TRANSFERS' });
  await see('Old Taxi Park Depot → Kololo Pharmacy');
  await type(REASON, 'Nobody took it');
  await act(() =>
    screen.getAllByRole('button', { name: 'Choose delivery partner' })[0]?.props.onClick(),
  );
  await see('Assign transfer');
  expect(button('Assign transfer')).toBeDisabled();
  await choose('Delivery partner', 'Doreen Apio · MOTORCYCLE UF003K');
  await press('Assign transfer');
  await see('Assigned, awaiting pickup PIN');
  expect(sandbox.sentTo('POST', `${ROOT}/local-transfers/local-leg-1/assign`)).toEqual([
    { agentId: 'rider-3', reason: 'Nobody took it' },
  ]);
  expect(button('Release before pickup')).toBeDisabled();
  await type(REASON, 'Flat tyre');
  await press('Release before pickup');
  await see('Transfer released. It can be assigned again.');
  await press('Choose delivery partner', 0);
  await see('Write the reason at the top first.');
});

test('settings send only what was typed, and nothing that cannot be read', async () => {
  await open({ view: 'SETTINGS' });
  await see(/^Version 4 · confirm availability every 14 days · photos 2–8/);
  const save = () => button('Save a new settings version');
  expect(save()).toBeDisabled();
  await type(/^Risk rules JSON/, '{"keyword_flags":');
  await see('This is not valid JSON.');
  expect(save()).toBeDisabled();
  await type(/^Risk rules JSON/, '');
  expect(save()).toBeDisabled();
  await type(/^Availability reminder/, '24, soon');
  expect(save()).toBeDisabled();
  await type(/^Availability reminder/, '24, 2');
  await type('Maximum photos', '10');
  await type(/^Collection reminders/, '2');
  await type(/^Collection reminders/, '');
  await press('Save a new settings version');
  await see(/^Version 5 · .* photos 2–10/);
  await see('Buyer collection period 7 days · reminders daily at 07:00');
  expect(save()).toBeDisabled();
  expect(sandbox.sentTo('PUT', `${ROOT}/settings`)).toEqual([
    { reminderOffsetsHours: [24, 2], photoMax: '10', collectionReminderDaysBefore: [] },
  ]);
});

test('a rule is edited, and the next one does not overwrite it', async () => {
  await open({ view: 'HANDLING_FEES' });
  await see(/^UGX 500 per parcel · paid by SELLER · city kampala/);
  await act(() => screen.getAllByRole('button', { name: 'Edit' })[1]?.props.onClick());
  await see('Edit rule');
  await type(/^Events/, 'storage_day, return_intake');
  // Another view leaves the form as it is.
  await choose('View', 'Categories');
  await see('Smartphones');
  await choose('View', 'PUDO handling fee');
  await press('Save rule');
  await see(/^UGX 200 per event \(STORAGE_DAY, RETURN_INTAKE\)/);
  await press('New rule');
  await press('Save rule');
  await see(/^UGX 0 per parcel · paid by SELLER · all cities/);
  const [edited, added] = sandbox.sentTo('POST', `${ROOT}/handling-fees`);
  expect(edited).toMatchObject({ ruleId: 'handling-rule-2', stationId: 'pudo-101', note: '' });
  expect(added).toEqual({ amount: '0', basis: 'PER_PARCEL', payer: 'SELLER', note: '' });
  await type(REASON, 'First week');
  await act(() => screen.getAllByRole('button', { name: /^Waive UGX 500/ })[0]?.props.onClick());
  await see('Fee waived.');
});

test('several rules are added, but none twice after a lost answer', async () => {
  const rules = `${ROOT}/handling-fees`;
  await open({ view: 'HANDLING_FEES' });
  await see('New rule (saved switched off)');
  for (const amount of ['300', '400']) {
    await type('Amount (UGX, 0 allowed)', amount);
    await press('Save rule');
    await see(new RegExp(`^UGX ${amount} per parcel`));
  }
  await type('Amount (UGX, 0 allowed)', '600');
  sandbox.answerOnce('POST', rules, 504, {});
  await press('Save rule');
  await see(/may have gone through/);
  await type(REASON, 'Fuel costs more');
  await press('Save rule');
  await see(/^The last one may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', rules)).toHaveLength(3);
});

test('a listing that its seller has changed meanwhile is not published', async () => {
  await open({ recordId: 'moderation-3' });
  await see(/^KEYWORD: /);
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<C2cModerationCase[]>(sandbox, `${ROOT}/moderation`, (cases) => {
        for (const one of cases) one.listing.price = '999000';
      }),
    send: () => press('Approve and publish'),
    says: /Price is now 999,000/,
  });
});

test.each<
  [view: string, field: string, typed: string, button: string, change: (now: never) => void]
>([
  [
    'SETTINGS',
    'Minimum photos',
    '3',
    'Save a new settings version',
    ({ settings }: C2cSettingsRecord) => Object.assign(settings ?? {}, { photo_min: 5 }),
  ],
  [
    'HANDLING_FEES',
    'Amount (UGX, 0 allowed)',
    '900',
    'Save rule',
    ({ rules }: C2cHandlingFees) => rules.map((rule) => Object.assign(rule, { amount: '777' })),
  ],
])(
  '%s that a colleague has changed since stay as they are',
  async (view, field, typed, save, change) => {
    const { queries } = await open({ view });
    if (view === 'HANDLING_FEES') await press('Edit', 1);
    await see(save);
    await type(field, typed);
    const address = `${ROOT}/${view.toLowerCase().replace('_', '-')}`;
    await expectHeld(sandbox, {
      change: async () => {
        await changeAnswer(sandbox, address, change);
        await act(() => queries.refetchQueries());
      },
      send: () => press(save),
      says: /^This has changed meanwhile/,
    });
  },
);

test('a rule is switched while it is edited, and what was typed is saved after that', async () => {
  await open({ view: 'HANDLING_FEES' });
  await press('Edit', 1);
  await type('Amount (UGX, 0 allowed)', '900');
  await type(REASON, 'From May on');
  await press(/^Switch (on|off)/, 1);
  await see(/^Rule switched (on|off)\.$/);
  await press('Save rule');
  await see('Rule saved (switched off until you switch it on).');
  expect(sandbox.sentTo('POST', `${ROOT}/handling-fees`)).toMatchObject([
    { ruleId: 'handling-rule-2', amount: '900' },
  ]);
});

test('an edited rule leaves alone what a colleague has changed of it', async () => {
  await open({ view: 'HANDLING_FEES' });
  await see(/^UGX 500 per parcel/);
  await press('Edit', 1);
  await type('Starts (YYYY-MM-DD)', '2031-01-01');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<C2cHandlingFees>(sandbox, `${ROOT}/handling-fees`, ({ rules }) => {
        for (const rule of rules) rule.amount = '777';
      }),
    send: () => press('Save rule'),
    says: /Amount is now 777/,
  });
  await press('Save rule');
  expect(sandbox.sentTo('POST', `${ROOT}/handling-fees`)).toMatchObject([
    { ruleId: 'handling-rule-2', amount: '777', effectiveFrom: '2031-01-01' },
  ]);
});

test('a price stands only beside the PUDOs that it was asked for', async () => {
  await open({ view: 'DELIVERY_RATES' });
  await type('City id', 'kampala');
  await see('C2C delivery rates are in force in Kampala.');
  expect(button('Check local price')).toBeDisabled();
  await type("Seller's PUDO station id", 'pudo-101 ');
  await type("Buyer's PUDO station id", 'pudo-102');
  sandbox.answerOnce('POST', `${ROOT}/delivery-rates/preview`, 200, {
    delivery_fee: '12500',
    distance_meters: 1234.6,
    payer: { BUYER: '12500', SELLER: '0' },
  });
  const refusal = 'There is no PUDO "pudo-102".';
  sandbox.answerOnce('POST', `${ROOT}/delivery-rates/intercity-preview`, 404, { error: refusal });
  await press('Check intercity route');
  await see(refusal);
  await type("Buyer's PUDO station id", 'pudo-103');
  expect(within(screen.getByTestId('ops-c2c')).queryByText(refusal)).toBeNull();
  await type("Buyer's PUDO station id", 'pudo-102');
  await press('Check local price');
  await see('Delivery fee: UGX 12,500 (1.235 km)');
  await type("Buyer's PUDO station id", 'pudo-201');
  expect(screen.queryByText(/^Delivery fee/)).not.toBeOnTheScreen();
  await press('Check intercity route');
  await see('Transport configuration found in both directions.');
  await see('Handling fees: Positive fee collection is unresolved');
});

test('a price that cannot be shown leaves the fields for the next one', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await open({ view: 'DELIVERY_RATES' });
  await type("Seller's PUDO station id", 'pudo-101');
  await type("Buyer's PUDO station id", 'pudo-102');
  sandbox.answerOnce('POST', `${ROOT}/delivery-rates/preview`, 200, { delivery_fee: '12500' });
  await press('Check local price');
  await see('This could not be shown.');
  await press('Check local price');
  await see(/^Delivery fee: UGX /);
  jest.mocked(console.error).mockRestore();
});

test('a city is suspended, and a category closed and opened again', async () => {
  await open({ view: 'CITIES' });
  await see('Kampala: Open · Automatic');
  await see('Jinja: Suspended · Operations override');
  await see('Gulu: Not ready · Automatic');
  expect(button('Switch off')).toBeDisabled();
  await type('City id', 'kampala');
  await see('C2C delivery rates: in force.');
  await type(REASON, 'Floods');
  await press('Switch off');
  await see('Kampala: Suspended · Operations override');
  await choose('View', 'Categories');
  await see('Dresses');
  await act(() =>
    screen.queryAllByRole('button', { name: 'Close to personal sales' })[0]?.props.onClick(),
  );
  await press('Remove category closure');
  await gone('Remove category closure');
  expect(sandbox.sentTo('PUT', `${ROOT}/category-rules/dresses`)).toEqual([
    { allowed: false },
    { allowed: true },
  ]);
});

test('a rule names its PUDO before its city', () => {
  const rule = {
    rule_id: 'r',
    amount: '0.50',
    basis: 'PER_PARCEL',
    payer: 'BUYER',
    city_id: 'jinja',
    station_id: 'pudo-201',
    effective_from: '2026-01-02T03:04:05Z',
    effective_to: '2026-02-03T03:04:05Z',
    waiver_eligible: true,
    enabled: false,
  };
  expect(ruleLine(rule)).toBe(
    'UGX 0.50 per parcel · paid by BUYER · PUDO pudo-201 · 2026-01-02 to 2026-02-03 · waivable',
  );
});
