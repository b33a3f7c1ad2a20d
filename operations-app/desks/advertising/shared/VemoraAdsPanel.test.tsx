import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../../packages/ui/src/testing/heldAnswer';
import type { AdPrice } from '../../../api/advertising/advertising';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  choose,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../../testing/steps';
import { VemoraAdsPanel } from './VemoraAdsPanel';

const sandbox = installSandbox();
const ADS = '/operations/advertising';
const NOTE = /^Your note or reason/;

const open = async (tab: string) => {
  const desk = await renderDesk(<VemoraAdsPanel />, sandbox.signInAs('country-ceo'));
  await turnTo(tab);
  return desk;
};
const turnTo = (tab: string) =>
  settle(() => {
    fireEvent.press(screen.getByRole('tab', { name: tab }));
  });

test('the switches wait for a reason, which serves them all, and the overview follows them', async () => {
  const REASON = 'Reason for the change';
  await open('Switches');
  await see('GLOBAL');
  await type(REASON, '  ');
  expect(button('Turn off', 0)).toBeDisabled();
  await type(REASON, ' Too many complaints ');
  await press('Turn off', 0);
  await see('Turned off.');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue(' Too many complaints ');
  await press('Turn off', 0);
  expect(sandbox.sentTo('PUT', `${ADS}/controls/GLOBAL`)).toEqual([
    { enabled: false, reason: ' Too many complaints ' },
  ]);
  expect(sandbox.writes()).toHaveLength(2);
  await turnTo('Overview');
  await see('Vemora Ads is OFF');
});

test('a Home placement is priced, and the form starts afresh', async () => {
  await open('Prices');
  await see('Retail (B2C) - Pay per tap');
  await type('Package code (fixed-price packages only)', 'OLD');
  await choose('Choose a Home placement to price', 'Cars you may like');
  await type('Lowest price', 'cheap');
  await type('Highest price', '900');
  await type('Reason', 'First price');
  expect(button('Save this price')).toBeDisabled();
  await type('Lowest price', '100');
  await press('Save this price');
  expect(sandbox.sentTo('PUT', `${ADS}/prices`)).toEqual([
    {
      vertical: 'MOTORS',
      productCode: null,
      placementCode: 'HOME_RECOMMENDATION_MOTORS',
      billingModel: 'CPC',
      unit: 'CLICK',
      minPrice: '100',
      maxPrice: '900',
      defaultPrice: null,
      durationDays: null,
      packageCode: null,
      reason: 'First price',
    },
  ]);
  await see(/^every product \/ HOME_RECOMMENDATION_MOTORS/);
  expect(screen.getByLabelText('Lowest price').props.value).toBe('');
});

test('past prices can be seen, and no longer changed', async () => {
  await open('Prices');
  await choose('Show', 'Retail (B2C)');
  await press('Include past versions');
  await see('Superseded');
  await press('Take out of use');
  expect(sandbox.sentTo('POST', `${ADS}/prices/price-2/enabled`)).toEqual([
    { enabled: false, reason: 'changed in Operations' },
  ]);
  await see('Put back in use');
  expect(screen.queryByText('Take out of use')).toBeNull();
});

test("a price is taken out of use with the form's reason, and holds up no new one typed there", async () => {
  await open('Prices');
  await see('Retail (B2C) - Pay per tap');
  await type('Lowest price', '100');
  await type('Highest price', '900');
  await type('Reason', 'Trial');
  await press('Take out of use', 0);
  await see('The price is out of use.');
  expect(sandbox.sentTo('POST', `${ADS}/prices/price-2/enabled`)).toEqual([
    { enabled: false, reason: 'Trial' },
  ]);
  await press('Save this price');
  await see('The price is saved.');
});

test('a price of another part than the one chosen in the form is held to what a colleague changed', async () => {
  await open('Prices');
  await see('Vemora Eats - Pay per tap');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<AdPrice[]>(sandbox, `${ADS}/prices`, (listed) => {
        for (const one of listed) if (one.policyId === 'price-3') one.maxPrice = '9000';
      }),
    send: () => press('Take out of use', 1),
  });
});

test('a ranking model and an enquiry rule go out as they were typed', async () => {
  await open('Ranking');
  await type('Reason', 'Trial');
  for (const slip of ['', '-1', '7.']) {
    await type('Bid weight', slip);
    expect(button('Save this ranking model')).toBeDisabled();
  }
  await type('Bid weight', '1.50');
  await press('Save this ranking model');
  expect(sandbox.sentTo('PUT', `${ADS}/auction`)).toEqual([
    {
      vertical: null,
      method: 'SECOND_PRICE',
      bidWeight: '1.50',
      relevanceWeight: '1.5',
      qualityWeight: '1',
      minRelevance: '0.5',
      reason: 'Trial',
    },
  ]);
  await see('Platform default - v3');

  await turnTo('Enquiry rules');
  await type('Rule code', 'CALLS');
  await type('Events that may qualify (comma separated)', ' CALLED, ,PRODUCT_VIEW');
  await type('Reason', 'Trial');
  await press('Save this rule');
  await see('PRODUCT_VIEW is a view or a tap, and never an enquiry.');
  expect(sandbox.sentTo('PUT', `${ADS}/lead-rules`)).toEqual([
    {
      ruleCode: 'CALLS',
      vertical: 'B2B',
      name: '',
      description: '',
      qualifyingEvents: ['CALLED', 'PRODUCT_VIEW'],
      enabled: false,
      reason: 'Trial',
    },
  ]);
});

