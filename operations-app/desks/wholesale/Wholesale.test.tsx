import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { PageScrollContext } from '@vemora/ui';
import { drawnAt } from '../../../packages/ui/src/testing/drawnAt';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { WholesaleCommission } from '../../api/wholesale/wholesaleTerms';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { PurchaseOrders } from './orders/PurchaseOrders';
import { Wholesale } from './Wholesale';

const sandbox = installSandbox();
const ROOT = '/operations/wholesale';

const open = (worker: PersonId, params?: AppStackParams['Wholesale']) =>
  renderDesk(<Wholesale />, sandbox.signInAs(worker), { route: 'Wholesale', params });

test('the menu offers what the worker’s modules open, and leads back', async () => {
  await open('delivery-officer');
  await press('Deliveries');
  await press('Vehicles for wholesale');
  await see(/^Wholesale delivery rates are managed/);
  await press('All wholesale work');
  button('Purchase orders');
  expect(screen.queryByText('Wholesalers')).not.toBeOnTheScreen();
});

test('going back closes the order, then the section with its filters', async () => {
  const { opened, goBack } = await open('ceo');
  await press('Purchase orders');
  await type('Find purchase order or business', 'sunrise');
  await press('Find orders');
  await press('Open PO-2222');
  await goBack();
  expect(opened().params).toEqual({ section: 'orders', q: 'sunrise' });
  await goBack();
  expect(opened().params).toEqual({});
  button('Order problems');
});

test('the page moves to an order only where another one has closed above it', async () => {
  const show = jest.fn();
  let pageGrows = () => {};
  const keep = (bring: () => void) => {
    pageGrows = bring;
    bring();
  };
  const page = (
    <PageScrollContext value={{ show, keep } as never}>
      <PurchaseOrders />
    </PageScrollContext>
  );
  await renderDesk(page, sandbox.signInAs('ceo'), { route: 'Wholesale' });
  drawnAt(700, 2000);
  await press('Open PO-2238');
  expect(show).not.toHaveBeenCalled();
  drawnAt(-100, 2000);
  await press('Open PO-2237');
  expect(show).toHaveBeenCalledTimes(1);
  // Below the top bar.
  drawnAt(60, 2000);
  await press('Open PO-2236');
  expect(show).toHaveBeenCalledTimes(1);
  // Partly under it.
  drawnAt(20, 2000);
  pageGrows();
  expect(show).toHaveBeenCalledTimes(2);
});

test('an access that can’t be read hides the section, and what was typed is there afterwards', async () => {
  const { queries } = await open('ceo', { section: 'sellers' });
  await see(/^Ntinda Shoe House/);
  await type('Find wholesaler on this list', 'shoe');
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'Not now.' });
  await settle(() => queries.refetchQueries({ queryKey: ['ops-wholesale-access'] }));
  await see('Not now.');
  expect(screen.queryByText(/^Ntinda Shoe House/)).not.toBeOnTheScreen();
  sandbox.answer('GET', '/operations/workforce/me', 200, sandbox.world.people.ceo.profile);
  await press('Try again');
  await see(/^Ntinda Shoe House/);
  expect(screen.getByLabelText('Find wholesaler on this list')).toHaveProp('value', 'shoe');
});

test('who has no work here is told so', async () => {
  await open('growth-officer');
  await see('No wholesale work is available to your account.');
});

test('a purchase order is found and opened; a problem may be on a later page only', async () => {
  await open('ceo', { section: 'orders' });
  await see('Page 1 · 12 orders checked');
  await type('Find purchase order or business', ' sunrise ');
  await press('Find orders');
  await see('Page 1 · 8 orders checked');
  await press('Open PO-2222');
  await see(/Delivery: /);
  await see(/^Receiving not received/);
  await press('Close');
  await gone(/Delivery: /);
  await type('Find purchase order or business', '');
  await press('Find orders');
  await choose('Show orders', 'In dispute');
  await see('No matching problems on this page. Check the next page if available.');
  await press('Next');
  await see(/^Page 2/);
  await press('Next');
  await see(/^PO-2211/);
});

test('a claim is settled with a refund within what was claimed', async () => {
  await open('support-officer', { section: 'claims' });
  await press('Review problem', 1);
  await press('Request refund');
  expect(button('Confirm decision')).toBeDisabled();
  await type('Reason (both businesses see it)', 'Two pieces are missing.');
  await type('Refund amount UGX (blank = claimed amount)', '78200.51');
  expect(button('Confirm decision')).toBeDisabled();
  await type('Refund amount UGX (blank = claimed amount)', '50000.5');
  await press('Confirm decision');
  await gone(/^CL-409 ·/);
  expect(sandbox.sentTo('POST', `${ROOT}/claims/claim-2/resolve`)).toEqual([
    {
      outcome: 'REFUND',
      note: 'Two pieces are missing.',
      amount: '50000.5',
      expected_updated_at: expect.any(String),
    },
  ]);
  await choose('Order problems', 'resolved');
  await see('Note: Two pieces are missing.');
});

