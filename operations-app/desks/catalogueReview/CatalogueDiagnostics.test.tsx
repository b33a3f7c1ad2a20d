import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { CatalogueDiagnostics } from './CatalogueDiagnostics';

const sandbox = installSandbox();
const open = () => renderDesk(<CatalogueDiagnostics />, sandbox.signInAs('ceo'));

async function chooseCategory(name: string) {
  await screen.findByLabelText('Search categories');
  await type('Search categories', name);
  await press(name);
}

test('a category is checked for all cities and for one, which stays chosen', async () => {
  await open();
  await chooseCategory('Phones');
  await see('Electronics › Phones');
  await see('8% · row on Electronics');
  await see('6.25%');
  await see('Phones (Small phones) v1');
  await press('Kampala');
  await see('5% · CITY row on Phones');
  await chooseCategory('Shoes');
  await see('12% · GLOBAL row on Fashion');
  await see('0.9 kg · 33×21×12 cm · COMPARABLE_LISTINGS · HIGH');
});

test('a category that could not be checked says so', async () => {
  sandbox.answer('GET', '/operations/catalogue/nodes/tools/effective', 500, { error: 'Down.' });
  await open();
  await chooseCategory('Tools');
  await see('Down.');
  await see('Try again');
});

test('a product shows who would be reached by its change', async () => {
  await open();
  await type('Find a product', 'cement');
  await see('Cement · 6161100940017 · 2 offers');
  await see('Cement · 0 offers');
  await press('Cement, 50 kg');
  await see('2 live offers');
  await see('Kisenyi Hardware');
  expect(screen.getByLabelText('Find a product').props.value).toBe('');

  await type('Find a product', 'white');
  await press('Cement, white, 40 kg');
  await see('No live offers.');
});
