import { render, screen, userEvent } from '@testing-library/react-native';
import { StyleSheet, Text, type ViewProps } from 'react-native';
import { KeyValueList } from './KeyValueList';
import { ListGroup } from './ListGroup';
import { ListRow } from './ListRow';

test('rows that are not there leave no separator behind', () => {
  render(
    <ListGroup testID="group">
      <ListRow title="First" />
      {false}
      {0}
      <ListRow title="Last" />
    </ListGroup>,
  );
  const lines = screen
    .getByTestId('group')
    .findAll(
      ({ type, props }: { type: unknown; props: ViewProps }) =>
        type === 'View' && StyleSheet.flatten(props.style)?.height === 1,
    );
  expect(lines).toHaveLength(1);
});

test('a row that has just moved takes no press, which was aimed at the one before', () => {
  const list = (...titles: string[]) => (
    <ListGroup>
      {titles.map((title) => (
        <ListRow key={title} title={title} onPress={() => {}} />
      ))}
    </ListGroup>
  );
  const clock = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  /** Whether the row takes a touch away from what is in it. */
  const keepsOff = (title: string) => {
    let at = screen.getByText(title).parent;
    while (at && !at.props.onStartShouldSetResponderCapture) at = at.parent;
    return at?.props.onStartShouldSetResponderCapture();
  };
  render(list('First', 'Second', 'Third', 'Fourth'));
  expect(keepsOff('Third')).toBe(false);
  screen.rerender(list('First', 'Third', 'Fourth'));
  expect(['First', 'Third', 'Fourth'].map(keepsOff)).toEqual([false, true, true]);
  clock.mockReturnValue(10_450);
  expect(keepsOff('Third')).toBe(false);
  clock.mockRestore();
});

test('a row is pressed as a whole, unless disabled', async () => {
  const onPress = jest.fn();
  const row = (disabled: boolean) => (
    <ListRow
      title="Payouts"
      subtitle={false}
      leading={<Text>Picture</Text>}
      icon="wallet"
      disabled={disabled}
      onPress={onPress}
      testID="row"
    />
  );
  render(row(true));
  await userEvent.press(screen.getByRole('link', { disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
  screen.rerender(row(false));
  await userEvent.press(screen.getByRole('link'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('row')).toHaveTextContent('PicturePayouts');
});

test('values: nothing is a dash, zero is a zero, elements stay as they are', () => {
  render(
    <KeyValueList
      columns={2}
      items={[
        { label: 'Late', value: 0, testID: 'zero' },
        { label: 'Note', value: '', testID: 'empty' },
        { label: 'Rider', testID: 'nothing', wide: true },
        { label: 'State', value: <Text>Paid</Text>, testID: 'element' },
      ]}
    />,
  );
  const texts = ['zero', 'empty', 'nothing', 'element'].map((id) => screen.getByTestId(id));
  expect(texts.map((item) => StyleSheet.flatten(item.props.style).flexBasis)).toEqual([
    '40%',
    '40%',
    undefined,
    '40%',
  ]);
  for (const [place, text] of ['Late0', 'Note—', 'Rider—', 'StatePaid'].entries()) {
    expect(texts[place]).toHaveTextContent(text);
  }
});
