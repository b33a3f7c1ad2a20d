import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { Linking, ScrollView } from 'react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AssetDealDetail } from '../../api/assets/assetDesk';
import type { ProfessionalPartnerDetail } from '../../api/assets/assetPartners';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, buttonInDialog, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { AssetDesk } from './AssetDesk';

const sandbox = installSandbox();
const NOTE = 'Reason / evidence note (required for decisions)';
const WHY = 'Why are you making this decision?';
const FINANCE = '/operations/asset-finance/deals';

beforeEach(() => {
  jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
});
afterEach(() => jest.restoreAllMocks());

const motors = (params: AppStackParams['MotorsDesk'] = {}, worker: PersonId = 'ceo') =>
  renderDesk(<AssetDesk />, sandbox.signInAs(worker), { route: 'MotorsDesk', params });

const property = (params: AppStackParams['PropertyDesk'] = {}, worker: PersonId = 'ceo') =>
  renderDesk(<AssetDesk />, sandbox.signInAs(worker), {
    route: 'PropertyDesk',
    params: { vertical: 'PROPERTY', ...params },
  });

const openSale = async (saleId: string, worker?: PersonId) => {
  await motors({ queue: 'DEALS', saleId }, worker);
  await see('Money records');
};

test('a vehicle is looked at and published, for a reason and as it was read', async () => {
  await motors({}, 'merchant-officer');
  await see('3 records');
  await press('Open Vehicles to check');
  await see('Listings waiting (12)');
  await press('Check vehicle: Toyota Noah 2009');
  await see('make: Toyota');
  await see('flood damage: Not stated');
  await see('Possible duplicate vehicle. Check its history before publishing.');
  await type(NOTE, '   ');
  expect(button('Approve')).toBeDisabled();
  await see('Write the reason at the top first.');
  await type(NOTE, 'All in order ');
  await press('Approve');
  await see('Done.');
  await see('Listings waiting (11)');
  expect(sandbox.sentTo('POST', '/operations/motors/listings/vehicle-1/moderate')).toEqual([
    { action: 'APPROVE', reason: 'All in order ', expectedVersion: 1 },
  ]);
  await press('Check vehicle: Toyota Premio 2007');
  expect(screen.getByLabelText(NOTE)).toHaveProp('value', '');
  await gone('Done.');
});

test('a refused decision keeps the reason and reads the listing again', async () => {
  await motors({ queue: 'REVIEW', record: 'vehicle-2' });
  await press('Photos unclear');
  const answer = { error: 'The seller has changed this listing. Look at it again.' };
  sandbox.answerOnce('POST', '/operations/motors/listings/vehicle-2/moderate', 409, answer);
  await press('Reject');
  await see(answer.error);
  // Once to open it, once before the decision, and after the refusal.
  const reads = sandbox.sentTo('GET', '/operations/motors/listings/vehicle-2');
  expect(reads.length).toBeGreaterThan(2);
  expect(screen.getByLabelText(NOTE)).toHaveProp('value', 'Photos unclear');
});

test('a paper is decided only once that very paper was open', async () => {
  await motors({ queue: 'DOCUMENTS' });
  await press(/Papers to check/);
  await see('logbook v1 · listing vehicle-1');
  await press('Check paper', 0);
  await see('Accepting a paper is not verifying ownership.');
  await type(NOTE, 'Plate and name match');
  expect(button('Accept paper')).toBeDisabled();
  const paper = '/operations/motors/documents/vehicle-1-logbook/open';
  sandbox.answerOnce('GET', paper, 200, { url: 'ftp://files/1' });
  await press('Open');
  await see('Invalid document link.');
  expect(button('Accept paper')).toBeDisabled();
  sandbox.answerOnce('GET', paper, 200, { url: 'https://files.test/1' });
  await press('Open');
  await waitFor(() => expect(Linking.openURL).toHaveBeenCalledWith('https://files.test/1'));
  await press('Accept paper');
  await see('Done.');

  await press('Accepted papers — record a check');
  await see('Accepted papers (7)');
});