test('what was saved for all of Vemora stays out of the model of one part', async () => {
  await open('Ranking');
  await type('Quality weight', '3');
  await type('Reason', 'Trial');
  const letThrough = sandbox.holdAnswer();
  await press('Save this ranking model');
  await waitFor(() => expect(sandbox.sentTo('PUT', `${ADS}/auction`)).toHaveLength(1));
  const { answer, give } = heldAnswer();
  sandbox.answerOnce('GET', `${ADS}/auction`, 200, answer);
  await letThrough();
  await choose('Part of Vemora (blank = the platform default)', 'Retail (B2C)');
  expect(screen.getByLabelText('Quality weight')).toHaveDisplayValue('1');
  await settle(() => give([]));
});

test('new content is decided only as it was seen', async () => {
  await open('Campaigns');
  await choose('Show', 'ACTIVE');
  await press('Inspect revision 2');
  await see('Half a kilo, ready at six');
  await press('Approve revised content');
  await pressInDialog('Approve revised content');
  await see('The advertiser has changed this content since you read it. Review it again.');
  await see('Half a kilo with cassava, ready at six');
  await press('Approve revised content');
  await pressInDialog('Approve revised content');
  await gone('Inspect revision 3');
  expect(sandbox.sentTo('POST', `${ADS}/campaigns/campaign-5/review`)).toEqual([
    { decision: 'APPROVE', note: '', expectedRevision: 2 },
    { decision: 'APPROVE', note: '', expectedRevision: 3 },
  ]);
});

test('the answer for one campaign leaves open what is inspected by then', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('POST', `${ADS}/campaigns/campaign-5/review`, 200, answer);
  await open('Campaigns');
  await choose('Show', 'ACTIVE');
  await press('Inspect revision 2');
  await type(NOTE, 'Misleading');
  await press('Reject revised content');
  await press('Inspect revision 5');
  await settle(() => give({}));
  await see('The new content is rejected.');
  await see('Approve revised content');
});

test('a note that was refused for one campaign is shown before it goes out with the next one', async () => {
  sandbox.answer('POST', `${ADS}/campaigns/campaign-1/review`, 409, { error: 'Not yours.' });
  await open('Campaigns');
  await see('School shoes before term');
  expect(button('Reject', 0)).toBeDisabled();
  await type(NOTE, 'No such school');
  await press('Reject', 0);
  await see('Not yours.');
  await press('Approve', 1);
  await see(/Your note: No such school$/);
  await press('Cancel');
  await type(NOTE, '');
  await press('Approve', 1);
  await pressInDialog('Approve');
  await see('The campaign is approved.');
  expect(sandbox.sentTo('POST', `${ADS}/campaigns/campaign-2/review`)).toEqual([
    { decision: 'APPROVE', note: '' },
  ]);
});

test('a colleague’s change meanwhile lets no approval and no price out', async () => {
  const { queries } = await open('Campaigns');
  await see('School shoes before term');
  const listed = queries.getQueryData<object[]>(['ads-campaigns', 'PENDING_REVIEW']) ?? [];
  const dearer = listed.map((one) => ({ ...one, lifetimeBudgetText: 'UGX 9,000,000' }));
  await press('Approve', 0);
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', `${ADS}/campaigns?state=PENDING_REVIEW`, 200, dearer),
    send: () => pressInDialog('Approve'),
    says: /Budget is now UGX 9,000,000/,
  });
});

test.each([
  {
    tab: 'Prices',
    read: 'prices?vertical=B2C',
    type: { 'Lowest price': '100', 'Highest price': '900' },
    changed: { minPrice: '170' },
    press: 'Save this price',
  },
  {
    tab: 'Ranking',
    read: 'auction',
    type: { 'Bid weight': '2' },
    changed: { relevanceWeight: '3' },
    press: 'Save this ranking model',
  },
  {
    tab: 'Enquiry rules',
    read: 'lead-rules',
    type: { 'Rule code': 'SUPPLIER_ENQUIRY' },
    changed: { qualifyingEvents: ['RFQ'] },
    press: 'Save this rule',
  },
])('$tab: what a colleague changed while the form was filled in is not undone', async (one) => {
  const { queries } = await open(one.tab);
  if (one.tab === 'Prices') await choose('Show', 'Vemora Eats');
  for (const [label, text] of Object.entries(one.type)) await type(label, text);
  await type('Reason', 'Trial');
  await see(/^(Now|This replaces)/);
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<object[]>(sandbox, `${ADS}/${one.read}`, (listed) => {
        Object.assign(listed[0] ?? {}, one.changed);
      });
      await settle(() => queries.refetchQueries());
    },
    send: () => press(one.press),
    says: /^This has changed meanwhile/,
  });
});

