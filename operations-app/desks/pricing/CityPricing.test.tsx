import { act, fireEvent, screen } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see, settle, type } from '../../testing/steps';
import { CityPricing } from './CityPricing';

const sandbox = installSandbox();
const NEEDS = /^This workspace needs an active assigned city/;
const ME = '/operations/workforce/me';

const openTab = (name: string) =>
  settle(() => {
    fireEvent.press(screen.getByRole('tab', { name }));
  });

const open = (person: PersonId, params?: AppStackParams['CityPricing']) =>
  renderDesk(<CityPricing />, sandbox.signInAs(person), { route: 'CityPricing', params });

test('the panels are about the city whose prices the worker keeps', async () => {
  await open('city-manager');
  await see('Kampala city delivery pricing');
  await see('Kampala city pricing · City Manager authority');
  await openTab('Pricing bands');
  await see('Owning city: Kampala');
  await openTab('City approvals');
  await see('Assigned city: Kampala');
  expect(screen.queryByText('Owning city: Kampala')).toBeNull();
});

test('an unknown tab shows none until one is chosen', async () => {
  await open('pricing-officer', { tab: 'fees' });
  await see('Kampala city delivery pricing');
  expect(screen.queryByText(/city pricing ·/)).toBeNull();
  await openTab('Delivery rates');
  await see('Kampala city pricing · Authorised preparer; changes wait for approval');
});

test('nobody else sees prices here', async () => {
  await open('country-ceo');
  await see(NEEDS);
  expect(screen.queryByText('Delivery rates')).toBeNull();
});

test('what was typed outlives access that could not be read, but not its loss', async () => {
  const { queries } = await open('city-manager', { tab: 'approvals' });
  const COMMENT = 'Comment (needed to reject, return or ask)';
  await see('Assigned city: Kampala');
  await type(COMMENT, 'Too high for Ntinda', 0);
  const readAccess = () => act(() => queries.refetchQueries({ queryKey: ['workforce-me'] }));

  sandbox.answer('GET', ME, 500, { error: 'Later.' });
  await readAccess();
  await see(NEEDS);
  await see('Could not check your access.');
  expect(screen.queryByText('Assigned city: Kampala')).toBeNull();

  const { profile } = sandbox.world.people['city-manager'];
  sandbox.answer('GET', ME, 200, profile);
  await press('Try again');
  await see('Assigned city: Kampala');
  expect(screen.getAllByLabelText(COMMENT)[0]).toHaveDisplayValue('Too high for Ntinda');

  sandbox.answer('GET', ME, 200, { ...profile, cityPricing: null });
  await readAccess();
  await see(NEEDS);
  await gone('Assigned city: Kampala');
  expect(screen.queryAllByLabelText(COMMENT, { includeHiddenElements: true })).toEqual([]);
});

test('a save that fails after its tab was left is still told', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('PUT', '/operations/city-pricing/delivery-rates', 400, answer);
  await open('city-manager');
  await see(/^kampala · MERCHANT_TO_CUSTOMER · Motorcycle/);
  await press('Save rate');
  await openTab('Pricing bands');
  await settle(() => give({ error: 'Name the rate per km.' }));
  await see('Name the rate per km.');
  await see('kampala · MERCHANT_TO_CUSTOMER · Motorcycle');
});
