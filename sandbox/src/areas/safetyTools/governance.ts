/*
 * Runs the marketplace rule desk: versioned policies and terms, a queue of listings to review, and
 * customer violations with their appeals. The handlers share the five lists taken when the area is
 * set up and change them in place, so a read shows what earlier writes did. Policies and terms
 * begin as drafts, and both move through the same step table, which decides what may follow what.
 * Listings and appeals are open queues instead: a decision removes the entry. The write guard is
 * set up before the routes.
 */
import type { PolicyRule } from '../../../../operations-app/api/safetyTools/governance';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import {
  CUSTOMER_APPEALS,
  CUSTOMER_VIOLATIONS,
  LISTING_REVIEWS,
  POLICY_VERSIONS,
  TERMS_TOPICS,
  TERMS_VERSIONS,
} from '../../data/governance';
import { CUSTOMERS } from '../../data/marketplace';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly, writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const ROOT = '/operations/marketplace-trust';
const WRITES = [
  'policies',
  'listing-reviews',
  'listing-policy',
  'terms',
  'customer-violations',
  'customer-appeals',
];

/** The state that a step needs, and the one that it leads to. */
const VERSION_STEPS: Record<string, [from: string[], to: string]> = {
  submit: [['DRAFT'], 'IN_REVIEW'],
  publish: [['IN_REVIEW'], 'PUBLISHED'],
  discard: [['DRAFT', 'IN_REVIEW'], 'DISCARDED'],
};

/**
 * Checks first and writes last, so a refused step leaves the version as it was. An unknown step is
 * a 404, a known step from the wrong state a 409: publish on a DRAFT finds only IN_REVIEW in its
 * list and is refused, so submit has to come first. PUBLISHED and DISCARDED appear in no list of
 * starting states, which makes both final.
 */
function moveOn(version: { status: string }, step: string) {
  const [from, to] = VERSION_STEPS[step] ?? refuse(404, 'This step is not known.');
  // There is no return here, so refuse has to throw; if it came back, the line below would change
  // the status anyway.
  if (!from.includes(version.status)) refuse(409, 'This version has moved on.');
  version.status = to;
}

/**
 * Counts on from the highest number, not from the length: versions 1 and 3 give 4. The 0 covers an
 * empty list, where Math.max would otherwise yield -Infinity; the first version is then 1.
 */
const nextVersion = (versions: readonly { version: number }[]) =>
  1 + Math.max(0, ...versions.map(({ version }) => version));

