/*
 * Takes an application from the drafted offer through the recommendation and the decision to the
 * answer of the candidate and the hire. Progress is kept in three places that must agree: the
 * status of the application, of its offer and of its pending recommendation, so a step updates
 * those it touches together. Which step is open is decided by jobs.rightsOf, asked before each
 * write along with the version. The plain steps share one helper that checks, changes, reports and
 * answers, while preparing an offer and deciding on a recommendation have handlers of their own.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import type {
  ApplicationRights,
  ApplicationStatus,
  OfferRequest,
  RecruitmentApprovalQueue,
} from '../../../../operations-app/api/recruitment/recruitmentRecords';
import { DAY_MS, minutesAgo, timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import { type JobApplication, POSTS } from '../../data/jobApplications';
import { refuse } from '../../refusal';
import { offerOf, pendingIn } from '../../world/jobApplications';
import { demandVersion, holds, permissionHoldersOnly } from '../../world/recruitment';

/**
 * The body fields of all the plain steps in one type. Handlers receive it as Partial, so each must
 * cope with a field that was not sent.
 */
interface Sent {
  expectedVersion: number;
  reason: string;
  summary: string;
  response: 'ACCEPTED' | 'DECLINED';
}

type Decision = 'APPROVE' | 'DECLINE' | 'RETURN';

/**
 * For each decision, the new status of the recommendation and then that of the application. RETURN
 * marks the recommendation RETURNED and sends the application back to FINAL_REVIEW.
 */
const DECIDED: Readonly<Record<Decision, readonly [string, ApplicationStatus]>> = {
  APPROVE: ['APPROVED', 'OFFER_APPROVED'],
  DECLINE: ['DECLINED', 'REJECTED'],
  RETURN: ['RETURNED', 'FINAL_REVIEW'],
};

