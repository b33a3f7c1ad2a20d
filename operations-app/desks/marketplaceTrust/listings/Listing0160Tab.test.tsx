import { fireEvent, screen } from '@testing-library/react-native';
import { heldAnswer } from '../../../../packages/ui/src/testing/heldAnswer';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../../testing/steps';
import { Listing0160Tab } from './Listing0160Tab';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const open = (tab: string) =>
  renderDesk(<Listing0160Tab tab={tab} />, sandbox.signInAs('risk-officer'));

test('an appeal is looked into, and decided with a message', async () => {
  await open('listing-appeals');
  await see(/Jinja Phone Centre · APPEAL_SUBMITTED/);
  await press('Approve (re-validate)', 0);
  await see('Write a message to the merchant.');
  fireEvent.changeText(screen.getByTestId('t160-listing-appeal-1-message'), 'Thank you');
  await press('Approve (re-validate)', 0);
  await gone(/Jinja Phone Centre/);
  expect(sandbox.sentTo('POST', `${ROOT}/listing-appeals/listing-appeal-1/decide`)).toEqual([
    { decision: 'APPROVE' },
    { decision: 'APPROVE', message: 'Thank you' },
  ]);
});

test('only the appeal that was pressed last shows its detail', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('GET', `${ROOT}/listing-appeals/listing-appeal-1`, 200, answer);
  await open('listing-appeals');
  await press('Evidence & validation', 0);
  await press('Evidence & validation', 1);
  await see(/REVIEW_STARTED/);
  await settle(() => give({ required_evidence: 'Too late', evidence: {}, history: [] }));
  expect(screen.queryByText(/Too late/)).toBeNull();
  await see('Required evidence: A photo of the product with its label');
});

test('a variant value needs no more than its dimension and name', async () => {
  await open('variant-values');
  await see('COLOR · Off-white · inactive');
  await type('Dimension: COLOR, SIZE or MODEL', 'color');
  await type('Value (e.g. Navy, 42, Galaxy A15)', 'Teal');
  await press('Save value');
  await see('COLOR · Teal');
  expect(sandbox.sentTo('POST', `${ROOT}/variant-values`)).toEqual([
    { dimension: 'COLOR', value: 'Teal', category_id: null, aliases: [] },
  ]);
  expect(button('Save dimensions')).toBeDisabled();
});

test('a product moves to the category that its merchant asked for', async () => {
  await open('category-requests');
  await press('Accept and apply');
  await gone(/^Move "/);
  await see('New category "Solar lamps" under Electronics · We sell eleven kinds of them.');
});

test('only a blank minimum shows every category', async () => {
  await open('category-coverage');
  await see(/^Fashion \(top level\): \d+ live offers .* photo 100%, brand 50%, pack size -/);
  const minimum = screen.getByTestId('t160-minimum');
  fireEvent.changeText(minimum, 'three');
  expect(button('Save minimum')).toBeDisabled();
  fireEvent.changeText(minimum, ' ');
  await press('Save minimum');
  await see('Every category is shown in Browse.');
  const path = '/operations/partners/merchant-accounts/settings/browse_category_minimum';
  expect(sandbox.sentTo('PUT', path)).toEqual([{ value: { minimumOffers: null } }]);
});
