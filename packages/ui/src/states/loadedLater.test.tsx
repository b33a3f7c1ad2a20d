import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text, TextInput } from 'react-native';
import { setOnline } from '../offline/networkMonitor';
import { hasNewRelease, openNewRelease } from '../platform/newRelease';
import { press, see } from '../testing/screenSteps';
import { ErrorBoundary } from './ErrorBoundary';
import { loadedLater } from './loadedLater';

jest.mock('../platform/newRelease', () => ({
  hasNewRelease: jest.fn(async () => false),
  openNewRelease: jest.fn(async () => true),
}));

interface Props {
  name: string;
}
const Greeting = ({ name }: Props) => <Text>Hello {name}</Text>;

test('what is loaded once shows at once afterwards', async () => {
  const load = jest.fn(async (): Promise<ComponentType<Props>> => Greeting);
  const Part = loadedLater(load);
  render(<Part name="Grace" />);
  expect(screen.getByRole('progressbar')).toBeOnTheScreen();
  await see('Hello Grace');

  render(<Part name="Samuel" />);
  expect(screen.getByText('Hello Samuel')).toBeOnTheScreen();
  expect(load).toHaveBeenCalledTimes(1);
});

const lost = Object.assign(new Error('/part.js'), { name: 'AsyncRequireError' });

test('what only a newer release has is opened there, once somebody presses', async () => {
  jest.mocked(hasNewRelease).mockResolvedValueOnce(true);
  const Part = loadedLater(() => Promise.reject(lost));
  render(<Part />);
  await see('A new version of Vemora is ready');
  expect(openNewRelease).not.toHaveBeenCalled();
  // The host has gone meanwhile.
  jest.mocked(openNewRelease).mockResolvedValueOnce(false);
  await press('Open the new version');
  await see("Couldn't load this");
});

test.each([
  ['another try', () => press('Try again')],
  [
    'the end of the outage',
    async () => {
      act(() => setOnline(false));
      act(() => setOnline(true));
    },
  ],
])('a lost connection leaves what stands around it, and %s loads it', async (_what, goOn) => {
  const Part = loadedLater(
    jest
      .fn<Promise<ComponentType<Props>>, []>()
      .mockRejectedValueOnce(lost)
      .mockResolvedValue(Greeting),
  );
  render(
    <>
      <TextInput aria-label="Note" />
      <Part name="Grace" />
    </>,
  );
  const note = screen.getByLabelText('Note');
  await see('Try again');
  await goOn();
  await see('Hello Grace');
  expect(screen.getByLabelText('Note')).toBe(note);
});

test('a fault in the code itself is not taken for a lost connection', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const Part = loadedLater(() => Promise.reject(new TypeError('x is undefined')));
  render(
    <ErrorBoundary>
      <Part />
    </ErrorBoundary>,
  );
  await see('This screen stopped working');
  jest.restoreAllMocks();
});
