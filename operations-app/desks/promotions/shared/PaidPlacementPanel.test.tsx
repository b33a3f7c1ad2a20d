import { screen, waitFor } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, settle, type } from '../../../testing/steps';
import { PaidPlacementPanel } from './PaidPlacementPanel';

const sandbox = installSandbox();
const PLACEMENTS = '/operations/paid-placements';
const open = () => renderDesk(<PaidPlacementPanel />, sandbox.signInAs('country-ceo'));

test('a placement is approved, paused with a reason and resumed without one', async () => {
  await open();
  const pork = /^Kololo Pork Joint · Roast pork, half a kilo · Catalogue · Kampala/;
  await see(pork);
  await see('merchant-1 · product-2 · Catalogue · kampala');
  expect(screen.getAllByRole('button', { name: 'Reject' })[0]).toBeDisabled();
  await press('Approve', 0);
  await gone(pork);
  expect(sandbox.sentTo('POST', `${PLACEMENTS}/placement-1/review`)).toEqual([
    { decision: 'APPROVE', note: '' },
  ]);

  await choose('Show', 'Approved (live or scheduled)');
  await see(pork);
  await press('History', 0);
  await see(/PENDING_REVIEW → SCHEDULED by Joseph Okello$/);
  expect(screen.getAllByRole('button', { name: 'Pause' })[0]).toBeDisabled();
  await type('Reason (required to pause)', 'Old price', 0);
  await press('Pause', 0);
  await gone(pork);
  await choose('Show', 'Paused');
  await see(pork);
  await press('Resume', 0);
  await gone(pork);
  expect(sandbox.sentTo('POST', `${PLACEMENTS}/placement-1/resume`)).toEqual([{ reason: '' }]);
});

test('a placement that a colleague has decided meanwhile is left alone, and this is told', async () => {
  await open();
  await see(/^Kololo Pork Joint/);
  const { token } = sandbox.signInAs('ceo');
  await fetch(`${PLACEMENTS}/placement-1/review`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}` },
    body: JSON.stringify({ decision: 'REJECT', note: 'Elsewhere' }),
  });
  await press('Approve', 0);
  await gone(/^Kololo Pork Joint/);
  await see('Roast pork, half a kilo');
  await see(/^This has changed meanwhile/);
  expect(sandbox.sentTo('POST', `${PLACEMENTS}/placement-1/review`)).toHaveLength(1);
});

test('a rate card is sold and taken back; a number that can’t be read holds it', async () => {
  await open();
  await see(
    /^Assistant · All cities · UGX 250 per click · boost ≤ 1 · ≤ 1 per list · min budget 50,000$/,
  );
  expect(button('Save rate card')).toBeDisabled();
  await type('Rate (UGX)', '8,000');
  expect(button('Save rate card')).toBeDisabled();
  await type('Rate (UGX)', '8000');
  await type('Max boost (places)', '');
  await choose('Charging model', 'Per click, up to a budget');
  await type('Minimum budget (optional)', 'much');
  expect(button('Save rate card')).toBeDisabled();
  await choose('Charging model', 'Fixed price per day');
  await type('City id (empty = all cities)', ' jinja ');
  await press('Save rate card');
  await see(/^Catalogue · Jinja · UGX 8,000 per day/);
  expect(sandbox.sentTo('POST', `${PLACEMENTS}/rate-cards`)).toEqual([
    {
      surface: 'CATALOGUE',
      cityId: 'jinja',
      pricingModel: 'FIXED_DAILY',
      rate: '8000',
      maxBoostPositions: 0,
      maxSponsoredPerResult: 2,
      minBudget: null,
    },
  ]);
  expect(screen.getByLabelText('Max boost (places)').props.value).toBe('3');
  // Another card's end leaves alone what is typed for a new one.
  await type('Rate (UGX)', '9000');
  const onSale = () => screen.getAllByRole('button', { name: 'Stop selling' }).length;
  const before = onSale();
  await press('Stop selling', 0);
  await waitFor(() => expect(onSale()).toBe(before - 1));
  expect(screen.getByLabelText('Rate (UGX)').props.value).toBe('9000');
});

test('a new rate leaves the other terms of its card', async () => {
  await open();
  await see(/^Catalogue · Kampala · .* boost ≤ 4/);
  await type('City id (empty = all cities)', 'kampala');
  await type('Rate (UGX)', '9500');
  await press('Save rate card');
  await see('Catalogue · Kampala · UGX 9,500 per day · boost ≤ 4 · ≤ 2 per list');
  await choose('Surface', 'Assistant suggestions');
  await type('Rate (UGX)', '300');
  await press('Save rate card');
  await see(
    'Assistant · All cities · UGX 300 per click · boost ≤ 1 · ≤ 1 per list · min budget 50,000',
  );
  // A city's first card begins as the one that holds there so far.
  await choose('Surface', 'Assistant suggestions');
  await type('City id (empty = all cities)', 'kampala');
  await type('Rate (UGX)', '400');
  await press('Save rate card');
  await see(/^Assistant · Kampala · UGX 400 per click · boost ≤ 1/);
});

test('the rules can be saved only once the stored ones are known', async () => {
  sandbox.answer('GET', `${PLACEMENTS}/eligibility`, 500, { error: 'Not now.' });
  const { queries } = await open();
  await see('Could not load the eligibility rules.');
  expect(screen.queryByText('Save rules')).toBeNull();
  sandbox.answer('GET', `${PLACEMENTS}/eligibility`, 200, {
    excluded_category_ids: ['a', 'b'],
    require_photo: true,
  });
  await press('Try again');
  const FIELD = 'Excluded category ids (comma-separated)';
  await see('Photo required: yes');
  expect(screen.getByLabelText(FIELD).props.value).toBe('a, b');
  await type(FIELD, 'a, ,c ');
  await expectHeld(sandbox, {
    change: async () => {
      sandbox.answer('GET', `${PLACEMENTS}/eligibility`, 200, {
        excluded_category_ids: ['a', 'b', 'd'],
        require_photo: true,
      });
      // The screen reads it before the press.
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Save rules'),
    says: /^This has changed meanwhile/,
  });
  await press('Photo required: yes');
  await press('Save rules');
  expect(sandbox.sentTo('PUT', `${PLACEMENTS}/eligibility`)).toEqual([
    { excludedCategoryIds: ['a', 'c'], requirePhoto: false },
  ]);
});
