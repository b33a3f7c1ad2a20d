/*
 * Keeps the job applications of the sandbox and works out, for each worker, which of them they see
 * and what they may do with them. Rights come from three things together: the permissions of the
 * worker, the assignments on the application and its status. Events and emails are not held here
 * but written into the shared `Recruitment` object, from which `recordFor` reads them back. Any
 * new assignment has to be followed by `followAssignments`, which carries it over into the
 * profiles.
 */
import { randomUUID } from 'node:crypto';
import type {
  ApplicationMove,
  ApplicationRights,
  ApplicationStatus,
  RecruitmentApplication,
  RecruitmentApplicationRow,
} from '../../../operations-app/api/recruitment/recruitmentRecords';
import { timeAgo } from '../ago';
import {
  createJobApplications,
  type Interview,
  type JobApplication,
} from '../data/jobApplications';
import { refuse } from '../refusal';
import type { Person } from './people';
import { holds, type Recruitment } from './recruitment';

/** How each status reads, and what comes next in it. */
const STATUSES: Readonly<Record<ApplicationStatus, readonly [label: string, next?: string]>> = {
  SUBMITTED: ['Received', 'Start the screening'],
  SCREENING: ['Screening', 'Record the screening result'],
  SHORTLISTED: ['Shortlisted', 'Invite to an interview'],
  INTERVIEW: ['Interview', 'Hold the interviews'],
  FINAL_REVIEW: ['Final review', 'Prepare the offer and recommend the hire'],
  AWAITING_CEO_APPROVAL: ['Awaiting CEO approval', 'The CEO decides'],
  OFFER_APPROVED: ['Offer approved', 'Send the offer'],
  OFFER_ISSUED: ['Offer sent', 'Record the answer of the candidate'],
  OFFER_ACCEPTED: ['Offer accepted', 'Confirm the hire'],
  HIRED: ['Hired'],
  OFFER_DECLINED: ['Offer declined', 'End the recruitment'],
  REJECTED: ['Not selected'],
  WITHDRAWN: ['Withdrawn'],
};

/**
 * OFFER_DECLINED is left out, because `end-recruitment` still leads on from it to REJECTED.
 */
const TERMINAL: readonly ApplicationStatus[] = ['HIRED', 'REJECTED', 'WITHDRAWN'];
/**
 * From these a candidate can still be rejected or withdraw by a plain move; from
 * AWAITING_CEO_APPROVAL on, neither move is offered.
 */
const UNDECIDED: readonly ApplicationStatus[] = [
  'SUBMITTED',
  'SCREENING',
  'SHORTLISTED',
  'INTERVIEW',
  'FINAL_REVIEW',
];
/** An offer that was approved and not yet fulfilled. */
const OFFERED: readonly ApplicationStatus[] = ['OFFER_APPROVED', 'OFFER_ISSUED', 'OFFER_ACCEPTED'];

/**
 * Each status stands in exactly one stage. The keys are plain strings, so the type does not demand
 * a place for a new status: it has to be added here by hand.
 */
export const STAGES: Readonly<Record<string, readonly ApplicationStatus[]>> = {
  screening: ['SUBMITTED', 'SCREENING'],
  shortlisted: ['SHORTLISTED'],
  interview: ['INTERVIEW'],
  decision: ['FINAL_REVIEW', 'AWAITING_CEO_APPROVAL'],
  offer: OFFERED,
  closed: [...TERMINAL, 'OFFER_DECLINED'],
};

/**
 * `needs` is spread last, so it overrides the two defaults of false.
 */
const move = (
  code: string,
  label: string,
  from: readonly ApplicationStatus[],
  to: ApplicationStatus,
  needs: Partial<ApplicationMove> = {},
) => ({ move: code, label, from, to, needsReason: false, emailsCandidate: false, ...needs });

/**
 * Only the plain changes of status stand here. Nothing in this table leads to approval, an offer
 * or a hire; `rightsOf` grants those steps one by one. An application in SCREENING, for example,
 * gets `shortlist`, `withdraw` and `reject`.
 */
const MOVES = [
  move('start-screening', 'Start screening', ['SUBMITTED'], 'SCREENING'),
  move('shortlist', 'Shortlist', ['SCREENING'], 'SHORTLISTED', { emailsCandidate: true }),
  move('interview', 'Move to interviews', ['SHORTLISTED'], 'INTERVIEW'),
  move('final-review', 'Move to final review', ['INTERVIEW'], 'FINAL_REVIEW'),
  move('return-to-interviews', 'Return to interviews', ['FINAL_REVIEW'], 'INTERVIEW', {
    needsReason: true,
  }),
  move('withdraw', 'Candidate withdrew', UNDECIDED, 'WITHDRAWN', { needsReason: true }),
  move('end-recruitment', 'End the recruitment', ['OFFER_DECLINED'], 'REJECTED', {
    needsReason: true,
  }),
  move('reject', 'Reject', UNDECIDED, 'REJECTED', { needsReason: true, emailsCandidate: true }),
];

