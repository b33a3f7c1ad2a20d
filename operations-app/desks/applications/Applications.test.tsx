import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { Linking, ScrollView } from 'react-native';
import { drawnAt } from '../../../packages/ui/src/testing/drawnAt';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import {
  button,
  choose,
  gone,
  nth,
  press,
  pressInDialog,
  see,
  settle,
  type,
} from '../../testing/steps';
import { Applications } from './Applications';

const sandbox = installSandbox();
const PATH = '/operations/applications';
const NOTE = 'Reason / what information is needed';
const CHANGED = 'This application changed. Close it and refresh the list before deciding.';

const open = (who: PersonId, params?: AppStackParams['Applications']) =>
  renderDesk(<Applications />, sandbox.signInAs(who), { route: 'Applications', params });

const stored = (name: string) => {
  const found = sandbox.world.partnerApplications.all.find((one) => one.name === name);
  if (!found) throw new Error(`Nobody called ${name} has applied.`);
  return found;
};

/** It has left the list; the line that tells why still names it. */
const decided = (name: string) =>
  waitFor(() => expect(screen.queryByLabelText(`Select application of ${name}`)).toBeNull());

/** Of several buttons of that name, once they may be pressed. */
const pressOne = async (name: string, place = 0) => {
  const found = await screen.findAllByRole('button', { name, disabled: false });
  await settle(() => fireEvent.press(nth(found, place)));
};

test('a merchant sends a better photo, and is approved in the version that was seen', async () => {
  const { lead_id } = stored('Ggaba Fresh Foods');
  await open('merchant-officer', { applicationId: lead_id });
  await see('Certificate of Incorporation - REQUIRED: 1 uploaded');
  await see(/^Ward Manager Christine Akello \(Makindye\): recommends\. Busy stall/);
  expect(sandbox.sentTo('GET', `${PATH}/${lead_id}/ward-recommendations`)).toHaveLength(1);

  await type('Why not accepted', 'Blurred', 1);
  await pressOne('Reject document', 1);
  await see('rejected');
  await type(NOTE, ' A sharper photo, please ');
  await press('Request info');
  await decided('Ggaba Fresh Foods');
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/document-review`)).toEqual([
    { documentId: 'doc-102', status: 'REJECTED', reason: 'Blurred' },
  ]);
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/request-info`)).toEqual([
    { ask: 'A sharper photo, please' },
  ]);

  stored('Ggaba Fresh Foods').repliesAt = 1;
  await press('Refresh applications');
  await pressOne('Review application');
  await see('Last note: A sharper photo, please');
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('');
  await pressOne('Accept document');
  await pressOne('Accept document');
  await pressOne('Reviewed, acceptable');
  await see(/^1 entry still to review\./);
  await press('Approve');
  await pressInDialog('Approve business');
  await see('Every entry needs a decision first.');
  await pressOne('Reviewed, acceptable');
  await gone(/still to review/);
  const { version } = stored('Ggaba Fresh Foods');
  await press('Approve');
  await pressInDialog('Approve business');
  await decided('Ggaba Fresh Foods');
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/approve`).at(-1)).toEqual({
    reviewedVersion: version,
  });
  expect(stored('Ggaba Fresh Foods').application_status).toBe('APPROVED');
});

test("the beginning of a review is no colleague's change to the reason that stands typed", async () => {
  const { lead_id } = stored('Wandegeya Rolex Point');
  await open('merchant-officer', { applicationId: lead_id });
  await type(NOTE, 'Your trading licence, please');
  await press('Start review');
  await see('The review has begun.');
  await press('Request info');
  await decided('Wandegeya Rolex Point');
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/request-info`)).toHaveLength(1);
});

