import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  choose,
  enter,
  gone,
  nth,
  press,
  pressInDialog,
  see,
  type,
} from '../../../testing/steps';
import { Recruitment } from '../Recruitment';

const sandbox = installSandbox();
const ROOT = '/operations/recruitment';
const TOMORROW = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);

const open = (tab: string, id?: string, person: PersonId = 'country-ceo') =>
  renderDesk(<Recruitment />, sandbox.signInAs(person), {
    route: 'Recruitment',
    params: { tab, id },
  });
const toTab = async (name: RegExp) => fireEvent.press(await screen.findByRole('tab', { name }));

test('an interview is arranged, changed and closed', async () => {
  await open('applications', 'application-6003');
  await toTab(/^Interviews.*0/);
  await press('Arrange an interview');
  await type('Date and time', 'tomorrow');
  await type('Where to come or how to join (emailed to the candidate)', 'Our office in Jinja.');
  await type('Add an interviewer', 'moses');
  await press('Choose Moses Wanyama');
  await press('Arrange and invite the candidate');
  await see('Enter the date and time as YYYY-MM-DD HH:MM.');
  await type('Date and time', TOMORROW);
  await type('Minutes', 'an hour');
  expect(button('Arrange and invite the candidate')).toBeDisabled();
  await type('Minutes', '60');
  // Enter invites nobody, neither after the date nor in the search for another interviewer.
  await type('Add an interviewer', 'sarah');
  await see('Not chosen yet: press a name.');
  for (const field of ['Date and time', 'Add an interviewer']) {
    await enter(field);
  }
  expect(sandbox.sentTo('POST', `${ROOT}/applications/application-6003/interviews`)).toEqual([]);
  await press('Arrange and invite the candidate');
  await see(new RegExp(`^Video interview · ${TOMORROW} 23:59 \\(Uganda time\\) · 60 minutes`));
  expect(sandbox.sentTo('POST', `${ROOT}/applications/application-6003/interviews`)).toEqual([
    {
      type: 'VIDEO',
      scheduledAt: `${TOMORROW}T20:59:00.000Z`,
      durationMinutes: 60,
      timezone: 'Africa/Kampala',
      candidateInstructions: 'Our office in Jinja.',
      internalNotes: '',
      interviewerIds: ['delivery-officer'],
      expectedVersion: 1,
    },
  ]);

  await press('Change');
  await choose('Kind', 'In person');
  await press('Save and tell the candidate');
  await see(/^In person interview/);

  await press('Record the outcome');
  await type('Outcome', 'Good');
  expect(button('Save')).toBeDisabled();
  await press('Cancel');
  await press('Record the outcome');
  expect(screen.getByLabelText('Outcome')).toHaveDisplayValue('Good');
  await press('Cancel');
  await press('Cancel interview');
  await pressInDialog('Cancel interview and tell the candidate');
  await see(/cancelled$/);
  await see('Saved.', -1);
  const { interviewId } = sandbox.world.jobApplications.all[2]?.interviews[0] ?? {};
  expect(sandbox.sentTo('POST', `${ROOT}/interviews/${interviewId}/close`)).toEqual([
    { status: 'CANCELLED', outcome: '', recommendedNextStep: null, expectedVersion: 2 },
  ]);
});

test('an interviewer gives feedback, and changes it', async () => {
  await open('interviews', undefined, 'delivery-officer');
  await press('Open the application of Kenneth Olara');
  await toTab(/^Interviews 2|^Interviews.*2/);
  const first = (label: string) => nth(screen.getAllByLabelText(label), 0);
  await see(/^Phone interview/);
  fireEvent.press(first('Your recommendation'));
  fireEvent.press(screen.getByRole('menuitem', { name: 'Hold' }));
  fireEvent.changeText(first('Rating 1 to 5 (optional)'), 'four');
  fireEvent.changeText(first('Comments'), 'Knows the work well.');
  const save = () => button('Save my feedback', 0);
  expect(save()).toBeDisabled();
  fireEvent.changeText(first('Rating 1 to 5 (optional)'), ' ');
  fireEvent.press(save());
  await see('Change your feedback');
  expect(sandbox.sentTo('PUT', `${ROOT}/interviews/interview-1/feedback`)).toEqual([
    { recommendation: 'HOLD', rating: null, comments: 'Knows the work well.' },
  ]);
});

