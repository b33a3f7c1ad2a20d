/*
 * Covers what staff do with existing merchant accounts: ownership, payout accounts, closures,
 * appeals, settings, classification and permission to sell. All state is held in memory for one
 * app. Ownership requests, closures, appeals and unclassified merchants are queues whose entries
 * disappear once dealt with, while payout accounts and permissions keep their entry and change
 * status. Both kinds of permission go through decide, which demands a reason and the expected
 * version and writes the history. Appeals also reach into the partner applications, which can be
 * reopened from here.
 */
import { randomUUID } from 'node:crypto';
import type { RejectionReason } from '../../../../operations-app/api/applications/applications';
import type {
  AssetVertical,
  EntitlementDecision,
  HistoryEvent,
  PayoutDecision,
  ProgrammeSettings,
  SellingPermission,
} from '../../../../operations-app/api/merchants/merchantTools';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import {
  APPEALS,
  ASSET_SELLERS,
  CATEGORY_OPTIONS,
  CLOSURES,
  OWNERSHIP_REQUESTS,
  PAYOUT_ACCOUNTS,
  PROGRAMME_SETTINGS,
  SELLING,
  UNCLASSIFIED,
} from '../../data/merchantTools';
import { mentions } from '../../mentions';
import { moduleHoldersOnly, writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/partners/merchant-accounts';
const STALE = 'Somebody else has changed this. Look at it again.';
/**
 * The statuses that the filter value WAITING stands for in the entitlement review list.
 */
const WAITING = ['NEEDS_REVIEW', 'PENDING'];
/**
 * From the decision sent to the status stored. A decision missing here is refused.
 */
const AFTER: Record<string, string> = {
  SUSPEND: 'SUSPENDED',
  REVOKE: 'REVOKED',
  REINSTATE: 'APPROVED',
};
/**
 * From the name in the path to the key in the settings object.
 */
const SETTINGS: Record<string, keyof ProgrammeSettings> = {
  verification_sla: 'verificationSla',
  reopening_policy: 'reopeningPolicy',
  restaurant_ordering: 'restaurantOrdering',
};

/** Changes what a merchant may do, and keeps why. */
function decide(
  permission: {
    status: string;
    /**
     * Absent and null mean the same: no decision has been counted yet.
     */
    version?: number | null;
    reason?: string | null;
    history?: HistoryEvent[] | null;
  },
  to_status: string,
  { reason, expectedVersion = null }: { reason?: string; expectedVersion?: number | null },
) {
  // Spaces alone don't count as a reason. The code below runs on without a return, so refuse has
  // to throw.
  if (!reason?.trim()) refuse(400, 'Say why.');
  // A permission without a version expects null or nothing from the caller and then gets version
  // 1. At version 3 the caller must send 3, which becomes 4; anyone still sending 3 after that is
  // told it is stale.
  if ((permission.version ?? null) !== expectedVersion) refuse(409, STALE);
  const event = { event_id: randomUUID(), created_at: timeAgo(0), to_status, reason };
  // The new object is complete before it is assigned, so from_status still reads the old status.
  // The newest event comes first.
  Object.assign(permission, {
    status: to_status,
    version: (permission.version ?? 0) + 1,
    reason,
    history: [{ ...event, from_status: permission.status }, ...(permission.history ?? [])],
  });
}

/** How existing merchant accounts are governed. */
export const merchantTools: Area = (app, { partnerApplications: applications }) => {
  let ownership = OWNERSHIP_REQUESTS();
  const accounts = PAYOUT_ACCOUNTS();
  let closures = CLOSURES();
  // Appeals are tied to applications by lead_id, found here through the applicant's name. A name
  // with no application gets the id application-old.
  let appeals = APPEALS(
    (wanted) => applications.all.find(({ name }) => name === wanted)?.lead_id ?? 'application-old',
  );
  const settings = PROGRAMME_SETTINGS();
  let unclassified = UNCLASSIFIED();
  const sellers = ASSET_SELLERS();
  // Filled per merchant on first use by sellingOf.
  const selling = new Map<string, SellingPermission[]>();

  writesNeed(app, 'MERCHANT_PARTNERS', [ROOT]);

  app.get(`${ROOT}/ownership`, (c) => c.json({ requests: ownership }));

  // Wants the id and the status together. A request that has moved on, or is gone, is therefore
  // answered as stale and not as missing.
  const ownershipWith = (id: string, status: string) =>
    ownership.find((one) => one.request_id === id && one.status === status) ?? refuse(409, STALE);

  app.post(`${ROOT}/ownership/:id/start-review`, (c) => {
    const request = ownershipWith(c.req.param('id'), 'REQUESTED');
    // Sets the one status that the decide route accepts, so a review has to be started before a
    // decision.
    request.status = 'UNDER_REVIEW';
    return c.json(request);
  });

  app.post(`${ROOT}/ownership/:id/decide`, async (c) => {
    const request = ownershipWith(c.req.param('id'), 'UNDER_REVIEW');
    const { decision, note = '' } = await bodyOf<{ decision: string; note: string }>(c);
    // Spaces at the ends don't count towards the five characters: " no " counts as two. Other
    // decisions need no note.
    if (decision === 'REJECTED' && note.trim().length < 5) return refuse(400, 'Say why.');
    ownership = ownership.filter((one) => one !== request);
    return c.json({});
  });

  app.get(`${ROOT}/payout-verification`, (c) => {
    const status = c.req.query('status');
    const counts: Record<string, number> = {};
    // Counts run over all accounts, so they don't shrink with the chosen status. Without a status
    // in the query the list is empty but the counts are still filled.
    for (const account of accounts) counts[account.status] = (counts[account.status] ?? 0) + 1;
    return c.json({ accounts: accounts.filter((one) => one.status === status), counts });
  });

  app.post(`${ROOT}/payout-verification/:id/decide`, async (c) => {
    const account =
      accounts.find((one) => one.payoutAccountId === c.req.param('id')) ??
      refuse(404, 'This payout account does not exist.');
    const { decision, reason } = await bodyOf<{ decision: PayoutDecision; reason: string }>(c);
    // Deciding what the account already is counts as stale, and so does a missing decision.
    if (!decision || decision === account.status) return refuse(409, STALE);
    Object.assign(account, { status: decision, reason: reason || null });
    return c.json(account);
  });

  app.get(`${ROOT}/closures`, (c) => c.json({ requests: closures }));

  app.post(`${ROOT}/closures/:id/recheck`, (c) => {
    const request =
      closures.find(({ request_id }) => request_id === c.req.param('id')) ??
      refuse(404, 'This account has been closed.');
    // Each check clears one blocker, and a check that finds none closes the account. With two
    // blockers it takes three checks: two that shorten the list and a third that takes the request
    // out.
    if (!request.live?.blockers?.length) closures = closures.filter((one) => one !== request);
    // An order arrives between two checks.
    else request.live.blockers = request.live.blockers.slice(1);
    return c.json(request);
  });

  app.get(`${ROOT}/appeals`, (c) => c.json({ appeals }));

  app.post('/operations/applications/:id/appeal-decision', async (c) => {
    // This path lies outside ROOT, so the check registered for ROOT doesn't cover it.
    moduleHoldersOnly(c.var.person, 'MERCHANT_PARTNERS');
    const id = c.req.param('id');
    if (!appeals.some(({ lead }) => lead.lead_id === id)) {
      refuse(409, 'This appeal has been decided.');
    }
    // Taken out before the body is awaited, so a second decision arriving in the meantime already
    // finds the appeal gone.
    appeals = appeals.filter(({ lead }) => lead.lead_id !== id);
    const { decision } = await bodyOf<{ decision: string }>(c);
    const application = applications.all.find(({ lead_id }) => lead_id === id);
    // Only REOPENED touches the application. Other decisions, or an appeal with no matching
    // application, just end the appeal.
    if (application && decision === 'REOPENED') {
      applications.change(application, { application_status: 'UNDER_REVIEW' });
    }
    return c.json({});
  });

  app.put(`${ROOT}/rejection-reasons/:code`, async (c) => {
    const reason =
      applications.reasons.find(({ code }) => code === c.req.param('code')) ??
      refuse(404, 'This reason does not exist.');
    // A body without resubmission keeps the value it had.
    const { resubmission = reason.resubmission } = await bodyOf<RejectionReason>(c);
    reason.resubmission = resubmission;
    return c.json(reason);
  });

  app.get(`${ROOT}/settings`, (c) => c.json(settings));

  app.put(`${ROOT}/settings/:name`, async (c) => {
    const { value } = await bodyOf<{ value: object }>(c);
    const name = SETTINGS[c.req.param('name')];
    // The value replaces the whole setting. retention_policy is accepted as a name but changes
    // nothing in settings.
    if (name) Object.assign(settings, { [name]: value });
    else if (c.req.param('name') !== 'retention_policy') {
      return refuse(404, 'This setting does not exist.');
    }
    return c.json({});
  });

  app.get(`${ROOT}/analytics`, (c) =>
    c.json({
      days: 30,
      medianReviewHours: 21,
      decisions: [
        { decision: 'APPROVED', count: 41 },
        { decision: 'REJECTED', count: 7 },
      ],
    }),
  );

  app.get(`${ROOT}/unclassified`, (c) =>
    c.json({
      counts: { unclassified: unclassified.length, total: Object.keys(MERCHANTS).length },
      merchants: unclassified,
    }),
  );

  app.get(`${ROOT}/classification-options`, (c) => c.json({ categories: CATEGORY_OPTIONS }));

  app.post(`${ROOT}/merchants/:id/classification`, async (c) => {
    const { categoryId, confirm } = await bodyOf<{ categoryId: string; confirm: boolean }>(c);
    const chosen = CATEGORY_OPTIONS.find((option) => option.categoryId === categoryId);
    // The category must exist and be eligible, and the choice must be confirmed; one message
    // covers all three.
    if (!chosen?.eligible || !confirm) return refuse(400, 'This category can not be set.');
    unclassified = unclassified.filter(({ merchantId }) => merchantId !== c.req.param('id'));
    return c.json({});
  });

  const sellerWith = (id: string) =>
    sellers.get(id) ?? refuse(404, 'This merchant does not exist.');

  app.get(`${ROOT}/asset-entitlements/review`, (c) => {
    // A person without a scope passes, as only the level CITY is turned away.
    if (c.var.person.profile.scope?.level === 'CITY') {
      refuse(403, 'Only workers for all cities see this list.');
    }
    const { vertical, status = 'WAITING', search = '', offset = '0', limit } = c.req.query();
    // One row for each merchant and vertical, so a merchant with two verticals can appear twice.
    // The search looks at the merchant's name, and without a status the list shows what is
    // waiting.
    const found = [...sellers].flatMap(([merchantId, { name, verticals }]) =>
      Object.values(verticals)
        .filter(
          (one) =>
            (!vertical || one.vertical === vertical) &&
            (status === 'WAITING' ? WAITING.includes(one.status) : one.status === status) &&
            mentions(search, name),
        )
        .map((one) => ({
          merchantId,
          merchantName: name,
          vertical: one.vertical,
          status: one.status,
          motorsRoles: one.motorsRoles,
        })),
    );
    // Query values are text, hence Number(). Offset "10" without a limit gives rows 10 to 19,
    // while total counts all the matches and not just the page.
    const first = Number(offset);
    return c.json({
      total: found.length,
      entitlements: found.slice(first, first + Number(limit ?? 10)),
    });
  });

  app.get(`${ROOT}/merchants/:id/asset-entitlements`, (c) => {
    const merchantId = c.req.param('id');
    const { name, verticals } = sellerWith(merchantId);
    return c.json({ merchantId, merchantName: name, verticals: Object.values(verticals) });
  });

  app.post(`${ROOT}/merchants/:id/asset-entitlements`, async (c) => {
    const { verticals } = sellerWith(c.req.param('id'));
    const sent = await bodyOf<EntitlementDecision & { vertical: AssetVertical }>(c);
    const entitlement = verticals[sent.vertical ?? 'MOTORS'];
    const { status = '', motorsRoles, propertyRoles } = sent;
    // Either list of roles will do for the check below. Only ACTIVE needs a role and a
    // confirmation; other statuses go straight to decide.
    const roles = motorsRoles ?? propertyRoles;
    if (status === 'ACTIVE' && !(sent.confirm && roles?.length)) {
      return refuse(400, 'Say in which role this merchant sells.');
    }
    // Comes before the roles are stored, so a missing reason or stale version leaves them
    // untouched.
    decide(entitlement, status, sent);
    if (motorsRoles) entitlement.motorsRoles = motorsRoles;
    if (propertyRoles) entitlement.propertyRoles = propertyRoles;
    return c.json(entitlement);
  });

  const sellingOf = (id: string) => {
    // sellerWith runs first and refuses an unknown merchant, so no list is made for one; otherwise
    // the expression gives the id. The list made on first use is stored, which lets later
    // decisions last.
    const own = selling.get(sellerWith(id) && id) ?? SELLING();
    selling.set(id, own);
    return own;
  };

  app.get(`${ROOT}/merchants/:id/business-categories`, (c) =>
    c.json({ selling: sellingOf(c.req.param('id')) }),
  );

  app.post(`${ROOT}/merchants/:id/business-categories`, async (c) => {
    const sent = await bodyOf<{
      categoryId: string;
      decision: string;
      reason: string;
      expectedVersion: number | null;
    }>(c);
    const permission =
      sellingOf(c.req.param('id')).find(({ category }) => category.id === sent.categoryId) ??
      refuse(404, 'This merchant does not sell that.');
    // SUSPEND becomes SUSPENDED, for example. The category was looked up first, so an unknown one
    // gets its 404 even when the decision is wrong too.
    const status = AFTER[sent.decision ?? ''] ?? refuse(400, 'Say what shall happen.');
    decide(permission, status, sent);
    return c.json(permission);
  });
};
