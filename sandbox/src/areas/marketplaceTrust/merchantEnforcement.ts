/*
 * Keeps the state of merchant checks, violations, affected orders, merchant appeals and service
 * reviews, and lets people move each of them on. The arrays are made at setup and shared by the
 * handlers, which change the stored objects in place, so later reads see the result. Decisions on
 * verifications and checks also go into one history through tell. Enforcing a violation links to
 * the orders of the world: an action that stops a merchant's trade puts the merchant's unfinished
 * orders on a list where each waits for its own decision.
 */
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { VERIFICATIONS } from '../../data/merchantVerifications';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { oneOf } from '../../oneOf';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';
const CHECK_TYPES = [
  'IDENTITY',
  'BUSINESS_INFORMATION',
  'CONTACT',
  'SETTLEMENT',
  'MARKETPLACE_ELIGIBILITY',
];
const CHECK_STATUSES = ['PASSED', 'FAILED', 'REQUIRES_REVIEW', 'PENDING'];
const HIDE_REASONS = [
  'SPAM',
  'THREAT',
  'HARASSMENT',
  'PERSONAL_INFORMATION',
  'FRAUD_OR_MANIPULATION',
  'UNRELATED',
  'COORDINATED_MANIPULATION',
];
/**
 * Serves both as the list of known steps and as the status that each one leads to. A new step
 * needs an entry here, or the route answers 404.
 */
const AFTER_STEP: Record<string, string> = {
  investigate: 'UNDER_INVESTIGATION',
  enforce: 'ENFORCED',
  dismiss: 'DISMISSED',
  lift: 'LIFTED',
};
const REJECTIONS = ['DOCUMENTS_UNREADABLE', 'BUSINESS_NOT_FOUND', 'ADDRESS_NOT_CONFIRMED'];
/**
 * Matches anywhere in the action's name and minds upper case: SUSPEND_LISTINGS stops orders,
 * WARNING doesn't.
 */
const STOPS_ORDERS = /SUSPEN|RESTRICT/;

/**
 * Returns the id so that it can be used inside an expression, as in the new violation below.
 * hasOwn keeps inherited names such as "constructor" out.
 */
const merchantOf = (id: string) => {
  if (!Object.hasOwn(MERCHANTS, id)) refuse(404, 'This merchant does not exist.');
  return id;
};

