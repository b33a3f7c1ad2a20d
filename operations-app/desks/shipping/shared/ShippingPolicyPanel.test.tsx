import { screen, within } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../../testing/steps';
import { MeasurementProfilesCard } from '../measurementProfiles/MeasurementProfilesCard';
import { ShippingPolicyPanel } from './ShippingPolicyPanel';

const sandbox = installSandbox();
const POLICIES = '/operations/shipping-policies';
const SIZES = '/operations/platform-measurements';
const CATEGORY = 'Category id (blank = global policy)';
const SUBMITTED = 'Submitted to the City Manager. Nothing changes until it is approved.';

const open = (who: 'city-manager' | 'pricing-officer' = 'city-manager') =>
  renderDesk(<ShippingPolicyPanel />, sandbox.signInAs(who));
const profilesOf = (categoryId: string) =>
  renderDesk(
    <MeasurementProfilesCard categoryId={categoryId} cityId="" />,
    sandbox.signInAs('city-manager'),
  );

test('a policy is set for a category, with all that the form holds', async () => {
  await open();
  await see('Global v1: AUTO · no flags');
  screen.getByText('Set the policy for every category (global)');
  expect(screen.queryByText(/^Packed weight and size/)).toBeNull();

  await type(CATEGORY, 'cases');
  await see(/^Not applied \(would loosen an inherited rule\): listingMode at cases v1$/);
  await choose('Listing mode', 'Not deliverable');
  await type(/^Details the merchant must state/, 'size, , model ');
  await type('Measure above this weight (kg)', '5,5');
  await type('Reason', 'New', 0);
  expect(button('Save policy')).toBeDisabled();
  await type('Measure above this weight (kg)', '5.5');
  expect(button('Restore Vemora baseline for this category')).toBeDisabled();
  await type('Reason', 'Too few sold', 0);
  await press('Save policy');
  await see('Saved and in force.');
  await see(/^Cases: v2 \(Operations\) UNSUPPORTED/);
  expect(sandbox.sentTo('PUT', POLICIES)).toEqual([
    {
      categoryId: 'cases',
      cityId: '',
      listingMode: 'UNSUPPORTED',
      variability: '',
      requiredAttributes: ['size', 'model'],
      shippingClass: '',
      defaultConfidence: '',
      handlingFlags: [],
      relaxFlags: [],
      allowRelaxation: false,
      maxAutoWeightKg: '5.5',
      maxAutoLongestCm: '',
      active: true,
      reason: 'Too few sold',
    },
  ]);

  // What was typed is for the next category then.
  expect(button('Save policy')).toBeDisabled();
  await type(CATEGORY, 'shoes');
  await press('Save policy');
  await see(/^Shoes: v\d \(Operations\) UNSUPPORTED/);
  expect(sandbox.sentTo('PUT', POLICIES).at(-1)).toMatchObject({
    categoryId: 'shoes',
    listingMode: 'UNSUPPORTED',
    maxAutoWeightKg: '5.5',
    reason: 'Too few sold',
  });

  await type(CATEGORY, 'cases');
  await press('Restore Vemora baseline for this category');
  await see(/^Cases: v3 \(Vemora baseline\) AUTO/);
});

test('what an officer saves waits for the City Manager', async () => {
  await open('pricing-officer');
  await see('Global v1: AUTO · no flags');
  await type('Reason', 'Heavier bikes', 0);
  await press('Save policy');
  await see(SUBMITTED);
  expect(sandbox.sentTo('PUT', POLICIES)).toMatchObject([{ categoryId: null }]);
  expect(screen.getByText('Global v1: AUTO · no flags')).toBeOnTheScreen();
  // The form turns to a category of which nothing was submitted.
  await type(CATEGORY, 'groceries');
  await see('Every category');
  await see(SUBMITTED);
});

test('a failure is told on when another category was chosen meanwhile', async () => {
  const restore = '/operations/shipping-defaults/restore-baseline';
  sandbox.answer('POST', restore, 409, { error: 'Cases have no baseline.' });
  sandbox.switches.set({ slowMs: 150 }, restore);
  await open();
  await type(CATEGORY, 'cases');
  await see(/^Cases: /);
  await type('Reason', 'Too few sold', 0);
  await press('Restore Vemora baseline for this category');
  await type(CATEGORY, 'shoes');
  await see('Cases have no baseline.');
  await see('cases');
});

test('a policy that could not be read says so', async () => {
  sandbox.answer('GET', `${POLICIES}/global`, 500, { error: 'Out of order.' });
  await open();
  await see('Out of order.');
});

