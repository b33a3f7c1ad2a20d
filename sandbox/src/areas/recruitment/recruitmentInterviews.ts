/*
 * Lists, plans, changes and closes interviews and gathers the feedback of the interviewers.
 * Interviews live inside their applications, so they are looked up through the applications a
 * person can see and handled as a pair with the parent. Planning demands the version of the
 * application; changing and closing demand that of the interview, which rises with each change,
 * feedback included. Each write ends by reporting the change on the application and answering with
 * its whole record.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import type {
  InterviewAdvice,
  InterviewRequest,
  InterviewStatus,
  RecruitmentInterviewList,
} from '../../../../operations-app/api/recruitment/recruitmentRecords';
import { timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { demandVersion, holds, permissionHoldersOnly } from '../../world/recruitment';

/**
 * Returns an entry for each faulty field and an empty object when all is well. A missing time
 * becomes an empty text, which sorts before every timestamp and so counts as passed. The duration
 * is tested as "not 5 or more", so a value that is no number fails too; 4 fails, 5 passes.
 */
const problemsOf = (sent: Partial<InterviewRequest>) => ({
  ...((sent.scheduledAt ?? '') < timeAgo(0) && { scheduledAt: 'This time has passed.' }),
  ...(!((sent.durationMinutes ?? 0) >= 5) && { durationMinutes: 'Plan 5 minutes or more.' }),
  ...(!sent.candidateInstructions?.trim() && {
    candidateInstructions: 'Tell the candidate where to come or how to join.',
  }),
  ...(!sent.interviewerIds?.length && { interviewerIds: 'Choose an interviewer.' }),
});

