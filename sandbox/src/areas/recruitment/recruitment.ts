/*
 * Covers what surrounds the hiring itself: who holds which permission, the text of the Careers
 * page, settings, e-mails, the dashboard and the audit list. The routes work on the shared hiring
 * state and on people. Changes to access, settings and content are checked first, then applied,
 * then written down with hiring.record. Grants are the source for permissions, and followGrants
 * must copy them to the worker's profile after each change. The Careers page has a draft and a
 * published text under one version number.
 */
import { randomUUID } from 'node:crypto';
import type {
  RecruitmentAccessList,
  RecruitmentCareersContent,
  RecruitmentCareersPage,
  RecruitmentDashboard,
  RecruitmentEmailList,
  RecruitmentPermission,
  RecruitmentProfile,
  RecruitmentSettings,
  RecruitmentSettingsAnswer,
} from '../../../../operations-app/api/recruitment/recruitmentRecords';
import { DAY, minutesAgo, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { ACCESS_PRESETS, ACCESS_RULES, PERMISSION_LABELS } from '../../data/recruitment';
import { demandReason } from '../../demandReason';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { demandVersion, holds, permissionHoldersOnly } from '../../world/recruitment';
import { CAREERS_LINK, CAREERS_URL } from './recruitmentVacancies';

/**
 * The first is 10 × 1024 × 1024 bytes, the 10 MB named in problemsOf. The messages there spell out
 * both limits, so they have to change together.
 */
const LIMITS = { hardMaxFileBytes: 10_485_760, hardMaxSupporting: 5 };
const WEEK_MINUTES = 7 * DAY;
const AUDIT_PAGE = 100;

const SECTIONS: Readonly<Record<string, readonly (keyof RecruitmentCareersPage)[]>> = {
  Introduction: ['heroHeading', 'heroText', 'ctaLabel'],
  'What we do': ['aboutHeading', 'aboutText'],
  'Culture and working environment': ['cultureHeading', 'cultureText'],
  Benefits: ['benefits'],
  'How applying works': ['processHeading', 'processSteps'],
  'Questions and answers': ['faq'],
  'Contact and support': ['contactText'],
  'Recruitment privacy notice': ['privacyNoticeTitle', 'privacyNoticeBody'],
};

/**
 * Turning each value into JSON lets one search reach text nested in lists or objects as well as
 * plain strings. The marker has no closing bracket, so one with a note written inside it is found
 * too.
 */
const unconfirmedIn = (page: RecruitmentCareersPage) =>
  Object.keys(SECTIONS).filter((section) =>
    SECTIONS[section]?.some((name) => JSON.stringify(page[name] ?? '').includes('[TO CONFIRM')),
  );

/**
 * Gives one message per field that is out of range, and an empty object when there is none,
 * because spreading false adds nothing. The bounds themselves are allowed: 30 and 3650 days pass,
 * 29 doesn't. A retention that isn't a number is not checked.
 */
function problemsOf(settings: RecruitmentSettings) {
  const { maxFileBytes, maxSupportingDocuments, retentionDays } = settings;
  const outside = (value: number, least: number, most: number) => value < least || value > most;
  return {
    ...(outside(maxFileBytes, 1, LIMITS.hardMaxFileBytes) && {
      maxFileBytes: 'The largest file must be above 0 and at most 10 MB.',
    }),
    ...(outside(maxSupportingDocuments, 0, LIMITS.hardMaxSupporting) && {
      maxSupportingDocuments: 'At most 5 supporting documents can be allowed.',
    }),
    ...(typeof retentionDays === 'number' &&
      outside(retentionDays, 30, 3650) && {
        retentionDays: 'Keep applications for 30 to 3650 days.',
      }),
  };
}

/** What governs recruitment: access, the Careers page, settings, e-mails and the history. */
export const recruitment: Area = (app, { recruitment: hiring, people }) => {
  app.get('/operations/recruitment/me', (c) => {
    const {
      permissions = [],
      assigned = false,
      canManageAccess = false,
    } = c.var.person.profile.recruitment ?? {};
    return c.json<RecruitmentProfile>({
      permissions: permissions as RecruitmentPermission[],
      assigned,
      canManageAccess,
    });
  });

  app.get('/operations/recruitment/dashboard', (c) => {
    const { person } = c.var;
    // A worker marked as assigned gets in without DASHBOARD_VIEW.
    if (!person.profile.recruitment?.assigned) permissionHoldersOnly(person, 'DASHBOARD_VIEW');
    const seesVacancies = holds(person, 'VACANCY_VIEW', 'VACANCY_EDIT', 'VACANCY_PUBLISH');
    // null says that the worker may not see the number, which is different from 0.
    const having = (status: string) =>
      seesVacancies ? hiring.vacancies.filter((one) => one.status === status).length : null;
    // closingSoon takes OPEN vacancies whose closing time lies before the moment seven days ahead,
    // hence the minus in timeAgo. One whose time has passed but is still OPEN is listed too.
    return c.json<RecruitmentDashboard>({
      tiles: {
        openVacancies: having('OPEN'),
        draftVacancies: having('DRAFT'),
        ...hiring.applicationTiles(person),
      },
      closingSoon: hiring.vacancies.flatMap(({ vacancyId, title, status, closesAt }) =>
        seesVacancies && status === 'OPEN' && closesAt && closesAt < timeAgo(-WEEK_MINUTES)
          ? [{ vacancyId, title, closesAt }]
          : [],
      ),
      careers: seesVacancies ? CAREERS_LINK : null,
      recent: seesVacancies ? hiring.events.slice(0, 8) : [],
    });
  });

  app.get('/operations/recruitment/workers', (c) => {
    const wanted = c.req.query('q') ?? '';
    return c.json({
      workers: Object.values(people)
        .filter(
          ({ account, name, profile }) =>
            account === 'OPERATOR' && profile.status === 'ACTIVE' && mentions(wanted, name),
        )
        .map(({ id, name }) => ({ operatorId: id, name })),
    });
  });

  app.get('/operations/recruitment/audit', (c) => {
    permissionHoldersOnly(c.var.person, 'AUDIT_VIEW');
    const { entityType, page = '0' } = c.req.query();
    const first = Number(page) * AUDIT_PAGE;
    // Filtered before the page is cut, so pages count matching events only: page 2 holds matches
    // 200 to 299, counted from 0.
    const events = hiring.events.filter(({ kind }) => !entityType || kind === entityType);
    return c.json({ events: events.slice(first, first + AUDIT_PAGE) });
  });

  const accessManagersOnly = ({ profile }: Person) => {
    if (!profile.recruitment?.canManageAccess) refuse(403, 'You do not manage recruitment access.');
  };
  // Lists just the workers who hold at least one grant. The final approvers are looked up in
  // people by key, so an operatorId with that grant must be a key there, or reading the name
  // throws.
  const accessFor = (asking: Person): RecruitmentAccessList => ({
    rules: ACCESS_RULES,
    finalApprovers: hiring.grants
      .filter(({ permission }) => permission === 'FINAL_APPROVAL')
      .map(({ operatorId }) => people[operatorId as keyof typeof people].name),
    presets: ACCESS_PRESETS,
    permissions: Object.entries(PERMISSION_LABELS).map(([code, label]) => ({
      permission: code as RecruitmentPermission,
      label,
      grantable: code !== 'FINAL_APPROVAL',
    })),
    workers: Object.values(people)
      .map(({ id, name, profile }) => ({
        operatorId: id,
        name,
        isYou: id === asking.id,
        status: profile.status,
        grants: hiring.grants.filter(({ operatorId }) => operatorId === id),
      }))
      .filter(({ grants }) => grants.length > 0),
  });
  /** What a worker holds decides what their own application shows. */
  const followGrants = (worker: Person) => {
    // The order of the spreads matters: defaults first, then what the profile already says, then
    // the permissions rebuilt from the grants, which replace the old list. Existing values of
    // assigned and canManageAccess survive.
    worker.profile.recruitment = {
      assigned: false,
      canManageAccess: false,
      ...worker.profile.recruitment,
      permissions: hiring.grants
        .filter(({ operatorId }) => operatorId === worker.id)
        .map(({ permission }) => permission),
    };
  };
  // Giving and revoking both pass through here, so a manager can do neither for themselves.
  const workerOf = (asking: Person, operatorId: string | undefined) => {
    if (operatorId === asking.id) refuse(403, 'Nobody changes their own access.');
    return (
      Object.values(people).find(({ id }) => id === operatorId) ??
      refuse(404, 'There is no such worker.')
    );
  };

  app.get('/operations/recruitment/access', (c) => {
    accessManagersOnly(c.var.person);
    return c.json(accessFor(c.var.person));
  });

  app.post('/operations/recruitment/access', async (c) => {
    const { person } = c.var;
    accessManagersOnly(person);
    const {
      operatorId,
      permissions = [],
      reason = '',
    } = await bodyOf<{ operatorId: string; permissions: RecruitmentPermission[]; reason: string }>(
      c,
    );
    const worker = workerOf(person, operatorId);
    demandReason(reason, 3);
    // Refused before the loop, so a list that contains it gives none of its other permissions
    // either.
    if (permissions.includes('FINAL_APPROVAL')) refuse(403, 'Only the owner names the CEO.');
    for (const permission of permissions) {
      // A second grant of the same permission would outlive the revoking of the first.
      if (holds(worker, permission)) continue;
      hiring.grants.push({
        grantId: randomUUID(),
        operatorId: worker.id,
        permission,
        label: PERMISSION_LABELS[permission],
        grantedBy: person.name,
        grantedAt: timeAgo(0),
      });
    }
    followGrants(worker);
    hiring.record(person, 'ACCESS', 'ACCESS_GIVEN', { note: `${worker.name}: ${reason}` });
    return c.json(accessFor(person));
  });

  app.post('/operations/recruitment/access/:id/revoke', async (c) => {
    const { person } = c.var;
    accessManagersOnly(person);
    const grant =
      hiring.grants.find(({ grantId }) => grantId === c.req.param('id')) ??
      refuse(404, 'This permission has been removed already.');
    const { reason = '' } = await bodyOf<{ reason: string }>(c);
    const worker = workerOf(person, grant.operatorId);
    demandReason(reason, 3);
    // Puts a new array in place, so code must read hiring.grants afresh and not hold on to the old
    // one. followGrants does so and has to come after.
    hiring.grants = hiring.grants.filter((one) => one !== grant);
    followGrants(worker);
    hiring.record(person, 'ACCESS', 'ACCESS_REMOVED', {
      note: `${worker.name}, ${grant.label}: ${reason}`,
    });
    return c.json(accessFor(person));
  });

  app.get('/operations/recruitment/settings', (c) => {
    permissionHoldersOnly(c.var.person, 'SETTINGS_MANAGE');
    return c.json<RecruitmentSettingsAnswer>({ settings: hiring.settings, limits: LIMITS });
  });

  app.put('/operations/recruitment/settings', async (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'SETTINGS_MANAGE');
    // Fields left out of the request keep their current values. The merged result is what gets
    // checked, and it is stored only if no field has a problem.
    const settings = { ...hiring.settings, ...(await bodyOf<RecruitmentSettings>(c)) };
    const fields = problemsOf(settings);
    if (Object.keys(fields).length > 0) refuse(400, 'Check the settings.', { fields });
    hiring.settings = settings;
    hiring.record(person, 'SETTINGS', 'SETTINGS_CHANGED');
    return c.json({ settings });
  });

  // The comparison by JSON also depends on the order of keys, so a draft with the same text in
  // another order counts as changed.
  const content = (): RecruitmentCareersContent => {
    const { version, draft, page, publishedAt, publishedBy } = hiring.careers;
    return {
      version,
      draft,
      published: true,
      publishedAt,
      publishedBy,
      hasUnpublishedChanges: JSON.stringify(draft) !== JSON.stringify(page),
      note: 'The website shows the published text until you publish again.',
      unconfirmedSections: unconfirmedIn(draft),
      publicUrl: CAREERS_URL,
    };
  };

  // Registered ahead of the content routes so that the permission check runs before their
  // handlers.
  app.use('/operations/recruitment/content/*', async (c, next) => {
    permissionHoldersOnly(c.var.person, 'CAREERS_CONTENT_EDIT');
    await next();
  });

  app.get('/operations/recruitment/content', (c) => c.json(content()));

  app.put('/operations/recruitment/content', async (c) => {
    const { careers } = hiring;
    const { expectedVersion, draft } = await bodyOf<{
      expectedVersion: number;
      draft: RecruitmentCareersPage;
    }>(c);
    // Saving and publishing both raise the version, so an editor has to send the one from the
    // latest answer.
    demandVersion(careers, expectedVersion);
    careers.draft = draft ?? refuse(400, 'There is no text.');
    careers.version += 1;
    hiring.record(c.var.person, 'CONTENT', 'CONTENT_SAVED');
    return c.json(content());
  });

  app.post('/operations/recruitment/content/publish', async (c) => {
    const { careers } = hiring;
    const { expectedVersion } = await bodyOf<{ expectedVersion: number }>(c);
    demandVersion(careers, expectedVersion);
    // Unconfirmed text can be saved as a draft but not published.
    if (unconfirmedIn(careers.draft).length > 0) refuse(409, 'Some text must be confirmed first.');
    // The clone keeps the published page apart from the draft, so an edit made inside the draft
    // can't reach the published text.
    Object.assign(careers, {
      version: careers.version + 1,
      page: structuredClone(careers.draft),
      publishedAt: timeAgo(0),
      publishedBy: c.var.person.name,
    });
    hiring.record(c.var.person, 'CONTENT', 'CONTENT_PUBLISHED');
    return c.json(content());
  });

  const EMAIL_RIGHTS = [
    'CANDIDATE_EMAIL',
    'APPLICATION_REVIEW',
    'HR_RECOMMEND',
    'SETTINGS_MANAGE',
  ] as const;

  /** What waits goes out once its time has come. */
  const deliver = () => {
    // No timer runs: waiting e-mails go out when someone asks for the list. FAILED ones are
    // skipped until a retry sets them to PENDING.
    for (const email of hiring.emails) {
      if (email.status !== 'PENDING' || !email.nextAttemptAt) continue;
      if (Date.parse(email.nextAttemptAt) > minutesAgo(0)) continue;
      Object.assign(email, {
        status: 'SENT',
        sentAt: timeAgo(0),
        attempts: email.attempts + 1,
        nextAttemptAt: null,
      });
    }
  };

  app.get('/operations/recruitment/emails', (c) => {
    permissionHoldersOnly(c.var.person, ...EMAIL_RIGHTS);
    // Must come before the filtering, so that list and counts show what has just gone out.
    deliver();
    const having = (status: string) => hiring.emails.filter((one) => one.status === status);
    return c.json<RecruitmentEmailList>({
      emails: having(c.req.query('status') ?? 'FAILED'),
      counts: {
        FAILED: having('FAILED').length,
        PENDING: having('PENDING').length,
        SENT: having('SENT').length,
      },
      delivers: true,
      canRetry: holds(c.var.person, 'CANDIDATE_EMAIL', 'SETTINGS_MANAGE'),
    });
  });

  app.post('/operations/recruitment/emails/:id/retry', (c) => {
    permissionHoldersOnly(c.var.person, 'CANDIDATE_EMAIL', 'SETTINGS_MANAGE');
    const email =
      hiring.emails.find(({ emailId }) => emailId === c.req.param('id')) ??
      refuse(404, 'This e-mail does not exist.');
    if (email.status === 'SENT') refuse(409, 'This e-mail has been sent already.');
    // timeAgo counts in minutes, so -0.2 is 12 seconds ahead. The e-mail stays PENDING until the
    // list is asked for after that. Retrying a PENDING one starts the wait anew.
    Object.assign(email, { status: 'PENDING', nextAttemptAt: timeAgo(-0.2) });
    return c.json({});
  });
};
