/*
 * Lets a worker see their own profile, and lets those who administer others list, change, appoint
 * and decide on workers. The routes hold little state themselves: they check the request and hand
 * the work to the shared staff object of the world, whose people they also read directly. A change
 * to a worker follows one path: read the body, find the worker and check right and version, demand
 * a reason, apply the change. Changes that affect how someone may sign in also end sessions.
 */
import type { Context } from 'hono';
import type { OperationsModule, WorkerTitle } from '../../../../operations-app/api/vocabulary';
import type {
  TitleBundleList,
  WorkerAccountMatch,
  WorkerApplication,
  WorkerStatus,
  WorkerStatusAction,
} from '../../../../operations-app/api/workers/workforce';
import { type Area, type Asking, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import type { Person } from '../../world/people';
import type { Post } from '../../world/workforce';

interface Change {
  reason: string;
  /**
   * The version the sender last saw; changeable hands it to staff.demandVersion before anything is
   * altered.
   */
  expectedVersion: number;
}

/**
 * The statuses in which a decision may be made. A status that is in neither this list nor CLOSED,
 * such as RETURNED, stays listed but is answered with 409.
 */
const DECIDABLE = ['SUBMITTED', 'UNDER_REVIEW'];
const CLOSED = ['DRAFT', 'APPROVED', 'REJECTED'];
const ACTIONS: readonly WorkerStatusAction[] = ['suspend', 'reactivate', 'remove'];

/** Who the signed-in worker is to the console, and the work of those who administer others. */
export const workforce: Area = (app, world) => {
  const { workforce: staff } = world;
  // Reads the world at each call, so people added later are found as well.
  const people = () => Object.values(world.people) as Person[];

  app.get('/operations/workforce/me', (c) =>
    c.json({ ...c.var.person.profile, titleDefaultModules: staff.titleModules }),
  );

  // Must stay below the route for one's own profile: Hono runs matching handlers in the order they
  // were added, and that route answers without passing on. Placed above it, this check would also
  // stand before workers who only ask who they are.
  app.use('/operations/workforce/*', async (c, next) => {
    moduleHoldersOnly(c.var.person, 'WORKERS');
    await next();
  });

  app.get('/operations/workforce/workers', (c) => {
    const status = c.req.query('status');
    const all = staff.workers().map((worker) => staff.summary(worker));
    // Without a status in the query everyone is returned.
    return c.json(all.filter((worker) => !status || worker.status === status));
  });

  app.get('/operations/workforce/workers/:id', (c) =>
    c.json(staff.record(staff.worker(c.req.param('id')), c.var.person)),
  );

  app.get('/operations/workforce/placement-options', (c) => c.json(staff.placesFor(c.var.person)));
  app.get('/operations/workforce/history', (c) => c.json(staff.history()));

  /** The worker that a change is about, once it is known that it may be made. */
  const changeable = (c: Context<Asking>, { expectedVersion }: Partial<Change>): Person => {
    // The right is checked before the version. The code after the refusal relies on refuse not
    // returning, as there is no return in front of it.
    const worker = staff.worker(c.req.param('id') ?? '');
    if (!staff.mayAdminister(c.var.person, worker)) {
      refuse(403, `You cannot change ${worker.name}.`);
    }
    staff.demandVersion(worker, expectedVersion);
    return worker;
  };

  app.post('/operations/workforce/workers/:id/modules', async (c) => {
    const sent = await bodyOf<Change & { grant: OperationsModule[]; revoke: OperationsModule[] }>(
      c,
    );
    const { grant = [], revoke = [] } = sent;
    const worker = changeable(c, sent);
    const reason = demandReason(sent.reason, 3);
    // Revoking comes first and granting second, so a module named in both lists stays. With
    // DISPATCH and FINANCE held, FINANCE revoked and DISPATCH and DISPUTES granted, the result is
    // DISPATCH and DISPUTES; the Set drops the double DISPATCH.
    const kept = (worker.profile.modules ?? []).filter((one) => !revoke.includes(one));
    staff.setModules(worker, [...new Set([...kept, ...grant])]);
    staff.changed(c.var.person, worker, 'Work access changed', reason);
    return c.json({ modules: worker.profile.modules });
  });

  app.post('/operations/workforce/workers/:id/position', async (c) => {
    const sent = await bodyOf<Change & Post>(c);
    const worker = changeable(c, sent);
    const reason = demandReason(sent.reason, 3);
    staff.place(c.var.person, worker, sent);
    staff.changed(c.var.person, worker, 'Job and location changed', reason);
    return c.json({ title: worker.profile.title });
  });

  app.post('/operations/workforce/workers/:id/areas', async (c) => {
    const sent = await bodyOf<
      Change & { grant: { cityId?: string; wardId?: string }[]; revoke: string[] }
    >(c);
    const worker = changeable(c, sent);
    const reason = demandReason(sent.reason, 3);
    // New areas go in before old ones are taken out, and each is passed on with the same reason.
    for (const area of sent.grant ?? []) staff.addArea(c.var.person, worker, area, reason);
    staff.removeAreas(worker, sent.revoke ?? []);
    staff.changed(c.var.person, worker, 'Extra areas changed', reason);
    return c.json({});
  });

  // Has to come after the modules, position and areas routes. Its pattern matches their paths too,
  // and as their names are not in ACTIONS it would answer them with 404.
  app.post('/operations/workforce/workers/:id/:action', async (c) => {
    const action = ACTIONS.find((one) => one === c.req.param('action'));
    if (!action) return refuse(404, 'There is no such change.');
    const sent = await bodyOf<Change>(c);
    const worker = changeable(c, sent);
    staff.setStatus(c.var.person, worker, action, demandReason(sent.reason, 3));
    // Suspending and removing sign the worker out everywhere; reactivating has no session to end.
    if (action !== 'reactivate') world.endSessions(({ personId }) => personId === worker.id);
    return c.json({ status: worker.profile.status });
  });

  app.get('/operations/workforce/accounts/lookup', (c) => {
    const { phone, email } = c.req.query();
    // A phone number wins over an email when both are sent and must match exactly, while the email
    // is trimmed and put in lower case first. People without an account are passed over.
    const person =
      people().find(
        (one) =>
          one.account &&
          (phone ? one.phone === phone : one.email === (email ?? '').trim().toLowerCase()),
      ) ?? refuse(404, 'Nobody has a Vemora account with this email or phone number.');
    const { title, status } = person.profile;
    // One value serves for both phone and email: a linked Google account or an existing title
    // counts as proof.
    const proven = person.googleLinked || Boolean(title);
    const match: WorkerAccountMatch = {
      accountId: person.id,
      displayName: person.name,
      phone: person.phone,
      phoneVerified: proven,
      emailVerified: proven,
      membership: title ? { status: status as WorkerStatus } : null,
    };
    return c.json(match);
  });

  app.post('/operations/workforce/workers', async (c) => {
    const sent = await bodyOf<
      Post & { accountId: string; modules: OperationsModule[]; reason: string }
    >(c);
    const person = world.person(sent.accountId ?? '');
    if (!person?.account) return refuse(404, 'This account does not exist.');
    // The reason is demanded while the arguments are evaluated, so a refusal there comes before
    // the appointment and before the account type changes.
    staff.appoint(c.var.person, person, sent, sent.modules ?? [], demandReason(sent.reason, 3));
    person.account = 'OPERATOR';
    // Whoever waits on the page for applicants signs in anew, and then as a worker.
    world.endSessions(
      ({ personId, actorType }) => personId === person.id && actorType !== 'OPERATOR',
    );
    return c.json({ operatorId: person.id });
  });

  // Worked out anew at each call, yet it hands out the person's own application objects, so a
  // decision written to one is kept. A decided application is in CLOSED and drops out, which is
  // why a second decision finds nothing and gets 404.
  const applications = () =>
    people().flatMap((person) =>
      person.applications
        .filter(({ kind, status }) => kind === 'OPERATOR' && !CLOSED.includes(status))
        .map((application) => ({ person, application })),
    );

  app.get('/operations/workforce/applications', (c) =>
    c.json(
      applications().map(
        ({ person, application: { applicationId, status, version, submittedAt } }) =>
          ({
            applicationId,
            applicantName: person.name,
            status,
            version,
            submittedAt: String(submittedAt),
          }) satisfies WorkerApplication,
      ),
    ),
  );

  app.post('/operations/workforce/applications/:id/:decision', async (c) => {
    const { id, decision } = c.req.param();
    const sent = await bodyOf<Post & { reason: string; reviewedVersion: number }>(c);
    const found = applications().find(({ application }) => application.applicationId === id);
    if (!found) return refuse(404, 'This application has been decided already.');
    const { person, application } = found;
    // Compared before the status, so a reviewer with an old copy is told to look again rather than
    // judged on what they saw.
    if (sent.reviewedVersion !== application.version) {
      refuse(409, `${person.name} has changed the application meanwhile. Look again.`);
    }
    if (!DECIDABLE.includes(application.status)) refuse(409, 'This waits for the applicant.');
    const reason = demandReason(sent.reason, 3);
    // Becomes a staff account when the applicant next opens the console.
    if (decision === 'approve') staff.appoint(c.var.person, person, sent, [], reason);
    // Written last, after the reason and any appointment have gone through. Raising the version
    // makes copies read earlier outdated; from version 1 it goes to 2.
    Object.assign(application, {
      status: decision === 'approve' ? 'APPROVED' : 'REJECTED',
      version: application.version + 1,
      reviewNote: reason,
      decision: decision === 'approve' ? null : { nextStep: 'RESUBMIT' },
    });
    return c.json({ status: application.status });
  });

  const mayChangeTitles = ({ profile }: Person) => profile.admin || profile.title === 'CEO';

  app.get('/operations/workforce/title-bundles', (c) =>
    c.json({
      canEdit: mayChangeTitles(c.var.person) ?? false,
      titles: Object.entries(staff.titleModules).map(([title, modules]) => ({
        title: title as WorkerTitle,
        modules,
      })),
    } satisfies TitleBundleList),
  );

  app.put('/operations/workforce/title-bundles/:title', async (c) => {
    const title = c.req.param('title') as WorkerTitle;
    if (!mayChangeTitles(c.var.person))
      refuse(403, 'Only the CEO changes what a title comes with.');
    // Looks at own keys only, so an inherited name such as toString isn't taken for a title.
    if (!Object.hasOwn(staff.titleModules, title)) refuse(404, 'There is no such title.');
    const sent = await bodyOf<{ modules: OperationsModule[]; reason: string }>(c);
    staff.setTitleModules(c.var.person, title, sent.modules ?? [], demandReason(sent.reason, 3));
    return c.json({});
  });
};
