import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press, see, type } from '../../../testing/steps';
import { RestaurantPackagingPanel } from './RestaurantPackagingPanel';

const sandbox = installSandbox();
const PACKAGING = '/operations/restaurant-packaging';
const CATEGORY = 'Restaurant category or cuisine id';
const SUBMIT = 'Submit packaging version';

const open = (who: 'city-manager' | 'pricing-officer' = 'city-manager') =>
  renderDesk(<RestaurantPackagingPanel />, sandbox.signInAs(who));

async function draftOf(archetype: string) {
  await see(/^Restaurants \(restaurants\) \| \d+ archetypes$/);
  await choose('Packaging archetype to edit', archetype);
  await press('Edit current estimate');
}

test('an officer proposes a version, and the one in force stays until it is approved', async () => {
  await open('pricing-officer');
  await draftOf('Snack bag');
  await see('Built-in: 0.35 kg | 20 x 12 x 8 cm | 40% uncertainty');
  await type('Packed weight (kg)', '0,4');
  expect(button(SUBMIT)).toBeDisabled();
  await see('Packed weight (kg): enter a number from 0.01 to 100.');
  await type('Packed weight (kg)', '0.4');
  await type('Reason for the change', 'Newer bags');
  await see('Proposed capacity basis: 0.56 kg | 24 x 14.4 x 9.6 cm');
  await press(SUBMIT);
  await see('Submitted to the City Manager. The current estimate remains in force until approval.');
  expect(screen.queryByLabelText('Reason for the change')).toBeNull();
  await see(/^Snack bag: 0.35 kg/);
  expect(sandbox.sentTo('PUT', `${PACKAGING}/restaurants/snack-bag`)).toEqual([
    {
      weightKg: 0.4,
      lengthCm: 20,
      widthCm: 12,
      heightCm: 8,
      uncertaintyPct: 40,
      reason: 'Newer bags',
    },
  ]);
});

test('a cuisine inherits an estimate until it has its own', async () => {
  await open();
  await draftOf('Meal box');
  await type(CATEGORY, ' grilled-meat ');
  await see(/^Load the typed category before editing/);
  expect(button('Edit current estimate')).toBeDisabled();
  expect(button(SUBMIT)).toBeDisabled();
  await press('Load category');
  await see(/^Grilled meat \(grilled-meat\)/);
  expect(screen.queryByText(SUBMIT)).toBeNull();
  await type(CATEGORY, 'grilled-meat');

  await choose('Packaging archetype to edit', 'Meal box');
  await see('Inherited approved estimate');
  await press('Use built-in values in draft');
  await type('Reason for the change', 'Smaller boxes');
  await press(SUBMIT);
  await see(/^Request accepted/);
  await see('Approved on this category');
  await see('Approved reason: Smaller boxes');
});

test('a version is not handed in over an estimate that nobody here has seen', async () => {
  await open();
  await draftOf('Meal box');
  await type('Reason for the change', 'Measured again');
  const { categoryMeasurements: sizes } = sandbox.world;
  const before = sizes.find('restaurants', 'restaurant-packaging:meal-box');
  if (before) sizes.set('restaurants', { ...before, version: 9, weight_kg: 3 });
  await press(SUBMIT);
  await see(/^The effective estimate changed\. Refresh, reopen/);
  await see('The approved profile changed. Reopen the archetype before submitting.');
  expect(screen.getByDisplayValue('Measured again')).toBeOnTheScreen();
  expect(button(SUBMIT)).toBeDisabled();
  expect(sandbox.sentTo('PUT', `${PACKAGING}/restaurants/meal-box`)).toEqual([]);
});

test('after a failed reading the table stays, and nothing can be edited', async () => {
  await open();
  await draftOf('Meal box');
  await type('Reason for the change', 'Measured again');
  sandbox.answer('GET', `${PACKAGING}/restaurants`, 403, { error: 'Not for you.' });
  await press('Refresh approved values');
  await see('Not for you.');
  await see(/^Meal box: /);
  expect(button('Edit current estimate')).toBeDisabled();
  expect(button(SUBMIT)).toBeDisabled();
  expect(screen.getByDisplayValue('Measured again')).toBeOnTheScreen();

  await type(CATEGORY, 'shoes');
  await press('Load category');
  await see(/neither the restaurant category nor a cuisine/);
  await gone(/^Meal box: /);
});
