import { fireEvent, screen } from '@testing-library/react-native';
import { RequestTimeoutError } from '../offline/networkMonitor';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import {
  button,
  choose,
  connect,
  gone,
  press,
  see,
  settle,
  show,
  type,
} from '../testing/screenSteps';
import { LISTING_CHANGES, sellerListings } from '../testing/sellerListings';
import type { SellerCollectionProps } from './collectionRecords';
import { SellerCollection } from './SellerCollection';

async function open(given: Partial<SellerCollectionProps> = {}, count = 60) {
  const listings = sellerListings(count);
  const load = jest.fn(listings.load);
  const preview = jest.fn(listings.preview);
  const apply = jest.fn(listings.apply);
  const view = show(
    <SellerCollection
      {...{ load, preview, apply }}
      contextKey="MENU"
      actions={LISTING_CHANGES}
      statusFilters={[{ key: 'BLOCKED', label: 'Blocked' }]}
      onOpen={() => {}}
      {...given}
    />,
  );
  await screen.findByTestId('collection-count');
  return { ...view, ...listings, load, preview, apply };
}

const tick = (name: string) =>
  fireEvent.press(screen.getByRole('checkbox', { name: `Select ${name}` }));
const lastQuery = (load: jest.Mock) => load.mock.lastCall?.[0];

test('a seller finds listings by category, name and state, page by page', async () => {
  const { load } = await open();
  expect(lastQuery(load)).toEqual({ offset: '0', limit: '24', sort: 'newest' });
  await see('60 items · page 1 of 3');
  await press('Next');
  await press('Next');
  await see('3 / 3');
  expect(button('Next')).toBeDisabled();

  await press('Fruit, 20 items');
  await see('20 items');
  await type('Search', ' mangoes ');
  fireEvent.press(screen.getByRole('tab', { name: 'Blocked' }));
  await see('1 item');
  expect(lastQuery(load)).toMatchObject({
    offset: '0',
    node: 'fruit',
    q: 'mangoes',
    status: 'BLOCKED',
  });
  fireEvent.press(screen.getByRole('link', { name: 'Hill Shop' }));
  await settle(() => {});
  expect(lastQuery(load)).toMatchObject({ q: 'mangoes', status: 'BLOCKED' });
  expect(lastQuery(load).node).toBeUndefined();
});

test('a page that is gone makes room for the last one', async () => {
  const { items, readAgain } = await open({}, 49);
  await press('Next');
  await press('Next');
  await see('49 items · page 3 of 3');
  items.length = 48;
  await readAgain();
  await see('48 items · page 2 of 2');
});

test('a store shows its categories first', async () => {
  const { load } = await open({ contextKey: 'STORE' });
  expect(screen.queryByText('Mangoes 1')).toBeNull();
  await press('View all products here');
  await see('Mangoes 1');
  await press('Browse categories');
  await press('Fruit, 20 items');
  await see('Mangoes 1');
  await type('Search', 'kettles');
  await see('Kettles 5');
  expect(lastQuery(load).node).toBeUndefined();
});