/** The rules of the marketplace, and who is held to them. */
export const governance: Area = (app) => {
  const policies = POLICY_VERSIONS();
  const listings = LISTING_REVIEWS();
  const terms = TERMS_VERSIONS();
  const violations = CUSTOMER_VIOLATIONS();
  const appeals = CUSTOMER_APPEALS();

  // Hono runs matching handlers in the order of their registration, so a guard on these paths has
  // to be added before the routes below.
  writesNeed(
    app,
    'RISK',
    WRITES.map((path) => `${ROOT}/${path}`),
  );

  // Hands out the object in the list itself, not a copy, so what a handler changes on it shows in
  // the next read.
  const policyWith = (id: string) =>
    policies.find(({ policy_version_id }) => policy_version_id === id) ??
    refuse(404, 'This version does not exist.');

  app.get(`${ROOT}/policies`, (c) => c.json({ versions: policies }));

  // Adds up rules over the published versions only: two of them with 3 and 2 rules give 5, and
  // drafts add nothing. The other two figures can be plain lengths because decided listings and
  // appeals leave their lists.
  app.get(`${ROOT}/governance-analytics`, (c) =>
    c.json({
      published_rules: policies
        .filter(({ status }) => status === 'PUBLISHED')
        .reduce((sum, { rules }) => sum + rules.length, 0),
      listings_in_review: listings.length,
      open_customer_appeals: appeals.length,
    }),
  );

  app.post(`${ROOT}/policies`, async (c) => {
    // The default turns an absent domain into one that fails the check below, so it ends as a 400.
    const { domain = '', title } = await bodyOf<{ domain: string; title: string }>(c);
    if (!['PRODUCT', 'SHIPPING', 'CONDUCT'].includes(domain)) {
      return refuse(400, 'Say PRODUCT, SHIPPING or CONDUCT.');
    }
    if (!title) return refuse(400, 'Give the version a title.');
    // Filtered by domain first, so each domain has its own run of numbers and a SHIPPING draft
    // does not use up a PRODUCT number. The id counts the whole list instead: with 4 versions
    // stored, a new one ends in "-new-4". No handler removes a version, discarding included, so
    // that count does not repeat.
    const version = nextVersion(policies.filter((one) => one.domain === domain));
    const draft = {
      policy_version_id: `policy-${domain.toLowerCase()}-new-${policies.length}`,
      domain,
      version,
      title,
      status: 'DRAFT',
      rules: [],
    };
    policies.unshift(draft);
    return c.json(draft);
  });

  app.put(`${ROOT}/policies/:id/rules`, async (c) => {
    const policy = policyWith(c.req.param('id'));
    // Rules are frozen once the version is submitted, so what gets published is what was in
    // review.
    if (policy.status !== 'DRAFT') return refuse(409, 'Only drafts can be changed.');
    const sent = await bodyOf<{
      ruleCode: string;
      title: string;
      actorType: string;
      restrictionType: string;
      severity: string;
      allowedActions: string[];
    }>(c);
    if (!sent.ruleCode || !sent.title) return refuse(400, 'Give the rule a code and a title.');
    // The id is built from the version and the code, so saving the same code again keeps the same
    // id.
    const rule: PolicyRule = {
      rule_id: `rule-${policy.policy_version_id}-${sent.ruleCode}`,
      rule_code: sent.ruleCode,
      title: sent.title,
      actor_type: sent.actorType ?? 'MERCHANT',
      restriction_type: sent.restrictionType,
      severity: sent.severity ?? 'MEDIUM',
      allowed_actions: sent.allowedActions ?? [],
    };
    // Works as insert or replace, with the rule code as key. Saving A again when the rules are A,
    // B gives B, A: the old A is dropped and the new one goes to the end.
    policy.rules = [...policy.rules.filter(({ rule_code }) => rule_code !== rule.rule_code), rule];
    return c.json(rule);
  });

  app.post(`${ROOT}/policies/:id/:step`, (c) => {
    const policy = policyWith(c.req.param('id'));
    moveOn(policy, c.req.param('step'));
    // Set only on the move to PUBLISHED. As no step leads out of that state, a later call cannot
    // shift the date.
    if (policy.status === 'PUBLISHED') policy.effective_at = timeAgo(0);
    return c.json(policy);
  });

  // A decided listing is gone from the queue, so deciding it a second time ends here as a 404.
  const listingWith = (id: string) =>
    listings.find(({ restriction_id }) => restriction_id === id) ??
    refuse(404, 'This listing does not wait for a review.');

  app.get(`${ROOT}/listing-policy`, (c) => c.json({ queue: listings }));

  app.post(`${ROOT}/listing-reviews/:id/start`, (c) => {
    const listing = listingWith(c.req.param('id'));
    listing.review_started_at = timeAgo(0);
    return c.json(listing);
  });

  app.post(`${ROOT}/listing-policy/:id/decide`, async (c) => {
    const listing = listingWith(c.req.param('id'));
    const { decision, note, reason_code } = await bodyOf<{
      decision: string;
      note: string;
      reason_code: string;
    }>(c);
    // Trimmed, so a note of blanks counts as none; the question mark covers a body without a note.
    if (!note?.trim()) return refuse(400, 'Write a decision note.');
    // Whatever is not exactly APPROVE is treated as a decision against the listing and needs a
    // code.
    if (decision !== 'APPROVE' && !reason_code) return refuse(400, 'Give a reason code.');
    listings.splice(listings.indexOf(listing), 1);
    return c.json({});
  });

  const termsWith = (id: string) =>
    terms.find(({ terms_version_id }) => terms_version_id === id) ??
    refuse(404, 'This version does not exist.');

  app.get(`${ROOT}/terms`, (c) => c.json({ versions: terms, topics: TERMS_TOPICS }));

  app.put(`${ROOT}/terms`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{
      audience: string;
      title: string;
      content: string;
      requiresReacceptance: boolean;
    }>(c);
    const { audience = '', title, content } = sent;
    if (!['CUSTOMER', 'MERCHANT', 'DELIVERY_PARTNER', 'PUDO_PARTNER'].includes(audience)) {
      return refuse(400, 'Say for whom the terms are.');
    }
    if (!title || !content) return refuse(400, 'Write a title and the text.');
    // Numbered per audience, as policies are per domain: a new text for MERCHANT does not advance
    // the CUSTOMER versions.
    const draft = {
      terms_version_id: `terms-new-${terms.length}`,
      audience,
      document_type: 'TERMS',
      version: nextVersion(terms.filter((one) => one.audience === audience)),
      title,
      status: 'DRAFT',
      requires_reacceptance: sent.requiresReacceptance ?? false,
      acceptances: 0,
    };
    terms.unshift(draft);
    return c.json(draft);
  });

  app.post(`${ROOT}/terms/:id/:step`, async (c) => {
    const version = termsWith(c.req.param('id'));
    const { legalReviewedBy } = await bodyOf<{ legalReviewedBy: string }>(c);
    // Has to stand before moveOn, which changes the status at once; a publish without a reviewer
    // must leave the version in review.
    if (c.req.param('step') === 'publish' && !legalReviewedBy) {
      return refuse(400, 'Say who reviewed the wording.');
    }
    moveOn(version, c.req.param('step'));
    version.legal_reviewed_by = legalReviewedBy;
    return c.json(version);
  });

  app.get(`${ROOT}/customer-violations`, (c) => c.json({ violations, open_appeals: appeals }));

  app.post(`${ROOT}/customer-violations`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{ customerId: string; ruleCode: string; description: string }>(c);
    const { customerId = '', ruleCode, description } = sent;
    // Looks at own keys only, so an inherited name such as "toString" does not pass as a customer.
    if (!Object.hasOwn(CUSTOMERS, customerId)) refuse(404, 'This customer does not exist.');
    if (!ruleCode || !description) return refuse(400, 'Name the rule and what happened.');
    const violation = {
      violation_id: `customer-violation-${violations.length + 1}`,
      customer_id: customerId,
      violation_code: ruleCode,
      severity: 'MEDIUM',
      status: 'RECORDED',
      description,
    };
    violations.unshift(violation);
    return c.json(violation);
  });

  // Unlike the version steps, these depend on the step alone and not on the present status. Review
  // is the one step that needs no reason, and enforce also needs an action, which is kept on the
  // violation.
  app.post(`${ROOT}/customer-violations/:id/:step`, async (c) => {
    const violation =
      violations.find(({ violation_id }) => violation_id === c.req.param('id')) ??
      refuse(404, 'This violation does not exist.');
    const { action, reason } = await bodyOf<{ action: string; reason: string }>(c);
    const step = c.req.param('step');
    if (step !== 'review' && !reason) return refuse(400, 'Say why.');
    if (step === 'enforce') {
      if (!action) return refuse(400, 'Name an action that the rule allows.');
      violation.enforcement_action = action;
    }
    // The table turns the step into the new status, and a step that it lacks becomes a 404 before
    // anything is assigned.
    violation.status =
      { review: 'UNDER_REVIEW', dismiss: 'DISMISSED', enforce: 'ENFORCED', resolve: 'RESOLVED' }[
        step
      ] ?? refuse(404, 'This step is not known.');
    return c.json(violation);
  });

  app.post(`${ROOT}/customer-appeals/:id/decide`, async (c) => {
    // A decided appeal has left the list, so its id is no longer found and the answer says that it
    // has been decided.
    const place = appeals.findIndex(({ appeal_id }) => appeal_id === c.req.param('id'));
    if (place < 0) return refuse(404, 'This appeal has been decided.');
    const { reason } = await bodyOf<{ reason: string }>(c);
    // Comes before the removal, so that an appeal refused for want of a reason stays open.
    demandReason(reason);
    appeals.splice(place, 1);
    return c.json({});
  });
};
