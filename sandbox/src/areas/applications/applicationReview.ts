import type { Context } from 'hono';
import type {
  ApplicationRejection,
  ApplicationValidation,
  ChecklistDecision,
  DocumentDecision,
  EntryDecision,
} from '../../../../operations-app/api/applications/applications';
import type { OperationsModule } from '../../../../operations-app/api/vocabulary';
import { type Area, type Asking, bodyOf } from '../../area';
import { bulkResult } from '../../bulkResult';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { type PartnerApplication, reviewDetail } from '../../world/partnerApplications';

const PATH = '/operations/applications';

/** Whose work each kind of application is; the rest is everybody's who sees it. */
const MODULES: Readonly<Record<string, OperationsModule>> = {
  MERCHANT: 'MERCHANT_PARTNERS',
  MERCHANT_COMPANY: 'MERCHANT_PARTNERS',
  RIDER: 'DELIVERY_PARTNERS',
  DELIVERY_COMPANY: 'DELIVERY_PARTNERS',
  PUDO_COMPANY: 'PUDO_PARTNERS',
  PUDO_OPERATOR: 'PUDO_PARTNERS',
};

/** The staff's side of the applications: reviewing them piece by piece, and deciding. */
export const applicationReview: Area = (app, { partnerApplications: known, partnerAccounts }) => {
  const theOne = (c: Context<Asking>) => known.find(c.var.person, c.req.param('id') ?? '');

  /** The one to decide on, as long as it can be. */
  const open = (c: Context<Asking>, id = c.req.param('id') ?? '') => {
    const application = known.find(c.var.person, id);
    const module = MODULES[application.kind];
    if (module) moduleHoldersOnly(c.var.person, module);
    if (!['SUBMITTED', 'UNDER_REVIEW'].includes(application.application_status)) {
      refuse(409, 'This application is no longer waiting for a decision.');
    }
    return application;
  };

  /** Merchants are decided only as the worker saw them. */
  const asReviewed = (application: PartnerApplication, version: unknown) => {
    const isMerchant = MODULES[application.kind] === 'MERCHANT_PARTNERS';
    if (isMerchant && version !== application.version) {
      refuse(409, 'This application has changed since you read it.');
    }
  };

  app.get(PATH, (c) => {
    const { status, kind } = c.req.query();
    return c.json(known.listed(c.var.person, status, kind));
  });

  app.get(`${PATH}/:id`, (c) => c.json(reviewDetail(theOne(c))));

  app.get(`${PATH}/:id/ward-recommendations`, (c) => c.json(theOne(c).visits ?? []));

  app.get('/operations/partners/merchant-accounts/rejection-reasons', (c) =>
    c.json({ reasons: known.reasons }),
  );

  app.post(`${PATH}/:id/start-review`, (c) => {
    known.change(open(c), { application_status: 'UNDER_REVIEW' });
    return c.json({});
  });

  app.post(`${PATH}/:id/approve`, async (c) => {
    const application = open(c);
    const { reviewedVersion, ...values } = await bodyOf<Record<string, unknown>>(c);
    asReviewed(application, reviewedVersion);
    known.approve(c.var.person, application, values);
    partnerAccounts.openFor(application);
    return c.json({});
  });

  app.post(`${PATH}/:id/reject`, async (c) => {
    const application = open(c);
    const {
      reasonCode = '',
      customerNote,
      reviewedVersion,
    } = await bodyOf<ApplicationRejection>(c);
    asReviewed(application, reviewedVersion);
    known.reject(application, reasonCode, customerNote);
    return c.json({});
  });

  app.post(`${PATH}/:id/request-info`, async (c) => {
    const { ask = '' } = await bodyOf<{ ask: string }>(c);
    if (ask.trim().length < 3) refuse(400, 'Say what is missing.');
    known.ask(open(c), ask);
    return c.json({});
  });

  app.post(`${PATH}/:id/city`, async (c) => {
    const { cityId } = await bodyOf<{ cityId: string }>(c);
    known.change(theOne(c), { city_id: cityId });
    return c.json({});
  });

  app.post(`${PATH}/:id/validations`, async (c) => {
    const {
      itemType = 'FIELD',
      itemKey = '',
      outcome = '',
    } = await bodyOf<ApplicationValidation>(c);
    const application = open(c);
    application.validations.push({ item_type: itemType, item_key: itemKey, outcome });
    known.change(application);
    return c.json({});
  });

  app.post(`${PATH}/:id/document-review`, async (c) => {
    const { documentId, status = 'APPROVED', reason = '' } = await bodyOf<DocumentDecision>(c);
    const application = open(c);
    const document = application.slots
      ?.flatMap(({ documents }) => documents)
      .find((one) => one.documentId === documentId);
    if (!document) return refuse(404, 'This document has been replaced.');
    if (status === 'REJECTED' && !reason.trim()) refuse(400, 'Say why it is not accepted.');
    Object.assign(document, { status, reason });
    const own = (application.own?.documents ?? []) as { documentId: string }[];
    const theirs = own.find((one) => one.documentId === documentId);
    if (theirs) Object.assign(theirs, { reviewStatus: status, reviewReason: reason });
    known.change(application);
    return c.json({});
  });

  app.post(`${PATH}/:id/checklist-review`, async (c) => {
    const { itemKey, entryKey, status, note } = await bodyOf<ChecklistDecision>(c);
    const application = open(c);
    const item = application.checklist?.find(
      (one) => one.key === itemKey && one.entryKey === entryKey,
    );
    if (!item) return refuse(404, 'This item is no longer on the checklist.');
    Object.assign(item, { status, reviewNote: note });
    known.change(application);
    return c.json({});
  });

  app.post(`${PATH}/:id/entry-review`, async (c) => {
    const { entryKey, status, note } = await bodyOf<EntryDecision>(c);
    const application = open(c);
    const entry = application.entries?.find((one) => one.entryKey === entryKey);
    if (!entry) return refuse(404, 'This entry is no longer there.');
    Object.assign(entry, { status, note });
    known.change(application);
    return c.json({});
  });

  app.post('/operations/bulk/applications', async (c) => {
    const { ids = [], input } = await bodyOf<{ ids: string[]; input: { ask: string } }>(c);
    const ask = input?.ask ?? '';
    if (!ids.length || ids.length > 50) refuse(400, 'Choose 1 to 50 applications.');
    if (ask.trim().length < 5) refuse(400, 'Say what is missing.');
    const results = ids.map((id) => {
      try {
        known.ask(open(c, id), ask);
        return { id, ok: true };
      } catch (refusal) {
        return { id, ok: false, error: (refusal as Error).message };
      }
    });
    return c.json(bulkResult(results));
  });
};
