import { act, fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { choose } from './screenSteps';

/** What people do on the account screens, for tests. */

export const settle = () => act(async () => {});

/** The person comes back from Google. */
export function returnFromGoogle() {
  // The kit listens for returns from the moment it loads.
  const [, receiveLink] = jest.mocked(Linking.addEventListener).mock.calls[0] ?? [];
  act(() => receiveLink?.({ url: 'vemora-operations://google-auth?vemora_google_code=code' }));
}

/** Goes to Google and comes back, upon which the service gives this answer. */
export async function continueWithGoogle(answers: Record<string, unknown>, finish: unknown) {
  answers['/google/start'] = { finishToken: 'finish', authorizationUrl: 'https://google.example' };
  answers['/google/finish'] = finish;
  fireEvent.press(screen.getByRole('button', { name: 'Continue with Google' }));
  await settle();
  returnFromGoogle();
  await settle();
}

export async function typeCode(code: string) {
  fireEvent.changeText(screen.getByLabelText('Email code'), code);
  await settle();
}

/** Fills in what Google doesn't know. */
export async function fillInRegistration() {
  await choose('Day', '7');
  await choose('Month', 'March');
  await choose('Year', '1990');
  fireEvent.changeText(screen.getByLabelText('Phone number'), '0701 234 567');
  await choose('Region', 'Eastern');
  await choose('District / City', 'Mbale City');
}

export async function createAccount() {
  fireEvent.press(screen.getByRole('button', { name: 'Create account' }));
  await settle();
}
