import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { BackToQueue } from './BackToQueue';
import { useDeskStack } from './useDeskStack';

type Page = ReturnType<typeof screen.getByTestId>;

function Desk() {
  const [selected, setSelected] = useState<string>();
  const { stacked, showQueue, detailRef, onLayout } = useDeskStack(selected, 856);
  return (
    <View testID="desk" onLayout={onLayout}>
      {showQueue && <Text onPress={() => setSelected('order-1')}>Queue</Text>}
      {!(stacked && !selected) && (
        <View ref={detailRef}>
          {stacked && selected && (
            <BackToQueue label="Back to orders" onPress={() => setSelected(undefined)} />
          )}
          <Text>Detail</Text>
        </View>
      )}
    </View>
  );
}

const measure = (width: number) =>
  fireEvent(screen.getByTestId('desk'), 'layout', { nativeEvent: { layout: { width } } });
const panes = () => ['Queue', 'Detail'].filter((name) => screen.queryByText(name));

test('a narrow desk shows one pane at a time, with a way back', () => {
  render(<Desk />);
  expect(panes()).toEqual(['Queue', 'Detail']);
  measure(855);
  expect(panes()).toEqual(['Queue']);
  // As a browser measures it under another screen.
  measure(0);
  expect(panes()).toEqual(['Queue']);
  fireEvent.press(screen.getByText('Queue'));
  expect(panes()).toEqual(['Detail']);
  measure(856);
  expect(panes()).toEqual(['Queue', 'Detail']);
  measure(855);
  fireEvent.press(screen.getByRole('button', { name: 'Back to orders' }));
  expect(panes()).toEqual(['Queue']);
});

test.each([
  ['the page is long enough', (page: Page) => fireEvent(page, 'contentSizeChange', 390, 4000)],
  ['somebody uses it', (page: Page) => fireEvent(page, 'touchStart')],
])('a queue that is read again first is where it was left until %s', (_, end) => {
  render(
    <ScreenContainer testID="page">
      <Desk />
    </ScreenContainer>,
  );
  const page = screen.getByTestId('page');
  const { scrollTo } = ScrollView.prototype as unknown as { scrollTo: jest.Mock };
  measure(855);
  fireEvent.scroll(page, { nativeEvent: { contentOffset: { y: 1500 } } });
  fireEvent.press(screen.getByText('Queue'));
  fireEvent.press(screen.getByRole('button', { name: 'Back to orders' }));
  scrollTo.mockClear();
  fireEvent(page, 'contentSizeChange', 390, 900);
  expect(scrollTo).toHaveBeenCalledWith({ y: 1500, animated: false });
  end(page);
  scrollTo.mockClear();
  fireEvent(page, 'contentSizeChange', 390, 3900);
  expect(scrollTo).not.toHaveBeenCalled();
});
