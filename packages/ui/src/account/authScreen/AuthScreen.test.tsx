import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, TextInput } from 'react-native';
import { fakeAccountService } from '../../testing/fakeAccountService';
import { AuthLogo, AuthScreen } from './AuthScreen';

const resize = (width: number) =>
  act(() => {
    const size = { width, height: 800, scale: 1, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  });

function Form() {
  const [name, setName] = useState('');
  return <TextInput aria-label="Name" value={name} onChangeText={setName} />;
}

test('a window that grows shows the brand beside the form and keeps what was typed', () => {
  fakeAccountService('PARTNER_ORG_USER', {});
  resize(1023);
  render(
    <AuthScreen>
      <AuthLogo />
      <Form />
    </AuthScreen>,
  );
  expect(screen.getAllByTestId('vemora-logo')).toHaveLength(1);
  expect(screen.queryByTestId('auth-brand-panel')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Name'), 'Sarah');

  resize(1024);
  expect(screen.getByTestId('auth-brand-panel')).toHaveTextContent(/PUDO Partners$/);
  expect(screen.getAllByTestId('vemora-logo')).toHaveLength(1);
  expect(screen.getByLabelText('Name').props.value).toBe('Sarah');
});
