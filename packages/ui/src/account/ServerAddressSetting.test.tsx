import { render, screen, userEvent } from '@testing-library/react-native';
import { memoryStore } from '../offline/memoryStore';
import { ServerAddressSetting } from './ServerAddressSetting';
import { configureServerAddress } from './serverAddress';

test('shows nothing until there is an address, which can then be changed', async () => {
  const early = render(<ServerAddressSetting />);
  expect(screen.toJSON()).toBeNull();
  early.unmount();

  await configureServerAddress(memoryStore(), jest.fn(), '');
  render(<ServerAddressSetting />);
  await userEvent.press(screen.getByText('Server: (not set) · Change'));

  await userEvent.type(screen.getByLabelText('Server address'), 'http://');
  await userEvent.press(screen.getByRole('button', { name: 'Save' }));
  screen.getByText('Enter an address');

  await userEvent.type(screen.getByTestId('server-address-input'), 'test.example/', {
    submitEditing: true,
  });
  await screen.findByText('Server: http://test.example · Change');
});
