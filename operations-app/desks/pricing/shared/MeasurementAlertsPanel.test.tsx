import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, press, see, settle } from '../../../testing/steps';
import { MeasurementAlertsPanel } from './MeasurementAlertsPanel';

const sandbox = installSandbox();
const ALERTS = '/operations/measurement-alerts';
const SAVE = '/operations/platform-measurements';

const open = (who: 'city-manager' | 'pricing-officer' = 'city-manager') =>
  renderDesk(<MeasurementAlertsPanel />, sandbox.signInAs(who));
const field = (label: string) => screen.getByLabelText(label);
const type = (label: string, text: string) => fireEvent.changeText(field(label), text);

test('an alert is taken and resolved, one at a time', async () => {
  await open();
  await see(/Leather sandals/);
  await settle(() => {
    fireEvent.press(button('Take it', 0));
    fireEvent.press(button('Resolve', 1));
  });
  await see('Saved and in force.');
  await see(/Leather sandals.* · with city-manager$/);
  expect(sandbox.sentTo('POST', `${ALERTS}/measure-2/resolve`)).toEqual([]);

  await press('Resolve', 0);
  await see('Leather sandals');
  await see('Saved and in force.');
  await gone(/Leather sandals.* · with city-manager$/);
  expect(sandbox.sentTo('POST', `${ALERTS}/measure-1/resolve`)).toEqual([{}]);
});

test('what is typed goes on to another product, but not once it was sent', async () => {
  await open('pricing-officer');
  await press('Set values', 0);
  type('Packed weight (kg)', '0.9');
  type('Reason', 'Weighed in the shop');
  await press('Set values', 2);
  expect(field('Product id').props.value).toBe('product-3');
  expect(field('City id (whose City Manager approves)').props.value).toBe('');

  type('Length (cm)', '15');
  await press('Save');
  await see('Submitted to the City Manager. Nothing changes until it is approved.');
  expect(sandbox.sentTo('PUT', SAVE)).toEqual([
    {
      scope: 'PRODUCT',
      targetId: 'product-3',
      cityId: '',
      weightKg: '0.9',
      lengthCm: '15',
      widthCm: '',
      heightCm: '',
      reason: 'Weighed in the shop',
      evidence: '',
    },
  ]);
  expect(button('Save')).toBeDisabled();
  type('Product id', 'product-2');
  expect(field('Length (cm)').props.value).toBe('');
});

test('what was refused for one product does not go out for the next', async () => {
  await open('pricing-officer');
  await press('Set values', 0);
  type('Packed weight (kg)', '0.9');
  await press('Save');
  await see('Say why, in 5 characters or more.');
  // Who only corrects the id goes on with it.
  type('Product id', 'product-2');
  expect(field('Packed weight (kg)').props.value).toBe('0.9');

  await press('Set values', 2);
  type('Length (cm)', '15');
  type('Reason', 'Measured in the shop');
  await press('Save');
  await see(/^Submitted/);
  expect(sandbox.sentTo('PUT', SAVE).at(-1)).toMatchObject({
    targetId: 'product-3',
    weightKg: '',
    lengthCm: '15',
  });
});

test('what is on its way for one product is not there for the next', async () => {
  await open('pricing-officer');
  await press('Set values', 0);
  type('Packed weight (kg)', '0.9');
  type('Reason', 'Weighed in the shop');
  const letThrough = sandbox.holdAnswer();
  await press('Save');
  await press('Set values', 2);
  expect(field('Packed weight (kg)').props.value).toBe('');
  await letThrough();
  expect(field('Packed weight (kg)').props.value).toBe('');
});

test('a category keeps the city, and has no values of a product', async () => {
  await open();
  type('City id (whose City Manager approves)', 'jinja');
  await press('Set default', 0);
  expect(field('Category id').props.value).toBe('garden-furniture');
  expect(field('City id (whose City Manager approves)').props.value).toBe('jinja');
  expect(sandbox.sentTo('GET', '/operations/measurements/garden-furniture')).toEqual([]);
});

test('Save waits for a product and for numbers that can be read', async () => {
  await open();
  const save = () => screen.getByRole('button', { name: 'Save' });
  expect(save()).toBeDisabled();
  type('Product id', 'product-1');
  await waitFor(() => expect(save()).toBeEnabled());
  type('Packed weight (kg)', '0,9');
  expect(save()).toBeDisabled();
  screen.getByText('Enter a number, 0 or above.');
});

test('what could not be read is not reported as nothing', async () => {
  sandbox.answer('GET', ALERTS, 403, { error: 'Not for your city.' });
  sandbox.answer('GET', '/operations/measurements/product-1', 500, { error: 'Out of order.' });
  await open();
  await see('Not for your city.');
  expect(screen.queryByText('No alerts.')).toBeNull();
  type('Product id', 'product-1 ');
  await see('Out of order.');
});

test('the open alerts are asked for unless a filter says otherwise', async () => {
  await open();
  await see(/Leather sandals/);
  expect(sandbox.sentTo('GET', ALERTS)).toHaveLength(1);
  type('City id', 'gulu ');
  await see('No alerts.');
  expect(sandbox.sentTo('GET', `${ALERTS}?cityId=gulu`)).toHaveLength(1);
  type('City id', '');
  type('Product, category or merchant id', 'product-2 ');
  await see(/School shoes/);
});
