import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { heldAnswer } from '../../testing/heldAnswer';
import { refusal } from '../../testing/refusal';
import { CodeEntry } from './CodeEntry';

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-06-15T12:00:00Z') });
});
afterEach(() => {
  jest.useRealTimers();
});

function open(props: Partial<Parameters<typeof CodeEntry>[0]> = {}) {
  const onVerify = jest.fn(async (_code: string) => {});
  const onResend = jest.fn(async () => {});
  const entry = (more = {}) => (
    <CodeEntry
      testID="entry"
      label="Email code"
      sentMessage="Code sent"
      onVerify={onVerify}
      onResend={onResend}
      {...props}
      {...more}
    />
  );
  const { rerender } = render(entry());
  return { onVerify, onResend, update: (more: object) => rerender(entry(more)) };
}

const field = () => screen.getByLabelText('Email code');
const type = (text: string) => fireEvent.changeText(field(), text);
const settle = () => act(async () => {});

test('the sixth digit starts the check, once, and the field is locked meanwhile', async () => {
  const { answer, give } = heldAnswer<void>();
  const onVerify = jest.fn(() => answer);
  const onBusyChange = jest.fn();
  open({ onVerify, onBusyChange });

  type('12a345');
  expect(field().props.value).toBe('12345');
  expect(onVerify).not.toHaveBeenCalled();

  type('123456');
  fireEvent(field(), 'submitEditing');
  fireEvent.press(screen.getByText('Verify'));
  expect(onVerify.mock.calls).toEqual([['123456']]);
  expect(field().props.editable).toBe(false);

  give();
  await settle();
  expect(onBusyChange.mock.calls).toEqual([[true], [false]]);
});

test.each([
  ['a refused code is typed anew', refusal(400, 'Wrong code.'), 'Wrong code.', ''],
  ['after a breakdown the code stays', refusal(500, 'Down.'), 'Down.', '123456'],
  ['without anyone to start again, an expired code is refused', refusal(410, 'Gone.'), 'Gone.', ''],
])('%s', async (_what, failure, message, left) => {
  open({ onVerify: () => Promise.reject(failure) });
  type('123456');
  await settle();
  expect(screen.getByText(message)).toBeOnTheScreen();
  expect(field().props.value).toBe(left);
});

test.each([
  ['its status', refusal(410, 'Gone.')],
  ['its code', refusal(400, 'Gone.', { code: 'AUTH_FLOW_EXPIRED' })],
])('an expired step, known by %s, goes to the owner', async (_how, failure) => {
  const onExpired = jest.fn();
  open({ onVerify: () => Promise.reject(failure), onExpired });
  type('123456');
  await settle();
  expect(onExpired).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Gone.')).toBeNull();
});

test('a new code can be asked for when the wait is over, counted anew after each', async () => {
  const { onResend, update } = open({ resendAt: Date.now() + 2_000 });
  type('123');
  fireEvent.press(screen.getByText('Resend in 2s'));
  expect(onResend).not.toHaveBeenCalled();

  act(() => jest.advanceTimersByTime(1_000));
  expect(screen.getByText('Resend in 1s')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(1_000));
  fireEvent.press(screen.getByText('Resend code'));
  await settle();
  expect(screen.getByText('New code sent')).toBeOnTheScreen();
  expect(field().props.value).toBe('');

  act(() => jest.advanceTimersByTime(60_500));
  update({ resendAt: Date.now() + 30_000 });
  expect(screen.getByText('Resend in 30s')).toBeOnTheScreen();
});
