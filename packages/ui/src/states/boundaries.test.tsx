import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { ListGroup } from '../components/ListGroup';
import { ErrorBoundary } from './ErrorBoundary';
import { QueryState } from './QueryState';
import { SectionBoundary } from './SectionBoundary';

let broken: boolean;
function Desk({ children = 'Order desk' }: { children?: ReactNode }) {
  if (broken) throw new Error('No such order');
  return <Text>{children}</Text>;
}

let log: jest.SpyInstance;
beforeEach(() => {
  broken = true;
  log = jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => log.mockRestore());
const linesOf = (boundary: string) => log.mock.calls.filter(([first]) => first === boundary);

test('a failing screen is caught at each try and comes back once it can be drawn', () => {
  render(
    <ErrorBoundary>
      <Desk />
    </ErrorBoundary>,
  );
  expect(screen.getByText('This screen stopped working')).toBeOnTheScreen();
  expect(screen.getAllByRole('button')).toHaveLength(1);

  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByTestId('error-boundary')).toBeOnTheScreen();
  expect(linesOf('[ErrorBoundary]')).toEqual([
    ['[ErrorBoundary]', new Error('No such order'), expect.stringContaining('at ErrorBoundary')],
    ['[ErrorBoundary]', new Error('No such order'), expect.stringContaining('at ErrorBoundary')],
  ]);

  broken = false;
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('Order desk')).toBeOnTheScreen();
});

test('the way to the start clears the failure first', () => {
  const onHome = jest.fn();
  render(
    <ErrorBoundary onHome={onHome}>
      <Desk />
    </ErrorBoundary>,
  );
  broken = false;
  fireEvent.press(screen.getByRole('button', { name: 'Go to start' }));
  expect(onHome).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Order desk')).toBeOnTheScreen();
});

test('another reset key clears a failure, but not one that comes with it', () => {
  const withKey = (resetKey: number) => (
    <ErrorBoundary resetKey={resetKey}>
      <Desk />
    </ErrorBoundary>
  );
  broken = false;
  render(withKey(1));
  broken = true;
  screen.rerender(withKey(2));
  expect(screen.getByTestId('error-boundary')).toBeOnTheScreen();
  broken = false;
  screen.rerender(withKey(2));
  expect(screen.getByTestId('error-boundary')).toBeOnTheScreen();
  screen.rerender(withKey(3));
  expect(screen.getByText('Order desk')).toBeOnTheScreen();
});

test('a failing part of a page leaves the rest', () => {
  render(
    <>
      <Text>Totals</Text>
      <SectionBoundary label="The map">
        <Desk />
      </SectionBoundary>
    </>,
  );
  expect(screen.getByText('Totals')).toBeOnTheScreen();
  expect(
    screen.getByText('The map could not be shown. Pull to refresh or open the page again.'),
  ).toBeOnTheScreen();
  expect(linesOf('[SectionBoundary]')).toHaveLength(1);
});

const Name = ({ of }: { of: string | null }) => <Text>{(of as string).toUpperCase()}</Text>;

test('a row that fails leaves the others, and comes back with a sound answer', () => {
  const refetch = jest.fn();
  const listOf = (names: (string | null)[]) => (
    <QueryState
      query={{
        data: names,
        isPending: false,
        isError: false,
        error: null,
        isFetching: false,
        refetch,
      }}
    >
      {(rows) => (
        <ListGroup>
          {rows.map((name, place) => (
            <Name key={String(place)} of={name} />
          ))}
        </ListGroup>
      )}
    </QueryState>
  );
  render(listOf(['Amina', null]));
  expect(screen.getByText('AMINA')).toBeOnTheScreen();
  expect(screen.getByText('This could not be shown.')).toBeOnTheScreen();
  screen.rerender(listOf(['Amina', 'Brian']));
  expect(screen.getByText('BRIAN')).toBeOnTheScreen();
});

test('an answer that can not be drawn takes only its own place, and is read again on request', () => {
  const refetch = jest.fn();
  const query = { isPending: false, isError: false, error: null, isFetching: false, refetch };
  const drawn = (data: { rows?: string[] }) => (
    <>
      <Text>Totals</Text>
      <QueryState query={{ ...query, data }}>
        {({ rows }) => <Text>{(rows as string[]).join()}</Text>}
      </QueryState>
    </>
  );
  render(drawn({}));
  expect(screen.getByText('Totals')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledTimes(1);
  screen.rerender(drawn({ rows: ['Kampala'] }));
  expect(screen.getByText('Kampala')).toBeOnTheScreen();
});