test('a part of a sale is refunded and the rest paid out, to the cent', async () => {
  await openSale('sale-602');
  await press('Approve completion');
  await type(WHY, ' Handed over ');
  await pressInDialog('Confirm approve sale completion');
  await see('Request recorded. Check the latest status.');
  await press('Refund buyer');
  await see('Maximum recorded refundable amount: UGX 18,250,000.75');
  await see(/^Completion is already approved/);
  await type(WHY, 'Worn tyres');
  await type('Refund amount (UGX)', '18250000.76');
  await see('Enter more than 0 and at most the maximum.');
  expect(button('Confirm refund buyer')).toBeDisabled();
  await type('Refund amount (UGX)', '250,000');
  await see('Enter it as 250000.');
  await type('Refund amount (UGX)', '250000.25 ');
  await pressInDialog('Confirm refund buyer');
  await see('Provider check: provider sent');
  await see('No money action available now. Check the papers, payment and release date above.');
  await press('Check transfer');
  await see('Provider check: succeeded');
  await press('Send seller money');
  await see('UGX 17,820,000.50');
  await type(WHY, 'Approved');
  await pressInDialog('Confirm send money to seller');
  await see('Seller transfer being checked');
  expect(sandbox.sentTo('POST', `${FINANCE}/sale-602/refund`)).toEqual([
    {
      amount: '250000.25',
      expected_version: 2,
      expected_payment_state: 'CAPTURED',
      expected_settlement_state: 'APPROVED',
      note: 'Worn tyres',
      reason: 'Worn tyres',
    },
  ]);
});

test.each([
  ['payout', 'sale-603', 'Send seller money', 'Confirm send money to seller'],
  ['refund', 'sale-602', 'Refund buyer', 'Confirm refund buyer'],
])(
  'after a lost answer a %s is known again, however it is worded',
  async (step, id, label, confirm) => {
    await openSale(id);
    const decide = async (why: string) => {
      await press(label);
      await type(WHY, why);
      await pressInDialog(confirm);
    };
    sandbox.answerOnce('POST', `${FINANCE}/${id}/${step}`, 504, {});
    await decide('Worn tyres');
    await see(/may have gone through/);
    await decide('The tyres are worn');
    await see(/Check that first/);
    expect(sandbox.sentTo('POST', `${FINANCE}/${id}/${step}`)).toHaveLength(1);
  },
);

test('a sale that changes while it is decided on holds the money', async () => {
  await openSale('sale-603');
  await press('Send seller money');
  await type(WHY, 'Approved');
  const path = '/operations/motors/deals/sale-603';
  const read = await fetch(path, {
    headers: { Authorization: `Bearer ${sandbox.signInAs('ceo').token}` },
  });
  const { deal, events } = await read.json();
  sandbox.answer('GET', path, 200, { deal: { ...deal, version: 9 }, events });
  fireEvent.press(screen.getByRole('button', { name: 'Refresh sale', hidden: true }));
  await see('The sale changed. Cancel and review again.');
  expect(button('Confirm send money to seller')).toBeDisabled();
  expect(sandbox.sentTo('POST', `${FINANCE}/sale-603/payout`)).toEqual([]);
});

test('without access to Finance the papers of a sale can still be decided', async () => {
  await openSale('sale-601', 'merchant-officer');
  await see('Finance access is required for money decisions.');
  await press('Accept: Vehicle papers');
  await type(WHY, 'Logbook seen');
  await pressInDialog('Confirm accept these papers');
  await see('Checked');
  expect(screen.queryByRole('button', { name: 'Refund buyer' })).toBeNull();
});

test('a business shows its papers before its property is published', async () => {
  await property({ record: 'property-1' });
  await see('Private papers still needed');
  await type(NOTE, 'Title missing');
  await see('Private papers on record: 2. Publishing is not proof of ownership.');
  expect(button('Approve')).toBeDisabled();
  expect(button('Reject')).toBeEnabled();
});

test('the money of a property deal goes out after a second look, and once', async () => {
  await property({ queue: 'DEALS' });
  fireEvent.press(await see(/^House in Kitoro/));
  await see(/^Payment captured · funds held · settlement approved/);
  sandbox.switches.set({ slowMs: 50 }, `${FINANCE}`);
  await press('Send / retry seller payout');
  await see('UGX 202,950,000 goes to the seller of House in Kitoro.');
  expect(sandbox.writes()).toEqual([]);
  const payout = buttonInDialog('Pay seller');
  fireEvent.press(payout);
  fireEvent.press(payout);
  // Nothing else can be pressed while the deal is read again.
  expect(screen.queryByRole('button', { name: 'Refund buyer (full)' })).toBeNull();
  await act(() => new Promise((over) => setTimeout(over, 100)));
  await see('Done.');
  await see(/^seller payout #1: UGX 202,950,000 to /);
  expect(sandbox.sentTo('POST', `${FINANCE}/deal-649/payout`)).toHaveLength(1);
});

test("a payout that failed is not taken for the next deal's", async () => {
  await property({ queue: 'DEALS', deal: 'deal-649' });
  await see(/^Payment captured/);
  sandbox.answer('POST', `${FINANCE}/deal-649/payout`, 409, { error: 'Not now.' });
  await press('Send / retry seller payout');
  await pressInDialog('Pay seller');
  await see('Not now.');
  fireEvent.press(await see(/^Plot in Katabi/));
  await see(/^Payment/);
  // Its line bears its own name still.
  await see('House in Kitoro');
  await see('Not now.');
});

test('who has looked at a deal far below the list is back at its row', async () => {
  const page = (
    <ScreenContainer testID="page">
      <AssetDesk />
    </ScreenContainer>
  );
  const { goBack } = await renderDesk(page, sandbox.signInAs('ceo'), {
    route: 'PropertyDesk',
    params: { vertical: 'PROPERTY', queue: 'DEALS' },
  });
  const scrolled = (y: number) =>
    fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y } } });
  const row = await see(/^House in Kitoro/);
  scrolled(1500);
  fireEvent.press(row);
  await see(/^Payment captured/);
  scrolled(3600);
  await goBack();
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith({ y: 1500, animated: false });
});

