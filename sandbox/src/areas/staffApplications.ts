/*
 * Lets a signed-in person fill in, submit and appeal applications, and turns a customer session
 * into a staff one after approval. Applications live on the person, and the routes find them there
 * by id. Most changes first pass `editable`, which refuses an application whose status is closed
 * to editing, and then `changed`, which writes the change, raises the version and answers the
 * whole application. Approval itself does not happen here: `app-session` merely looks for an
 * approved application.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { type Area, type Asking, bodyOf } from '../area';
import { CITIES, type CityId, COUNTRY, wardsOf } from '../data/places';
import { STAFF_AGREEMENT, STAFF_DOCUMENTS } from '../data/staffApplication';
import { refuse } from '../refusal';
import { sessionAnswer } from '../sessionAnswer';
import { staffChecklist } from '../staffChecklist';
import type { Application } from '../world/people';
import type { Device } from '../world/world';

type Agreement = { kind: string; version: string; accepted: boolean; acceptedAt: string | null };
type Contact = { channel: string; value: string; code: string };

/**
 * Submitting moves an application out of these statuses, which closes it to editing until it is a
 * draft again or more information is asked for.
 */
const EDITABLE = ['DRAFT', 'MORE_INFORMATION_REQUIRED'];

const cityIds = Object.keys(CITIES) as CityId[];

/** The choices of the forms. The partners' own lists stay empty: the console shows no such form. */
const FORM_OPTIONS = {
  countries: [COUNTRY],
  cities: cityIds.map((id) => ({
    id,
    name: CITIES[id].name,
    countryId: COUNTRY.id,
    merchantSupported: true,
  })),
  wards: cityIds.flatMap(wardsOf),
  vehicleTypes: [],
  vehicleMakeModels: {},
  businessCategories: [],
  categories: [],
  businessTypes: [],
  serviceScopes: [],
  merchantTypes: [],
  merchantPayoutMethods: [],
  merchantContactModes: [],
  payoutArrangements: [],
  facilityTypes: [],
  stationTypes: [],
};

const PATH = '/auth/vemora/applications';