test('a merchant who changes something meanwhile holds the decision', async () => {
  const rolex = stored('Wandegeya Rolex Point');
  await open('merchant-officer', { applicationId: rolex.lead_id });
  await see('Requested business activities');
  await see('Restaurant · Individual: Ibrahim Mawanda');
  expect(screen.queryByText('Payout: none yet')).toBeNull();
  // The screen hears of it when the dialog opens.
  sandbox.world.partnerApplications.change(rolex);
  await press('Approve');
  await see('This changed meanwhile. Cancel and open it again.');
  expect(button('Approve business')).toBeDisabled();
  await press('Cancel');
  await see(CHANGED);
  await choose(
    'Rejection reason (shown to the applicant)',
    'Documents could not be read - can resubmit',
  );
  await type(NOTE, 'Not readable');
  for (const name of ['Approve', 'Request info', 'Reject']) expect(button(name)).toBeDisabled();
  expect(button('Start review')).toBeEnabled();

  await press('Refresh applications');
  await gone(CHANGED);
});

test('a dialog whose application a colleague has decided says so', async () => {
  const rolex = stored('Wandegeya Rolex Point');
  const { queries } = await open('merchant-officer', { applicationId: rolex.lead_id });
  await type(NOTE, 'Clean kitchen');
  await press('Approve');
  sandbox.world.partnerApplications.change(rolex, { application_status: 'APPROVED' });
  // The list is read again for another reason.
  await settle(() => queries.refetchQueries({ queryKey: ['applications'] }));
  await see(/^Somebody else was faster/);
});

