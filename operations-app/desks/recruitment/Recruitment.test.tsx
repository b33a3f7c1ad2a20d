import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { Recruitment } from './Recruitment';
import { tabsFor } from './tabs';

const sandbox = installSandbox();
const ROOT = '/operations/recruitment';

const open = (
  params: AppStackParams['Recruitment'],
  worker: 'ceo' | 'country-ceo' | 'support-officer' = 'ceo',
) => renderDesk(<Recruitment />, sandbox.signInAs(worker), { route: 'Recruitment', params });

const pressTab = (name: string | RegExp) =>
  settle(() => fireEvent.press(screen.getByRole('tab', { name })));

const vacancy = (id: string) => {
  const found = sandbox.world.recruitment.vacancies.find(({ vacancyId }) => vacancyId === id);
  if (!found) throw new Error(`There is no ${id}.`);
  return found;
};

test.each([
  [{ assigned: true }, ['dashboard', 'applications', 'interviews']],
  [{ permissions: ['APPLICATION_REVIEW' as const] }, ['emails']],
  [{ canManageAccess: true }, ['access']],
])('%j opens %j', (rights, keys) => {
  const nothing = { permissions: [], assigned: false, canManageAccess: false };
  expect(tabsFor({ ...nothing, ...rights }).map(({ key }) => key)).toEqual(keys);
});

test('who has no access is told, and so is who asks for a part that is closed', async () => {
  await open(undefined, 'support-officer');
  await see('You do not have recruitment access.');
  screen.unmount();
  await open({ tab: 'access' }, 'country-ceo');
  await see('You do not have access to that part of Recruitment.');
  await see('Recent activity');
});

test('a shortcut of the dashboard opens the vacancies on its filter', async () => {
  await open(undefined);
  await see('Vacancies closing within 7 days');
  await press('See drafts (1)');
  await see('Ward Manager, Gulu');
  await gone('Support Officer');
  await pressTab('All current');
  await see('Support Officer');
});

test('an application that was opened from the approvals leads back to them', async () => {
  const { opened, goBack } = await open({ tab: 'approvals', status: 'waiting' });
  await press(/^Review and decide: /);
  expect(opened().params).toMatchObject({ tab: 'applications', id: 'application-6007' });
  await see('Offer and decision');
  await pressTab('Offer and decision');
  await goBack();
  expect(opened()).toEqual({
    name: 'Recruitment',
    params: { tab: 'approvals', status: 'waiting' },
  });
});

test('a half written vacancy is back after a look at another, until it is given up', async () => {
  await open({ tab: 'vacancies' });
  await press('New vacancy');
  await type('Job title', 'Rider Trainer');
  await press('Back to vacancies');
  await press('New vacancy');
  await waitFor(() =>
    expect(screen.getByLabelText('Job title')).toHaveDisplayValue('Rider Trainer'),
  );
  await press('Cancel');
  await press('New vacancy');
  expect(screen.getByLabelText('Job title')).toHaveDisplayValue('');
});

