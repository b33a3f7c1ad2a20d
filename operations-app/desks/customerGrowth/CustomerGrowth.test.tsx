import { screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { kampalaPeriod } from '../../desk-kit/days';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { CustomerGrowth } from './CustomerGrowth';

const sandbox = installSandbox();
const GROWTH = '/operations/customer-growth';

const open = (person: PersonId = 'ceo') =>
  renderDesk(<CustomerGrowth />, sandbox.signInAs(person), { route: 'CustomerGrowth' });
const showing = ({ from, to }: { from: string; to: string }) =>
  see(`Showing ${from} to ${to} (Uganda time)`);

test('the period is the last 30 days, the last 7, or one that is typed', async () => {
  await open();
  await showing(kampalaPeriod(30));
  await press('Last 7 days');
  await showing(kampalaPeriod(7));
  await press('Choose dates');
  await type('From (YYYY-MM-DD)', '1/1/2024');
  await see('Enter a day as YYYY-MM-DD.');
  await type('From (YYYY-MM-DD)', '2024-01-01 ');
  await type('To (YYYY-MM-DD)', '2025-01-01');
  expect(button('Show dates')).toBeDisabled();
  await type('To (YYYY-MM-DD)', '2024-12-31');
  await press('Show dates');
  await showing({ from: '2024-01-01', to: '2024-12-31' });
  await see('Ntinda · Kampala');
  expect(screen.queryByRole('button', { name: 'Show dates' })).toBeNull();
});

test('wards are found by their city and by what they lack, one list of managers at a time', async () => {
  await open();
  await press('See Ward Managers of Ntinda');
  await see(/^Ward Manager Solomon Kiwanuka: /);
  await press('See Ward Managers of Rubaga');
  await see('No Ward Manager in this ward.');
  expect(screen.queryByText(/Solomon/)).toBeNull();
  await type('Find ward', ' KAMP ');
  await gone('Laroo · Gulu');
  expect(screen.queryByText('No Ward Manager in this ward.')).toBeNull();
  await press('Show wards needing attention');
  await gone('Ntinda · Kampala');
  // Both of its figures are above the average, but nobody manages it.
  await see('Rubaga · Kampala');
  await type('Find ward', 'nowhere');
  await see('No matching wards');
});

test('a failed reading takes the figures away, and leaves the filters as they were', async () => {
  const { queries } = await open('growth-officer');
  await see('Your role: City Customer Growth Officer');
  await see('Kakoba · Mbarara');
  await type('Find ward', 'kako');
  sandbox.answer('GET', GROWTH, 500, { error: 'Out of order.' });
  await settle(() => queries.refetchQueries({ queryKey: ['customer-growth'] }));
  await see("Couldn't load customer growth");
  expect(screen.queryByText('Kakoba · Mbarara')).toBeNull();
  expect(screen.getByText(/^Your role/)).toBeOnTheScreen();
});