test('who decides a claim that a colleague has settled is told so', async () => {
  await open('ceo', { section: 'claims' });
  await press('Review problem', 0);
  await press('No further action');
  await type('Reason (both businesses see it)', 'Both have agreed');
  sandbox.answer('GET', `${ROOT}/claims`, 200, []);
  await press('Confirm decision');
  await see(/^This has changed meanwhile.* It is no longer here\.$/);
  await see(/^CL-\d+$/);
  expect(sandbox.writes()).toEqual([]);
});

test('a claim that changed under the review must be reviewed again, and the reason stays', async () => {
  const { queries } = await open('ceo', { section: 'claims' });
  await press('Review problem', 0);
  await press('Reject');
  await type('Reason (both businesses see it)', 'Dry on departure.');
  const claims = queries.getQueryData<{ updated_at: string }[]>(['ops-wclaims', '']) ?? [];
  sandbox.answer('GET', `${ROOT}/claims`, 200, [{ ...claims[0], updated_at: 'later' }]);
  await settle(() => queries.refetchQueries({ queryKey: ['ops-wclaims'] }));
  await see('This problem changed. Close and review it again.');
  expect(button('Confirm decision')).toBeDisabled();
  expect(screen.getByLabelText('Reason (both businesses see it)')).toHaveProp(
    'value',
    'Dry on departure.',
  );
});

test('a wholesaler is approved without a reason, and suspended only with one', async () => {
  await open('merchant-officer', { section: 'sellers' });
  await press(/^Trading checks of Ntinda/);
  await see('Needed · At least one product with a wholesale price');
  await press('Review account');
  await press('Approve');
  fireEvent.press(button('Confirm approve'));
  // Otherwise the same account could be rejected meanwhile.
  expect(button('Close review')).toBeDisabled();
  await see('None.');
  await choose('Status', 'active');
  await press('Review account', 0);
  await press('Suspend');
  expect(button('Confirm suspend')).toBeDisabled();
  await type('Reason (required)', 'Papers ran out');
  sandbox.answerOnce('POST', `${ROOT}/profiles/wholesale-merchant-2/decision`, 409, {
    error: 'This account changed.',
  });
  await press('Confirm suspend');
  await see('This account changed.');
  expect(screen.getByLabelText('Reason (required)')).toHaveProp('value', 'Papers ran out');
});

test('products are shown 30 at a time, hidden and restored', async () => {
  await open('risk-officer', { section: 'catalogue' });
  await see('Channel isolation');
  await press('Show more products');
  await type('Find product or wholesaler', 'pineapple, large, dozen');
  await press('Review product');
  await press('Hide');
  await type('Reason (required)', 'Wrong picture');
  await press('Confirm hide');
  await see('Hidden by Operations');
  await see('The product is hidden.');
  await press('Review product');
  await press('Restore');
  await press('Confirm restore');
  await gone('Hidden by Operations');
});

test('a commission is proposed by one worker and confirmed by another', async () => {
  await open('ceo', { section: 'commission' });
  await press('Review proposal', 1);
  await see('A different worker must confirm your proposal.');
  await type('Reason to reject or withdraw', 'Too low');
  await press('Review proposal', 1);
  expect(screen.getByLabelText('Reason to reject or withdraw')).toHaveProp('value', '');
  await press('Review proposal', 0);
  await press('Confirm rate');
  await see('Electronics: 2.25%');
  await pressInDialog('Confirm');
  await see(/^Electronics: 2\.25% ·/);

  await press('All wholesale sales (default)');
  await type('Find category', 'fashion');
  await press('Fashion');
  await type('New rate (%)', '2.5');
  await see('For UGX 100,000 in goods: UGX 2,500 commission before other charges.');
  await type('Reason for change', 'Large margins');
  await press('Choose another effective date');
  const startsAt = 'Effective date (ISO 8601 with timezone)';
  await type(startsAt, '2027-01-01');
  expect(button('Send for approval')).toBeDisabled();
  await type(startsAt, '2027-01-01T00:00+03:00');
  expect(button('Send for approval')).toBeEnabled();
  await press('Start at confirmation');
  await press('Send for approval');
  await see('Fashion: 2.5%');
  await pressInDialog('Send for approval');
  await see('Fashion: Not set → 2.5%');
  expect(screen.getByLabelText('New rate (%)')).toHaveProp('value', '');
  expect(sandbox.sentTo('POST', `${ROOT}/commission-rates`)).toEqual([
    { rate_percent: '2.5', category_id: 'fashion', effective_from: null, reason: 'Large margins' },
  ]);
});