const isGone = ({ status }: { status: string }) => ['SUPERSEDED', 'WITHDRAWN'].includes(status);
const isPending = ({ status }: { status: string }) => status === 'PENDING';

/**
 * The first offer that still counts, whatever its status apart from the two that `isGone` names;
 * undefined when there is none.
 */
export const offerOf = ({ offers }: JobApplication) => offers.find((one) => !isGone(one));
export const pendingIn = ({ recommendations }: JobApplication) => recommendations.find(isPending);
export const isNamedOn = ({ id }: Person, { assignments }: JobApplication) =>
  assignments.some(({ operatorId }) => operatorId === id);

/** Who applied for the platform's vacancies, and how far each has come. */
export class JobApplications {
  all = createJobApplications();
  #people: readonly Person[];
  #hiring: Recruitment;

  /**
   * `Object.values` makes a new list of the same person objects: changes to a profile here are
   * seen wherever that person is used, but somebody added to `people` later is not found.
   */
  constructor(people: Readonly<Record<string, Person>>, hiring: Recruitment) {
    this.#people = Object.values(people);
    this.#hiring = hiring;
    const received = this.all.map(({ applicationId, submittedAt, reference, vacancy }) => ({
      eventId: randomUUID(),
      kind: 'APPLICATION' as const,
      recordId: applicationId,
      action: 'APPLICATION_SUBMITTED',
      at: submittedAt,
      by: 'The candidate',
      reference,
      vacancyTitle: vacancy.title,
    }));
    // The newest event comes first. The times are compared as text, so all of them must share one
    // format whose text order is also the order in time.
    hiring.events = [...hiring.events, ...received].sort((a, b) => b.at.localeCompare(a.at));
    this.followAssignments();
  }

  /** Whoever is named on an application sees it, and so the desk. */
  followAssignments() {
    for (const person of this.#people) {
      const assigned = this.all.some((one) => isNamedOn(person, one));
      const { recruitment } = person.profile;
      // Whoever has neither an assignment nor recruitment rights stays without a recruitment
      // profile.
      if (!assigned && !recruitment) continue;
      // The order matters: the defaults fill gaps, rights already held override them, and
      // `assigned` comes last so that a value from an earlier run is replaced.
      person.profile.recruitment = {
        permissions: [],
        canManageAccess: false,
        ...recruitment,
        assigned,
      };
    }
  }

  /**
   * There are three ways in: the right to view candidates, being named on the application, or the
   * right of final approval. The last opens only applications with at least one recommendation,
   * and also counts those already decided.
   */
  visibleTo(person: Person): JobApplication[] {
    return this.all.filter(
      (one) =>
        holds(person, 'CANDIDATE_VIEW') ||
        isNamedOn(person, one) ||
        (holds(person, 'FINAL_APPROVAL') && one.recommendations.length > 0),
    );
  }

  /**
   * An application that exists but is hidden from this person gets the same 404 as one that does
   * not exist.
   */
  find(person: Person, applicationId: string | undefined): JobApplication {
    return (
      this.visibleTo(person).find((one) => one.applicationId === applicationId) ??
      refuse(404, 'There is no such application.')
    );
  }

  name(application: JobApplication, operatorId: string | undefined, role: string) {
    const person =
      this.#people.find(({ id }) => id === operatorId) ?? refuse(404, 'There is no such worker.');
    // Person and role are compared together: the same worker may be both reviewer and interviewer,
    // but naming them twice in one role adds nothing.
    const named = application.assignments.some(
      (one) => one.operatorId === person.id && one.role === role,
    );
    if (named) return;
    application.assignments.push({
      assignmentId: randomUUID(),
      operatorId: person.id,
      name: person.name,
      role,
      assignedAt: timeAgo(0),
    });
    // Without this, a worker named for the first time would have no recruitment profile, or one
    // that still says they are not assigned.
    this.followAssignments();
  }

