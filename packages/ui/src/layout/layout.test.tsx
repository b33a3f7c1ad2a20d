import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, StyleSheet, Text, type ViewProps } from 'react-native';
import { Pressable } from '../components/Pressable';
import { useBreakpoint, useIsWide } from './breakpoints';
import { Grid } from './Grid';
import { Screen } from './Screen';
import { ScreenContainer } from './ScreenContainer';
import { Section } from './Section';
import { SplitView } from './SplitView';

const setWindowWidth = (width: number) => {
  const size = { width, height: 800, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window: size, screen: size }));
};
const styleOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style);

const Shown = () => <Text>{`${useBreakpoint()} ${useIsWide('wide')} ${useIsWide()}`}</Text>;

test.each([
  [639, 'compact'],
  [640, 'medium'],
  [700, 'medium'],
  [1023, 'medium'],
  [1024, 'expanded'],
  [1279, 'expanded'],
  [1280, 'large'],
  [1599, 'large'],
  [1600, 'xlarge'],
])('a window of %i points is "%s"', (width, sizeClass) => {
  setWindowWidth(width);
  render(<Shown />);
  expect(screen.getByText(`${sizeClass} ${width >= 700} ${width >= 1024}`)).toBeOnTheScreen();
});

test.each([
  [1000, 241],
  [1000.9, 241],
  [700, 344],
  [200, 200],
  [1012, 244],
])('a grid of %p points has cells of %p', (width, cellWidth) => {
  render(
    <Grid testID="grid">
      {false}
      {null}
      {0}
      <Text>A</Text>
      <Text>B</Text>
    </Grid>,
  );
  const cellWidths = () =>
    screen
      .getByTestId('grid')
      .children.map((cell: { props: ViewProps }) => StyleSheet.flatten(cell.props.style)?.width);
  expect(cellWidths()).toEqual(['100%', '100%']);
  fireEvent(screen.getByTestId('grid'), 'layout', { nativeEvent: { layout: { width } } });
  expect(cellWidths()).toEqual([cellWidth, cellWidth]);
});

test.each([
  [5, 3],
  [4, 4],
  [2, 4],
])('%i cells in an even grid with room for four stand in %i columns', (cells, columns) => {
  const labels = ['A', 'B', 'C', 'D', 'E'].slice(0, cells);
  render(
    <Grid testID="grid" even gap={0} minColumnWidth={100}>
      {labels.map((label) => (
        <Text key={label}>{label}</Text>
      ))}
    </Grid>,
  );
  fireEvent(screen.getByTestId('grid'), 'layout', { nativeEvent: { layout: { width: 480 } } });
  const [cell] = screen.getByTestId('grid').children as { props: ViewProps }[];
  expect(StyleSheet.flatten(cell?.props.style)?.width).toBe(480 / columns);
});

test('a section opens and closes; its actions stay', () => {
  render(
    <Section
      title="Riders"
      description="On duty now"
      actions={<Text>Refresh</Text>}
      collapsible
      defaultOpen={false}
    >
      <Text>Okello</Text>
    </Section>,
  );
  expect(screen.queryByText('Okello')).toBeNull();
  expect(screen.queryByText('On duty now')).toBeNull();
  expect(screen.getByText('Refresh')).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('button', { name: 'Riders, expand', expanded: false }));
  expect(screen.getByText('Okello')).toBeOnTheScreen();
  expect(
    screen.getByRole('button', { name: 'Riders, collapse', expanded: true }),
  ).toBeOnTheScreen();
});

test('a page without title and back link has no head', () => {
  render(<Screen subtitle="Today" actions={<Text>Export</Text>} width="full" testID="page" />);
  expect(screen.getByTestId('page').children).toEqual([]);
  expect(styleOf('page').maxWidth).toBeUndefined();
});

function List() {
  const [presses, setPresses] = useState(0);
  return (
    <Pressable role="button" onPress={() => setPresses(presses + 1)}>
      <Text>{`List ${presses}`}</Text>
    </Pressable>
  );
}

test('a split view shows one side or both, and keeps what they hold when the window changes', () => {
  const view = (showDetail: boolean) => (
    <SplitView list={<List />} detail={<Text>Detail</Text>} showDetail={showDetail} />
  );
  setWindowWidth(1023);
  render(view(false));
  expect(screen.queryByText('Detail')).toBeNull();
  fireEvent.press(screen.getByRole('button'));

  setWindowWidth(1024);
  expect(screen.getByText('List 1')).toBeOnTheScreen();
  expect(screen.getByText('Detail')).toBeOnTheScreen();

  setWindowWidth(1023);
  screen.rerender(view(true));
  expect(screen.queryByText('List 1')).toBeNull();
});

const Broken = () => {
  throw new Error('No such order');
};

test('the frame of a screen keeps its header when the content fails', () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <ScreenContainer header={<Text>Offline</Text>} onHome={() => {}}>
      <Broken />
    </ScreenContainer>,
  );
  expect(screen.getByText('Offline')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Go to start' })).toBeOnTheScreen();
  log.mockRestore();
});

test('the frame of a screen leaves room by window width and mode', () => {
  setWindowWidth(700);
  render(<ScreenContainer testID="frame" bottomInset={40} />);
  const { contentContainerStyle } = screen.getByTestId('frame').props;
  expect(StyleSheet.flatten(contentContainerStyle)).toMatchObject({
    padding: 24,
    paddingBottom: 88,
  });
  screen.rerender(<ScreenContainer testID="frame" mode="fixed" bottomInset={40} />);
  expect(styleOf('frame')).toMatchObject({ padding: 24, paddingBottom: 64 });
  screen.rerender(<ScreenContainer testID="frame" mode="fixed" padded={false} />);
  expect(styleOf('frame')).toMatchObject({ padding: 0, paddingBottom: 0 });
});
