import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Tabs } from './Tabs';

const NAMES = ['Orders', 'Returns', 'Refunds', 'Disputes', 'Dispatch', 'Handover', 'Late'];
const COUNTS = [0, 1000];
const TABS = NAMES.map((label, place) => ({ key: label, label, count: COUNTS[place] }));
const onChange = jest.fn();

const tabs = (active: string, count = 7) => (
  <Tabs tabs={TABS.slice(0, count)} active={active} onChange={onChange} testID="desk" />
);

const layOut = (element: ReturnType<typeof screen.getByRole>, width: number) =>
  fireEvent(element, 'layout', { nativeEvent: { layout: { width } } });

test('counts are capped in the strip only', async () => {
  render(tabs('Orders'));
  expect(screen.getByRole('tab', { name: 'Orders, 0', selected: true })).toHaveTextContent(
    'Orders0',
  );
  expect(screen.getByRole('tab', { name: 'Returns, 1000' })).toHaveTextContent('Returns999+');
  await userEvent.press(screen.getByTestId('desk-all'));
  expect(screen.getByRole('button', { name: /Returns/ })).toHaveTextContent('Returns1000');
});

test('the active tab reports a press like any other', async () => {
  render(tabs('Late'));
  await userEvent.press(screen.getByRole('tab', { name: 'Late' }));
  expect(onChange).toHaveBeenLastCalledWith('Late');
});

test('from seven tabs on a list of them all opens beside the strip', async () => {
  render(tabs('Returns', 6));
  expect(screen.queryByTestId('desk-all')).toBeNull();
  screen.rerender(tabs('gone'));
  expect(screen.getByTestId('desk-all')).toHaveAccessibleName('All sections (7). Current: ');
  screen.rerender(tabs('Returns'));
  expect(screen.getByTestId('desk-all')).toHaveAccessibleName('All sections (7). Current: Returns');

  await userEvent.press(screen.getByTestId('desk-all'));
  await userEvent.press(screen.getByLabelText('Close the list'));
  expect(screen.queryByText('All sections')).toBeNull();

  await userEvent.press(screen.getByTestId('desk-all'));
  await userEvent.press(screen.getByRole('button', { name: 'Refunds' }));
  expect(onChange).toHaveBeenLastCalledWith('Refunds');
  expect(screen.queryByText('All sections')).toBeNull();
});

test('fewer tabs have that list too where they do not fit', () => {
  render(tabs('Orders', 3));
  for (const tab of screen.getAllByRole('tab')) layOut(tab, 100);
  layOut(screen.getByTestId('desk'), 332);
  expect(screen.queryByTestId('desk-all')).toBeNull();
  layOut(screen.getByTestId('desk'), 331);
  expect(screen.getByTestId('desk-all')).toBeOnTheScreen();
});

test('the active tab is brought a third of the way in, also after labels before it have grown', () => {
  const scrollTo = jest.spyOn(
    ScrollView.prototype as never as { scrollTo: () => void },
    'scrollTo',
  );
  const tab = (name: string | RegExp) => screen.getByRole('tab', { name });
  render(tabs('Late'));
  layOut(screen.UNSAFE_getByType(ScrollView), 300);
  for (const name of NAMES.slice(0, -1)) layOut(tab(new RegExp(`^${name}`)), 100);
  expect(scrollTo).not.toHaveBeenCalled();
  layOut(tab('Late'), 80);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 596, animated: false });
  layOut(tab(/^Orders/), 108);
  expect(scrollTo).toHaveBeenCalledTimes(1);
  layOut(tab(/^Orders/), 130);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 626, animated: false });
  // A long one is seen whole.
  layOut(tab('Late'), 250);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 676, animated: false });
  screen.rerender(tabs('Orders'));
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, animated: false });
  expect(scrollTo).toHaveBeenCalledTimes(4);
});
