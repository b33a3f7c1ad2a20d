import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { customerTheme, operationsTheme } from '../theme/themes';
import { BottomNav } from './BottomNav';
import { HeaderAction } from './HeaderAction';
import { NavShell } from './NavShell';
import { navColors } from './navColors';
import type { NavItem } from './navItem';
import { SideNav } from './SideNav';

const item = (label: string, more: Partial<NavItem> = {}): NavItem => ({
  key: label,
  label,
  icon: 'home',
  active: false,
  onPress: () => {},
  ...more,
});

test('colours of navigation', () => {
  expect(navColors(operationsTheme, 'chrome')).toMatchObject({
    inactive: '#dfdfdd',
    active: '#F7F5F0',
    indicator: '#07444e',
  });
  expect(navColors(operationsTheme, 'surface')).toEqual({
    bar: '#F7F5F0',
    divider: '#d0d0cc',
    active: '#14534f',
    indicator: '#cbe7e0',
    inactive: '#6c7070',
  });
  expect(navColors(customerTheme, 'chrome').indicator).not.toBe(
    navColors({ ...customerTheme, chromeAccent: undefined }, 'chrome').indicator,
  );
});

test('the side list leads somewhere and shows where one is and what waits', () => {
  const onPress = jest.fn();
  render(
    <SideNav
      items={[
        item('Home', { active: true, count: 0 }),
        item('Trade', { count: 99 }),
        item('Chats', { count: 100, onPress }),
      ]}
    />,
  );
  expect(screen.getAllByRole('link').map((link) => link.props.accessibilityState.selected)).toEqual(
    [true, false, false],
  );
  expect(screen.queryByText('0')).toBeNull();
  expect(screen.getByText('99')).toBeVisible();
  fireEvent.press(screen.getByText('99+'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('the bottom bar tells of a selected item only among tabs', () => {
  const items = [item('Home', { active: true })];
  render(<BottomNav items={items} />);
  expect(screen.getByRole('link')).not.toBeSelected();
  expect(screen.getByText('Home')).toHaveStyle({ color: '#14534f' });
  screen.rerender(<BottomNav items={items} itemRole="tab" />);
  expect(screen.getByRole('tab')).toBeSelected();
});

test('the shell draws its bar in chrome and keeps its header clear of the status bar', () => {
  const shell = (top: number, headerColor?: string) => (
    <SafeAreaInsetsContext value={{ top, bottom: 0, left: 0, right: 0 }}>
      <NavShell items={[item('Home')]} header={<Text>Orders</Text>} headerColor={headerColor} />
    </SafeAreaInsetsContext>
  );
  render(shell(24));
  const header = () => screen.getByTestId('nav-shell-header');
  expect(screen.getByText('Home')).toHaveStyle({ color: '#dfdfdd' });
  expect(within(header()).getByText('Orders')).toBeVisible();
  expect(header()).toHaveStyle({ paddingTop: 24, backgroundColor: operationsTheme.chrome });
  screen.rerender(shell(24, '#123456'));
  expect(header()).toHaveStyle({ backgroundColor: '#123456' });
  screen.rerender(shell(0, '#123456'));
  expect(header()).not.toHaveStyle({ backgroundColor: '#123456' });
});

test('a header action is named by its label unless told otherwise', () => {
  const onPress = jest.fn();
  render(<HeaderAction icon="bell" label="Alerts" onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Alerts' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.rerender(
    <HeaderAction icon="bell" label="3" accessibilityLabel="3 alerts" onPress={onPress} />,
  );
  expect(screen.getByRole('button', { name: '3 alerts' })).toBeVisible();
});