/** How merchants are checked, what they did wrong, and what customers write about them. */
export const merchantEnforcement: Area = (app, { orders }) => {
  // Each merchant gets one check per type, numbered by the order of MERCHANTS and of CHECK_TYPES.
  // For the first merchant, check-1-1 to check-1-4 are PASSED and check-1-5 is PENDING. The fourth
  // merchant differs in check-4-3, its CONTACT check, which is REQUIRES_REVIEW and so blocks
  // approval.
  const checks = Object.keys(MERCHANTS).flatMap((merchant_id, place) =>
    CHECK_TYPES.map((check_type, index) => ({
      check_id: `check-${place + 1}-${index + 1}`,
      merchant_id,
      check_type,
      status: place === 3 && index === 2 ? 'REQUIRES_REVIEW' : index < 4 ? 'PASSED' : 'PENDING',
      note: null as string | null,
    })),
  );
  const history: { merchant_id: string; at: string; by: string; event: string }[] = [];
  const violations = [
    {
      violation_id: 'violation-1',
      merchant_id: 'merchant-7',
      policy_code: 'COUNTERFEIT_GOODS',
      severity: 'HIGH',
      status: 'REPORTED',
      description: 'Chargers with a copied brand',
      listing_ids: ['product-14'],
      enforcement: null as Record<string, unknown> | null,
    },
  ];
  // Starts empty; only the enforce step below adds to it.
  const affected: { affected_order_id: string; order_id: string; handling: string | null }[] = [];
  const appeals = [
    {
      appeal_id: 'merchant-appeal-1',
      merchant_id: 'merchant-4',
      status: 'SUBMITTED',
      says: 'The picture was of our own kitchen.',
      reason: null as string | null,
    },
  ];
  const reviews = [
    {
      review_id: 'review-1',
      about: 'merchant-1',
      rating: 1,
      text: 'Call me on my other number for cheaper food',
      status: 'REPORTED',
    },
    {
      review_id: 'review-2',
      about: 'rider-2',
      rating: 2,
      text: 'He came late.',
      status: 'REPORTED',
    },
  ];
  const policies = ['MERCHANT', 'DELIVERY'].map((review_type) => ({
    review_type,
    rating_window_days: 30,
    edit_window_days: 7,
    delete_window_days: 30,
  }));

  // Puts the newest entry first. The handlers that answer with history[0] right after calling this
  // depend on that order.
  const tell = (merchant_id: string, by: string, event: string) =>
    history.unshift({ merchant_id, at: timeAgo(0), by, event });

  // Reassigned on each decision rather than changed in place, so handlers must read the variable
  // itself and not hold on to an earlier array.
  let waiting = VERIFICATIONS();
  app.get(`${ROOT}/merchant-verifications`, (c) =>
    c.json({ verifications: waiting, rejection_reasons: REJECTIONS }),
  );

  app.post(`${ROOT}/merchant-verifications/:id/decide`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const id = merchantOf(c.req.param('id'));
    // Comes after merchantOf, so an unknown merchant and one that was decided already get
    // different answers.
    if (!waiting.some(({ merchant_id }) => merchant_id === id)) {
      refuse(404, 'This verification was decided already.');
    }
    const { decision, reasonCode } = await bodyOf<{ decision: string; reasonCode: string }>(c);
    // Whatever isn't "approve" counts as a rejection, and its reason is checked against
    // REJECTIONS.
    if (decision === 'approve') {
      const own = checks.filter(({ merchant_id }) => merchant_id === id);
      // PENDING doesn't block approval, only FAILED and REQUIRES_REVIEW do. A merchant with four
      // PASSED checks and one PENDING can be approved, and the loop below then turns the PENDING
      // one into PASSED.
      if (own.some(({ status }) => status === 'FAILED' || status === 'REQUIRES_REVIEW')) {
        refuse(409, 'A verification check has failed or must be reviewed first.');
      }
      for (const check of own) check.status = 'PASSED';
    } else oneOf(REJECTIONS, reasonCode);
    waiting = waiting.filter(({ merchant_id }) => merchant_id !== id);
    tell(id, c.var.person.name, decision === 'approve' ? 'Verified' : `Rejected: ${reasonCode}`);
    return c.json({});
  });

  app.get(`${ROOT}/merchant-verifications/:id/history`, (c) => {
    const id = merchantOf(c.req.param('id'));
    const ofMerchant = ({ merchant_id }: { merchant_id: string }) => merchant_id === id;
    return c.json({ checks: checks.filter(ofMerchant), history: history.filter(ofMerchant) });
  });

  app.post(`${ROOT}/verification-checks/:id`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const check =
      checks.find(({ check_id }) => check_id === c.req.param('id')) ??
      refuse(404, 'This check does not exist.');
    const { status, note = null } = await bodyOf<{ status: string; note: string }>(c);
    // The status is checked while the new values are being put together, before anything is
    // written to the check. A request without a note clears the old one.
    Object.assign(check, { status: oneOf(CHECK_STATUSES, status), note });
    tell(check.merchant_id, c.var.person.name, `${check.check_type}: ${status}`);
    return c.json(check);
  });

  app.post(`${ROOT}/merchant-verifications/:id/request-information`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const id = merchantOf(c.req.param('id'));
    const { checkType, note } = await bodyOf<{ checkType: string; note: string }>(c);
    tell(id, c.var.person.name, `Asked for ${oneOf(CHECK_TYPES, checkType)}: ${note}`);
    return c.json(history[0]);
  });

  app.post(`${ROOT}/merchant-verifications/:id/require-reverification`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const id = merchantOf(c.req.param('id'));
    const { reason } = await bodyOf<{ reason: string }>(c);
    // Resets the merchant's checks whatever their status was, so a FAILED one becomes PENDING too
    // and no longer blocks approval.
    for (const check of checks) if (check.merchant_id === id) check.status = 'PENDING';
    tell(id, c.var.person.name, `Must be verified again: ${reason}`);
    return c.json(history[0]);
  });

  app.get(`${ROOT}/violations`, (c) =>
    c.json({ violations, affected_orders: affected, open_appeals: appeals }),
  );

  const violationWith = (id: string) =>
    violations.find(({ violation_id }) => violation_id === id) ??
    refuse(404, 'This violation does not exist.');
  app.get(`${ROOT}/violations/:id`, (c) => c.json(violationWith(c.req.param('id'))));

  app.post(`${ROOT}/violations`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{
      merchantId: string;
      policyCode: string;
      severity: string;
      description: string;
      listingIds: string[];
    }>(c);
    // merchantOf runs while the object is being built, so an unknown merchant is refused before
    // the list changes. Violations are never removed, so the length gives a fresh number: the
    // first one reported is violation-2.
    const violation = {
      violation_id: `violation-${violations.length + 1}`,
      merchant_id: merchantOf(sent.merchantId ?? ''),
      policy_code: sent.policyCode ?? '',
      severity: sent.severity ?? 'MEDIUM',
      status: 'REPORTED',
      description: sent.description ?? '',
      listing_ids: sent.listingIds ?? [],
      enforcement: null,
    };
    violations.unshift(violation);
    return c.json(violation);
  });

  app.post(`${ROOT}/violations/:id/:step`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const violation = violationWith(c.req.param('id'));
    const step = c.req.param('step');
    const status = AFTER_STEP[step] ?? refuse(404, 'This step is not known.');
    const sent = await bodyOf<{ action: string; merchantReason: string; reason: string }>(c);
    // Each step asks for something different: enforce needs an action and a reason for the
    // merchant, dismiss and lift need a reason, and investigate needs nothing.
    if (step === 'enforce') {
      if (!sent.action || !sent.merchantReason) {
        return refuse(400, 'Name the action and the reason that the merchant reads.');
      }
      violation.enforcement = sent;
      if (STOPS_ORDERS.test(sent.action)) {
        for (const { order, lines } of orders) {
          if (order.state === 'COMPLETE') continue;
          // Looks for at least one line of this merchant, so an order with two such lines is
          // listed once, and orders shared with other merchants are listed too.
          if (!lines.some(({ merchant }) => merchant.id === violation.merchant_id)) continue;
          affected.push({
            affected_order_id: `affected-${affected.length + 1}`,
            order_id: order.order_id,
            handling: null,
          });
        }
      }
    } else if (step !== 'investigate' && !sent.reason) return refuse(400, 'Say why.');
    // Set last, after the refusals above, so a refused step leaves the status as it was.
    violation.status = status;
    return c.json(violation);
  });

  app.post(`${ROOT}/affected-orders/:id/decide`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const row =
      affected.find(({ affected_order_id }) => affected_order_id === c.req.param('id')) ??
      refuse(404, 'This order does not wait for a decision.');
    const { handling } = await bodyOf<{ handling: string }>(c);
    // Records the choice on the row and leaves the order itself alone. The row stays in the list,
    // so a later decision replaces this one.
    row.handling = oneOf(['CONTINUE', 'CANCEL_AND_REFUND'], handling);
    return c.json(row);
  });

  app.post(`${ROOT}/appeals/:id/decide`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const appeal =
      appeals.find(({ appeal_id }) => appeal_id === c.req.param('id')) ??
      refuse(404, 'This appeal does not exist.');
    const sent = await bodyOf<{ decision: string; reason: string; reducedTo: string }>(c);
    // REDUCED is the only decision that needs a second value, the milder measure.
    if (sent.decision === 'REDUCED' && !sent.reducedTo) return refuse(400, 'Reduced to what?');
    Object.assign(appeal, { status: sent.decision, reason: sent.reason ?? null });
    return c.json(appeal);
  });

  app.get(`${ROOT}/service-reviews`, (c) => c.json({ reviews }));

  const reviewWith = (id: string) =>
    reviews.find(({ review_id }) => review_id === id) ?? refuse(404, 'This review does not exist.');
  app.get(`${ROOT}/service-reviews/:id`, (c) => c.json(reviewWith(c.req.param('id'))));

  app.post(`${ROOT}/service-reviews/:id/moderate`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const review = reviewWith(c.req.param('id'));
    const { action, reason } = await bodyOf<{ action: string; reason: string }>(c);
    // Only hiding needs a reason from the list; restoring a review or dismissing a report asks for
    // none.
    if (action === 'hide') oneOf(HIDE_REASONS, reason);
    // Both restore and dismiss_report end in VISIBLE. An unknown action is refused before the
    // assignment happens, so the review keeps its status.
    review.status =
      { hide: 'HIDDEN', restore: 'VISIBLE', dismiss_report: 'VISIBLE' }[action ?? ''] ??
      refuse(400, 'Say hide, restore or dismiss_report.');
    return c.json(review);
  });

  app.get(`${ROOT}/review-policies`, (c) => c.json({ policies }));

  app.put(`${ROOT}/review-policies`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<Record<string, number> & { reviewType: string }>(c);
    const policy =
      policies.find(({ review_type }) => review_type === sent.reviewType) ??
      refuse(400, 'Say MERCHANT or DELIVERY.');
    // The three windows are replaced together, so a request has to carry all of them and not only
    // the one that changes.
    Object.assign(policy, {
      rating_window_days: sent.ratingWindowDays,
      edit_window_days: sent.editWindowDays,
      delete_window_days: sent.deleteWindowDays,
    });
    return c.json(policy);
  });
};