test('an estimate is approved as it stands, and restored', async () => {
  await profilesOf('groceries');
  await press('Edit or approve');
  expect(screen.queryByLabelText('Profile key (unique in this category)')).toBeNull();
  await type('Height (cm)', '12');
  await type('Reason', 'Measured ten');
  await press('Save (approved value)');
  await see('Category-wide · 1.2 kg · 25 × 18 × 12 cm');
  await see(/^Approved by Operations · v2/);
  expect(screen.queryByLabelText('Height (cm)')).toBeNull();
  expect(sandbox.sentTo('PUT', SIZES)).toEqual([
    {
      scope: 'CATEGORY',
      targetId: 'groceries',
      profileKey: '',
      weightKg: 1.2,
      lengthCm: 25,
      widthCm: 18,
      heightCm: '12',
      reason: 'Measured ten',
    },
  ]);
  await press('Restore baseline measurements');
  await see('Category-wide · 1.2 kg · 25 × 18 × 10 cm');
});

test.each([
  ['Save (approved value)', '12'],
  ['Restore baseline measurements', '10'],
])("%s doesn't undo what a colleague has measured meanwhile", async (name, height) => {
  await profilesOf('groceries');
  await press('Edit or approve');
  await type('Height (cm)', height);
  await type('Reason', 'Measured ten');
  await expectHeld(sandbox, {
    change: () => {
      const { categoryMeasurements: sizes } = sandbox.world;
      const [before] = sizes.in('groceries');
      if (before) sizes.set('groceries', { ...before, weight_kg: 3 });
    },
    send: () => press(name),
    says: /Weight kg is now 3/,
  });
});

test('a profile never takes the place of another value', async () => {
  await profilesOf('phones');
  await see(/^Profile: Small phones/);
  await press('Edit', 0);
  await type('Reason', 'Newer models');
  expect(button('Save (approved value)')).toBeEnabled();
  const key = 'Profile key (unique in this category)';
  for (const taken of ['', 'size:large-screen', 'restaurant-packaging:phones']) {
    await type(key, taken);
    expect(button('Save (approved value)')).toBeDisabled();
  }
  await press('Add a size / capacity profile');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Newer models');
  expect(screen.getByLabelText(key).props.value).toBe('size:new');
  expect(screen.getByLabelText('Packed weight (kg)').props.value).toBe('');
  await type('Product detail keys (comma separated, e.g. screen_size)', 'model');
  await type('Or exact values (comma separated)', 'Fold, Flip');
  await press('Save (approved value)');
  await see(/when model is Fold, Flip$/);
  expect(sandbox.sentTo('PUT', SIZES)).toMatchObject([
    { profileKey: 'size:new', selector: { attribute: 'model', min: '', equals: 'Fold, Flip' } },
  ]);
});

test('values of restaurants are left alone', async () => {
  await profilesOf('restaurants');
  await see(/^Use the dedicated restaurant editor/);
  expect(screen.queryByText(/Meal box|No value on this category/)).toBeNull();
  await type('Reason', 'Start again');
  expect(button('Restore baseline measurements')).toBeDisabled();
});

test('sizes typed for one category are not saved for the next', async () => {
  await open();
  await type(CATEGORY, 'groceries');
  await press('Edit or approve');
  await type('Packed weight (kg)', '9');
  await type(CATEGORY, 'shoes');
  await see(/^Category-wide · 0.9 kg/);
  expect(screen.queryByLabelText('Packed weight (kg)')).toBeNull();
});

test('generated defaults are tried, cut down and handed in as one batch', async () => {
  await open('pricing-officer');
  await press('Generate Shipping Defaults');
  const selected = () => screen.getByText(/proposals selected for the batch/).props.children;
  const before = Number.parseInt(await see(/^\d+ proposals:/).then(selected), 10);
  await choose('Show', 'Rejected');
  await see(/^Pangas \(new, ai\)/);
  expect(screen.queryByText(/^Sandals \(/)).toBeNull();
  expect(Number.parseInt(selected(), 10)).toBe(before);

  await choose('Show', 'Evidence missing');
  await press('Reject');
  expect(Number.parseInt(selected(), 10)).toBe(before - 1);
  await press('Preview import (dry run)');
  await see(`Dry run: policies ${before - 1}, measurements 3`);
  await type('Reason', 'First defaults', 1);
  await press('Submit batch for approval');
  await see(SUBMITTED);
  const [sent] = sandbox.sentTo('POST', '/operations/shipping-defaults/submit') as {
    proposals: { categoryId: string; measurement: unknown }[];
  }[];
  expect(sent?.proposals).toHaveLength(before - 1);
  // Each goes back as it came, also what it lacks.
  expect(sent?.proposals.filter(({ measurement }) => measurement === null)).not.toEqual([]);
  expect(sent?.proposals.map(({ categoryId }) => categoryId)).not.toContain('hoes');
});

test('a category without a size opens in the policy above', async () => {
  await open();
  const gap = await see('Tools · missing size');
  expect(within(gap).queryByRole('button')).toBeNull();
  const row = (await screen.findAllByText(/ · missing /)).indexOf(gap);
  await press('Open', row);
  expect(screen.getByLabelText(CATEGORY).props.value).toBe('tools');
  await see(/^Tools: v1 \(Vemora baseline\) SPECIAL_REVIEW \(off\)/);
  await gone('Set the policy for every category (global)');
});
