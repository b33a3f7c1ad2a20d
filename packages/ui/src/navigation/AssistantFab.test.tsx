import { act, fireEvent, render, screen } from '@testing-library/react-native';
import {
  type EmitterSubscription,
  Keyboard,
  type KeyboardEventName,
  StyleSheet,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useReducedMotion } from '../platform/reducedMotion';
import { moveInScript } from '../testing/moveInScript';
import { AssistantBackBar } from './AssistantBackBar';
import { AssistantFab } from './AssistantFab';

jest.mock('../platform/reducedMotion');

const keyboard = new Map<string, () => void>();
const emit = (event: KeyboardEventName) => act(() => keyboard.get(event)?.());

beforeEach(() => {
  jest.useFakeTimers();
  moveInScript();
  jest.mocked(useReducedMotion).mockReturnValue(false);
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(false);
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    keyboard.set(event, listener as () => void);
    return { remove: () => keyboard.delete(event) } as unknown as EmitterSubscription;
  });
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const button = () => screen.queryByRole('button', { name: 'Open Vemora AI' });
const place = () => StyleSheet.flatten(screen.getByTestId('assistant-fab-place').props.style);

test('comes in once, and leaves the screen while the keyboard is there', async () => {
  const onPress = jest.fn();
  render(<AssistantFab onPress={onPress} />);
  expect(place()).toMatchObject({ opacity: 0, transform: [{ scale: 0.6 }] });
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(place()).toMatchObject({ opacity: 1, transform: [{ scale: 1 }] });

  emit('keyboardDidShow');
  expect(button()).toBeNull();
  emit('keyboardDidHide');
  expect(place()).toMatchObject({ opacity: 1, transform: [{ scale: 1 }] });
  fireEvent.press(screen.getByText('Chat with Vemora AI'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('refers a browser to the words about where it leads', () => {
  render(<AssistantFab />);
  const hint = screen.getByText(/^Opens Vemora AI/, { includeHiddenElements: true });
  expect(button()).toHaveProp('aria-describedby', hint.props.nativeID);
});

test('a keyboard that interrupts the entrance leaves no half-drawn button', () => {
  render(<AssistantFab />);
  emit('keyboardDidShow');
  emit('keyboardDidHide');
  expect(place()).toMatchObject({ opacity: 1 });
});

test('a new route reads the keyboard anew', () => {
  jest.mocked(Keyboard.isVisible).mockReturnValue(true);
  render(<AssistantFab routeKey="OrderDesk" />);
  expect(button()).toBeNull();
  jest.mocked(Keyboard.isVisible).mockReturnValue(false);
  screen.rerender(<AssistantFab routeKey="Home" />);
  expect(button()).toBeTruthy();
});

test('does not move for people who ask for less movement', () => {
  render(<AssistantFab />);
  jest.mocked(useReducedMotion).mockReturnValue(true);
  screen.rerender(<AssistantFab />);
  expect(place()).toMatchObject({ opacity: 1, transform: [{ scale: 1 }] });
});

test.each([
  [true, 40],
  [false, 16],
])('with bottomInset %s it stands %s points up', (bottomInset, bottom) => {
  render(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 24, left: 0, right: 0 }}>
      <AssistantFab bottomInset={bottomInset} />
    </SafeAreaInsetsContext>,
  );
  expect(place()).toMatchObject({ bottom });
});

test('the back bar says that it closes the assistant', () => {
  const onBack = jest.fn();
  render(<AssistantBackBar onBack={onBack} />);
  fireEvent.press(screen.getByRole('button', { name: 'Back, close Vemora AI' }));
  expect(onBack).toHaveBeenCalledTimes(1);
});
