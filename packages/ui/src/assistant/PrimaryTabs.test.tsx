import { fireEvent, render, screen } from '@testing-library/react-native';
import { PrimaryTabBar } from './PrimaryTabs';

test.each([
  ['Ask', 'Vemora AI'],
  ['Chats', 'Chat History'],
  ['OneChat', 'Chat History'],
  ['Orders', 'App'],
  [undefined, 'App'],
])('on the route %s the tab "%s" is current', (activeRoute, current) => {
  const navigate = jest.fn();
  const routes = { assistant: 'Ask', history: 'Chats', app: 'Home', historyChildren: ['OneChat'] };
  render(<PrimaryTabBar {...{ activeRoute, routes, navigate }} />);
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent(current);
  fireEvent.press(screen.getByRole('tab', { name: 'App' }));
  expect(navigate).toHaveBeenCalledWith('Home');
});
