/*
 * Tests the payments panel with fake timers and a page reader passed in as a prop. The cases cover
 * exact amounts and paging, the events that hide the payments again, answers that arrive too late,
 * and a failure with a fixed text. A held answer lets a test decide when a request finishes, and
 * so in which order two of them do.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { setOnline } from '../offline/networkMonitor';
import { goToBackground } from '../testing/goToBackground';
import { heldAnswer } from '../testing/heldAnswer';
import { purchasePages } from '../testing/listingSamples';
import { button, passTime } from '../testing/screenSteps';
import { AssistedInstalments } from './AssistedInstalments';
import { exactUgx, type InstalmentPage } from './instalments';

beforeEach(() => jest.useFakeTimers());
// The connection state is shared by the tests, so the offline case must not leak into the next
// one.
afterEach(() => {
  setOnline(true);
  jest.useRealTimers();
});

/**
 * Passing zero time lets answers that are already settled reach the screen before the next step.
 */
const press = async (name: string) => {
  fireEvent.press(button(name));
  await passTime(0);
};
const isShown = () => screen.queryByText(/^Purchase/) !== null;

// The amounts keep the decimals they came with: 400,000.50 keeps its last zero, and 849,999.5 gets
// none added.
test('a page of payments is read exactly, and the next one replaces it', async () => {
  render(<AssistedInstalments readPage={purchasePages} />);
  await press('Check Pay bit by bit');
  for (const line of [
    'Purchase phone001 · ACTIVE',
    'Total: UGX 1,250,000',
    'Paid: UGX 400,000.50',
    'Left to pay: UGX 849,999.5',
    // Already the next day in Kampala.
    'Finish by 26/12/2026',
  ]) {
    expect(screen.getByText(line)).toBeOnTheScreen();
  }
  await press('More purchases');
  expect(screen.getByText('Purchase fridge02 · ACTIVE')).toBeOnTheScreen();
  expect(screen.queryByText(/phone001/)).toBeNull();
  expect(screen.queryByText('More purchases')).toBeNull();
});

test.each([
  ['Done', () => press('Done')],
  ['half a minute', () => passTime(30_000)],
  ['another application', goToBackground],
  ['a lost connection', async () => act(() => setOnline(false))],
])('%s takes the payments off the screen', async (_cause, happen) => {
  render(<AssistedInstalments readPage={purchasePages} />);
  await press('Check Pay bit by bit');
  // One millisecond short of half a minute the payments must still be there, so it is the event of
  // each row that removes them.
  await passTime(29_999);
  expect(isShown()).toBe(true);
  await happen();
  // Coming back online must not bring the payments back; they need a new press.
  act(() => setOnline(true));
  expect(isShown()).toBe(false);
  expect(button('Check Pay bit by bit')).toBeEnabled();
});

test('an answer that comes after the application was left is dropped', async () => {
  const [first, second] = [heldAnswer<InstalmentPage>(), heldAnswer<InstalmentPage>()];
  const readPage = jest
    .fn()
    .mockReturnValueOnce(first.answer)
    .mockReturnValueOnce(second.answer)
    .mockRejectedValueOnce(new Error('Secret detail'));
  render(<AssistedInstalments readPage={readPage} />);
  await press('Check Pay bit by bit');
  // The first request is still open, so this press must not start a second one.
  await press('Check Pay bit by bit');
  expect(readPage).toHaveBeenCalledTimes(1);
  await goToBackground();
  await press('Check Pay bit by bit');
  // The first answer comes while the second request is waiting. The panel must go on saying that
  // it checks, and not show the purchases of the abandoned request.
  first.give(await purchasePages());
  await passTime(0);
  expect(screen.getByText('Checking payments…')).toBeOnTheScreen();
  second.give({ purchases: [] });
  await passTime(0);
  expect(screen.getByText('No Pay bit by bit purchases.')).toBeOnTheScreen();
  // The third read fails with a detail in its error, and the screen must show the general sentence
  // instead.
  await press('Check payments again');
  expect(
    screen.getByText('Could not check payments. Try again or ask Vemora Support.'),
  ).toBeOnTheScreen();
});

// The last amount is 2^53 + 1, which a JavaScript number can't hold, so the text must be grouped
// without converting it. Decimals of only zeros are dropped, while .10 stays whole.
test.each([
  ['999', 'UGX 999'],
  ['1000.00', 'UGX 1,000'],
  ['9007199254740993.10', 'UGX 9,007,199,254,740,993.10'],
])('the amount %s is written %s', (amount, text) => expect(exactUgx(amount)).toBe(text));