test('a buyer is refunded in full only after a second look', async () => {
  await property({ queue: 'DEALS', deal: 'deal-649' });
  await see(/^Payment captured/);
  await type(NOTE, 'Sold twice');
  await press('Refund buyer (full)');
  await see(/^UGX 205,000,000 goes back to the buyer of House in Kitoro/);
  expect(sandbox.writes()).toEqual([]);
  await pressInDialog('Refund buyer');
  await see('Done.');
  expect(sandbox.sentTo('POST', `${FINANCE}/deal-649/refund`)).toEqual([{ reason: 'Sold twice' }]);
});

test('settings say that payments are off, and the note beside them goes', async () => {
  await property({ queue: 'SETTINGS' });
  await see(/^Payments are on \(/);
  await type(NOTE, 'Audit');
  await press('Toggle payments (MTN, Airtel, card)');
  await see(/^Payments are off \(/);
  expect(screen.getByLabelText(NOTE)).toHaveProp('value', '');
});

interface Decision {
  open: () => Promise<unknown>;
  change: () => Promise<void>;
  button: string;
}

test.each<[string, Decision]>([
  [
    'the money of a deal',
    {
      open: async () => {
        await property({ queue: 'DEALS' });
        fireEvent.press(await see(/^House in Kitoro/));
        await see(/^Payment captured/);
      },
      change: () =>
        changeAnswer<AssetDealDetail>(sandbox, '/operations/property/deals/deal-649', (answer) => {
          answer.deal.seller_entitlement = '1';
        }),
      button: 'Send / retry seller payout',
    },
  ],
  [
    'a professional',
    {
      open: async () => {
        await motors({ queue: 'PARTNERS' });
        await press('Review Jinja Car Check');
        await see('✗ Two documents');
        await type(NOTE, 'Papers are good');
      },
      change: () =>
        changeAnswer<ProfessionalPartnerDetail>(
          sandbox,
          '/operations/motors/partners/motors-professional-2',
          ({ partner }) => {
            partner.state = 'SUSPENDED';
          },
        ),
      button: 'Decide: approved',
    },
  ],
])('%s that a colleague has changed is not decided', async (_, { open, change, button: label }) => {
  await open();
  await expectHeld(sandbox, { change, send: () => press(label), says: /This (has )?changed/ });
});

test('a professional is decided with the note, which then goes', async () => {
  await motors({ queue: 'PARTNERS' });
  await press('Review Jinja Car Check');
  await see('✗ Two documents');
  await type(NOTE, 'Papers are good');
  await press('Decide: approved');
  await see('Recorded.');
  await see('Jinja Car Check · Vehicle inspector · approved');
  expect(screen.getByLabelText(NOTE)).toHaveProp('value', '');
  expect(sandbox.sentTo('POST', '/operations/motors/partners/motors-professional-2')).toEqual([
    { decision: 'APPROVED', note: 'Papers are good' },
  ]);
});

test('a note outlives a look at the list of professionals, and never goes out with another one', async () => {
  await motors({ queue: 'PARTNERS' });
  const noted = (text: string) => expect(screen.getByLabelText(NOTE)).toHaveProp('value', text);
  await type(NOTE, 'Licence ran out');
  await press('Review Jinja Car Check');
  await see('✗ Two documents');
  await press('Close');
  await press('Review Jinja Car Check');
  noted('Licence ran out');
  await press('approved', 0);
  noted('Licence ran out');
  await press('Review Pearl Valuers');
  noted('');
  await type(NOTE, 'Came too late');
  await press('Decide: suspended');
  await see('Recorded.');
  expect(sandbox.sentTo('POST', '/operations/motors/partners/motors-professional-3')).toEqual([
    { decision: 'SUSPENDED', note: 'Came too late' },
  ]);
  // What is typed before the next one is opened is for that one.
  await press('submitted', 0);
  await type(NOTE, 'Papers are good');
  await press('Review Jinja Car Check');
  noted('Papers are good');
  await press('Decide: approved');
  await see('Jinja Car Check · Vehicle inspector · approved');
});

test('a price is cut at its decimal point, also letter by letter', async () => {
  await motors({ queue: 'PRODUCTS' });
  await see('Top of the list for a week');
  await type('Name', 'Storefront');
  for (const letter of '2,500.50') {
    const price = screen.getByLabelText('Price (UGX)');
    fireEvent.changeText(price, price.props.value + letter);
  }
  await press('Save (inactive)');
  await see('Storefront');
  expect(sandbox.sentTo('POST', '/operations/motors/products')).toEqual([
    {
      kind: 'FEATURED_LISTING',
      name: 'Storefront',
      price: '2500',
      billing_period: '30_DAYS',
      eligibility: 'BOTH',
      active: false,
    },
  ]);
});

test('a product that a colleague has changed meanwhile is not written over', async () => {
  await motors({ queue: 'PRODUCTS' });
  await see('Top of the list for a week');
  sandbox.answer('GET', '/operations/motors/products', 200, { products: [] });
  await press('Deactivate');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('POST', '/operations/motors/products')).toEqual([]);
});

test('a commission and a listing that a colleague changed while somebody typed are not replaced, even once read', async () => {
  const { queries } = await motors({ queue: 'SETTINGS' });
  await see(/^Business sales: 2.5%/);
  await type('New commission % for this channel', '3');
  await type('Reason for the change (required)', 'Trial month');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ commissionPolicies: { channel: string; commission_bps: number }[] }>(
        sandbox,
        '/operations/motors/settings',
        ({ commissionPolicies }) => {
          for (const policy of commissionPolicies) policy.commission_bps = 900;
        },
      );
      await act(() => queries.refetchQueries({ queryKey: ['asset-settings'] }));
    },
    send: () => press('Save B2C rate'),
    says: /^This has changed meanwhile/,
  });
  screen.unmount();

  const desk = await motors({ queue: 'REVIEW', record: 'vehicle-2' });
  await see('make: Toyota');
  await type(NOTE, 'All in order');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ listing: { version: number } }>(
        sandbox,
        '/operations/motors/listings/vehicle-2',
        ({ listing }) => {
          listing.version = 9;
        },
      );
      await act(() => desk.queries.refetchQueries({ queryKey: ['asset-desk-listing'] }));
    },
    send: () => press('Approve'),
    says: /^This has changed meanwhile/,
  });
});