test('an offer is prepared, recommended, approved by the CEO, accepted, and the hire starts work', async () => {
  const { jobApplications, people } = sandbox.world;
  const daniel = jobApplications.all[2];
  if (!daniel) throw new Error('He has not applied.');
  daniel.status = 'FINAL_REVIEW';

  await open('applications', daniel.applicationId);
  await toTab(/^Offer and decision/);
  await press('Prepare the offer');
  expect(screen.getByLabelText('Position offered')).toHaveDisplayValue('Fulfilment Officer, Jinja');
  await type(/^Terms/, 'Full time, from January.');
  await press('Save the offer');
  await see('Offer version 1 · draft');
  await press('Recommend this hire to the CEO');
  await type(/^Why you recommend/, 'x'.repeat(29));
  expect(
    screen.getAllByRole('button', { name: 'Recommend this hire to the CEO' }).at(-1),
  ).toBeDisabled();
  await type(/^Why you recommend/, 'x'.repeat(30));
  // The dialog covers the application that one wants to look at again.
  await press('Cancel');
  await press('Recommend this hire to the CEO');
  expect(screen.getByLabelText(/^Why you recommend/)).toHaveDisplayValue('x'.repeat(30));
  await pressInDialog('Recommend this hire to the CEO');
  await see("Waiting for the CEO's decision. Nobody else can approve this hire.");
  await press('Change the offer terms');
  await see('Changing the terms cancels the approval.');
  screen.unmount();

  await open('approvals', undefined, 'ceo');
  await press('Review and decide: Daniel Ochieng, Fulfilment Officer, Jinja');
  await toTab(/^Offer and decision/);
  // The CEO decides on the stored terms, not on those in the fields.
  await press('Change the offer terms');
  expect(screen.queryByText('Approve')).not.toBeOnTheScreen();
  await press('Cancel');
  await press('Decline');
  await type(/^Why is the recommendation declined/, 'Too');
  expect(button('Decline the recommendation')).toBeDisabled();
  await press('Cancel');
  await press('Approve');
  await see('You approve hiring this candidate on offer version 1. HR can then send the offer.');
  // One comment for whichever decision it becomes.
  expect(screen.getByLabelText('Comment (optional, internal)')).toHaveDisplayValue('Too');
  await type('Comment (optional, internal)', '');
  const { recommendationId } = daniel.recommendations[0] ?? {};
  const { termsHash } = daniel.offers[0] ?? {};
  const expectedVersion = daniel.version;
  await pressInDialog('Approve this hire');
  await press('Send the offer to the candidate');
  expect(sandbox.sentTo('POST', `${ROOT}/approvals/${recommendationId}/decision`)).toEqual([
    { decision: 'APPROVE', comment: '', offerTermsHash: termsHash, expectedVersion },
  ]);
  await pressInDialog('Send the offer to the candidate');
  await press('Candidate accepted');
  await pressInDialog('Record that the candidate accepted');
  await press('Confirm the hire');
  await pressInDialog('Confirm the hire');
  await see('Hired');
  await gone('Take back the offer');
  expect(people.applicant.profile).toMatchObject({
    title: 'FULFILMENT_OFFICER',
    scope: { cityId: 'jinja' },
  });
});

test('after a lost answer the next step goes out', async () => {
  await open('applications', 'application-6007', 'ceo');
  await toTab(/^Offer and decision/);
  await press('Approve');
  sandbox.loseAnswer();
  await pressInDialog('Approve this hire');
  await see(/It may have gone through/);
  await press('Send the offer to the candidate');
  sandbox.loseAnswer();
  await pressInDialog('Send the offer to the candidate');
  await see(/It may have gone through/);
  await press('Candidate accepted');
  await pressInDialog('Record that the candidate accepted');
  await see('Saved.');
  await press('Confirm the hire');
});

test('the reason of a refused step does not go out with another', async () => {
  await open('applications', 'application-6007');
  await toTab(/^Offer and decision/);
  await press('Withdraw the recommendation');
  await type('Why is it withdrawn? (internal)', 'The budget is gone.');
  sandbox.answerOnce('POST', `${ROOT}/applications/application-6007/recommendation/withdraw`, 409, {
    error: 'Somebody was faster.',
  });
  await pressInDialog('Withdraw the recommendation');
  await see('Somebody was faster.');
  await press('Withdraw the recommendation');
  await waitFor(() =>
    expect(screen.getByLabelText('Why is it withdrawn? (internal)')).toHaveDisplayValue(''),
  );
});

test('the interviews of others need no feedback, and what is over must be closed', async () => {
  await open('interviews');
  await see('Kenneth Olara · Fulfilment Officer, Jinja');
  expect(screen.queryByText('Your feedback is still missing.')).toBeNull();
  await toTab(/^Past and closed/);
  await see('The time has passed. Record the outcome, or that the candidate did not attend.');
});