test('a delivery partner is approved at once, with what was filled in', async () => {
  const { lead_id } = stored('Hakim Ssebunya');
  await open('delivery-officer', { kind: 'delivery', applicationId: lead_id });
  await see('Missing: Number plate - fill below to approve, or request the information.');
  await type('Number plate', '   ');
  await press('Approve');
  await see('Still missing: Number plate.');
  await type('Number plate', ' UFK 900Z ');
  await press('Approve');
  await decided('Hakim Ssebunya');
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/approve`)).toEqual([
    {},
    { 'Number plate': 'UFK 900Z' },
  ]);
});

test('when a colleague was faster, nothing goes out, and the list says for whom', async () => {
  const rider = stored('Hakim Ssebunya');
  await open('delivery-officer', { kind: 'delivery', applicationId: rider.lead_id });
  await see(/^Missing: Number plate/);
  await expectHeld(sandbox, {
    change: () =>
      sandbox.world.partnerApplications.change(rider, { application_status: 'APPROVED' }),
    send: () => press('Approve'),
    says: /Status is now/,
  });
  await see('Hakim Ssebunya');
  expect(screen.queryByText('Close application')).not.toBeOnTheScreen();
});

test('without its details a merchant cannot be decided, and what was typed stays', async () => {
  const application = stored('Bugolobi Crafts');
  const { lead_id } = application;
  sandbox.answer('GET', `${PATH}/${lead_id}`, 500, { error: 'Not now.' });
  await open('merchant-officer', { applicationId: lead_id });
  await see('Could not load application details');
  await type(NOTE, 'Who owns it?');
  expect(button('Request info')).toBeDisabled();
  // That rests on none of them.
  await press('Start review');
  await see('The review has begun.');
  const { version, application_status } = application;
  sandbox.answer('GET', `${PATH}/${lead_id}`, 200, { version, application_status });
  await press('Try again');
  await waitFor(() => expect(button('Request info')).toBeEnabled());
  expect(screen.queryByText('Could not load application details')).not.toBeOnTheScreen();
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('Who owns it?');
});

test('a note that was begun is there when its application is opened again', async () => {
  await open('merchant-officer', { applicationId: stored('Bugolobi Crafts').lead_id });
  await type(NOTE, 'Who owns it?');
  await press('Close application');
  await type('Find by name in this list', 'ggaba');
  await press('Review application');
  expect((await screen.findByLabelText(NOTE)).props.value).toBe('');
  await press('Close application');
  await type('Find by name in this list', 'bugolobi');
  await press('Review application');
  await waitFor(() => expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('Who owns it?'));
});

test('an internal note stays when the question beside it arrives, though its card was closed first', async () => {
  const ggaba = stored('Ggaba Fresh Foods');
  await open('merchant-officer', { applicationId: ggaba.lead_id });
  await type(NOTE, 'A sharper photo, please');
  await type('Internal note (Operations only)', 'The uncle owns the stall');
  const letThrough = sandbox.holdAnswer();
  await press('Request info');
  await press('Close application');
  await letThrough();
  await decided('Ggaba Fresh Foods');
  ggaba.repliesAt = 1;
  await press('Refresh applications');
  await type('Find by name in this list', 'ggaba');
  await press('Review application');
  await screen.findByDisplayValue('The uncle owns the stall');
  expect(screen.getByLabelText(NOTE)).toHaveDisplayValue('');
});

test('its documents wait while an application is decided', async () => {
  await open('merchant-officer', { applicationId: stored('Ggaba Fresh Foods').lead_id });
  await press('Approve');
  const letThrough = sandbox.holdAnswer();
  await pressInDialog('Approve business');
  expect(button('Accept document', 0)).toBeDisabled();
  await letThrough();
  await waitFor(() => expect(button('Accept document', 0)).toBeEnabled());
});

test('a note on an item outlives its row, and a refusal stands in there', async () => {
  const { lead_id } = stored('Ggaba Fresh Foods');
  await open('merchant-officer', { applicationId: lead_id });
  await see(/^Checklist: /);
  // The first one chooses a status.
  await press('Show', -1);
  await type('Note', 'Which stall?', 0);
  await press('Hide');
  await press('Show', -1);
  expect(screen.getAllByLabelText('Note')[0]).toHaveDisplayValue('Which stall?');
  sandbox.answerOnce('POST', `${PATH}/${lead_id}/checklist-review`, 409, { error: 'Not now.' });
  await pressOne('Needs clarification');
  await see('Not now.');
  expect(screen.queryByTestId('floating-messages')).toBeNull();
  expect(screen.getAllByLabelText('Note')[0]).toHaveDisplayValue('Which stall?');
});

test('an item is decided with the key of its entry as it came, or without one', async () => {
  const { lead_id, checklist = [] } = stored('Ggaba Fresh Foods');
  Object.assign(nth(checklist, 1), { entryKey: null });
  await open('merchant-officer', { applicationId: lead_id });
  await see(/^Checklist: /);
  await press('Show', -1);
  await pressOne('Satisfactory', 0);
  await see(/^Certificate of Incorporation .* · REVIEWED_SATISFACTORY$/);
  await pressOne('Satisfactory', 1);
  await see(/^Identity of a director .* · REVIEWED_SATISFACTORY$/);
  await pressOne('Satisfactory', 3);
  await see(/^Landing site · Cold storage .* · REVIEWED_SATISFACTORY$/);
  const decided = { status: 'REVIEWED_SATISFACTORY', note: '' };
  expect(sandbox.sentTo('POST', `${PATH}/${lead_id}/checklist-review`)).toEqual([
    { itemKey: 'certificate', ...decided },
    { itemKey: 'director-id', entryKey: null, ...decided },
    { itemKey: 'cold-storage', entryKey: 'landing', ...decided },
  ]);
});

test('documents open only at addresses that may be opened', async () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { lead_id } = stored('Kamwokya Care Pharmacy');
  const documents = [
    { document_id: 'd1', kind: 'TRADING_LICENCE', url: 'javascript:alert(1)' },
    { document_id: 'd2', kind: 'NATIONAL_ID_FRONT', url: 'https://files.example/id' },
    { document_id: 'd3', kind: 'PHARMACY_LICENCE', url: null },
  ];
  sandbox.answer('GET', `${PATH}/${lead_id}`, 200, {
    version: 1,
    application_status: 'UNDER_REVIEW',
    documents,
  });
  await open('merchant-officer', { applicationId: lead_id });
  await press('View trading licence');
  await see('Could not open this document.');
  await press('View national id front');
  expect(opened.mock.calls).toEqual([['https://files.example/id']]);
  expect(button('View pharmacy licence')).toBeDisabled();
  opened.mockRestore();
});

test('the list is narrowed, and many are asked for more at once', async () => {
  await open('merchant-officer', { kind: 'merchants', focus: 'EATS' });
  await see('Wandegeya Rolex Point');
  expect(screen.queryByText('Pearl Supermarkets')).toBeNull();
  await press('All businesses');
  await type('Find by name in this list', ' SUPER ');
  await see('Pearl Supermarkets');
  expect(screen.queryByText('Wandegeya Rolex Point')).toBeNull();
  const tick = () =>
    fireEvent.press(
      screen.getByRole('checkbox', { name: 'Select application of Pearl Supermarkets' }),
    );
  tick();
  await see('1 selected (at most 50)');
  await type('Find by name in this list', 'super');
  expect(screen.queryByText('1 selected (at most 50)')).toBeNull();
  tick();
  await press('Review and apply');
  await type('Reason (each record gets it, at least 5 characters)', 'Which branches?');
  await pressInDialog('Apply to each');
  await see('1 of 1 done.');
  await see('Nothing here.');
  expect(stored('Pearl Supermarkets').review_note).toBe('Which branches?');
});

test.each([
  ['where it was', 2400, undefined, 1500],
  ['at the application, which was out of sight before', 6000, undefined, 5333],
  ['where its worker has gone meanwhile', 2400, 200, 200],
])('once an application is closed on a phone, the list is %s', async (_, opened, goneTo, at) => {
  const page = (
    <ScreenContainer testID="page">
      <Applications />
    </ScreenContainer>
  );
  await renderDesk(page, sandbox.signInAs('merchant-officer'), { route: 'Applications' });
  await see('Wandegeya Rolex Point');
  const scrolled = (y: number) =>
    fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y } } });
  // Phones tell at once where something stands, and scroll only later.
  const { measureLayout } = require('@react-native/jest-preset/jest/MockNativeMethods').default;
  measureLayout.mockImplementation((_page: unknown, tell: (x: number, y: number) => void) =>
    tell(0, opened),
  );
  const { scrollTo, getInnerViewRef } = ScrollView.prototype as unknown as Record<
    'scrollTo' | 'getInnerViewRef',
    jest.Mock
  >;
  getInnerViewRef.mockReturnValue({});
  drawnAt(900, 2000);
  scrolled(1500);
  await pressOne('Review application');
  expect(scrollTo).toHaveBeenLastCalledWith({ y: opened, animated: false });
  if (goneTo) scrolled(goneTo);
  await press('Close application');
  expect(scrollTo).toHaveBeenLastCalledWith({ y: at, animated: false });
});

test('a city that is chosen counts as unsaved until it is sent', async () => {
  await open('ceo', { applicationId: stored('Ggaba Fresh Foods').lead_id });
  await choose('Change city', 'Jinja');
  await see('Not saved yet.');
  await press('Save city');
  await see('The city is saved.');
  expect(screen.queryByText('Not saved yet.')).toBeNull();
  await choose('Change city', 'Kampala');
  await see('Not saved yet.');
  expect(screen.queryByText('The city is saved.')).toBeNull();
});

test('who joins the staff is for an administrator to say, and the applicant hears of it', async () => {
  const { applicant } = sandbox.world.people;
  applicant.applications = [
    {
      applicationId: 'staff-1',
      kind: 'OPERATOR',
      status: 'SUBMITTED',
      version: 2,
      data: { fullName: 'Daniel Ochieng' },
    },
  ];
  await open('ceo');
  await type('Find by name in this list', 'ochieng');
  await see('Only an Operations administrator can approve an operator application.');
  expect(screen.queryByText('Review application')).toBeNull();
  screen.unmount();
  await open('admin');
  await type('Find by name in this list', 'ochieng');
  await see('City: not set (visible to platform scope only)');
  await press('Approve');
  await decided('Daniel Ochieng');
  expect(applicant.applications[0]?.status).toBe('APPROVED');
});
