/*
 * Serves the vacancies to the people who manage them and takes each one from draft to archive. One
 * table of moves decides both which steps a person is offered and which the server accepts. Edits
 * are first built and checked as a separate record and stored after they pass. Creating, editing,
 * duplicating and moving all end in one helper that raises the version, stamps the worker and the
 * time and records the event, so it has to run once for each change, after the new values are in
 * place.
 */
import { randomUUID } from 'node:crypto';
import type {
  RecruitmentPermission,
  RecruitmentVacancy,
  RecruitmentVacancyDetail,
  RecruitmentVacancyList,
  RecruitmentVacancyWrite,
  VacancyMoveRequest,
  VacancyStatus,
} from '../../../../operations-app/api/recruitment/recruitmentRecords';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { VACANCY_OPTIONS } from '../../data/recruitment';
import { slugOf, type VacancyRecord } from '../../data/vacancies';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import { demandVersion, holds, permissionHoldersOnly } from '../../world/recruitment';

/**
 * One step in the life of a vacancy: the statuses it may start from, the status it leads to and
 * the permission it takes.
 */
interface Move {
  label: string;
  from: readonly VacancyStatus[];
  /** Absent: the status stays. */
  to?: VacancyStatus;
  needs: RecruitmentPermission;
}

/**
 * The key is the last part of the address of the step and, in capitals, part of the name of its
 * event. A new row is offered and accepted without further code, but the extra rules for publish
 * and close are tied to those keys in the handler.
 */
const MOVES: Readonly<Record<string, Move>> = {
  'request-publication': {
    label: 'Ask for publication',
    from: ['DRAFT'],
    to: 'PENDING_PUBLICATION',
    needs: 'VACANCY_EDIT',
  },
  publish: {
    label: 'Publish',
    from: ['DRAFT', 'PENDING_PUBLICATION'],
    to: 'OPEN',
    needs: 'VACANCY_PUBLISH',
  },
  resume: { label: 'Resume', from: ['PAUSED'], to: 'OPEN', needs: 'VACANCY_PUBLISH' },
  pause: { label: 'Pause', from: ['OPEN'], to: 'PAUSED', needs: 'VACANCY_PUBLISH' },
  'extend-deadline': {
    label: 'Change the closing date',
    from: ['OPEN', 'PAUSED'],
    needs: 'VACANCY_PUBLISH',
  },
  close: { label: 'Close', from: ['OPEN', 'PAUSED'], to: 'CLOSED', needs: 'VACANCY_PUBLISH' },
  reopen: { label: 'Reopen', from: ['CLOSED'], to: 'OPEN', needs: 'VACANCY_PUBLISH' },
  archive: {
    label: 'Archive',
    from: ['DRAFT', 'CLOSED'],
    to: 'ARCHIVED',
    needs: 'VACANCY_PUBLISH',
  },
};

export const CAREERS_URL = 'https://vemora.example/careers';
export const CAREERS_LINK = {
  url: CAREERS_URL,
  post: `Vemora is hiring. See every open position: ${CAREERS_URL}`,
};

/**
 * Paused and closed vacancies keep their public page, although it takes no applications.
 */
const SHOWN_PUBLICLY: readonly VacancyStatus[] = ['OPEN', 'PAUSED', 'CLOSED'];
/**
 * A draft may be saved without these; publishing demands them. Each key must be a field of the
 * vacancy, since the handler looks it up by this name, and each text is the message shown for that
 * field.
 */
const NEEDED_TO_PUBLISH = {
  department: 'Write the department.',
  location: 'Write the location.',
  employmentType: 'Choose the employment type.',
  summary: 'Write a short summary.',
  description: 'Write the job overview.',
} as const;

/**
 * One entry for each line that holds text: "Cook", an empty line and "  Clean " give Cook and
 * Clean. Absent text gives an empty list.
 */
const linesOf = (text = '') =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

/**
 * Three cases: an open vacancy has an address and a text to post, a paused or closed one has an
 * address and a warning, and the rest have no address. The list relies on that missing url.
 */
function shareOf({ status, slug, title }: VacancyRecord): RecruitmentVacancy['share'] {
  const url = `${CAREERS_URL}/${slug}`;
  if (status === 'OPEN') return { url, post: `We are looking for: ${title}. Apply here: ${url}` };
  if (SHOWN_PUBLICLY.includes(status)) {
    return { url, message: 'The page says that no application is taken now.' };
  }
  return { message: 'This vacancy has no public page.' };
}

/**
 * Pay is shown if it is marked public and at least one bound is set, so a range with just a
 * minimum still appears. A bound of 0 counts as not set.
 */
const previewOf = (vacancy: VacancyRecord): RecruitmentVacancy['preview'] => ({
  ...vacancy,
  employmentTypeLabel: VACANCY_OPTIONS.employmentTypes[vacancy.employmentType],
  workArrangementLabel: VACANCY_OPTIONS.workArrangements[vacancy.workArrangement ?? ''],
  compensation:
    vacancy.compensationPublic && (vacancy.compensationMin || vacancy.compensationMax)
      ? {
          currency: vacancy.compensationCurrency ?? 'UGX',
          min: vacancy.compensationMin,
          max: vacancy.compensationMax,
          periodLabel: VACANCY_OPTIONS.compensationPeriods[vacancy.compensationPeriod ?? ''] ?? '',
        }
      : null,
});

