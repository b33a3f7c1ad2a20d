import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ConfirmDialog, SecurityProvider, setOnline } from '@vemora/ui';
import { useState } from 'react';
import { installSandbox } from '../testing/installSandbox';
import { apiFetch, setAuthToken, setSessionRejectedHandler } from './client';
import { securityApi } from './securityClient';

const sandbox = installSandbox();

function Dialog() {
  const [outcome, setOutcome] = useState('Turn off two-step codes?');
  const send = () =>
    apiFetch('/auth/vemora/security/two-step/disable', { method: 'POST', body: {} }).then(
      () => setOutcome('Turned off.'),
      (error) => setOutcome(error.message),
    );
  return (
    <ConfirmDialog open title="Two-step" body={outcome} onConfirm={send} onCancel={() => {}} />
  );
}

test('a step that needs it is done once the worker has typed the PIN, and a wrong PIN signs nobody out', async () => {
  const signedOut = jest.fn();
  setSessionRejectedHandler(signedOut);
  setOnline(true);
  setAuthToken(sandbox.signInAs('app-pin').token);
  render(
    <SecurityProvider api={securityApi}>
      <Dialog />
    </SecurityProvider>,
  );
  fireEvent.press(await screen.findByText('Confirm'));
  const pin = await screen.findByLabelText('Your app PIN');
  const confirm = () => screen.getAllByRole('button', { name: 'Confirm' }).at(-1);

  fireEvent.changeText(pin, '1111');
  fireEvent.press(confirm());
  expect(await screen.findByText('That is not right. Try again.')).toBeTruthy();
  fireEvent.changeText(pin, '2468');
  fireEvent.press(confirm());
  expect(await screen.findByText('Turned off.')).toBeTruthy();
  expect(signedOut).not.toHaveBeenCalled();
  await act(async () => setAuthToken(null));
});
