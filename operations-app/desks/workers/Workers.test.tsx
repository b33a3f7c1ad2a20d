import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { Workers } from './Workers';

const sandbox = installSandbox();

const open = (as: Parameters<typeof sandbox.signInAs>[0], params?: AppStackParams['Workers']) =>
  renderDesk(<Workers />, sandbox.signInAs(as), { route: 'Workers', params });

const pressTab = (name: string) => settle(() => fireEvent.press(screen.getByRole('tab', { name })));
const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
/** Its choices are still being read. */
async function chooseOnceRead(label: string, option: string) {
  fireEvent.press(screen.getByLabelText(label));
  fireEvent.press(await screen.findByRole('menuitem', { name: option }));
}
const SARAH = '/operations/workforce/workers/fulfilment-officer';

test('a City Manager finds a worker and changes what she may open', async () => {
  await open('city-manager');
  await see('Alice Birungi');
  await type('Find worker by name, job or location', 'sarah');
  await gone('Alice Birungi');
  await settle(() => fireEvent.press(screen.getByText('Sarah Nansubuga')));
  await see('Reports to: Amina Nakato (City Manager)');
  tick('Support');
  tick('Dispatch');
  await type('Reason for this change', 'ok');
  expect(button('Review access changes')).toBeDisabled();
  await type('Reason for this change', ' Helps with support ');
  await press('Review access changes');
  await see('Give: Support. Remove: Dispatch.');
  await pressInDialog('Save access');
  await see('Modules updated.');
  await gone(/^Somebody else was faster/);
  expect(sandbox.sentTo('POST', `${SARAH}/modules`)).toEqual([
    {
      grant: ['SUPPORT'],
      revoke: ['DISPATCH'],
      reason: ' Helps with support ',
      expectedVersion: 1,
    },
  ]);
  expect(sandbox.world.people['fulfilment-officer'].profile.modules).toEqual([
    'ORDERS',
    'DISPUTES',
    'CHAT',
    'SUPPORT',
  ]);
  // What she has stays, and the reason belongs to the change that was made.
  await see(/^Work access changed/);
  expect(screen.getByLabelText('Reason for this change')).toHaveProp('value', '');
  await press('Back to workers');
  await see('Refresh workers');
  expect(screen.queryByText('Alice Birungi')).not.toBeOnTheScreen();
  await choose('Account status', 'Active');
  await pressTab('Applications');
  expect(await screen.findByLabelText('Find applicant by name')).toHaveProp('value', '');
  await pressTab('Workers');
  expect(screen.getByLabelText('Account status')).toHaveAccessibilityValue({ text: 'Active' });
  expect(screen.queryByText('Alice Birungi')).not.toBeOnTheScreen();
});

test('access that the signed-in worker cannot give stays as it is', async () => {
  sandbox.world.people['fulfilment-officer'].profile.modules = ['POLICIES', 'ORDERS'];
  await open('city-manager', { operatorId: 'fulfilment-officer' });
  await see('Other access (you cannot change): Policies');
  tick('Orders');
  await type('Reason for this change', 'New duties');
  await press('Review access changes');
  await pressInDialog('Save access');
  await see('Modules updated.');
  expect(sandbox.world.people['fulfilment-officer'].profile.modules).toEqual(['POLICIES']);
});

test("a colleague's change in between is noticed, and the form shows the worker as she is now", async () => {
  const { workforce, people } = sandbox.world;
  await open('city-manager', { operatorId: 'fulfilment-officer' });
  await see('Reports to: Amina Nakato (City Manager)');
  tick('Support');
  await type('Reason for this change', 'Helps with support');
  workforce.setModules(people['fulfilment-officer'], ['ORDERS']);
  workforce.changed(people.ceo, people['fulfilment-officer'], 'Work access changed', 'Too much');
  await press('Review access changes');
  await pressInDialog('Save access');
  await see('A colleague has changed Sarah Nansubuga meanwhile. Look again.');
  expect(screen.getByRole('checkbox', { name: 'Support' })).not.toBeChecked();
  expect(screen.getByRole('checkbox', { name: 'Dispatch' })).not.toBeChecked();
  expect(people['fulfilment-officer'].profile.modules).toEqual(['ORDERS']);
});

test('a refusal of an unchanged record keeps what was entered', async () => {
  await open('city-manager', { operatorId: 'fulfilment-officer' });
  await see('Reports to: Amina Nakato (City Manager)');
  tick('Support');
  await type('Reason for this change', 'Helps with support');
  sandbox.answerOnce('POST', `${SARAH}/modules`, 403, { error: 'Not this one.' });
  await press('Review access changes');
  await pressInDialog('Save access');
  await see('Not this one.');
  expect(screen.getByRole('checkbox', { name: 'Support' })).toBeChecked();
  expect(screen.getByLabelText('Reason for this change')).toHaveProp('value', 'Helps with support');
});

