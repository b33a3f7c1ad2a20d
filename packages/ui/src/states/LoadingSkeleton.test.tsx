import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import { moveInScript } from '../testing/moveInScript';
import { LoadingSkeleton, type SkeletonShape } from './LoadingSkeleton';
import { Skeleton } from './Skeleton';

const bars = () =>
  screen
    .UNSAFE_getAllByType(Skeleton)
    .map((bar) => StyleSheet.flatten(bar.findByType(View).props.style));

test.each([
  ['list', 6],
  ['tiles', 4],
  ['detail', 5],
  ['cards', 6],
  ['no such shape', 6],
])('%s', (shape, count) => {
  render(<LoadingSkeleton shape={shape as SkeletonShape} rows={2} />);
  expect(bars()).toHaveLength(count);
});

test('the bars pulse, unless the device asks for less movement', async () => {
  moveInScript();
  jest.useFakeTimers();
  render(<LoadingSkeleton rows={1} />);
  act(() => jest.advanceTimersByTime(700));
  expect(bars()[0]?.opacity).toBeCloseTo(0.55);

  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);
  render(<LoadingSkeleton rows={1} />);
  await act(async () => {});
  act(() => jest.advanceTimersByTime(700));
  expect(bars()[0]?.opacity).toBe(1);
  jest.useRealTimers();
  jest.restoreAllMocks();
});