test('no commission is confirmed over a rate that nobody here has seen', async () => {
  await open('ceo', { section: 'commission' });
  await press('Review proposal', 0);
  await press('Confirm rate');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<WholesaleCommission>(sandbox, `${ROOT}/commission-rates`, (now) => {
        now.current = now.current.map((rate) => ({ ...rate, rate_percent: '9' }));
      }),
    send: () => pressInDialog('Confirm'),
  });
});

test('trade rules go out as they were reviewed, untouched ones too', async () => {
  const { queries } = await open('ceo', { section: 'settings' });
  await see('Time to pay: Normal platform hold');
  expect(button('Review changes')).toBeDisabled();
  for (const invalid of ['1441', ' 48']) {
    await type('Hours to pay (blank = normal hold)', invalid);
    expect(button('Review changes')).toBeDisabled();
  }
  await type('Hours to pay (blank = normal hold)', '12');
  await press('Review changes');
  sandbox.answer('GET', `${ROOT}/settings`, 200, { settings: { review_window_hours: 24 } });
  await settle(() => queries.refetchQueries({ queryKey: ['ops-wsettings'] }));
  await see('The rules changed. Review the current values again.');
  expect(button('Confirm trade rules')).toBeDisabled();
  await press('Review changes');
  // Whatever is changed has to be reviewed too.
  await type('Hours to pay (blank = normal hold)', '13');
  expect(screen.queryByRole('button', { name: 'Confirm trade rules' })).toBeNull();
  await type('Hours to pay (blank = normal hold)', '12');
  await press('Review changes');
  await press('Confirm trade rules');
  await see('The trade rules are saved.');
  expect(sandbox.sentTo('PUT', `${ROOT}/settings`)).toEqual([
    { review_window_hours: '24', payment_hold_hours: '12', require_verified_buyers: false },
  ]);
});

test('trade rules that a colleague changed before the review are shown first', async () => {
  const { queries } = await open('ceo', { section: 'settings' });
  await type('Hours to pay (blank = normal hold)', '12');
  const theirs = { review_window_hours: 24, payment_hold_hours: 6 };
  await expectHeld(sandbox, {
    change: async () => {
      sandbox.answer('GET', `${ROOT}/settings`, 200, { settings: theirs });
      await settle(() => queries.refetchQueries({ queryKey: ['ops-wsettings'] }));
    },
    send: () => press('Review changes'),
    says: /^The rules changed/,
  });
  expect(button('Confirm trade rules')).toBeDisabled();
  await press('Review changes');
  await waitFor(() => expect(button('Confirm trade rules')).toBeEnabled());
});

test('a vehicle is authorised on what was seen', async () => {
  await open('delivery-officer', { section: 'delivery', view: 'vehicles' });
  await press('Review authorisation');
  await see('Authorise UFC 318J');
  await type('Reason (at least 5 characters)', 'Has a box');
  await press('Confirm authorisation change');
  await see('Authorised for wholesale');
  expect(sandbox.sentTo('PUT', '/operations/vehicles/vehicle-5/b2b')).toEqual([
    { authorized: true, reason: 'Has a box', expected_version: 1 },
  ]);
});

test('only touched dispatch settings go out, and a refusal keeps them', async () => {
  await open('ceo', { section: 'delivery', view: 'dispatch' });
  const wave = /^Riders per offer wave - now 8 \(default 5, 1-50\)$/;
  const minutes = /^Minutes between waves/;
  await screen.findByLabelText(wave);
  await type(minutes, '3');
  await type(minutes, '');
  await type('Reason (recorded)', 'Busy evenings');
  expect(button('Save dispatch settings')).toBeDisabled();
  await type(wave, '60');
  await press('Save dispatch settings');
  await see('offerWaveSize must lie between 1 and 50.');
  await type(wave, '12');
  await press('Save dispatch settings');
  await screen.findByLabelText(/^Riders per offer wave - now 12/);
  expect(sandbox.sentTo('PUT', '/operations/dispatch/settings').at(-1)).toEqual({
    offerWaveSize: '12',
    offerWaveMinutes: '',
    reason: 'Busy evenings',
  });
});
