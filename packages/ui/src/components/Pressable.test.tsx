import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Pressable } from './Pressable';

const tap = (at: number, pageY = 100) => ({ pageX: 50, pageY, timestamp: at });
const click = (detail: number) => ({
  detail,
  pointerType: 'mouse',
  pageX: 50,
  pageY: 100,
  timeStamp: 1,
});

test.each([
  ['a double click', [click(1), click(2)], 1, 2],
  ['quick clicks on what has come there since', [click(1), click(1)], 2, 2],
  ['a double tap', [tap(10_000), tap(10_250)], 1, 2],
  ['two taps', [tap(20_000), tap(20_500)], 2, 2],
  ['a tap on one row and then on another', [tap(30_000), tap(30_250, 150)], 2, 2],
  [
    'a key that is pressed twice',
    [
      { detail: 0, timeStamp: 1 },
      { detail: 0, timeStamp: 2 },
    ],
    2,
    2,
  ],
  ['presses of which nothing is known', [undefined, undefined], 2, 2],
])('%s', (_case, presses, counted, countedWhereRepeated) => {
  for (const [repeats, times] of [
    [false, counted],
    [true, countedWhereRepeated],
  ] as const) {
    const onPress = jest.fn();
    render(
      <Pressable onPress={onPress} repeats={repeats}>
        <Text>Approve</Text>
      </Pressable>,
    );
    for (const nativeEvent of presses)
      fireEvent.press(screen.getByText('Approve'), { nativeEvent });
    expect(onPress).toHaveBeenCalledTimes(times);
    screen.unmount();
  }
});