test('a vacancy is written, previewed, published and shared', async () => {
  const { opened } = await open({ tab: 'vacancies' });
  await press('New vacancy');
  // A place of its own, so that going back leads to the list and not out of the screen.
  expect(opened().params).toEqual({ tab: 'vacancies', id: 'new' });
  await type('Applications close (optional)', '30/11/2099');
  await press('Create draft');
  await see('Check the fields marked below.');
  await see('Write the job title.');
  await see('Enter the date as YYYY-MM-DD HH:MM.');
  expect(sandbox.sentTo('POST', `${ROOT}/vacancies`)).toEqual([]);

  await type('Job title', 'Rider Trainer');
  await pressTab('Applications');
  await pressTab('Vacancies');
  await press('New vacancy');
  await waitFor(() => expect(screen.getByLabelText('Job title')).toHaveDisplayValue(/Trainer/));
  await type('Department or team', 'Partners');
  await type('Location', 'Mbarara');
  await choose('Employment type', 'Part time');
  await type('Short summary (shown in the list of positions)', 'You teach new riders.');
  await type('Job overview', 'Every week a new group.');
  await type('Responsibilities (one per line)', 'Teach\nExamine');
  await type('Lowest amount', '  ');
  await type('Highest amount', ' 900000 ');
  await type('Applications close (optional)', '2099-11-30');
  await press('Add a question');
  await type('Question 1', 'Do you ride?');
  await choose('Answer type', 'Choose one');
  await type('Choices (one per line, at least two)', 'Yes\n\n No ');
  await press('Create draft');
  await see(/^0 applications · last changed /);
  expect(sandbox.sentTo('POST', `${ROOT}/vacancies`)).toEqual([
    expect.objectContaining({
      title: 'Rider Trainer',
      workArrangement: null,
      responsibilities: 'Teach\nExamine',
      compensationMin: null,
      compensationMax: '900000',
      opensAt: null,
      closesAt: '2099-11-30T20:59:00.000Z',
      screeningQuestions: [
        { question: 'Do you ride?', type: 'CHOICE', required: false, options: ['Yes', 'No'] },
      ],
    }),
  ]);
  const { vacancyId = '' } = sandbox.world.recruitment.vacancies[0] ?? {};
  expect(opened().params).toEqual({ tab: 'vacancies', id: vacancyId });

  await type('Location', 'Masaka');
  await see('Save the draft first.');
  expect(button('Publish')).toBeDisabled();
  await press('Save draft');
  await see('Draft saved.', -1);

  await pressTab('Preview');
  await see('• Teach\n• Examine');
  await see('1. Do you ride? — Yes / No');

  await press('Publish');
  await type('Applications close', '');
  await pressInDialog('Publish');
  await see('Publish: done.');
  const moves = sandbox.sentTo('POST', `${ROOT}/vacancies/${vacancyId}/actions/publish`);
  expect(moves).toEqual([{ expectedVersion: 2, reason: '', closesAt: null }]);
  await pressTab('Share');
  await see(/^Public link: .*\/rider-trainer$/);
  await see(/&utm_content=rider-trainer$/);
});

test('a closing reason goes with its own move only, and an unreadable date with none', async () => {
  await open({ tab: 'vacancies', id: 'vacancy-1' });
  await press('Close');
  await type('Why is it closing? (staff only)', 'No');
  expect(screen.getAllByRole('button', { name: 'Close' }).at(-1)).toBeDisabled();
  await type('Why is it closing? (staff only)', 'Not needed');
  await press('Cancel');
  await press('Close');
  expect(screen.getByLabelText('Why is it closing? (staff only)')).toHaveDisplayValue('Not needed');
  await press('Cancel');
  await press('Change the closing date');
  await type('Applications close', 'soon');
  await pressInDialog('Change the closing date');
  await see('Enter the closing date as YYYY-MM-DD HH:MM, or leave it empty for no closing date.');
  expect(sandbox.writes()).toEqual([]);
  await press('Change the closing date');
  expect(screen.getByLabelText('Applications close')).not.toHaveDisplayValue('soon');
  await press('Cancel');
  const sent = () => sandbox.sentTo('POST', `${ROOT}/vacancies/vacancy-1/actions/pause`);
  await press('Pause');
  await pressInDialog('Pause');
  await see('Pause: done.');
  expect(sent()).toEqual([{ expectedVersion: 1, reason: '' }]);
});

test('a vacancy moves as it is stored and was seen, or not at all', async () => {
  const { queries } = await open({ tab: 'vacancies', id: 'vacancy-1' });
  await type('Location', 'Entebbe');
  await press('Save and update the public page');
  await see('Saved. The public page now shows these changes.');
  await press('Pause');
  // Opening the dialog reads it once more.
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  await expectHeld(sandbox, {
    change: () => Object.assign(vacancy('vacancy-1'), { version: 9, title: 'Something else' }),
    send: () => pressInDialog('Pause'),
    says: /^Changed: Title is now Something else/,
  });
});

test('unsaved text stays over a colleague’s version, which is told', async () => {
  const { queries } = await open({ tab: 'vacancies', id: 'vacancy-2' });
  await see('Back to vacancies');
  await see('This vacancy is published.');
  await type('Location', 'Entebbe');
  Object.assign(vacancy('vacancy-2'), { version: 2, department: 'Care' });
  await press('Save and update the public page');
  await see(/^This has changed meanwhile/);
  expect(screen.getByLabelText('Department or team')).toHaveDisplayValue('Care');
  expect(screen.getByLabelText('Location')).toHaveDisplayValue('Entebbe');
  await press('Save and update the public page');
  await see('Saved. The public page now shows these changes.');
  expect(vacancy('vacancy-2')).toMatchObject({ department: 'Care', location: 'Entebbe' });
  await waitFor(() => expect(queries.isFetching()).toBe(0));
});