/** Applications to the staff, and how an approved one becomes a staff session. */
export const staffApplications: Area = (app, world) => {
  // Searches the signed-in person's own applications, so another person's id gets the same 404 as
  // an unknown one.
  const theOne = (c: Context<Asking>) =>
    c.var.person.applications.find(
      ({ applicationId }) => applicationId === c.req.param('applicationId'),
    ) ?? refuse(404, 'This application does not exist.');

  const editable = (c: Context<Asking>) => {
    const application = theOne(c);
    if (EDITABLE.includes(application.status)) return application;
    return refuse(409, 'This application can no longer be changed.');
  };

  /** Every change raises the version, by which the applicant's screens tell newer copies. */
  const changed = (c: Context<Asking>, application: Application, change: Partial<Application>) => {
    // The object is changed in place, since the person's list holds it. `version` is laid on last,
    // so a change cannot set it by itself: 1 becomes 2.
    Object.assign(application, change, { version: application.version + 1 });
    // Derived again once the change is in, so that the checklist follows the new data.
    if (application.kind === 'OPERATOR') Object.assign(application, staffChecklist(application));
    return c.json(application);
  };

  app.post('/auth/vemora/app-session', async (c) => {
    const { device, app: appCode } = await bodyOf<{ app: string; device: Device }>(c);
    const { person, session } = c.var;
    const approved = person.applications.some(
      ({ kind, status }) => kind === 'OPERATOR' && status === 'APPROVED',
    );
    // A customer session and an approved staff application are both needed; otherwise the session
    // stays as it was.
    if (session.actorType !== 'CUSTOMER' || !approved) return c.json({ upgraded: false });
    person.account = 'OPERATOR';
    // The customer session ends before the staff one opens, so the client must go on with the
    // session in this answer.
    world.endSessions((held) => held === session);
    return c.json({
      upgraded: true,
      ...sessionAnswer(world.openSession(person, appCode, device)),
    });
  });

  app.get(`${PATH}/options`, (c) => c.json(FORM_OPTIONS));

  app.get(PATH, (c) => c.json(c.var.person.applications));

  app.post(PATH, async (c) => {
    const { kind = '', data = {} } = await bodyOf<{ kind: string; data: Application['data'] }>(c);
    const { person } = c.var;
    // Requests name the kind in small letters and the stored one is in capitals: `operator`
    // becomes `OPERATOR`, which the other routes compare with.
    const staff = kind === 'operator';
    const application: Application = {
      applicationId: randomUUID(),
      kind: kind.toUpperCase(),
      status: 'DRAFT',
      version: 1,
      data,
      contacts: [],
      documents: [],
      requiredDocuments: staff ? STAFF_DOCUMENTS : [],
      missingFields: [],
      agreements: staff ? [{ ...STAFF_AGREEMENT }] : [],
      checklist: [],
      checklistSummary: null,
      payoutAccounts: [],
      reviewNote: null,
      decision: null,
      submittedAt: null,
      accountPhone: person.phone,
      accountEmail: person.email,
    };
    // The checklist is worked out from the finished object, so it cannot be part of the literal
    // above.
    if (staff) Object.assign(application, staffChecklist(application));
    person.applications.unshift(application);
    return c.json(application);
  });

  app.patch(`${PATH}/:applicationId`, async (c) => {
    const { data = {}, expectedVersion } = await bodyOf<{
      data: Application['data'];
      expectedVersion: number;
    }>(c);
    const application = editable(c);
    // Keeps an older screen from overwriting newer data: if two screens hold version 3, the first
    // save makes it 4 and the second, still sending 3, is refused. A request without a version is
    // refused too.
    if (expectedVersion !== application.version) {
      refuse(409, 'This application has changed meanwhile. Check its status and try again.');
    }
    // Fields that are not sent keep their values; a nested value is replaced whole.
    return changed(c, application, { data: { ...application.data, ...data } });
  });

  app.post(`${PATH}/:applicationId/submit`, (c) => {
    const application = editable(c);
    const agreements = application.agreements as Agreement[];
    if (application.kind === 'OPERATOR' && !application.data.fullName) {
      refuse(400, 'Enter your full name.');
    }
    // An application without agreements passes, as `some` on an empty list is false.
    if (agreements.some(({ accepted }) => !accepted)) refuse(400, 'Accept the agreement first.');
    return changed(c, application, {
      status: 'SUBMITTED',
      submittedAt: new Date().toISOString(),
    });
  });

  app.post(`${PATH}/:applicationId/documents`, async (c) => {
    const { kind = '', dataBase64 } = await bodyOf<{ kind: string; dataBase64: string }>(c);
    const application = editable(c);
    // The photo is checked for but not kept: the application records its kind and review status.
    if (!dataBase64) refuse(400, 'The photo did not arrive. Try again.');
    const document = {
      documentId: randomUUID(),
      kind,
      reviewStatus: 'PENDING',
      reviewReason: null,
    };
    return changed(c, application, {
      documents: [...(application.documents as unknown[]), document],
    });
  });

  app.post(`${PATH}/:applicationId/agreements/accept`, async (c) => {
    const { kind, version } = await bodyOf<{ kind: string; version: string }>(c);
    const application = editable(c);
    // Kind and version must both match. Naming another version accepts nothing, though the
    // application's own version still rises.
    const agreements = (application.agreements as Agreement[]).map((agreement) =>
      agreement.kind === kind && agreement.version === version
        ? { ...agreement, accepted: true, acceptedAt: new Date().toISOString() }
        : agreement,
    );
    return changed(c, application, { agreements });
  });

  // theOne stands in for `editable`, since this route reopens an application whose status may no
  // longer allow editing.
  app.post(`${PATH}/:applicationId/resubmit`, (c) =>
    changed(c, theOne(c), { status: 'DRAFT', decision: null }),
  );

  app.post(`${PATH}/:applicationId/appeal`, (c) => {
    const application = theOne(c);
    // A null decision spreads to nothing, leaving just `nextStep`. The status is untouched, so an
    // appeal does not reopen editing.
    const decision = { ...(application.decision as object), nextStep: 'APPEAL_UNDER_REVIEW' };
    return changed(c, application, { decision });
  });

  // Names a code by application, channel and value. Sending and verifying must build the same
  // text, so both requests have to carry the same contact.
  const codeFor = (applicationId: string, { channel, value }: Partial<Contact>) =>
    `application ${applicationId} ${channel} ${value}`;

  app.post(`${PATH}/:applicationId/contacts/send-code`, async (c) =>
    c.json(world.codes.send(codeFor(editable(c).applicationId, await bodyOf<Contact>(c)))),
  );

  app.post(`${PATH}/:applicationId/contacts/verify`, async (c) => {
    const contact = await bodyOf<Contact>(c);
    const application = editable(c);
    world.codes.check(codeFor(application.applicationId, contact), contact.code);
    // Picked out one by one, so that the code is not stored with the contact.
    const { channel, value } = contact;
    return changed(c, application, {
      contacts: [...(application.contacts as unknown[]), { channel, value, verified: true }],
    });
  });

  app.post(`${PATH}/:applicationId/payout-accounts`, async (c) => {
    const application = editable(c);
    const account = { accountId: randomUUID(), ...(await bodyOf<Record<string, unknown>>(c)) };
    return changed(c, application, {
      payoutAccounts: [...(application.payoutAccounts as unknown[]), account],
    });
  });

  app.delete(`${PATH}/:applicationId/payout-accounts/:accountId`, (c) => {
    const application = editable(c);
    const accounts = application.payoutAccounts as { accountId: string }[];
    // An unknown id removes nothing but still raises the version.
    return changed(c, application, {
      payoutAccounts: accounts.filter(({ accountId }) => accountId !== c.req.param('accountId')),
    });
  });

  // Companies invite the users of the partners' own applications; staff have no invitations.
  for (const company of ['company', 'pudo-company', 'delivery-company']) {
    app.get(`/auth/vemora/${company}-invitations`, (c) => c.json([]));
  }
};