/** What is wrong with a draft, by field. */
function problemsOf({ employmentType, closesAt, opensAt, screeningQuestions }: VacancyRecord) {
  // A CHOICE question needs two options or more; other types need just their text. A vacancy
  // without questions is complete.
  const incomplete = screeningQuestions.some(
    ({ question, type, options = [] }) =>
      !question.trim() || (type === 'CHOICE' && options.length < 2),
  );
  // The dates are compared when both are set, and closing at the very moment of opening is
  // refused.
  return {
    ...(!employmentType && { employmentType: 'Choose the employment type.' }),
    ...(closesAt &&
      opensAt &&
      closesAt <= opensAt && { closesAt: 'It must close after it opens.' }),
    ...(incomplete && { screeningQuestions: 'Write every question, with two choices or more.' }),
  };
}

/**
 * Passes an empty object in silence and otherwise ends the request with the messages by field.
 */
function demandNoProblems(problems: object) {
  if (Object.keys(problems).length > 0) {
    refuse(400, 'This vacancy is not complete.', { fields: problems });
  }
}

/** The platform's job vacancies. */
export const recruitmentVacancies: Area = (app, { recruitment }) => {
  // Gives the stored record itself, so what a handler assigns to it takes effect at once.
  const find = (vacancyId: string | undefined) =>
    recruitment.vacancies.find((one) => one.vacancyId === vacancyId) ??
    refuse(404, 'This vacancy does not exist.');

  // Built for one person: the steps are those that fit both the status and their permissions. For
  // an OPEN vacancy, a holder of VACANCY_PUBLISH is offered Pause, Change the closing date and
  // Close.
  const detailFor = (person: Person, vacancy: VacancyRecord): RecruitmentVacancyDetail => ({
    vacancy: {
      ...vacancy,
      actions: {
        edit: holds(person, 'VACANCY_EDIT') && !['CLOSED', 'ARCHIVED'].includes(vacancy.status),
        duplicate: holds(person, 'VACANCY_EDIT'),
        transitions: Object.entries(MOVES)
          .filter(([, { from, needs }]) => from.includes(vacancy.status) && holds(person, needs))
          .map(([action, { label }]) => ({ action, label })),
      },
      preview: previewOf(vacancy),
      share: shareOf(vacancy),
    },
    history: recruitment.events.filter(({ recordId }) => recordId === vacancy.vacancyId),
  });

  // Call it after the change: it copies the title into the event as it stands then. It raises the
  // version by one, so a vacancy created with version 0 is first answered with version 1.
  const note = (person: Person, vacancy: VacancyRecord, action: string, reason = '') => {
    vacancy.version += 1;
    vacancy.updatedAt = timeAgo(0);
    vacancy.updatedBy = person.name;
    recruitment.record(person, 'VACANCY', `VACANCY_${action}`, {
      recordId: vacancy.vacancyId,
      vacancyTitle: vacancy.title,
      note: reason || null,
    });
  };

  // Returns a new record and leaves the given one alone, so a refusal changes nothing that is
  // stored.
  const written = (vacancy: VacancyRecord, sent: Partial<RecruitmentVacancyWrite>) => {
    // Taken out so that expectedVersion does not end up as a field of the vacancy.
    const { expectedVersion: _, slug, ...texts } = sent;
    // The order matters: the lists must come after the spread of the sent texts, or the raw text
    // would replace them. A locked slug wins over whatever was sent; otherwise it is made from the
    // sent slug or, failing that, from the title.
    const next: VacancyRecord = {
      ...vacancy,
      ...texts,
      slug: vacancy.slugLocked ? vacancy.slug : slugOf(slug || texts.title || ''),
      responsibilities: linesOf(sent.responsibilities),
      requiredQualifications: linesOf(sent.requiredQualifications),
      preferredQualifications: linesOf(sent.preferredQualifications),
    };
    demandNoProblems(problemsOf(next));
    return next;
  };

  app.get('/operations/recruitment/vacancies', (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'VACANCY_VIEW', 'VACANCY_EDIT', 'VACANCY_PUBLISH');
    const { status, q = '' } = c.req.query();
    // Archived vacancies stay out unless their status is asked for.
    const found = recruitment.vacancies.filter(
      (one) =>
        (status ? one.status === status : one.status !== 'ARCHIVED') &&
        mentions(q, `${one.title} ${one.department} ${one.location}`),
    );
    // Counted over all vacancies and not over the matches, so a search does not change the
    // numbers. A status without vacancies has no entry.
    const counts: RecruitmentVacancyList['counts'] = {};
    for (const one of recruitment.vacancies) counts[one.status] = (counts[one.status] ?? 0) + 1;
    return c.json<RecruitmentVacancyList>({
      vacancies: found.map((vacancy) => ({
        ...vacancy,
        share: { public: SHOWN_PUBLICLY.includes(vacancy.status), url: shareOf(vacancy).url },
      })),
      counts,
      can: { create: holds(person, 'VACANCY_EDIT') },
      options: VACANCY_OPTIONS,
      privacyNoticePublished: !!recruitment.careers.page.privacyNoticeBody,
      careers: CAREERS_LINK,
    });
  });

  app.get('/operations/recruitment/vacancies/:id', (c) => {
    permissionHoldersOnly(c.var.person, 'VACANCY_VIEW', 'VACANCY_EDIT', 'VACANCY_PUBLISH');
    return c.json(detailFor(c.var.person, find(c.req.param('id'))));
  });

  app.post('/operations/recruitment/vacancies', async (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'VACANCY_EDIT');
    // The cast covers the fields that the request supplies. screeningQuestions has a default
    // because problemsOf walks through it, and a list that was sent replaces the empty one.
    const vacancy = written(
      {
        vacancyId: randomUUID(),
        version: 0,
        status: 'DRAFT',
        slugLocked: false,
        applicationCount: 0,
        updatedAt: timeAgo(0),
      } as VacancyRecord,
      { screeningQuestions: [], ...(await bodyOf<RecruitmentVacancyWrite>(c)) },
    );
    // Added after written has passed, so a faulty request leaves no half-made vacancy behind.
    recruitment.vacancies.unshift(vacancy);
    note(person, vacancy, 'CREATED');
    return c.json(detailFor(person, vacancy));
  });

  app.put('/operations/recruitment/vacancies/:id', async (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'VACANCY_EDIT');
    const vacancy = find(c.req.param('id'));
    const sent = await bodyOf<RecruitmentVacancyWrite>(c);
    demandVersion(vacancy, sent.expectedVersion);
    // Copies into the same object, so the list keeps its place for it and the record stays the one
    // that find returns.
    Object.assign(vacancy, written(vacancy, sent));
    note(person, vacancy, 'UPDATED');
    return c.json(detailFor(person, vacancy));
  });

  app.post('/operations/recruitment/vacancies/:id/duplicate', (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'VACANCY_EDIT');
    const vacancy = find(c.req.param('id'));
    // A deep copy, so editing the questions or lists of one vacancy does not reach the other. What
    // belongs to the life of the first is reset: status, version, lock, applications, closing date
    // and reason. The slug "driver" becomes "driver-copy" and can still change.
    const copy: VacancyRecord = {
      ...structuredClone(vacancy),
      vacancyId: randomUUID(),
      version: 0,
      status: 'DRAFT',
      slug: `${vacancy.slug}-copy`,
      slugLocked: false,
      applicationCount: 0,
      closeReason: null,
      closesAt: null,
    };
    recruitment.vacancies.unshift(copy);
    note(person, copy, 'DUPLICATED');
    // Answers without the copy, so a client has to read the list again to show it.
    return c.json({});
  });

  app.post('/operations/recruitment/vacancies/:id/actions/:action', async (c) => {
    const { person } = c.var;
    const action = c.req.param('action');
    const vacancy = find(c.req.param('id'));
    const { expectedVersion, reason = '', closesAt } = await bodyOf<VacancyMoveRequest>(c);
    // Looked up first, because the permission to demand comes from the move.
    const move = MOVES[action] ?? refuse(404, 'There is no such step.');
    permissionHoldersOnly(person, move.needs);
    demandVersion(vacancy, expectedVersion);
    // The status may no longer fit the step that the client was offered.
    if (!move.from.includes(vacancy.status)) refuse(409, 'This step is not open any more.');
    if (action === 'close' && reason.trim().length < 3) refuse(400, 'Say why it closes.');
    // Applies to whichever step brings a date, not just to extend-deadline. An empty or null date
    // passes.
    if (closesAt && closesAt < timeAgo(0)) {
      refuse(400, 'Check the closing date.', { fields: { closesAt: 'It has passed already.' } });
    }
    // Checked for this step alone; resume and reopen start from statuses that follow publication.
    if (action === 'publish') {
      if (!recruitment.careers.page.privacyNoticeBody) {
        refuse(409, 'Publish the recruitment privacy notice first.');
      }
      demandNoProblems(
        Object.fromEntries(
          Object.entries(NEEDED_TO_PUBLISH).filter(
            ([name]) => !vacancy[name as keyof typeof NEEDED_TO_PUBLISH],
          ),
        ),
      );
      // From now on the address stays the same when the title is edited, so links already shared
      // keep working.
      vacancy.slugLocked = true;
    }
    // extend-deadline has no target, so its vacancy stays OPEN or PAUSED.
    vacancy.status = move.to ?? vacancy.status;
    // Each step other than close clears the reason, so a reopened vacancy does not carry an old
    // one.
    vacancy.closeReason = action === 'close' ? reason : null;
    // Left out, the date stays as it is; sent as null, it is removed.
    if (closesAt !== undefined) vacancy.closesAt = closesAt;
    // For extend-deadline this records the event VACANCY_EXTEND_DEADLINE.
    note(person, vacancy, action.toUpperCase().replaceAll('-', '_'), reason);
    return c.json(detailFor(person, vacancy));
  });
};