test('the Careers page is published once it is saved and all of it is confirmed', async () => {
  await open({ tab: 'careers' });
  await see('Not ready to publish');
  expect(screen.getByRole('button', { name: 'Publish' })).toBeDisabled();
  await press('Remove benefit 1');
  await type('Supporting text', 'Come and help us.');
  await see('Save the draft before publishing.');
  await pressTab('Preview the draft');
  await see('Come and help us.');
  await press('Save draft');
  await see('Draft saved. The website still shows the published text.');
  await press('Publish');
  await pressInDialog('Publish');
  await see('Published. The Careers page now shows this text.');
  expect(sandbox.world.recruitment.careers.page.heroText).toBe('Come and help us.');
});

test('access is given with a reason, and taken away again', async () => {
  await open({ tab: 'access' });
  await see('Choose a worker.');
  await type('Worker', 'esth');
  await press('Choose Esther Achieng');
  expect(screen.queryByRole('button', { name: 'CEO' })).toBeNull();
  await press('Hiring manager');
  await press('Read vacancies: chosen');
  expect(screen.getByRole('button', { name: 'Approve a hire: not chosen' })).toBeDisabled();
  await type('Why (kept in the history)', ' Hires for support ');
  await press('Give 3 permissions');
  await see('Saved.');
  expect(sandbox.sentTo('POST', `${ROOT}/access`)).toEqual([
    {
      operatorId: 'support-officer',
      permissions: ['DASHBOARD_VIEW', 'CANDIDATE_VIEW', 'HR_RECOMMEND'],
      reason: ' Hires for support ',
    },
  ]);
  await press('Remove "Prepare offers and recommend a hire" from Esther Achieng');
  await type('Why (kept in the history)', 'Too much');
  await pressInDialog('Remove');
  await gone('Remove this permission?');
  expect(screen.queryByRole('button', { name: /^Remove "Prepare offers.*Esther/ })).toBeNull();
  const { recruitment } = sandbox.world.people['support-officer'].profile;
  expect(recruitment?.permissions).toEqual(['DASHBOARD_VIEW', 'CANDIDATE_VIEW']);
});

test('a slip never switches the removal of old applications off', async () => {
  const days =
    'Days kept after an unsuccessful or withdrawn application (empty = keep until decided)';
  await open({ tab: 'settings' });
  await see('Candidate contact');
  await type(days, '36S');
  await see('Enter a whole number.');
  expect(screen.getByRole('button', { name: 'Save settings' })).toBeDisabled();
  await type(days, '20');
  await press('Save settings');
  await see('Check the settings. Keep applications for 30 to 3650 days.');
  await type(days, '');
  // A colleague saves at the same time: that is kept.
  sandbox.world.recruitment.settings = {
    ...sandbox.world.recruitment.settings,
    contactEmail: 'jobs@vemora.example',
  };
  await press('Save settings');
  await see(/^This has changed meanwhile/);
  await press('Save settings');
  await see('Settings saved.');
  expect(sandbox.world.recruitment.settings).toMatchObject({
    contactEmail: 'jobs@vemora.example',
    retentionDays: null,
    maxFileBytes: 5_242_880,
  });
});

test('an e-mail that did not arrive is sent again', async () => {
  await open({ tab: 'emails' });
  await see('Tried 5 times · last problem: The mailbox is full.');
  await press('Send again now');
  await see('Sending again. Refresh in a moment to see the result.');
  await see('No undelivered emails.');
});

test('the history is read a page at a time, from its first for every kind', async () => {
  await open({ tab: 'history' });
  await see('Created · Support Officer');
  await press('Older');
  await gone('Created · Support Officer');
  await choose('Show', 'Vacancies');
  await see('Created · Support Officer');
  expect(screen.getByRole('button', { name: 'Older' })).toBeDisabled();
});

test('a failed read stands in place of a tab, and can be tried again', async () => {
  sandbox.answer('GET', `${ROOT}/vacancies`, 500, { error: 'Not now.' });
  await open({ tab: 'vacancies' });
  await see('This could not be loaded.');
  await see('Not now.');
  await gone('No vacancies here.');
  expect(screen.getByLabelText('Search vacancies')).toBeVisible();
});
