/*
 * Collects the listeners that code adds to AppState and calls them with a new state, inside `act`
 * so that React's updates are done before the test goes on.
 */
import { act } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

const listeners = new Set<(state: AppStateStatus) => void>();

// AppState.addEventListener must already be a mock, as `jest.mocked` changes only its type.
beforeEach(() => {
  listeners.clear();
  jest.mocked(AppState.addEventListener).mockImplementation((_event, listener) => {
    listeners.add(listener as (state: AppStateStatus) => void);
    return { remove: () => listeners.delete(listener as (state: AppStateStatus) => void) };
  });
});

const goTo = (state: AppStateStatus) =>
  act(async () => {
    for (const tell of listeners) tell(state);
  });

/** Sends the application to the background, for tests. */
export const goToBackground = () => goTo('background');

/** Brings it back to the foreground. */
export const comeBack = () => goTo('active');
