import { fireEvent, screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { CatalogueReview } from './CatalogueReview';

const sandbox = installSandbox();
const PROPOSALS = '/operations/catalogue-proposals';
const REASON = /^Reason \(required/;

const open = (focus?: string, who: PersonId = 'merchant-officer') =>
  renderDesk(<CatalogueReview />, sandbox.signInAs(who), {
    route: 'CatalogueReview',
    params: { focus },
  });

const proposal = (id: string, fields: object = {}) => ({
  proposal_id: id,
  version: 3,
  name: `Product ${id}`,
  category_id: 'building',
  subcategory_id: 'paint',
  ...fields,
});

/** One page with the given proposals first, and so many in all. */
const page = (count: number, ...first: object[]) => [
  ...first,
  ...Array.from({ length: count - first.length }, (_, place) => proposal(`more-${place}`)),
];

const chooseTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

test('a medicine is checked against its photo and added to the catalogue', async () => {
  await open('HEALTH');
  await see('Paracetamol 500 mg, 20 tablets · Laroo General Store');
  expect(screen.queryByText(/^Maize seed/)).toBeNull();
  expect(button('Next')).toBeDisabled();

  await press('Review product', 0);
  await see(/^Health product — check the name/);
  screen.getByLabelText('Product photo 1');
  expect(screen.queryByText(/^Packed:/)).toBeNull();
  await press('See packing details');
  await see('Packed: 0.05 kg, 11 × 6 × 2 cm');

  await type(REASON, 'Typed, and not needed');
  await press('Product is correct — approve');
  await see('Paracetamol 500 mg, 20 tablets: approve and add to the catalogue.');
  expect(sandbox.sentTo('POST', `${PROPOSALS}/proposal-1/approve`)).toEqual([]);
  await pressInDialog('Confirm');
  await gone(/^Paracetamol 500 mg/);
  expect(sandbox.sentTo('POST', `${PROPOSALS}/proposal-1/approve`)).toEqual([
    { expectedVersion: 1 },
  ]);
  chooseTab('Approved');
  await see('Paracetamol 500 mg, 20 tablets');
});

test('a refused decision says why, and the reason stays for the newer version', async () => {
  const power = proposal('p/1', { merchant: { business_name: 'Jinja Phone Centre' } });
  sandbox.answer('GET', PROPOSALS, 200, [power]);
  const refusal = 'This product has changed since you opened it.';
  sandbox.answer('POST', `${PROPOSALS}/p%2F1/request-changes`, 409, { error: refusal });
  const desk = await open();
  await press('Review product');
  await type(REASON, ' four ');
  expect(button('Ask for changes')).toBeDisabled();
  expect(button('Do not accept')).toBeDisabled();
  await type(REASON, ' Add a photo ');
  await press('Ask for changes');
  await see('Product p/1: ask for changes. Reason: Add a photo');
  await pressInDialog('Confirm');
  await see(refusal);
  expect(sandbox.sentTo('POST', `${PROPOSALS}/p%2F1/request-changes`)).toEqual([
    { expectedVersion: 3, reason: 'Add a photo' },
  ]);

  const readAgain = () => desk.queries.refetchQueries({ queryKey: ['ops-catalogue-proposals'] });
  await readAgain();
  expect((await screen.findByLabelText(REASON)).props.value).toBe(' Add a photo ');
  sandbox.answer('GET', PROPOSALS, 200, [{ ...power, version: 4 }]);
  await readAgain();
  expect((await screen.findByLabelText(REASON)).props.value).toBe(' Add a photo ');
  await see(refusal);
  await press('Ask for changes');
  await pressInDialog('Confirm');
  expect(sandbox.sentTo('POST', `${PROPOSALS}/p%2F1/request-changes`).at(-1)).toEqual({
    expectedVersion: 4,
    reason: 'Add a photo',
  });
});

test('a decision without an answer is told also after the product has left the list', async () => {
  sandbox.answer('GET', PROPOSALS, 200, []);
  // When it is listed, when the question opens, and right before the decision goes out.
  for (let read = 0; read < 3; read += 1) {
    sandbox.answerOnce('GET', PROPOSALS, 200, [proposal('p-1')]);
  }
  sandbox.answer('POST', `${PROPOSALS}/p-1/approve`, 500, { error: 'Out of order.' });
  await open();
  await press('Review product');
  await press('Approve and add');
  await pressInDialog('Confirm');
  await see('No matching products on this page.');
  await see(/^Out of order\./);
  await see('Product p-1');
});

test('filters work on the page, and the next one follows a full page', async () => {
  const medicine = proposal('pill', { category_id: 'pharmacy-health-wellness' });
  sandbox.answer('GET', PROPOSALS, 200, page(200, medicine));
  await open('BUILD');
  await see('Product more-1 · Operations');
  await press('Health products');
  await gone('Product more-1 · Operations');
  await see('Product pill · Operations');
  await see(/^Specialist filters apply to the current page/);
  await press('Review product');
  await see('No photo supplied.');
  await press('Next');
  await see('Page 2');
  expect(screen.queryByText('No photo supplied.')).toBeNull();

  sandbox.answer('GET', PROPOSALS, 200, page(3));
  await type('Find product or business', ' rice & beans ');
  await see('Page 2');
  await press('Search');
  await see('Page 1');
  await see('No matching products on this page.');
  expect(button('Next')).toBeDisabled();
});

test('an address names the list, its page and the open review', async () => {
  sandbox.answer('GET', PROPOSALS, 200, page(200, proposal('p-1')));
  const desk = await renderDesk(<CatalogueReview />, sandbox.signInAs('merchant-officer'), {
    route: 'CatalogueReview',
    params: { page: '3', review: 'p-1' },
  });
  await see('Page 3');
  await see('Close review');
  await press('Next');
  expect(desk.opened().params).toEqual({ page: '4' });
  chooseTab('Approved');
  expect(desk.opened().params).toEqual({ status: 'APPROVED' });
});

test('a failed reading shows no products, and leads back to them', async () => {
  sandbox.answer('GET', PROPOSALS, 500, { error: 'Out of order.' });
  await open();
  await see("Couldn't load proposals");
  expect(screen.queryByText('No matching products on this page.')).toBeNull();
  expect(button('Next')).toBeDisabled();
  sandbox.answer('GET', PROPOSALS, 200, [proposal('p-1')]);
  await press('Try again');
  await see('Product p-1 · Operations');
});

test('the other tools: activation by window, an import by rows, the use of the assistant', async () => {
  sandbox.answer('GET', PROPOSALS, 200, []);
  await open(undefined, 'ceo');
  await press('Other review tools');
  await see(/^\d{4}-\d\d: 4 approved \(window not over yet, no rates\)$/);
  await see(/: 6 approved · Setup done 86% \(median 1 d\) · First sellable listing/);
  chooseTab('90 days');
  await see(/: 6 approved · Setup done 96%/);
  await see(/^Model calls: 6120 · estimated cost USD 48\.20$/);
  await see('Failing tools: order_lookup (9), refund_quote (4)');

  await type('Paste the CSV', '  \n');
  expect(button('Import')).toBeDisabled();
  const csv = ' "Paint, blue, 4 l",home-garden,building\nCement,home-garden,seeds\n';
  await type('Paste the CSV', csv);
  await press('Hide other tools');
  await press('Other review tools');
  await press('Import');
  await see('1 of 2 created. Row 2: "seeds" is no subcategory of "home-garden".');
  expect(sandbox.sentTo('POST', '/operations/catalogue-products/import')).toEqual([{ csv }]);
});

test('who hides the tools during an import is told which rows were refused', async () => {
  sandbox.answer('GET', PROPOSALS, 200, []);
  await open(undefined, 'ceo');
  await press('Other review tools');
  await type('Paste the CSV', 'Cement,home-garden,seeds');
  sandbox.switches.set({ slowMs: 200 }, '/operations/catalogue-products');
  fireEvent.press(button('Import'));
  fireEvent.press(button('Hide other tools'));
  const told = await screen.findByTestId('floating-messages');
  expect(told).toHaveTextContent(/0 of 1 created\. Row 1: "seeds" is no subcategory/);
  await press(/^Close this message/);
  await press('Other review tools');
  await see(/^Row 1: "seeds" is no subcategory/);
});

test('who may not see how the assistant is used is told so', async () => {
  sandbox.answer('GET', PROPOSALS, 200, []);
  await open();
  await press('Other review tools');
  await see('Vemora AI usage needs the Policies desk.');
});
