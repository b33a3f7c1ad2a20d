import { fireEvent, render, screen, userEvent, within } from '@testing-library/react-native';
import { Modal, ScrollView } from 'react-native';
import { Select } from './Select';
import { SendOnEnter } from './SendOnEnter';

type Drawn = { type: unknown; props: Record<string, unknown> };

const CITIES = ['Kampala', 'Entebbe', 'Fort Portal'].map((label) => ({
  label,
  value: label.slice(0, 3),
}));
const onValueChange = jest.fn();
beforeEach(() => onValueChange.mockClear());

const trigger = () => screen.getByRole('button', { name: 'City' });
const listed = () =>
  screen.queryAllByRole('menuitem').map((option) => within(option).getByText(/./).props.children);

function renderCities(props: Partial<Parameters<typeof Select<string>>[0]> = {}) {
  return (
    <Select
      label="City"
      testID="city"
      options={CITIES}
      value="Ent"
      onValueChange={onValueChange}
      {...props}
    />
  );
}

test('choosing reports the value, also of the option that is chosen already', async () => {
  render(renderCities());
  expect(trigger()).toHaveAccessibilityValue({ text: 'Entebbe' });
  for (const name of ['Entebbe', 'Kampala']) {
    await userEvent.press(trigger());
    expect(screen.getByRole('menuitem', { selected: true })).toHaveTextContent('Entebbe');
    await userEvent.press(screen.getByRole('menuitem', { name }));
    expect(listed()).toEqual([]);
  }
  expect(onValueChange.mock.calls).toEqual([['Ent'], ['Kam']]);
});

test('a long list opens at the chosen option', async () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockImplementation(() => {});
  const options = Array.from({ length: 300 }, (_, at) => ({ value: `${at}`, label: `Ward ${at}` }));
  render(renderCities({ options, value: '240', searchable: true }));
  await userEvent.press(trigger());
  const chosen = screen.getByRole('menuitem', { selected: true });
  expect(chosen).toHaveTextContent('Ward 240');
  fireEvent(chosen, 'layout', { nativeEvent: { layout: { y: 10_560 } } });
  expect(scrollTo).toHaveBeenCalledWith({ y: 10_428, animated: false });
});

test('a list that is longer than the days of a month can be searched', async () => {
  const options = Array.from({ length: 32 }, (_, at) => ({ value: `${at}`, label: `${at}` }));
  const emptyText = 'Uganda has no cities yet.';
  const { rerender } = render(renderCities({ options: options.slice(1), emptyText }));
  await userEvent.press(trigger());
  expect(screen.queryByLabelText('Search City')).toBeNull();
  rerender(renderCities({ options, emptyText }));
  fireEvent.changeText(screen.getByLabelText('Search City'), 'x');
  expect(screen.getByTestId('city-empty')).toHaveTextContent('Nothing matches that search.');
});

test('the search ignores case and blanks around it, and starts empty at each opening', async () => {
  render(renderCities({ searchable: true }));
  await userEvent.press(trigger());
  fireEvent.changeText(screen.getByLabelText('Search City'), '  PORT ');
  expect(listed()).toEqual(['Fort Portal']);
  fireEvent.changeText(screen.getByTestId('city-search'), 'x');
  expect(screen.getByTestId('city-empty')).toHaveTextContent('Nothing matches that search.');

  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onValueChange).not.toHaveBeenCalled();
  await userEvent.press(trigger());
  expect(screen.getByTestId('city-search').props.value).toBe('');
  expect(listed()).toEqual(['Kampala', 'Entebbe', 'Fort Portal']);
});

test('Enter in the search takes the only match, and never sends the form around it', async () => {
  const send = jest.fn();
  render(<SendOnEnter onSend={send}>{renderCities({ searchable: true })}</SendOnEnter>);
  await userEvent.press(trigger());
  const search = screen.getByLabelText('Search City');
  fireEvent(search, 'submitEditing');
  expect(onValueChange).not.toHaveBeenCalled();
  fireEvent.changeText(search, 'port');
  fireEvent(search, 'submitEditing');
  expect(onValueChange).toHaveBeenCalledWith('For');
  expect(send).not.toHaveBeenCalled();
});

test('disabled, it neither opens nor lets an open list be used', async () => {
  render(renderCities({ disabled: true }));
  await userEvent.press(trigger());
  expect(listed()).toEqual([]);

  screen.rerender(renderCities());
  await userEvent.press(trigger());
  screen.rerender(renderCities({ disabled: true }));
  await userEvent.press(screen.getByRole('menuitem', { name: 'Kampala' }));
  expect(onValueChange).not.toHaveBeenCalled();
});

test('without a match the placeholder shows, and an empty list says so', async () => {
  render(renderCities({ value: 'Gulu', options: [], emptyText: 'No cities yet.' }));
  expect(trigger()).toHaveTextContent('Select…');
  await userEvent.press(trigger());
  expect(screen.getByText('No cities yet.')).toBeOnTheScreen();
});

test('a hidden label is still read out', () => {
  render(renderCities({ hideLabel: true }));
  expect(trigger()).toHaveTextContent('Entebbe');
  expect(screen.queryByText('City')).toBeNull();
});

test("Android's screen reader stops at the options of an open list, and nowhere else", async () => {
  render(renderCities());
  await userEvent.press(trigger());
  const stops = screen
    .UNSAFE_getByType(Modal)
    .findAll(
      ({ type, props }: Drawn) =>
        typeof type === 'string' && props.focusable && props.importantForAccessibility !== 'no',
    );
  expect(stops.map(({ props }: Drawn) => props.accessibilityRole)).toEqual(
    CITIES.map(() => 'menuitem'),
  );
});
