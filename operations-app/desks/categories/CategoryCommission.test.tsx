import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { CategoryListRow } from '../../api/categories/categories';
import type { CategoryRate } from '../../api/categories/categoryRates';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, enter, gone, press, see, settle, type } from '../../testing/steps';
import { CategoryCommission } from './CategoryCommission';

const sandbox = installSandbox();
const CATEGORIES = '/operations/categories';
const RATE = '/operations/policy/commission';
const RATE_FIELD = 'B2C commission % in this city (e.g. 8 or 2.5)';
const REASON = 'Reason for the change (required)';
const SUB_NAME = 'New subcategory under this one';
const SUB_RATE = 'Its B2C commission % (optional; empty = follows this category)';
const SUB_REASON = 'Reason for its rate (required when a rate is given)';

const open = (category?: string) =>
  renderDesk(<CategoryCommission />, sandbox.signInAs('country-ceo'), {
    route: 'CategoryCommission',
    params: { category },
  });

/** The nth row's button. */
const edit = (place: number) => press('Edit', place);

const value = (label: string) => screen.getByLabelText(label).props.value;

/** Groceries, the second category below the third of the top. */
async function editGroceries() {
  await press(/^▸ Food & drinks/);
  await see(/^▸ Groceries \(3\)/);
  const rows = screen.getAllByRole('button', { name: 'Edit' });
  const names = screen.getAllByText(/^▸|^▾/).map(({ props }) => String(props.children));
  expect(rows).toHaveLength(names.length);
  await edit(names.findIndex((name) => name.includes('Groceries')));
}

test("a rate is changed for one city; another city's own comes where nothing is typed", async () => {
  await open();
  await see('Used items: 5% of the sale price · fixed');
  await editGroceries();
  await see('6%');
  await see('Last changed 2026-12-01 by Joseph Okello (was 8%)');
  await see('8% -> 6% from 2026-12-01 (in effect) · Joseph Okello · To win the first shops');
  expect(value(RATE_FIELD)).toBe('6');
  await press('Kampala');
  await see('7.5%');
  expect(value(RATE_FIELD)).toBe('7.5');
  await type(RATE_FIELD, '5');
  await type(REASON, ' Trial ');
  await press('Lira');
  await see('A new commission holds in Lira only.');
  await press('Kampala');
  await see('A new commission holds in Kampala only.');
  expect(value(RATE_FIELD)).toBe('5');
  expect(value(REASON)).toBe(' Trial ');

  await type(RATE_FIELD, '100');
  expect(button('Save')).toBeDisabled();
  await type(RATE_FIELD, '7.50');
  expect(button('Save')).toBeEnabled();
  await type(RATE_FIELD, '2.5');
  await type(REASON, '');
  expect(button('Save')).toBeDisabled();
  await type(REASON, ' Trial ');
  await press('Save');
  await see('2.5%');
  await gone('Save');
  await see(/Saved: 2\.5% in Kampala\.$/);
  expect(sandbox.sentTo('POST', RATE)).toEqual([
    {
      categoryId: 'groceries',
      cityId: 'kampala',
      channel: 'B2C',
      commissionRate: '0.02500',
      effectiveFrom: expect.stringMatching(/^\d{4}-.*Z$/),
      reason: 'Trial',
    },
  ]);
  expect(sandbox.sentTo('PATCH', `${CATEGORIES}/groceries`)).toEqual([]);
});

test('a refused rename sends no rate, and what was typed outlives a search', async () => {
  await open();
  await editGroceries();
  await see('6%');
  await type('Name', 'Dry food');
  await type(RATE_FIELD, '5');
  await type(REASON, 'Trial');
  sandbox.answerOnce('PATCH', `${CATEGORIES}/groceries`, 409, { error: 'This name is taken.' });
  await press('Save');
  await see('This name is taken.');
  expect(sandbox.sentTo('POST', RATE)).toEqual([]);

  await type('Search categories by name or ID', 'sandals');
  await see('Fashion › Shoes');
  expect(screen.queryByLabelText(RATE_FIELD)).toBeNull();
  await type('Search categories by name or ID', '');
  await see(/^▾ Food & drinks/);
  expect(value('Name')).toBe('Dry food');
  await press('Save');
  await see(/^▸ Dry food/);
  expect(sandbox.sentTo('POST', RATE)).toHaveLength(1);
});

