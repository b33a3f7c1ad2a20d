/*
 * Registers the endpoints that list, read and change job applications, and gives the shared
 * recruitment object its tile counts. A changing request finds the application as the signed-in
 * person may see it, passes its permission or rights check, edits the record in place, reports the
 * edit through jobs.changed and answers with the record as that person sees it. Refusals come
 * before the first write, so a refused request leaves the application as it was. Besides the
 * shared records, the area keeps one set of its own: the message keys it has already handled.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import type { RecruitmentApplicationList } from '../../../../operations-app/api/recruitment/recruitmentRecords';
import { timeAgo } from '../../ago';
import { type Area, type Asking, bodyOf } from '../../area';
import type { JobApplication } from '../../data/jobApplications';
import { mentions } from '../../mentions';
import { refuse } from '../../refusal';
import { isNamedOn, STAGES } from '../../world/jobApplications';
import { demandVersion, holds, permissionHoldersOnly } from '../../world/recruitment';

const PAGE_SIZE = 10;

/** The job applications, from their arrival to the final review. */
export const recruitmentApplications: Area = (app, { recruitment, jobApplications: jobs }) => {
  // The lookup takes the person as well as the id, so each handler starts from what this caller
  // may reach.
  const asked = (c: Context<Asking>) => jobs.find(c.var.person, c.req.param('id'));
  const answer = (c: Context<Asking>, application: JobApplication) =>
    c.json(jobs.recordFor(c.var.person, application));

  // Set while the areas are being registered, so the tiles can be counted once this area has run.
  // In the gated counts, null means that the person may not know the number, while 0 means that
  // there is nothing to do.
  recruitment.applicationTiles = (person) => {
    const seen = jobs.visibleTo(person);
    const at = (stage: string) =>
      holds(person, 'CANDIDATE_VIEW')
        ? seen.filter(({ status }) => STAGES[stage]?.includes(status)).length
        : null;
    // Past and coming interviews alike, as long as nobody has closed them; isPast then splits them
    // into those to close and those ahead.
    const interviews = seen
      .flatMap((one) => one.interviews)
      .filter((one) => one.status === 'SCHEDULED');
    // Compares text, which follows the order of time as long as both sides use the same sortable
    // format.
    const isPast = ({ scheduledAt }: { scheduledAt: string }) => scheduledAt < timeAgo(0);
    return {
      awaitingScreening: at('screening'),
      shortlisted: at('shortlisted'),
      interviewStage: at('interview'),
      interviewsToClose: holds(person, 'INTERVIEW_MANAGE')
        ? interviews.filter(isPast).length
        : null,
      awaitingCeo: holds(person, 'FINAL_APPROVAL', 'HR_RECOMMEND')
        ? seen.filter(({ status }) => status === 'AWAITING_CEO_APPROVAL').length
        : null,
      offersAwaitingResponse: holds(person, 'HR_RECOMMEND')
        ? seen.filter(({ status }) => status === 'OFFER_ISSUED').length
        : null,
      myUpcomingInterviews: interviews.filter(
        (one) =>
          !isPast(one) && one.interviewers.some(({ operatorId }) => operatorId === person.id),
      ).length,
    };
  };

  app.get('/operations/recruitment/applications', (c) => {
    const { person } = c.var;
    const { status, vacancyId, department, q = '', from, mine, page = '0' } = c.req.query();
    const seen = jobs.visibleTo(person);
    // An absent or empty parameter skips its test. A status that is no key of STAGES matches
    // nothing, and from includes its own moment.
    const found = seen.filter(
      (one) =>
        (!status || STAGES[status]?.includes(one.status)) &&
        (!vacancyId || one.vacancyId === vacancyId) &&
        (!department || one.department === department) &&
        (!from || one.submittedAt >= from) &&
        (!mine || isNamedOn(person, one)) &&
        mentions(q, `${one.candidate.fullName} ${one.candidate.email} ${one.reference}`),
    );
    // Pages count from 0: page 2 starts at 20, so with 23 matches it holds the last 3. A page
    // beyond the end is empty, while total still counts every match.
    const first = Number(page) * PAGE_SIZE;
    // Built from everything the person sees, not from the matches, so choosing one filter does not
    // shrink the choices of the others. The map keeps one entry for each vacancy.
    const vacancies = new Map(seen.map((one) => [one.vacancyId, one.vacancy.title]));
    return c.json<RecruitmentApplicationList>({
      applications: found.slice(first, first + PAGE_SIZE).map((one) => jobs.rowOf(one)),
      total: found.length,
      pageSize: PAGE_SIZE,
      seesAll: holds(person, 'CANDIDATE_VIEW'),
      filters: {
        vacancies: [...vacancies].map(([id, title]) => ({ vacancyId: id, title })),
        departments: [...new Set(seen.map((one) => one.department))],
      },
    });
  });

  app.get('/operations/recruitment/applications/:id', (c) => answer(c, asked(c)));

  app.post('/operations/recruitment/applications/:id/moves/:move', async (c) => {
    const { person } = c.var;
    const application = asked(c);
    const {
      expectedVersion,
      reason = '',
      notifyCandidate,
    } = await bodyOf<{
      expectedVersion: number;
      reason: string;
      notifyCandidate: boolean;
    }>(c);
    demandVersion(application, expectedVersion);
    // Chosen among the moves this person has on this application now, so an unknown move and a
    // forbidden one get the same refusal.
    const move =
      jobs.movesFor(person, application).find((one) => one.move === c.req.param('move')) ??
      refuse(409, 'This step is not open to you now.');
    // Spaces at the ends do not count: "  no  " has 2 characters and is refused, "Other" has 5 and
    // passes. The reason is kept as it was sent.
    if (move.needsReason && reason.trim().length < 5) refuse(400, 'Say why.');
    application.status = move.to;
    if (move.to === 'REJECTED') application.declineReason = reason;
    // The new status doubles as the name of the event, and the status is set before the change is
    // reported.
    jobs.changed(person, application, move.to, reason);
    // Needs both: a move that writes to candidates, and a worker who asked for the email.
    if (move.emailsCandidate && notifyCandidate) jobs.email(application, 'Your application');
    return answer(c, application);
  });

  app.put('/operations/recruitment/applications/:id/screening', async (c) => {
    const application = asked(c);
    permissionHoldersOnly(c.var.person, 'APPLICATION_REVIEW');
    const { expectedVersion, result } = await bodyOf<{ expectedVersion: number; result: string }>(
      c,
    );
    demandVersion(application, expectedVersion);
    // Records the result without moving the application to another status.
    application.screeningResult = result;
    jobs.changed(c.var.person, application, 'SCREENED');
    return answer(c, application);
  });

  app.post('/operations/recruitment/applications/:id/notes', async (c) => {
    const application = asked(c);
    const { body = '' } = await bodyOf<{ body: string }>(c);
    // The right to write depends on the application too, so this asks rightsOf and not just for a
    // permission.
    if (!jobs.rightsOf(c.var.person, application).writeNotes) refuse(403, 'You cannot write here.');
    // Newest first.
    application.notes.unshift({
      noteId: randomUUID(),
      by: c.var.person.name,
      at: timeAgo(0),
      body,
    });
    jobs.changed(c.var.person, application, 'NOTE_ADDED');
    return answer(c, application);
  });

  app.post('/operations/recruitment/applications/:id/assignments', async (c) => {
    const application = asked(c);
    permissionHoldersOnly(c.var.person, 'APPLICATION_REVIEW');
    const { operatorId, role = '' } = await bodyOf<{ operatorId: string; role: string }>(c);
    jobs.name(application, operatorId, role);
    jobs.changed(c.var.person, application, 'REVIEWER_NAMED');
    return answer(c, application);
  });

  app.post('/operations/recruitment/applications/:id/assignments/:assignment/remove', (c) => {
    const application = asked(c);
    permissionHoldersOnly(c.var.person, 'APPLICATION_REVIEW', 'INTERVIEW_MANAGE');
    // An assignment id that matches nothing leaves the list as it is, and the request still
    // succeeds.
    application.assignments = application.assignments.filter(
      ({ assignmentId }) => assignmentId !== c.req.param('assignment'),
    );
    // Gets no argument, so the shortened list must be in place before this call.
    jobs.followAssignments();
    jobs.changed(c.var.person, application, 'WORKER_REMOVED');
    return answer(c, application);
  });

  // Keys of messages already handled, for all applications together. They last as long as this
  // registration of the area.
  const known = new Set<string>();
  app.post('/operations/recruitment/applications/:id/messages', async (c) => {
    const application = asked(c);
    permissionHoldersOnly(c.var.person, 'CANDIDATE_EMAIL');
    const { message = '', requestKey = '' } = await bodyOf<{ message: string; requestKey: string }>(
      c,
    );
    if (!requestKey) refuse(400, 'The message has no key.');
    // A repeated request, such as a second click with the same key, gets the same kind of answer
    // but causes no second email or event. The key is added with no await after the test, so two
    // requests at once cannot both pass.
    if (!known.has(requestKey)) {
      known.add(requestKey);
      jobs.email(application, `We need more information (${application.reference})`);
      jobs.changed(c.var.person, application, 'INFORMATION_REQUESTED', message);
    }
    return answer(c, application);
  });

  app.get('/operations/recruitment/applications/:id/documents/:document/open', (c) => {
    // Searches the record as built for this person, so a document left out of it is answered with
    // 404 here too.
    const { documents } = jobs.recordFor(c.var.person, asked(c));
    const file =
      documents.find(({ documentId }) => documentId === c.req.param('document')) ??
      refuse(404, 'This document does not exist.');
    // Answers with an address for the client to open, not with the document itself.
    return c.json({ url: `/sandbox/documents/${file.documentId}` });
  });

  // Beside the endpoints: a page is opened without the worker's sign-in.
  app.get('/sandbox/documents/:id', (c) => c.text('A sample document of a candidate.'));
};