test('a worker moves to a ward, covers another one, and is suspended', async () => {
  await open('country-ceo', { operatorId: 'fulfilment-officer' });
  await see('Reports to: Amina Nakato (City Manager)');
  await choose('What do you want to change?', 'Job and location');
  await type('Reason for this change', 'Promoted');
  await choose('Title', 'Ward Manager');
  await chooseOnceRead('City', 'Gulu');
  expect(button('Save position')).toBeDisabled();
  await choose('Area', 'Pece');
  await choose('Reports to', 'Me');
  await press('Save position');
  await see('Position updated.');
  expect(sandbox.sentTo('POST', `${SARAH}/position`)).toEqual([
    {
      title: 'WARD_MANAGER',
      wardId: 'gulu-pece',
      reportsToOperatorId: 'country-ceo',
      reason: 'Promoted',
      expectedVersion: 1,
    },
  ]);
  await see(/^Ward Manager · Pece ward, Gulu/);
  await see('Position updated.');

  await choose('What do you want to change?', 'Extra areas');
  await type('Reason for this change', 'Covers a colleague');
  await chooseOnceRead('City', 'Gulu');
  await choose('Area to add', 'One ward');
  // A look at another kind of change costs only the reason.
  await choose('What do you want to change?', 'Work access');
  await choose('What do you want to change?', 'Extra areas');
  await type('Reason for this change', 'Covers a colleague');
  await choose('Choose area', 'Laroo');
  await press('Add ward');
  await see('Ward Laroo · Covers a colleague');

  await choose('What do you want to change?', 'Account status');
  await type('Reason for this change', 'Shared her password');
  await press('Suspend');
  await see('Suspend Sarah Nansubuga?');
  await pressInDialog('Suspend');
  await see('Account is now Suspended.');
  await see('Reason: Shared her password');
  expect(sandbox.world.people['fulfilment-officer'].profile.status).toBe('SUSPENDED');
  expect(sandbox.world.sessions.some(({ personId }) => personId === 'fulfilment-officer')).toBe(
    false,
  );
  await see('Reactivate');
});

test.each([
  ['country-ceo', 'removed', /^This worker has been removed/],
  ['city-manager', 'risk-officer', 'You can view this worker but not change them.'],
] as const)('%s only reads about %s', async (as, operatorId, notice) => {
  await open(as, { operatorId });
  await see(notice);
  expect(screen.queryByLabelText('What do you want to change?')).not.toBeOnTheScreen();
});

test.each([
  ['country-ceo', 'Title', 'Country CEO'],
  ['fulfilment-officer', 'Reports to', 'Amina Nakato · City Manager'],
] as const)('what %s keeps is shown, though it is not offered', async (operatorId, field, kept) => {
  sandbox.world.people['city-manager'].profile.status = 'SUSPENDED';
  await open('ceo', { operatorId });
  await see('What do you want to change?');
  await choose('What do you want to change?', 'Job and location');
  await waitFor(() =>
    expect(screen.getByLabelText(field)).toHaveAccessibilityValue({ text: kept }),
  );
});

test('who does not administer workers is told so, and a failed reading is no refusal', async () => {
  await open('support-officer');
  await see(/^Only a Country CEO or City Manager/);
  screen.unmount();
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'Down.' });
  await open('country-ceo');
  await see("Couldn't load your access");
  expect(screen.queryByText(/^Only a Country CEO/)).not.toBeOnTheScreen();
});

test('an account becomes a worker with what the title comes with and may be given', async () => {
  await open('country-ceo', { tab: 'appoint' });
  await see('Find account');
  await type('Email (or phone number)', 'nobody@example.com');
  await press('Find account');
  await see('Nobody has a Vemora account with this email or phone number.');
  await type('Email (or phone number)', ' +256 701 000 019 ');
  await press('Find account');
  await see('Daniel Ochieng');
  await see(/ · verified$/);
  await choose('Title', 'Ward Manager');
  await settle(() => {});
  // The Country CEO doesn't hold the ward desk.
  expect(screen.queryByRole('checkbox')).not.toBeOnTheScreen();
  await choose('Title', 'Support Officer');
  expect(screen.getByLabelText('Level')).toHaveAccessibilityValue({ text: 'City' });
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(4);
  tick('Chat');
  await choose('City', 'Jinja');
  await type('Reason', 'New post');
  await press('Appoint worker');
  await see('Daniel Ochieng is now a worker.');
  expect(sandbox.sentTo('POST', '/operations/workforce/workers')).toEqual([
    {
      accountId: 'applicant',
      title: 'SUPPORT_OFFICER',
      scopeLevel: 'CITY',
      cityId: 'jinja',
      modules: ['SUPPORT', 'DISPUTES', 'ORDERS'],
      reason: 'New post',
    },
  ]);
  await pressTab('Workers');
  await see('Support Officer · Jinja · 3 modules');
});