test('a subcategory whose rate was refused is not added twice', async () => {
  await open();
  await editGroceries();
  await type(SUB_NAME, 'Herbs');
  await enter(SUB_NAME);
  await see('The subcategory is added.');
  await type(SUB_NAME, 'Spices');
  await type(SUB_RATE, '4');
  expect(button('Add subcategory')).toBeDisabled();
  await type(SUB_REASON, 'New trade');
  sandbox.answerOnce('POST', RATE, 409, { error: 'Another rate is being set.' });
  await press('Add subcategory');
  await see('Another rate is being set.');
  await see(/^"Spices" is added, without a rate of its own/);
  await press('Add subcategory');
  await waitFor(() => expect(value(SUB_NAME)).toBe(''));
  expect(screen.queryByText(/^"Spices" is added/)).toBeNull();
  expect(sandbox.sentTo('POST', CATEGORIES)).toEqual([
    { name: 'Herbs', parentId: 'groceries', returnEligible: null },
    { name: 'Spices', parentId: 'groceries', returnEligible: null },
  ]);
  expect(sandbox.sentTo('POST', RATE).at(-1)).toMatchObject({
    categoryId: 'groceries--spices',
    commissionRate: '0.04000',
  });
});

test('nor is it where the next one was sent before its rate was refused', async () => {
  await open();
  await editGroceries();
  await type(SUB_NAME, 'Spices');
  await type(SUB_RATE, '4');
  await type(SUB_REASON, 'New trade');
  sandbox.answerOnce('POST', RATE, 409, { error: 'Another rate is being set.' });
  const letThrough = sandbox.holdAnswer();
  await press('Add subcategory');
  await type(SUB_NAME, 'Thyme');
  await press('Add subcategory');
  await letThrough();
  await see(/^"Spices" is added.* The button now sends only its rate\.$/);
  await press('Add subcategory');
  await gone(/^"Spices" is added/);
  expect(sandbox.sentTo('POST', CATEGORIES)).toMatchObject([{ name: 'Spices' }, { name: 'Thyme' }]);
  expect(sandbox.sentTo('POST', RATE)).toHaveLength(2);
});

test('the next subcategory is typed at once, and is not given the rate of a refused one', async () => {
  await open();
  await editGroceries();
  await type(SUB_NAME, 'Spices');
  await type(SUB_RATE, '4');
  await type(SUB_REASON, 'New trade');
  sandbox.answerOnce('POST', CATEGORIES, 409, { error: 'This name is taken.' });
  const letThrough = sandbox.holdAnswer();
  await press('Add subcategory');
  await type(SUB_NAME, 'Herbs');
  await letThrough();
  await see('This name is taken.');
  expect(value(SUB_NAME)).toBe('Herbs');
  expect(value(SUB_RATE)).toBe('');
});

test('a rate goes out also when the editor is closed while the new name is being saved', async () => {
  await open();
  await editGroceries();
  await see('6%');
  await type('Name', 'Dry food');
  await type(RATE_FIELD, '5');
  await type(REASON, 'Trial');
  fireEvent.press(button('Save'));
  await press('Close');
  await see(/^▸ Dry food/);
  await see(/Saved: 5% in Lira\.$/);
  expect(sandbox.sentTo('POST', RATE)).toMatchObject([{ commissionRate: '0.05000' }]);
});

test("a rate doesn't replace one that a colleague has just set", async () => {
  await open();
  await editGroceries();
  await see('6%');
  await type(RATE_FIELD, '5');
  await type(REASON, 'Trial');
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', `${RATE}/rates?cityId=city_lira&channel=B2C`, 200, [
        { category_id: 'groceries', commission_rate: '0.12', scope: 'CITY' },
      ]),
    send: () => press('Save'),
  });
  expect(value(RATE_FIELD)).toBe('5');
});

test("a name doesn't replace one that a colleague has just given", async () => {
  const { queries } = await open();
  await editGroceries();
  await type('Name', 'Dry food');
  // A new subcategory needn't wait for it.
  await type(SUB_NAME, 'Spices');
  await press('Add subcategory');
  await see('The subcategory is added.');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ category_id: string; name: string }[]>(sandbox, CATEGORIES, (all) => {
        for (const one of all) if (one.category_id === 'groceries') one.name = 'Dry goods';
      });
      await settle(() => queries.refetchQueries());
      await see(/Dry goods/);
    },
    send: () => press('Save'),
    says: /^This has changed meanwhile/,
  });
});

