/*
 * Checks how a policy refusal is read out of differently shaped failures, then takes the notice
 * through a whole appeal: too short a statement, a failed sending, a second try and a new refusal.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { press } from '../../testing/screenSteps';
import { MessagingPolicyNotice } from './MessagingPolicyNotice';
import { messagingPolicyError } from './messagingPolicy';

// The details may lie in body or in data. The error text inside them wins over the outer message,
// and an id that isn't a string, such as 7, is dropped rather than converted.
test.each([
  [
    {
      message: 'Forbidden',
      body: { reason: 'MESSAGE_NOT_SENT', error: 'Held', incident_id: 'i1' },
    },
    { reason: 'MESSAGE_NOT_SENT', message: 'Held', incidentId: 'i1', restrictionId: undefined },
  ],
  [
    { message: 'Forbidden', data: { reason: 'MESSAGING_RESTRICTED', restriction_id: 7 } },
    {
      reason: 'MESSAGING_RESTRICTED',
      message: 'Forbidden',
      incidentId: undefined,
      restrictionId: undefined,
    },
  ],
  [{ body: { reason: 'OTHER' } }, undefined],
  [new Error('No answer'), undefined],
  [undefined, undefined],
])('%j', (error, failure) => {
  expect(messagingPolicyError(error)).toEqual(failure);
});

test('an appeal needs a statement, and can be sent again', async () => {
  const onAppeal = jest.fn(async () => {});
  // Only the first sending fails; the second falls back to the resolving function above.
  onAppeal.mockRejectedValueOnce(new Error('No answer'));
  const error = { reason: 'MESSAGE_NOT_SENT', message: 'Held', incidentId: 'i1' } as const;
  const { rerender } = render(<MessagingPolicyNotice error={error} onAppeal={onAppeal} />);
  await press('Appeal');
  const statement = screen.getByLabelText('Why was this a mistake?');
  fireEvent.changeText(statement, ' no ');
  expect(screen.getByRole('button', { name: 'Send appeal' })).toBeDisabled();
  fireEvent.changeText(statement, ' It was a price. ');
  await press('Send appeal');
  expect(screen.getByText('The appeal could not be sent. Try again.')).toBeOnTheScreen();
  await press('Send appeal');
  expect(onAppeal).toHaveBeenLastCalledWith({ incidentId: 'i1', statement: 'It was a price.' });
  expect(screen.getByText(/^Appeal sent/)).toBeOnTheScreen();

  // A new incident id changes the form's key, so the confirmation gives way to a closed form.
  rerender(<MessagingPolicyNotice error={{ ...error, incidentId: 'i2' }} onAppeal={onAppeal} />);
  expect(screen.getByRole('button', { name: 'Appeal' })).toBeOnTheScreen();
});
