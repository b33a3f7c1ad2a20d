import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { heldAnswer } from '../../testing/heldAnswer';
import { refusal } from '../../testing/refusal';
import { settle } from '../../testing/screenSteps';
import { OptionsGate } from './OptionsGate';
import { useFormOptions } from './useFormOptions';
import { useValues } from './useValues';

test('a form builds each change on the one before, through a setter that stays', () => {
  const { result, rerender } = renderHook((initial: { a: number }) => useValues(initial), {
    initialProps: { a: 1 },
  });
  const { set } = result.current;
  act(() => {
    set('b', 2);
    set('a', 3);
  });
  rerender({ a: 9 });
  expect(result.current.values).toEqual({ a: 3, b: 2 });
  expect(result.current.set).toBe(set);
});

function Form({ load }: { load: () => Promise<string> }) {
  // Another function at each drawing.
  const { options, error, retry } = useFormOptions(() => load());
  return (
    <>
      <OptionsGate {...{ options, error, retry }}>{(loaded) => <Text>{loaded}</Text>}</OptionsGate>
      <Text onPress={retry}>Again</Text>
    </>
  );
}

test('a form waits for its choices; only the latest load counts', async () => {
  const [first, second] = [heldAnswer<string>(), heldAnswer<string>()];
  const load = jest
    .fn<Promise<string>, []>()
    .mockRejectedValueOnce(refusal(503, 'Busy.'))
    .mockReturnValueOnce(first.answer)
    .mockReturnValueOnce(second.answer);
  render(<Form load={load} />);
  await settle(() => {});
  expect(screen.getByText('Could not load the form choices: Busy.')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Try again'));
  expect(screen.queryByText(/Could not load/)).toBeNull();
  fireEvent.press(screen.getByText('Again'));
  await settle(() => second.give('New'));
  await settle(() => first.give('Old'));
  expect(screen.getByText('New')).toBeOnTheScreen();
  expect(load).toHaveBeenCalledTimes(3);
});