test('accounts that are a worker already, or were never proven, cannot be appointed', async () => {
  const { people } = sandbox.world;
  await open('country-ceo', { tab: 'appoint' });
  await see('Find account');
  for (const [person, words] of [
    [people.unproven, / · email not verified \(cannot be appointed\)$/],
    [people['risk-officer'], / · already a worker \(ACTIVE\)$/],
  ] as const) {
    await type('Email (or phone number)', person.email);
    await press('Find account');
    await see(words);
    await choose('Title', 'Support Officer');
    await settle(() => {});
    await choose('City', 'Jinja');
    await type('Reason', 'New post');
    await settle(() => {});
    expect(button('Appoint worker')).toBeDisabled();
  }
});

test('an application is approved, and one that changed meanwhile is looked at again', async () => {
  const { people } = sandbox.world;
  await open('country-ceo', { tab: 'applications' });
  await see(/^Waiting for applicant/);
  await settle(() => fireEvent.press(screen.getByText('Winnie Apio')));
  await choose('Job title', 'Ward Manager');
  await choose('City', 'Gulu');
  await choose('Area', 'Pece');
  await type('Reason for decision', 'Good interview');
  const [application] = people.applied.applications;
  if (application) application.version += 1;
  await press('Approve worker');
  await see('Job: Ward Manager. Area: ward. No work permissions are granted by this approval.');
  await pressInDialog('Approve');
  await see('Winnie Apio has changed the application meanwhile. Look again.');
  // The review begins anew once the application has been read again.
  await waitFor(() => expect(screen.getByLabelText('Reason for decision')).toHaveProp('value', ''));

  await choose('Job title', 'Ward Manager');
  await choose('City', 'Gulu');
  await choose('Area', 'Pece');
  await type('Reason for decision', 'Good interview');
  await press('Approve worker');
  await pressInDialog('Approve');
  await see('Find applicant by name');
  await gone('Winnie Apio');
  expect(
    sandbox.sentTo('POST', '/operations/workforce/applications/application-applied/approve').at(-1),
  ).toEqual({
    reason: 'Good interview',
    title: 'WARD_MANAGER',
    scopeLevel: 'WARD',
    wardId: 'gulu-pece',
    reviewedVersion: 4,
  });
  expect(people.applied.profile).toMatchObject({ title: 'WARD_MANAGER', modules: [] });
});

test('what a colleague gave a title meanwhile is replaced only knowingly', async () => {
  const { workforce } = sandbox.world;
  await open('ceo', { tab: 'titles' });
  await press('Edit Risk Officer');
  tick('Disputes');
  await type('Reason (recorded)', 'Decided anew');
  workforce.titleModules.RISK_OFFICER = ['CHAT'];
  await press('Save');
  await see(/^This has changed meanwhile.* Modules is now Chat/);
  expect(workforce.titleModules.RISK_OFFICER).toEqual(['CHAT']);
  await press('Save');
  await see('Risk Officer now comes with 1 module.');
  expect(workforce.titleModules.RISK_OFFICER).toEqual(['RISK']);
});

test('the answer for one title leaves alone what was begun for the next one', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('PUT', '/operations/workforce/title-bundles/RISK_OFFICER', 200, answer);
  await open('ceo', { tab: 'titles' });
  await press('Edit Risk Officer');
  await type('Reason (recorded)', 'Decided anew');
  await press('Save');
  await press('Edit Finance Officer');
  await type('Reason (recorded)', 'Helps with refunds');
  await settle(() => give({}));
  await see('Risk Officer now comes with 2 modules.');
  expect(screen.getByLabelText('Reason (recorded)')).toHaveDisplayValue('Helps with refunds');
});

test('the CEO changes what a title comes with, others only read it', async () => {
  await open('ceo', { tab: 'titles' });
  await press('Edit Risk Officer');
  tick('Risk');
  tick('Disputes');
  await type('Reason (recorded)', 'Decided anew');
  await press('Save');
  await see('Risk Officer now comes with 0 modules.');
  await see('No modules');
  await pressTab('History');
  await see(/^Changed what a Risk Officer comes with · Grace Namuli/);
  screen.unmount();
  await open('city-manager', { tab: 'titles' });
  await see(/Only the CEO changes them\.$/);
  expect(screen.queryByText('Edit')).not.toBeOnTheScreen();
});