/** The interviews of candidates. */
export const recruitmentInterviews: Area = (app, { people, jobApplications: jobs }) => {
  // Keeps the application beside each interview, since changes are reported on it and answers are
  // built from it.
  const ofAll = (c: Context<Asking>) =>
    jobs
      .visibleTo(c.var.person)
      .flatMap((application) =>
        application.interviews.map((interview) => ({ application, interview })),
      );
  // An interview on an application that the caller cannot see gets the same 404 as one that does
  // not exist.
  const asked = (c: Context<Asking>) =>
    ofAll(c).find(({ interview }) => interview.interviewId === c.req.param('id')) ??
    refuse(404, 'There is no such interview.');

  app.get('/operations/recruitment/interviews', (c) => {
    const { person } = c.var;
    const seesAll = holds(person, 'INTERVIEW_MANAGE');
    const isPast = ({ scheduledAt }: { scheduledAt: string }) => scheduledAt < timeAgo(0);
    const interviews = ofAll(c).filter(({ interview }) => {
      // Without INTERVIEW_MANAGE, a person gets just the interviews that name them as interviewer.
      const named = interview.interviewers.some(({ operatorId }) => operatorId === person.id);
      // Over means closed or past its start. A cancelled interview planned for tomorrow is
      // therefore listed under past, as is one from yesterday that is still SCHEDULED; the latter
      // is also flagged needsClosing.
      const over = interview.status !== 'SCHEDULED' || isPast(interview);
      // Any other value of when, or none, gives the interviews still ahead.
      return (seesAll || named) && over === (c.req.query('when') === 'past');
    });
    // The spread comes first so that the fields after it win: interviewers becomes a plain list of
    // names. With two interviewers and one answer, feedback reads 1 given of 2 expected.
    return c.json<RecruitmentInterviewList>({
      seesAll,
      interviews: interviews.map(({ application, interview }) => ({
        ...interview,
        applicationId: application.applicationId,
        candidateName: application.candidate.fullName,
        vacancyTitle: application.vacancy.title,
        reference: application.reference,
        interviewers: interview.interviewers.map(({ name }) => name),
        feedbackGiven: interview.feedback.length,
        feedbackExpected: interview.interviewers.length,
        myFeedbackMissing:
          interview.interviewers.some(({ operatorId }) => operatorId === person.id) &&
          !interview.feedback.some(({ operatorId }) => operatorId === person.id),
        needsClosing: interview.status === 'SCHEDULED' && isPast(interview),
      })),
    });
  });

  // Turns a request into the fields to store, or refuses it. It changes nothing itself, so callers
  // run it before they touch a record.
  const fieldsOf = (sent: Partial<InterviewRequest>) => {
    const fields = problemsOf(sent);
    if (Object.keys(fields).length > 0) refuse(400, 'Check the interview.', { fields });
    // After the checks above, just the default for type can take effect; the others satisfy the
    // compiler, as a missing time, duration or interviewer has been refused already.
    const { type = 'VIDEO', scheduledAt = '', durationMinutes = 0, interviewerIds = [] } = sent;
    return {
      type,
      scheduledAt,
      durationMinutes,
      candidateInstructions: sent.candidateInstructions,
      internalNotes: sent.internalNotes,
      interviewers: interviewerIds.map((operatorId) => ({
        operatorId,
        name: people[operatorId as keyof typeof people]?.name ?? refuse(404, 'No such worker.'),
      })),
    };
  };

  app.post('/operations/recruitment/applications/:id/interviews', async (c) => {
    const { person } = c.var;
    const application = jobs.find(person, c.req.param('id'));
    permissionHoldersOnly(person, 'INTERVIEW_MANAGE');
    const sent = await bodyOf<InterviewRequest>(c);
    demandVersion(application, sent.expectedVersion);
    // Before the interview is added, so that a bad field or an unknown worker leaves the
    // application unchanged.
    const fields = fieldsOf(sent);
    application.interviews.unshift({
      ...fields,
      interviewId: randomUUID(),
      version: 1,
      status: 'SCHEDULED',
      feedback: [],
    });
    // The interviewers are named on the application as well, not just on the interview.
    for (const { operatorId } of fields.interviewers) {
      jobs.name(application, operatorId, 'INTERVIEWER');
    }
    jobs.email(application, 'Your interview at Vemora');
    jobs.changed(person, application, 'INTERVIEW_ARRANGED');
    return c.json(jobs.recordFor(person, application));
  });

  app.put('/operations/recruitment/interviews/:id', async (c) => {
    const { person } = c.var;
    const { application, interview } = asked(c);
    permissionHoldersOnly(person, 'INTERVIEW_MANAGE');
    const sent = await bodyOf<InterviewRequest>(c);
    // The version of the interview, not of the application, so other work on the application does
    // not block this change.
    demandVersion(interview, sent.expectedVersion);
    // fieldsOf runs before anything is assigned, so a refusal leaves the interview whole. The list
    // of interviewers is replaced, while the status and the feedback stay.
    Object.assign(interview, fieldsOf(sent), { version: interview.version + 1 });
    for (const { operatorId } of interview.interviewers) {
      jobs.name(application, operatorId, 'INTERVIEWER');
    }
    jobs.email(application, 'Your interview has changed');
    jobs.changed(person, application, 'INTERVIEW_CHANGED');
    return c.json(jobs.recordFor(person, application));
  });

  app.post('/operations/recruitment/interviews/:id/close', async (c) => {
    const { person } = c.var;
    const { application, interview } = asked(c);
    permissionHoldersOnly(person, 'INTERVIEW_MANAGE');
    const sent = await bodyOf<{
      status: InterviewStatus;
      outcome: string;
      recommendedNextStep: InterviewAdvice | null;
      expectedVersion: number;
    }>(c);
    demandVersion(interview, sent.expectedVersion);
    // An empty outcome is stored as null.
    Object.assign(interview, {
      status: sent.status,
      outcome: sent.outcome || null,
      recommendedNextStep: sent.recommendedNextStep,
      version: interview.version + 1,
    });
    // Of the ways to close, cancelling alone writes to the candidate.
    if (sent.status === 'CANCELLED') jobs.email(application, 'Your interview is cancelled');
    jobs.changed(person, application, `INTERVIEW_${sent.status}`);
    return c.json(jobs.recordFor(person, application));
  });

  app.put('/operations/recruitment/interviews/:id/feedback', async (c) => {
    const { person } = c.var;
    const { application, interview } = asked(c);
    // Being named on the interview is what counts here; INTERVIEW_MANAGE does not open this step.
    if (!interview.interviewers.some(({ operatorId }) => operatorId === person.id)) {
      refuse(403, 'Only its interviewers give feedback.');
    }
    const {
      recommendation = 'HOLD',
      rating,
      comments,
    } = await bodyOf<{
      recommendation: InterviewAdvice;
      rating: number | null;
      comments: string;
    }>(c);
    // The rating may be null or left out. As a number it must lie from 1 to 5, both included: 0
    // and 6 are refused.
    if (typeof rating === 'number' && (rating < 1 || rating > 5)) {
      refuse(400, 'Check your feedback.', { fields: { rating: 'Rate from 1 to 5.' } });
    }
    // One entry for each interviewer: the earlier one is dropped and the new one, with a new id,
    // goes to the end. Sending feedback twice therefore still counts as one given.
    interview.feedback = [
      ...interview.feedback.filter(({ operatorId }) => operatorId !== person.id),
      {
        feedbackId: randomUUID(),
        operatorId: person.id,
        by: person.name,
        recommendation,
        rating,
        comments,
        at: timeAgo(0),
      },
    ];
    // A change or closing prepared from the earlier version is now out of date.
    interview.version += 1;
    jobs.changed(person, application, 'FEEDBACK_GIVEN');
    return c.json(jobs.recordFor(person, application));
  });
};
