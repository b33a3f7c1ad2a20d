import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { IdentityQueueAnswer } from '../../api/identity/identityReview';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { RiderIdentity } from './RiderIdentity';

const sandbox = installSandbox();
const RIDERS = '/operations/partners/rider-identity';
const PUDO = '/operations/partners/pudo-identity';
const REASON = 'Reason for the decision (the Delivery Partner reads it)';

const open = (
  person: 'delivery-officer' | 'pudo-officer',
  params?: AppStackParams['RiderIdentity'],
) => renderDesk(<RiderIdentity />, sandbox.signInAs(person), { route: 'RiderIdentity', params });

test('an identity is found, its photos are compared, and it is approved', async () => {
  await open('delivery-officer');
  await see('Waiting (2)');
  await type('Find by name in this list', ' KAGOYA ');
  await gone(/^Samuel Isabirye/);
  await press('Open Brenda Kagoya · Motorcycle · Walukuba');
  await see('Brenda Kagoya · Pending');
  expect(screen.getByLabelText('Photo of the face').props.source.uri).toMatch(/identity-photos/);
  await press('Start review');
  await see('Brenda Kagoya · Under review');
  await type(REASON, ' four ');
  expect(button('Approve')).toBeDisabled();
  await type(REASON, ' Face and card match ');
  await press('Approve');
  await see('Approve identity: Brenda Kagoya?');
  await pressInDialog('Approve identity');
  await see('Decision recorded. The Delivery Partner sees it in their app.');
  await see('Reason recorded: Face and card match');
  expect(screen.queryByRole('button', { name: 'Approve' })).not.toBeOnTheScreen();
  await press('Back to the list');
  // The search is as it was left.
  await see('No matching identity checks.');
  await see('Waiting (1)');
});

test('a reason that is begun while the review starts stays', async () => {
  const { queries } = await open('delivery-officer', { checkId: 'rider-check-1' });
  await see('Brenda Kagoya · Pending');
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('POST', `${RIDERS}/rider-check-1/start-review`, 200, answer);
  await press('Start review');
  expect(screen.getByLabelText(REASON)).toBeEnabled();
  await type(REASON, 'Card expired');
  const check = queries.getQueryData<object>(['identity-review', 'rider', 'rider-check-1']);
  await settle(() => give({ ...check, status: 'UNDER_REVIEW' }));
  await see('Brenda Kagoya · Under review');
  expect(screen.getByLabelText(REASON)).toHaveDisplayValue('Card expired');
});

test('photos that were replaced since are not decided, and a refusal shows the record anew', async () => {
  const { queries } = await open('delivery-officer', { checkId: 'rider-check-1' });
  await see('Brenda Kagoya · Pending');
  await type(REASON, 'Card expired');
  await press('Reject');
  // Opening the dialog reads it once more.
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await expectHeld(sandbox, {
    change: () => {
      const before = queries.getQueryData<object>(['identity-review', 'rider', 'rider-check-1']);
      const documents = [{ documentId: 'newer', label: 'Photo of the face', url: '/newer' }];
      const events = [{ event_id: 'e-1', action: 'FILES_DELETED', actor_type: 'SYSTEM' }];
      sandbox.answer('GET', `${RIDERS}/rider-check-1`, 200, { ...before, documents, events });
    },
    send: () => pressInDialog('Reject identity'),
    says: /^This changed meanwhile/,
  });
  expect(button('Reject identity')).toBeDisabled();
  await pressInDialog('Cancel');
  await see(/Photos deleted \(retention\) · SYSTEM$/);

  sandbox.answerOnce('POST', `${RIDERS}/rider-check-1/decide`, 409, { error: 'Decided already.' });
  await press('Reject');
  await pressInDialog('Reject identity');
  await see('Decided already.');
  await see('Brenda Kagoya · Pending');
  expect(screen.getByLabelText(REASON)).toHaveProp('value', 'Card expired');
});

test('several PUDO partners are asked for new photos; what the search hides is left out', async () => {
  await open('pudo-officer', { who: 'rider' });
  await see('Waiting (3)');
  expect(screen.queryByRole('button', { name: 'Delivery Partners' })).not.toBeOnTheScreen();
  await type('Find by name in this list', 'a');
  for (const name of ['Katabi Hair Studio', 'Abayita Phones']) {
    fireEvent.press(screen.getByRole('checkbox', { name: `Select ${name}` }));
  }
  await see('2 selected (at most 50)');
  await press('Review and apply');
  await type('Reason (each record gets it, at least 5 characters)', 'Photos too dark');
  await pressInDialog('Apply to each');
  await see('2 of 2 done.');
  await see('Waiting (1)');
  expect(sandbox.sentTo('POST', '/operations/bulk/pudo-identity')).toMatchObject([
    { action: 'DECIDE', input: { decision: 'MORE_INFORMATION', reason: 'Photos too dark' } },
  ]);
});

test('nothing is decided on several when one was sent anew meanwhile', async () => {
  await open('pudo-officer');
  await see('Waiting (3)');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Select Katabi Hair Studio' }));
  await press('Review and apply');
  await type('Reason (each record gets it, at least 5 characters)', 'Photos too dark');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<IdentityQueueAnswer>(sandbox, PUDO, ({ verifications }) => {
        for (const one of verifications) one.submitted_at = '2026-12-25T08:00:00Z';
      }),
    send: () => pressInDialog('Apply to each'),
    says: /: Somebody else has changed or decided this meanwhile/,
  });
  await see('1 selected (at most 50)');
  await press('Review and apply');
  expect(screen.getByDisplayValue('Photos too dark')).toBeOnTheScreen();
});

test('who holds neither module can only try again', async () => {
  await renderDesk(<RiderIdentity />, sandbox.signInAs('support-officer'), {
    route: 'RiderIdentity',
  });
  await see('Could not open identity review.');
  expect(button('Try again')).toBeEnabled();
});
