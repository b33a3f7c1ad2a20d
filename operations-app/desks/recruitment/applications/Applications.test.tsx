import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { PersonId } from '../../../../sandbox/src/data/people';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import {
  button,
  choose,
  gone,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../../testing/steps';
import { Recruitment } from '../Recruitment';

const sandbox = installSandbox();
const ROOT = '/operations/recruitment';
const application = (id: string) => `${ROOT}/applications/application-${id}`;

const open = (id?: string, person: PersonId = 'country-ceo', tab = 'applications') =>
  renderDesk(<Recruitment />, sandbox.signInAs(person), {
    route: 'Recruitment',
    params: { tab, id: id && `application-${id}` },
  });

const toTab = async (name: RegExp) => fireEvent.press(await screen.findByRole('tab', { name }));
const held = (name: string) => expect(button(name)).toBeDisabled();

test('an application is found, and its list is the same after it was read', async () => {
  await open();
  await see('12 applications');
  expect(screen.queryByText('Kenneth Olara')).toBeOnTheScreen();
  await press('Next');
  await see('Page 2 of 2');
  await type('Search by name, email or reference', ' nabwire ');
  await see('2 applications');
  await choose('Vacancy', 'Support Officer');
  await see('No applications match.');
  await choose('Vacancy', 'All vacancies');
  await press(/^Open the application of Mercy Nabwire, reference VR-1204/);
  await see(/also applied to this vacancy earlier/);
  await press('Back to applications');
  await see('2 applications');
  await press(/^Open the application of Mercy Nabwire, reference VR-1204/);
  await see('Back to applications');
  await toTab(/^Applications/);
  await see('2 applications');
});

test('a day that filters nothing because of how it is written is told', async () => {
  await open();
  await type('Received since (YYYY-MM-DD)', '29/12/2026');
  await see('Enter a day as YYYY-MM-DD.');
  await type('Received since (YYYY-MM-DD)', '2026-12-29');
  await gone('Enter a day as YYYY-MM-DD.');
});

test('a page whose applications are gone says so and leads back to those that are left', async () => {
  const { queries } = await open();
  await press('Next');
  await see('Page 2 of 2');
  const { all } = sandbox.world.jobApplications;
  const others = all.splice(0);
  await act(() => queries.refetchQueries());
  await see('No applications match.');
  await gone(/^Page/);
  all.push(...others.slice(0, 3));
  await act(() => queries.refetchQueries());
  await see('3 applications');
  await see('Sharon Adong');
});

test('a step is confirmed with a reason of its own', async () => {
  await open('6001');
  await press('Reject');
  await see(/The application moves to "Rejected"/);
  const reason = 'Reason (internal; the candidate never sees it)';
  await type(reason, 'no   ');
  expect(screen.getAllByRole('button', { name: 'Reject' }).at(-1)).toBeDisabled();
  await type(reason, 'No experience.');
  await press('Do not email the candidate');
  sandbox.answerOnce('POST', `${application('6001')}/moves/reject`, 400, {
    error: 'Not possible.',
    fields: { reason: 'Too short.', status: 'Look again.' },
  });
  await pressInDialog('Reject');
  await see('Not possible. Too short. Look again.');
  await press('Reject');
  await see('The candidate is emailed about this.');
  expect(screen.getByLabelText(reason)).toHaveDisplayValue('');
  await type(reason, 'No experience.');
  await pressInDialog('Reject');
  await see('Not selected');
  expect(sandbox.sentTo('POST', `${application('6001')}/moves/reject`).at(-1)).toEqual({
    expectedVersion: 1,
    reason: 'No experience.',
    notifyCandidate: true,
  });
});

test('a step is held when the application changed under its dialog', async () => {
  const { queries } = await open('6001');
  await press('Start screening');
  // Opening the dialog reads it once more.
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await expectHeld(sandbox, {
    change: () => Object.assign(sandbox.world.jobApplications.all[0] ?? {}, { version: 2 }),
    send: () => pressInDialog('Start screening'),
    says: /^This changed meanwhile/,
  });
});

test.each([
  ['note', 'Add a note', 'Add note'],
  ['reviewer', 'Name a reviewer', 'Choose Sarah Nansubuga'],
])(
  "a worker's own %s does not hold the step that they open before its answer",
  async (_what, field, send) => {
    await open('6001');
    await toTab(/^Review/);
    await type(field, 'nansu');
    const letThrough = sandbox.holdAnswer();
    await press(send);
    await press('Reject');
    await type('Reason (internal; the candidate never sees it)', 'No experience.');
    await letThrough();
    await pressInDialog('Reject');
    await see('Not selected');
  },
);

test('a message keeps its key until it has arrived or says something else', async () => {
  await open('6001');
  await toTab(/^Messages/);
  const path = `${application('6001')}/messages`;
  sandbox.answer('POST', path, 500, { error: 'Not now.' });
  const send = async (text: string) => {
    // The field rests while a message is on its way.
    await waitFor(() => expect(screen.getByLabelText('Message to the candidate')).toBeEnabled());
    await type('Message to the candidate', text);
    await press('Send to the candidate');
  };
  await send('Please send your diploma.');
  await see('Not now.');
  await press('Send to the candidate');
  await send('Please send your certificate.');
  const keys = () =>
    sandbox.sentTo('POST', path).map((body) => (body as { requestKey: string }).requestKey);
  const [first, again, other] = keys();
  expect(first).toMatch(/^[0-9a-z]+-[0-9a-z]{1,10}$/);
  expect(again).toBe(first);
  expect(other).not.toBe(first);
  expect(screen.getByLabelText('Message to the candidate')).toHaveDisplayValue(
    'Please send your certificate.',
  );
});

test('a half written note is back with its candidate, and with no other', async () => {
  await open('6001');
  await toTab(/^Review/);
  await type('Add a note', 'Call her on');
  await press('Back to applications');
  await press(/^Open the application of Kenneth Olara/);
  await toTab(/^Review/);
  await see('Add a note');
  expect(screen.getByLabelText('Add a note')).toHaveDisplayValue('');
  await press('Back to applications');
  await press(/^Open the application of Sharon Adong/);
  await toTab(/^Review/);
  await waitFor(() =>
    expect(screen.getByLabelText('Add a note')).toHaveDisplayValue('Call her on'),
  );
});

test.each([
  ['SCREENING', /^Review/, undefined, 'Screening result'],
  ['INTERVIEW', /^Interviews.*0/, 'Arrange an interview', /^Where to come/],
  ['FINAL_REVIEW', /^Offer and decision/, 'Prepare the offer', /^Terms/],
])(
  'what is long to write in %s is back after a look at the list',
  async (status, tab, begin, label) => {
    Object.assign(sandbox.world.jobApplications.all[0] ?? {}, { status });
    await open('6001');
    await toTab(tab);
    if (begin) await press(begin);
    await type(label, 'Ask for Moses at');
    await press('Back to applications');
    await press(/^Open the application of Sharon Adong/);
    await toTab(tab);
    if (begin) await press(begin);
    await waitFor(() =>
      expect(screen.getByLabelText(label)).toHaveDisplayValue('Ask for Moses at'),
    );
    if (!begin) return;
    await press('Cancel');
    await press(begin);
    expect(screen.getByLabelText(label)).toHaveDisplayValue('');
  },
);

test('an offer that came back half written does not replace a colleague’s unseen', async () => {
  const application = sandbox.world.jobApplications.all[0];
  Object.assign(application ?? {}, { status: 'FINAL_REVIEW' });
  const { queries } = await open('6001');
  await toTab(/^Offer and decision/);
  await press('Prepare the offer');
  await type(/^Terms/, 'Half');
  await press('Back to applications');
  await press(/^Open the application of Sharon Adong/);
  await toTab(/^Offer and decision/);
  await press('Prepare the offer');
  await waitFor(() => expect(screen.getByLabelText(/^Terms/)).toHaveDisplayValue('Half'));
  application?.offers.unshift({
    versionNo: 1,
    status: 'DRAFT',
    jobTitle: 'Trainer',
    terms: 'By a colleague.',
  } as never);
  await settle(() => queries.refetchQueries());
  await press('Save the offer');
  await see(/^This has changed meanwhile/);
});

test('reviewers, the screening result and notes stand in the review', async () => {
  await open('6001');
  await toTab(/^Review/);
  await see('Reviewer: nobody yet');
  await type('Name a reviewer', 'nansu');
  await press('Choose Sarah Nansubuga');
  await see('Reviewer: Sarah Nansubuga');
  await type('Add a note', 'Half a note');
  await type('Screening result', 'Good enough.');
  await press('Save the screening result');
  await waitFor(() => held('Save the screening result'));
  // What was typed elsewhere outlives the new version of the record.
  expect(screen.getByLabelText('Add a note')).toHaveDisplayValue('Half a note');
  await press('Add note');
  await see('Half a note');
  await press('Remove Sarah Nansubuga');
  await see('Reviewer: nobody yet');
});

test('a worker who is only named on an application sees that one', async () => {
  await open(undefined, 'delivery-officer');
  await see(/^You see the applications you are named on/);
  await press(/^Open the application of Kenneth Olara/);
  await see(/^You see this application because you are named on it/);
  expect(screen.queryByRole('button', { name: 'Reject' })).toBeNull();
});

test('a failed list and a refused record are no empty ones', async () => {
  sandbox.answer('GET', `${ROOT}/approvals`, 403, { error: 'No.' });
  await open(undefined, 'country-ceo', 'approvals');
  await see('You do not have access to hiring approvals.');
  await toTab(/^Applications/);
  sandbox.answer('GET', application('6001'), 404, { error: 'No.' });
  await press(/^Open the application of Sharon Adong/);
  await see('Not found.');
  await press('Back to applications');
  await see('12 applications');
  await gone('Not found.');
});