/** From the offer over the CEO's decision to the confirmed hire. */
export const recruitmentHiring: Area = (app, world) => {
  const { jobApplications: jobs, people, workforce } = world;
  // The gate before each change here: first the version the client read, then the right of this
  // person on this application in its present state. Both must pass before anything is written.
  const allowed = (
    c: Context<Asking>,
    application: JobApplication,
    right: keyof ApplicationRights,
    { expectedVersion }: Partial<Sent>,
  ) => {
    demandVersion(application, expectedVersion);
    if (!jobs.rightsOf(c.var.person, application)[right]) refuse(409, 'This step is not open.');
  };
  // Does nothing when the application has no offer, so callers need not test for one.
  const setOffer = (application: JobApplication, status: string) => {
    const offer = offerOf(application);
    if (offer) offer.status = status;
  };
  // Likewise harmless when no recommendation is pending.
  const endRecommendation = (application: JobApplication) => {
    const pending = pendingIn(application);
    if (pending) pending.status = 'WITHDRAWN';
  };

  app.put('/operations/recruitment/applications/:id/offer', async (c) => {
    const { person } = c.var;
    const application = jobs.find(person, c.req.param('id'));
    const sent = await bodyOf<OfferRequest>(c);
    allowed(c, application, 'prepareOffer', sent);
    const { jobTitle = '', terms = '', compensationAmount: amount } = sent;
    // Holds an entry for each faulty field and nothing for a good one, so an empty object means
    // that the offer can be saved. The amount may be left out; "1500.50" passes, "1,500" and "-5"
    // do not.
    const fields = {
      ...(!jobTitle.trim() && { jobTitle: 'Write the position.' }),
      ...(terms.trim().length < 10 && { terms: 'Write the terms.' }),
      ...(amount && !/^\d+(\.\d+)?$/.test(amount) && { compensationAmount: 'Check the amount.' }),
    };
    if (Object.keys(fields).length > 0) refuse(400, 'Check the offer.', { fields });
    // Must come before the new offer is added, while an older one is still all that can be found;
    // otherwise the fresh draft could be marked instead.
    setOffer(application, 'SUPERSEDED');
    // A recommendation stood for the offer now replaced, so it must not stay open for a decision.
    endRecommendation(application);
    application.status = 'FINAL_REVIEW';
    // Newest first, and older versions stay in the list: with two stored, the new one is number 3.
    // The amount "1200000" in USD for MONTH reads "USD 1,200,000 a month". termsHash is a random
    // id and not computed from the terms, so it differs for each version even when the text is the
    // same; the decision compares it.
    application.offers.unshift({
      versionNo: application.offers.length + 1,
      status: 'DRAFT',
      jobTitle,
      startDate: sent.startDate,
      compensationAmount: amount,
      compensationCurrency: sent.compensationCurrency,
      compensationPeriod: sent.compensationPeriod,
      compensation:
        amount &&
        `${sent.compensationCurrency} ${Number(amount).toLocaleString('en')} a ${sent.compensationPeriod?.toLowerCase()}`,
      terms,
      termsHash: randomUUID(),
      createdBy: person.name,
      createdAt: timeAgo(0),
    });
    jobs.changed(person, application, 'OFFER_PREPARED');
    return c.json(jobs.recordFor(person, application));
  });

  /** Adds one step that HR takes with an application. */
  const step = (
    address: string,
    right: keyof ApplicationRights,
    take: (application: JobApplication, sent: Partial<Sent>, c: Context<Asking>) => string,
  ) =>
    app.post(`/operations/recruitment/applications/:id/${address}`, async (c) => {
      const { person } = c.var;
      const application = jobs.find(person, c.req.param('id'));
      const sent = await bodyOf<Sent>(c);
      // Checked before take runs, so the steps below hold no checks of their own.
      allowed(c, application, right, sent);
      // take is evaluated first as an argument: the application has changed by the time
      // jobs.changed is called, and the returned text names the event.
      jobs.changed(person, application, take(application, sent, c), sent.reason);
      return c.json(jobs.recordFor(person, application));
    });

  step('recommendation', 'submitRecommendation', (application, { summary }, c) => {
    application.recommendations.unshift({
      recommendationId: randomUUID(),
      status: 'PENDING',
      recommendedBy: c.var.person.name,
      recommendedAt: timeAgo(0),
      summary,
    });
    application.status = 'AWAITING_CEO_APPROVAL';
    // The offer follows the application: PROPOSED while the decision is awaited, DRAFT again if
    // the recommendation is withdrawn.
    setOffer(application, 'PROPOSED');
    return 'HIRE_RECOMMENDED';
  });

  step('recommendation/withdraw', 'withdrawRecommendation', (application) => {
    endRecommendation(application);
    application.status = 'FINAL_REVIEW';
    setOffer(application, 'DRAFT');
    return 'RECOMMENDATION_WITHDRAWN';
  });

  step('offer/issue', 'issueOffer', (application) => {
    application.status = 'OFFER_ISSUED';
    // Sets the time of issue along with the status, which setOffer cannot do. Without an offer the
    // values land in a throwaway object.
    Object.assign(offerOf(application) ?? {}, { status: 'ISSUED', issuedAt: timeAgo(0) });
    jobs.email(application, 'Your offer from Vemora');
    return 'OFFER_ISSUED';
  });

  // A missing response counts as DECLINED. ACCEPTED gives the application OFFER_ACCEPTED and the
  // offer ACCEPTED.
  step('offer/response', 'recordOfferResponse', (application, { response = 'DECLINED' }) => {
    application.status = `OFFER_${response}`;
    setOffer(application, response);
    return `OFFER_${response}`;
  });

  // Back to FINAL_REVIEW, the status in which a new offer is also prepared.
  step('offer/rescind', 'rescindOffer', (application) => {
    application.status = 'FINAL_REVIEW';
    setOffer(application, 'WITHDRAWN');
    return 'OFFER_TAKEN_BACK';
  });

  step('hire', 'confirmHire', (application, _, c) => {
    application.status = 'HIRED';
    // The candidate is matched by the exact email address, among people who have an account.
    const candidate = Object.values(people).find(
      ({ email, account }) => account && email === application.candidate.email,
    );
    const post = POSTS[application.vacancyId];
    // Without a matching account or a titled post, the application still becomes HIRED, but nobody
    // is appointed.
    if (candidate && post?.title) {
      const modules = workforce.titleModules[post.title];
      workforce.appoint(c.var.person, candidate, post, modules, `Hired: ${application.reference}`);
      candidate.account = 'OPERATOR';
      // They sign in anew, and then as a worker.
      world.endSessions(({ personId }) => personId === candidate.id);
    }
    return 'HIRED';
  });

  app.get('/operations/recruitment/approvals', (c) => {
    const { person } = c.var;
    permissionHoldersOnly(person, 'FINAL_APPROVAL', 'HR_RECOMMEND');
    // One row for each recommendation, so an application recommended twice appears twice. Waiting
    // days are rounded down: 47 hours count as 1 day. They are null once the recommendation is no
    // longer pending.
    const rows = jobs.visibleTo(person).flatMap((application) =>
      application.recommendations.map((one) => ({
        ...one,
        applicationId: application.applicationId,
        candidateName: application.candidate.fullName,
        vacancyTitle: application.vacancy.title,
        reference: application.reference,
        department: application.department,
        waitingDays:
          one.status === 'PENDING'
            ? Math.floor((minutesAgo(0) - Date.parse(one.recommendedAt)) / DAY_MS)
            : null,
      })),
    );
    // A withdrawn recommendation is neither pending nor dated with a decision, so it appears in
    // neither list.
    return c.json<RecruitmentApprovalQueue>({
      canDecide: holds(person, 'FINAL_APPROVAL'),
      waiting: rows.filter(({ status }) => status === 'PENDING'),
      decided: rows.filter(({ decidedAt }) => decidedAt),
    });
  });

  app.post('/operations/recruitment/approvals/:id/decision', async (c) => {
    const { person } = c.var;
    // The id is that of the recommendation, not of the application. One that is decided, withdrawn
    // or unknown to this person finds nothing and gets the same 409.
    const application =
      jobs
        .visibleTo(person)
        .find((one) => pendingIn(one)?.recommendationId === c.req.param('id')) ??
      refuse(409, 'This recommendation has been decided already.');
    const sent = await bodyOf<{
      decision: Decision;
      comment: string;
      offerTermsHash: string;
      expectedVersion: number;
    }>(c);
    allowed(c, application, 'decide', sent);
    // The decision must be about the offer that was read: a newly prepared one carries another
    // termsHash.
    if (sent.offerTermsHash !== offerOf(application)?.termsHash) {
      refuse(409, 'The terms of the offer have changed. Read them again.');
    }
    // A missing decision counts as RETURN, the choice that neither hires nor rejects.
    const [status, next] = DECIDED[sent.decision ?? 'RETURN'];
    Object.assign(pendingIn(application) ?? {}, {
      status,
      decidedAt: timeAgo(0),
      decidedBy: person.name,
      decisionComment: sent.comment,
    });
    application.status = next;
    if (next === 'REJECTED') application.declineReason = sent.comment;
    // Approval alone moves the offer on; declining and returning both put it back to DRAFT.
    setOffer(application, status === 'APPROVED' ? 'APPROVED' : 'DRAFT');
    jobs.changed(person, application, `HIRE_${status}`, sent.comment);
    return c.json(jobs.recordFor(person, application));
  });
};
