import { screen } from '@testing-library/react-native';
import type { EarningCategory } from '../../api/compensation/compensation';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { gone, press, see, type } from '../../testing/steps';
import { ratesText, todaysRate } from './earnings/CategoryEarnings';
import { MyEarnings } from './MyEarnings';

const sandbox = installSandbox();
const ADDRESS = '/operations/compensation/me';

const open = () =>
  renderDesk(<MyEarnings />, sandbox.signInAs('fulfilment-officer'), { route: 'MyEarnings' });

test('a worker follows the earnings down to the single share, for any period', async () => {
  await open();
  await see('Every earning in this period');
  await see('As Fulfilment Officer');
  expect(screen.getAllByText(/^Fulfilment Officer - adjustment · order /).length).toBeGreaterThan(
    0,
  );
  await type('From (YYYY-MM-DD)', '2020-01-0');
  await gone('As Fulfilment Officer');
  expect(screen.queryByText("Couldn't load your earnings")).not.toBeOnTheScreen();
  await type('From (YYYY-MM-DD)', '2020-01-01 ');
  await see(/^5% \/ 4% of |^4% \/ 5% of /);
});

test('a failed reading leaves no old figures', async () => {
  for (const _ of ['the reading', 'its second try']) {
    sandbox.answerOnce('GET', ADDRESS, 500, { error: 'Not now.' });
  }
  await open();
  await see("Couldn't load your earnings");
  expect(screen.queryByText('People you invited')).not.toBeOnTheScreen();
  await press('Try again');
  await see('People you invited');
});

test.each<[Partial<EarningCategory>, rates: string, note: string]>([
  [{ appliedRates: ['0.04', '0.05'], currentRate: '0.05' }, '4% / 5%', ''],
  [
    { appliedRates: [], rate: '0.05', currentRate: '0.05' },
    '5%',
    " (today's rate: 5%; it applies only to new earnings)",
  ],
  [{}, '-', ''],
])('the rates of %j', (category, rates, note) => {
  expect(ratesText(category as EarningCategory)).toBe(rates);
  expect(todaysRate(category as EarningCategory)).toBe(note);
});