test("a colleague's new name and new rate are each told before they are replaced", async () => {
  const { queries } = await open();
  await editGroceries();
  await see('6%');
  await type('Name', 'Dry food');
  await type(RATE_FIELD, '5');
  await type(REASON, 'Trial');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<CategoryListRow[]>(sandbox, CATEGORIES, (all) => {
        for (const one of all) if (one.category_id === 'groceries') one.name = 'Dry goods';
      });
      const rates = `${RATE}/rates?cityId=city_lira&channel=B2C`;
      await changeAnswer<CategoryRate[]>(sandbox, rates, (all) => {
        for (const one of all) if (one.category_id === 'groceries') one.commission_rate = '0.12';
      });
      // Both are on the screen by now, and yet nobody has looked at them.
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Save'),
    says: /Commission rate is now 0\.12/,
  });
  await press('Save');
  await see(/Name is now Dry goods/);
  expect(sandbox.sentTo('PATCH', `${CATEGORIES}/groceries`)).toEqual([]);
  await press('Save');
  await see(/Saved: 5% in Lira\.$/);
  expect(sandbox.sentTo('PATCH', `${CATEGORIES}/groceries`)).toEqual([{ name: 'Dry food' }]);
});

test('a failure is told on with its category when another editor opens', async () => {
  await open();
  await see(/^▸ Fashion/);
  await edit(0);
  await type('Name', 'Farm');
  const taken = { error: 'This name is taken.' };
  sandbox.answerOnce('PATCH', `${CATEGORIES}/agricultural-supplies`, 409, taken);
  await press('Save');
  await see('This name is taken.');
  fireEvent.press(button('Edit', 1));
  await see('This name is taken.');
  expect(screen.getAllByText('Agricultural supplies').length).toBeGreaterThan(0);
});

test('wholesale rates are only shown', async () => {
  await open();
  await see(/^▸ Fashion/);
  await edit(0);
  await press('B2B wholesale');
  await see('2% (all cities)');
  expect(screen.getAllByText('Wholesale default').length).toBeGreaterThan(0);
  expect(screen.queryByText('Edit')).toBeNull();
  expect(screen.queryByLabelText(RATE_FIELD)).toBeNull();
});

test('rates that fail are not passed off as none, and a new one waits for them', async () => {
  sandbox.answer('GET', `${RATE}/rates?cityId=city_lira&channel=B2C`, 500, { error: 'Not now.' });
  await open();
  await see("Couldn't load the rates");
  expect(screen.queryByText("Merchant's own rate")).toBeNull();
  await edit(0);
  await type(RATE_FIELD, '5');
  await type(REASON, 'Trial');
  expect(button('Save')).toBeDisabled();
});

test('a top-level category is created with its returns', async () => {
  await open();
  await press('Returns allowed');
  await type('Category name', ' Toys ');
  await press('Create category');
  await see(/^Toys/);
  expect(sandbox.sentTo('POST', CATEGORIES)).toEqual([{ name: 'Toys', returnEligible: true }]);
  expect(value('Category name')).toBe('');
});

test('a refused name is told though the next one is on its way', async () => {
  await open();
  sandbox.answerOnce('POST', CATEGORIES, 409, { error: 'This name is taken.' });
  const letThrough = sandbox.holdAnswer();
  for (const name of ['Toys', 'Books']) {
    await type('Category name', name);
    await press('Create category');
  }
  await letThrough();
  await see(/^Books/);
  await see('This name is taken.');
  expect(value('Category name')).toBe('Toys');
});

test('a category whose answer was lost is not added twice', async () => {
  await open();
  await type('Category name', 'Toys');
  sandbox.answerOnce('POST', CATEGORIES, 504, {});
  await press('Create category');
  await see(/may have gone through/);
  await press('Create category');
  await see(/may have gone through, so nothing was sent/);
  expect(sandbox.sentTo('POST', CATEGORIES)).toHaveLength(1);
});

test('an address leads to the open editor of a category below the top', async () => {
  await open('groceries');
  await see(/^▾ Food & drinks/);
  await see('Last changed 2026-12-01 by Joseph Okello (was 8%)');
  expect(value('Name')).toBe('Groceries');
});