  /**
   * Raises the version and writes the event in one step, so that the history keeps up with the
   * version. An empty note is stored as null.
   */
  changed(person: Person, application: JobApplication, action: string, note?: string) {
    application.version += 1;
    this.#hiring.record(person, 'APPLICATION', `APPLICATION_${action}`, {
      recordId: application.applicationId,
      reference: application.reference,
      vacancyTitle: application.vacancy.title,
      note: note || null,
    });
  }

  /**
   * A candidate without an address gets no email, and the caller is not told. A new email waits as
   * PENDING at the front of the list; the negative age puts its next attempt a little into the
   * future.
   */
  email({ candidate }: JobApplication, subject: string) {
    if (!candidate.email) return;
    this.#hiring.emails.unshift({
      emailId: randomUUID(),
      subject,
      recipientKind: 'CANDIDATE',
      to: candidate.email,
      status: 'PENDING',
      createdAt: timeAgo(0),
      attempts: 0,
      nextAttemptAt: timeAgo(-0.2),
    });
  }

  /**
   * The moves still carry `from` here; `rightsOf` takes it off before they are sent out.
   */
  movesFor(person: Person, { status }: JobApplication) {
    return holds(person, 'APPLICATION_REVIEW')
      ? MOVES.filter(({ from }) => from.includes(status))
      : [];
  }

  /**
   * Most rights need an application that is still open, a permission and sometimes a certain
   * status. With HR_RECOMMEND in FINAL_REVIEW, for example, `prepareOffer` is true, while
   * `submitRecommendation` also waits for an offer that still counts. `seeNotes` outlasts the end
   * of the recruitment, and `decide` follows the pending recommendation rather than the status.
   */
  rightsOf(person: Person, application: JobApplication): ApplicationRights {
    const { status } = application;
    const open = !TERMINAL.includes(status);
    const recruits = open && holds(person, 'HR_RECOMMEND');
    const reviews = open && holds(person, 'APPLICATION_REVIEW');
    const manages = open && holds(person, 'INTERVIEW_MANAGE');
    const offered = OFFERED.includes(status);
    return {
      moves: this.movesFor(person, application).map(({ from: _, ...one }) => one),
      assignReviewer: reviews,
      assignInterviewer: manages,
      recordScreening: reviews,
      seeNotes: holds(person, 'CANDIDATE_VIEW') || isNamedOn(person, application),
      writeNotes: open && (reviews || isNamedOn(person, application)),
      scheduleInterview: manages && ['SHORTLISTED', 'INTERVIEW'].includes(status),
      manageInterviews: manages,
      prepareOffer:
        recruits && ['FINAL_REVIEW', 'AWAITING_CEO_APPROVAL', 'OFFER_APPROVED'].includes(status),
      submitRecommendation: recruits && status === 'FINAL_REVIEW' && !!offerOf(application),
      withdrawRecommendation: recruits && status === 'AWAITING_CEO_APPROVAL',
      issueOffer: recruits && status === 'OFFER_APPROVED',
      recordOfferResponse: recruits && status === 'OFFER_ISSUED',
      confirmHire: recruits && status === 'OFFER_ACCEPTED',
      rescindOffer: recruits && offered,
      // Nobody approves what they recommended themselves.
      decide:
        holds(person, 'FINAL_APPROVAL') &&
        !!pendingIn(application) &&
        pendingIn(application)?.recommendedBy !== person.name,
      messageCandidate: open && holds(person, 'CANDIDATE_EMAIL'),
    };
  }

  rowOf(application: JobApplication): RecruitmentApplicationRow {
    // The statuses in which a recruitment ends have no second entry, so `nextAction` becomes null
    // for them.
    const [statusLabel, nextAction = null] = STATUSES[application.status];
    return {
      applicationId: application.applicationId,
      candidateName: application.candidate.fullName,
      reference: application.reference,
      vacancyTitle: application.vacancy.title,
      submittedAt: application.submittedAt,
      status: application.status,
      statusLabel,
      assignedReviewer: application.assignments.find(({ role }) => role === 'REVIEWER')?.name,
      nextAction,
    };
  }

  /**
   * Expects an application that this person may see, as `find` gives it: `viaApproval` is simply
   * what remains when neither the view right nor an assignment explains the access.
   */
  recordFor(person: Person, application: JobApplication): RecruitmentApplication {
    const { applicationId, status, candidate } = application;
    const seesAll = holds(person, 'CANDIDATE_VIEW');
    const named = isNamedOn(person, application);
    const can = this.rightsOf(person, application);
    const { statusLabel, assignedReviewer, nextAction } = this.rowOf(application);
    const mayOpenFiles = seesAll || named;
    // The whole application is spread first and the fields below replace parts of it. A new field
    // that not everybody may read therefore needs its own line here, or it goes out to every
    // viewer.
    return {
      ...application,
      statusLabel,
      assignedReviewer,
      nextAction,
      terminal: TERMINAL.includes(status),
      viewing: { viaAssignment: !seesAll && named, viaApproval: !seesAll && !named },
      documents: mayOpenFiles ? application.documents : [],
      documentsHidden: !mayOpenFiles,
      notes: can.seeNotes ? application.notes : [],
      interviews: application.interviews.map((one) => interviewFor(person, one)),
      emails: seesAll ? this.#hiring.emails.filter(({ to }) => to === candidate.email) : [],
      timeline: seesAll
        ? this.#hiring.events.filter(({ recordId }) => recordId === applicationId)
        : [],
      can,
    };
  }
}

/** Interviewers don't read what the others think before the interview is decided. */
function interviewFor(person: Person, interview: Interview) {
  const readsAll = holds(person, 'INTERVIEW_MANAGE', 'HR_RECOMMEND', 'FINAL_APPROVAL');
  // `mine` has to be worked out before the filter uses it. It also takes the place of
  // `operatorId`, which is dropped from each entry of the feedback.
  return {
    ...interview,
    feedback: interview.feedback
      .map(({ operatorId, ...entry }) => ({ ...entry, mine: operatorId === person.id }))
      .filter(({ mine }) => mine || readsAll),
    canGiveFeedback:
      interview.status !== 'CANCELLED' &&
      interview.interviewers.some(({ operatorId }) => operatorId === person.id),
  };
}
