import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { useListAbove } from './useListAbove';

const { scrollTo } = ScrollView.prototype as unknown as { scrollTo: jest.Mock };

function List({ first }: { first?: string }) {
  const [opened, setOpened] = useState(first);
  useListAbove(opened);
  return <Text onPress={() => setOpened(opened ? undefined : 'a')}>Open or close</Text>;
}

const show = (first?: string) =>
  render(
    <ScreenContainer testID="page">
      <List first={first} />
    </ScreenContainer>,
  );
const scroll = (y: number) =>
  fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y } } });
const press = () => fireEvent.press(screen.getByText('Open or close'));

beforeEach(() => scrollTo.mockClear());

test.each([
  ['the list is where it was opened', 9000, 1500],
  ['whoever has gone up meanwhile stays there', 200, 200],
])('once the record is closed, %s', (_, closedAt, y) => {
  show();
  scroll(1500);
  press();
  scroll(closedAt);
  press();
  expect(scrollTo).toHaveBeenCalledWith({ y, animated: false });
});

test('nothing moves for who came to the record by a link', () => {
  show('a');
  scroll(9000);
  press();
  expect(scrollTo).not.toHaveBeenCalled();
});