test('the commission of a channel is changed for a reason', async () => {
  await motors({ queue: 'SETTINGS' });
  await see(/^Business sales: 2.5% from 2025-06-01 \(editable\) · was 3%/);
  await type('New commission % for this channel', '0.29');
  await type('Reason for the change (required)', 'ab ');
  expect(button('Save B2C rate')).toBeDisabled();
  await type('Reason for the change (required)', 'Trial month');
  await press('Save B2C rate');
  await see(/^Business sales: 0.29%/);
  expect(sandbox.sentTo('POST', '/operations/motors/commission')).toEqual([
    { vertical: 'MOTORS', channel: 'B2C', commission_bps: 29, reason: 'Trial month' },
  ]);
});

test('figures, spare parts and problems each have their place', async () => {
  await motors({ queue: 'ANALYTICS' });
  await see('Buyer enquiries: 312');
  await press(/^Check payment records/);
  await pressInDialog('Confirm payment reconciliation');
  await see(/^Checked \d+ payments and \d+ transfers/);
  await press('Back to Motors work');
  await press('More business tools');
  await press('Spare parts catalogue');
  await press('See parts: Car parts');
  await see('Brake pads');
  await press('Back to Motors work');
  await press('Open Problems reported');
  await see('Open cases (3)');
  await press('Open problem', 1);
  await type(NOTE, 'Seller admits it');
  await press('Act: suspend listing + settlement');
  await see('Open cases (2)');
});

test('a problem that a colleague has settled meanwhile is not decided again', async () => {
  await motors({ queue: 'CASES', record: 'motors-case-1' });
  await see(/^The number plate/);
  await type(NOTE, 'Stolen');
  sandbox.answer('GET', '/operations/motors/queues?queue=CASES&offset=0&papers=submitted', 200, {
    cases: [],
  });
  await press('Act: restrict seller');
  await see(/^This has changed meanwhile/);
  expect(screen.getByLabelText(NOTE)).toHaveProp('value', 'Stolen');
  expect(sandbox.sentTo('POST', '/operations/motors/cases/motors-case-1')).toEqual([]);
});

test('a queue that cannot be read says so, and the way back stays', async () => {
  sandbox.answer('GET', '/operations/motors/queues?queue=CASES&offset=0&papers=submitted', 500, {
    error: 'Not now.',
  });
  await motors({ queue: 'CASES' });
  await see('Not now.');
  await press('Back to Motors work');
  await see('Choose the work you need to do today.');
});