test('a rule that is only switched keeps its words', async () => {
  await open('Enquiry rules');
  await see('Rule code: VIEWING_REQUEST');
  await type('Rule code', 'VIEWING_REQUEST');
  await press('Will be off');
  await type('Reason', 'Trial');
  await press('Save this rule');
  await see('The enquiry rule is saved.');
  expect(sandbox.sentTo('PUT', `${ADS}/lead-rules`)).toMatchObject([
    { name: 'Viewing of a vehicle', enabled: true },
  ]);
});

test('a campaign is approved, stopped, and its price given back', async () => {
  await open('Campaigns');
  await see('Toyota Noah, 2012');
  await press('Approve', -1);
  await pressInDialog('Approve');
  await see('The campaign is approved.');
  await choose('Show', 'ACTIVE');
  await see('Toyota Noah, 2012');
  await type(NOTE, 'Sold already');
  await press('Stop', 0);
  await see('The campaign is stopped.');
  expect(sandbox.sentTo('POST', `${ADS}/campaigns/campaign-3/cancel`)).toEqual([
    { reason: 'Sold already' },
  ]);

  await turnTo('Money');
  await type('Charge id', 'charge-4');
  await type('Reason', 'Sold already', 1);
  await press('Refund it');
  await see('UGX 45,000 went back to the balance of customer-5.');
});

test('a finding is worked with what was found', async () => {
  await open('Invalid activity');
  await see('REPEATED_CLICKS');
  expect(button('DISMISSED', 0)).toBeDisabled();
  await type('What you found', 'A broken phone');
  await press('DISMISSED', 0);
  await see('The finding is marked DISMISSED.');
  await choose('Show', 'DISMISSED');
  expect(screen.getByLabelText('What you found')).toHaveDisplayValue('A broken phone');
  expect(sandbox.sentTo('POST', `${ADS}/findings/finding-1/resolve`)).toEqual([
    { state: 'DISMISSED', resolution: 'A broken phone' },
  ]);
});

test('a credit is asked about and given once; a refund shows in the next check', async () => {
  await open('Money');
  await see(/^Reversed: UGX 0/);
  expect(sandbox.sentTo('GET', `${ADS}/finance/reconcile`)).toEqual([]);
  await type('Advertiser id', 'merchant-1');
  await type('Amount', '5000.50');
  await type('Reason', 'Sorry for Monday', 0);
  await press('Give the credit');
  expect(sandbox.sentTo('POST', `${ADS}/credits`)).toEqual([]);
  await pressInDialog('Give the credit');
  await see(/of credit was given to merchant-1/);
  expect(sandbox.sentTo('POST', `${ADS}/credits`)).toEqual([
    {
      advertiserType: 'MERCHANT',
      advertiserId: 'merchant-1',
      amount: '5000.50',
      reference: '',
      reason: 'Sorry for Monday',
    },
  ]);
  expect(screen.getByLabelText('Amount')).toHaveDisplayValue('5000.50');
  expect(button('Give the credit')).toBeDisabled();

  await type('Charge id', 'charge-2');
  await type('Reason', 'Wrong product', 1);
  await press('Refund it');
  await see(/^Reversed: UGX 450/);
  // The next ones have reasons of their own.
  await type('Charge id', 'charge-3');
  expect(button('Refund it')).toBeDisabled();
  await type('Advertiser id', 'merchant-2');
  expect(button('Give the credit')).toBeDisabled();
  await press('Check charges against the statement and the balances');
  await see(/^Gaps found - see the detail below\. \{"charges":3/);
  await press('Check charges against the statement and the balances');
  await see(/^Everything agrees\./);
});

test('a refused refund is told also when its tab has been left', async () => {
  await open('Money');
  await type('Charge id', 'charge-99');
  await type('Reason', 'Wrong product', 1);
  fireEvent.press(button('Refund it'));
  await turnTo('Overview');
  await see('Vemora Ads is ON');
  await see('There is no charge with this id.');
});

test.each([
  ['Overview', 'desk', 'Vemora Ads is OFF'],
  ['Switches', 'desk', 'GLOBAL'],
  ['Prices', 'prices', 'No prices here.'],
  ['Inventory', 'desk', 'SHOP_SEARCH'],
  ['Home', 'desk?homeAudit=1', 'Category boundary audit'],
  ['Ranking', 'auction', 'No ranking model yet.'],
  ['Enquiry rules', 'lead-rules', 'No enquiry rules yet.'],
  ['Campaigns', 'campaigns?state=PENDING_REVIEW', 'No campaigns in this state.'],
  ['Invalid activity', 'findings?state=OPEN', 'No findings in this state.'],
  ['Money', 'finance', /^Gross:/],
])('%s says that it could not be read', async (tab, read, answer) => {
  sandbox.answer('GET', `${ADS}/${read}`, 500, { error: 'Out of order.' });
  await open(tab);
  await see('Out of order.');
  expect(screen.queryByText(answer)).toBeNull();
});