describe('many listings at once', () => {
  test('are chosen, reviewed and changed; those changed meanwhile get the same change again', async () => {
    const { items, preview, apply } = await open();
    tick('Mangoes 1');
    tick('Saucepans 2');
    // It is open already, so the ticks stay.
    fireEvent.press(screen.getByRole('tab', { name: 'All' }));
    await choose('Change', 'New price');
    await type('New price (UGX)', '12,500.75');
    await choose('Sort', 'Name A-Z');
    await press('Preview change');
    expect(preview).toHaveBeenCalledWith({
      action: 'SET_PRICE',
      value: '12500',
      ids: ['listing-1', 'listing-2'],
    });
    await see('2 will change · 0 will not. Nothing has changed yet.');
    await see('UGX 1,000 → UGX 12,500');

    Object.assign(items[1] ?? {}, { price: 7 });
    apply.mockRejectedValueOnce(new Error('Try that again.'));
    await press('Apply to 2');
    await see('Try that again.');
    await press('Apply to 2');
    await see(/^1 changed · 0 skipped · 1 changed by someone else meanwhile/);
    expect(apply.mock.calls[0]).toEqual(apply.mock.calls[1]);
    expect(items[0]?.price).toBe(12500);

    tick('Avocados 10');
    await choose('Change', 'Price by percent');
    await press('Preview again for 1');
    expect(preview).toHaveBeenLastCalledWith({
      action: 'SET_PRICE',
      value: '12500',
      ids: ['listing-2'],
    });
    await press('Apply to 1');
    expect(apply.mock.lastCall?.[0].idempotencyKey).not.toBe(
      apply.mock.calls[0]?.[0].idempotencyKey,
    );
    await press('Done');
    await gone('Change');
  });

  test('are changed once, also when an answer was lost and the seller begins anew', async () => {
    const { items, apply } = await open();
    const applyNow = apply.getMockImplementation();
    const lowerPrices = async () => {
      await choose('Change', 'Price by percent');
      await type('Change (%) e.g. -10 or 5', '-10');
      await press('Preview change');
    };
    tick('Mangoes 1');
    await lowerPrices();
    apply.mockImplementationOnce(async (request) => {
      await applyNow?.(request);
      throw new RequestTimeoutError(true);
    });
    await press('Apply to 1');
    await press('Back');
    await press('Clear selection');
    await see('UGX 900');

    tick('Mangoes 1');
    await lowerPrices();
    await see(/^This was sent already and may have gone through/);
    await press('Apply to 1');
    await see(/already applied earlier: nothing changed twice/);
    expect(items[0]?.price).toBe(900);

    tick('Mangoes 1');
    await lowerPrices();
    await press('Apply to 1');
    expect(items[0]?.price).toBe(810);
  });

  test('can be all that are looked at', async () => {
    const { preview } = await open();
    fireEvent.press(screen.getByRole('tab', { name: 'Blocked' }));
    await see('12 items');
    tick('Kettles 5');
    await press('Select all 12 matching');
    expect(screen.getByRole('checkbox', { name: 'Select Kettles 5' })).toBeDisabled();
    await choose('Change', 'Status');
    expect(button('Preview change')).toBeDisabled();
    await choose('Value', 'Paused');
    await press('Preview change');
    expect(preview).toHaveBeenCalledWith({
      action: 'SET_STATUS',
      value: 'PAUSED',
      matching: { node: null, status: 'BLOCKED' },
    });
    expect(button('Apply to 0')).toBeDisabled();
    // Something else to look at is something else to change.
    fireEvent.press(screen.getByRole('link', { name: 'Hill Shop' }));
    await gone('Review: Status');
    expect(screen.queryByText('All 12 matching')).toBeNull();
  });

  test('what was changed stays to be read when the listings can’t be', async () => {
    const { load } = await open();
    tick('Mangoes 1');
    await choose('Change', 'Price by percent');
    await type('Change (%) e.g. -10 or 5', '-10%');
    await press('Preview change');
    load.mockRejectedValueOnce(refusal(503, 'Not now.'));
    await press('Apply to 1');
    await see('Not now.');
    await see(/^1 changed/);
    expect(screen.queryByRole('checkbox')).toBeNull();
    await press('Try again');
    await gone('Not now.');
    await see('UGX 900');
  });

  test('tell a failure also when the listings can’t be read meanwhile', async () => {
    const { load, apply } = await open();
    tick('Mangoes 1');
    await choose('Change', 'New price');
    await type('New price (UGX)', '5');
    await press('Preview change');
    const applying = heldAnswer();
    apply.mockImplementationOnce(async () => {
      await applying.answer;
      throw new Error('No answer in time.');
    });
    await press('Apply to 1');
    load.mockRejectedValueOnce(refusal(503, 'Not now.'));
    await press('Next');
    await see('Not now.');
    await settle(() => applying.give(undefined));
    await see('No answer in time.');
  });

  test('only by those who may', async () => {
    const { load } = await open({ actions: [] });
    expect(screen.queryByRole('checkbox')).toBeNull();
    expect(load).toHaveBeenCalledTimes(1);
  });
});

describe('for wholesalers', () => {
  const simple = { contextKey: 'OFFERS', simpleWholesale: true };

  test('changing begins when they ask for it', async () => {
    await open(simple);
    expect(screen.queryByText('Mangoes 1')).toBeNull();
    await press('See all products');
    await see('Mangoes 1');
    expect(screen.queryByText('Sort')).toBeNull();
    expect(screen.queryByRole('checkbox')).toBeNull();
    await press('Change many products');
    await screen.findByRole('checkbox', { name: 'Select Mangoes 1' });
    tick('Mangoes 1');
    await choose('Change', 'New price');
    await type('New price (UGX)', '5');
    await connect(false);
    expect(button('Preview change')).toBeDisabled();
    await connect(true);
    await press('Preview change');
    expect(button('Done choosing')).toBeDisabled();
    await press('Back');
    await press('Done choosing');
    await gone('1 selected');
  });

  test('stock is never told for sure when it isn’t', async () => {
    const { load } = await open(simple, 3);
    await press('See all products');
    await see('1 kg left');
    await see('UGX 2,000 / kg');
    await connect(false);
    await see(/^No internet\. Showing saved stock/);
    await see('Last check: 1 kg left');
    expect(button('Refresh stock')).toBeDisabled();
    await connect(true);
    load.mockRejectedValueOnce(refusal(503));
    await press('Refresh stock');
    await see('Could not load your products.');
    expect(screen.queryByText('1 kg left')).toBeNull();
  });
});
