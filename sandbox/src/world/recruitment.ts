/*
 * Holds the state of staff recruitment: vacancies, emails, settings, the careers page, access
 * grants and a history of events. The constructor derives the grants from people's profiles and
 * fills the history with past vacancies and applications; record then adds new events at the
 * front. The functions after the class are the checks to call before a change: one for the
 * person's permissions, one for the version of the record.
 */
import { randomUUID } from 'node:crypto';
import type {
  RecruitmentEvent,
  RecruitmentGrant,
  RecruitmentPermission,
  RecruitmentTiles,
} from '../../../operations-app/api/recruitment/recruitmentRecords';
import { DAY, timeAgo } from '../ago';
import {
  CAREERS_DRAFT,
  CAREERS_PAGE,
  createRecruitmentEmails,
  PERMISSION_LABELS,
  RECRUITMENT_SETTINGS,
} from '../data/recruitment';
import { createVacancies } from '../data/vacancies';
import { refuse } from '../refusal';
import type { Person } from './people';

type EventKind = 'APPLICATION' | 'VACANCY' | 'CONTENT' | 'ACCESS' | 'SETTINGS';

type RecordedEvent = RecruitmentEvent & { kind: EventKind; recordId?: string };

type Grant = RecruitmentGrant & { operatorId: string; permission: RecruitmentPermission };

/** So many that the history has a second page. */
const OLDER_APPLICATIONS = 110;

/** The hiring of staff, shared by the areas of vacancies and of applications. */
export class Recruitment {
  vacancies = createVacancies();
  emails = createRecruitmentEmails();
  /**
   * A deep copy, as are the careers draft and page, so that edits do not reach the imported sample
   * data.
   */
  settings = structuredClone(RECRUITMENT_SETTINGS);
  careers = {
    version: 4,
    draft: structuredClone(CAREERS_DRAFT),
    page: structuredClone(CAREERS_PAGE),
    publishedAt: timeAgo(30 * DAY),
    publishedBy: 'Joseph Okello',
  };
  /**
   * Built from the profiles once, at the start. holds reads the profile and not this list, so a
   * grant added here alone gives nobody access.
   */
  grants: Grant[];
  /** The newest first. */
  events: RecordedEvent[];
  /** The dashboard's counts of applications, set by their own area. */
  applicationTiles: (person: Person) => RecruitmentTiles = () => ({});

  constructor(people: Readonly<Record<string, Person>>) {
    this.grants = Object.values(people).flatMap(({ id, profile }) =>
      (profile.recruitment?.permissions ?? []).map((code) => {
        const permission = code as RecruitmentPermission;
        return {
          grantId: `${id}-${code}`,
          operatorId: id,
          permission,
          label: PERMISSION_LABELS[permission],
          grantedBy: 'Grace Namuli',
          grantedAt: timeAgo(60 * DAY),
        };
      }),
    );
    // Fields are initialised before the constructor's body runs, so the vacancies are there
    // already.
    const written = this.vacancies.map((vacancy) => ({
      eventId: randomUUID(),
      kind: 'VACANCY' as const,
      recordId: vacancy.vacancyId,
      action: 'VACANCY_CREATED',
      at: vacancy.updatedAt,
      by: vacancy.updatedBy,
      vacancyTitle: vacancy.title,
    }));
    // Runs from VR-1200, ten days ago, back to VR-1091, 119 days ago.
    const applied = Array.from({ length: OLDER_APPLICATIONS }, (_, place) => ({
      eventId: randomUUID(),
      kind: 'APPLICATION' as const,
      action: 'APPLICATION_SUBMITTED',
      at: timeAgo((10 + place) * DAY),
      by: 'The candidate',
      reference: `VR-${1200 - place}`,
      vacancyTitle: 'Warehouse Intern',
    }));
    this.events = [...written, ...applied];
  }

  record(
    person: Person,
    kind: EventKind,
    action: string,
    about: Partial<Pick<RecordedEvent, 'recordId' | 'note' | 'reference' | 'vacancyTitle'>> = {},
  ): void {
    // The history stores the person's name, not their id.
    this.events.unshift({
      eventId: randomUUID(),
      kind,
      action,
      at: timeAgo(0),
      by: person.name,
      ...about,
    });
  }
}

/**
 * One of the permissions is enough. A person without recruitment access holds none, and a call
 * that names no permission gives false, so permissionHoldersOnly would then refuse everybody.
 */
export const holds = ({ profile }: Person, ...permissions: RecruitmentPermission[]): boolean =>
  permissions.some((one) => profile.recruitment?.permissions?.includes(one));

/** Ends the request unless the person holds one of them. */
export function permissionHoldersOnly(person: Person, ...permissions: RecruitmentPermission[]) {
  if (!holds(person, ...permissions)) refuse(403, 'Your recruitment access does not cover this.');
}

/** Ends the request when the record has moved on since the worker read it. */
export function demandVersion(record: { version: number }, expected: number | undefined) {
  // A request without a version is refused too. This only compares; raising the version after the
  // change is up to the caller.
  if (expected !== record.version) {
    refuse(409, 'Somebody else changed this meanwhile. Read it again before you go on.');
  }
}
