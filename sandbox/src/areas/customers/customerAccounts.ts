/*
 * Keeps customers, their restrictions and their identity checks in memory and lets staff with the
 * RISK module read and change them. The lists are built once when the area is set up, and all
 * handlers share and alter them, so a change shows in the next answer. Restrictions and checks
 * hold just the id of their customer; name and status are joined in when a page is read. A
 * restriction and a suspension are separate things: escalating a restriction suspends the
 * customer, while lifting it leaves the status alone. Requested checks move forward only when the
 * list of checks is read.
 */
import type {
  CustomerSearch,
  CustomerSummary,
  NewRestriction,
  Restriction,
  RestrictionsPage,
  Verification,
  VerificationDecision,
  VerificationsPage,
} from '../../../../operations-app/api/customers/customerAccounts';
import { DAY_MS, HOUR, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import {
  CUSTOMER_ACTIONS,
  FAILURE_CATEGORIES,
  NEW_CUSTOMERS,
  REQUIRED_ACTIONS,
  RESTRICTION_REASONS,
  RESTRICTIONS,
  VERIFICATION_RULES,
  VERIFICATIONS,
} from '../../data/customerAccounts';
import { CUSTOMERS, type CustomerId } from '../../data/marketplace';
import { CITIES } from '../../data/places';
import { mentions } from '../../mentions';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const MOST_FOUND = 10;
/** Past checks, which fill more than one page. */
const PAST_CHECKS = 50;
/** How long a customer takes to send what was asked for. */
const ANSWERS_AFTER_MS = 30_000;

/**
 * The full phone number is kept for searching only. Answers carry its last three digits instead.
 */
type Customer = CustomerSummary & { phone: string };

/**
 * Joins the two sources into one shape. Customers from the second list are numbered from 31, so
 * the first of them becomes customer-31 with a phone ending of 031. An account starts as suspended
 * only if one of its seeded restrictions says so; other restrictions leave it active.
 */
const createCustomers = (): Customer[] =>
  [
    ...Object.entries(CUSTOMERS).map(([id, customer]) => ({ id, ...customer })),
    ...NEW_CUSTOMERS.map((customer, index) => ({
      ...customer,
      id: `customer-${index + 31}`,
      phone: `+2567721000${index + 31}`,
    })),
  ].map(({ id, name, city, ward, phone }) => ({
    id,
    display_name: name,
    ward,
    city: CITIES[city].name,
    phone,
    phone_ending: phone.slice(-3),
    status: RESTRICTIONS.some(({ customer, suspended }) => customer === id && suspended)
      ? 'SUSPENDED'
      : 'ACTIVE',
  }));

/**
 * Stored without the customer, so that a status changed later cannot go stale in a copy.
 */
type StoredRestriction = Omit<Restriction, 'customer'>;
type StoredVerification = Omit<Verification, 'customer'>;

/**
 * Here ago and contested count hours back, while endsIn counts days ahead. Without endsIn a
 * restriction has no end, and without contested no review was asked for.
 */
const createRestrictions = (): StoredRestriction[] =>
  RESTRICTIONS.map(({ customer, reason, ago, note, contested, endsIn }, index) => ({
    restriction_id: `restriction-${index + 1}`,
    customer_id: customer,
    reason_code: reason,
    created_at: timeAgo(ago * HOUR),
    expires_at: endsIn ? new Date(Date.now() + endsIn * DAY_MS).toISOString() : null,
    review_requested_at: contested ? timeAgo(contested * HOUR) : null,
    internal_note: note ?? null,
  }));

/**
 * Puts the prepared checks first and fills up with generated past ones, which are spaced 90 hours
 * apart and go through the customers in turn. The first round is verified and later rounds are
 * expired, so each customer has at most one verified check among the generated ones.
 */
function createVerifications(): StoredVerification[] {
  const ids = Object.keys(CUSTOMERS) as CustomerId[];
  const past = Array.from({ length: PAST_CHECKS }, (_, index) => ({
    customer: ids[index % ids.length] as CustomerId,
    type: 'BASIC_ACCOUNT',
    status: index < ids.length ? 'VERIFIED' : 'EXPIRED',
    attempts: 1,
    ago: 1000 + index * 90,
  }));
  // A check was sent in an hour before its last change. With 0 attempts nothing has been sent yet,
  // so submitted_at stays null.
  return [...VERIFICATIONS, ...past].map(({ customer, type, status, attempts, ago }, index) => ({
    verification_id: `verification-${index + 1}`,
    customer_id: customer,
    type,
    status,
    attempts,
    submitted_at: attempts ? timeAgo((ago + 1) * HOUR) : null,
    updated_at: timeAgo(ago * HOUR),
  }));
}

/**
 * While a check has one of these statuses, the same check cannot be requested again from that
 * customer.
 */
const IS_OPEN = new Set(['REQUIRED', 'PENDING', 'IN_REVIEW']);

/** What customers may do and have proved, and what staff decide about it. */
export const customerAccounts: Area = (app) => {
  const root = '/operations/marketplace-trust';
  const customers = createCustomers();
  const restrictions = createRestrictions();
  const verifications = createVerifications();
  // The rules are copied one by one because the policy handler changes them in place, which would
  // otherwise alter the shared data.
  const policy = VERIFICATION_RULES.map((rule) => ({ ...rule }));

  // The return type has no undefined, so refuse never hands back a value. Callers can use the
  // result without checking it.
  const customerWith = (id: string): Customer =>
    customers.find((one) => one.id === id) ?? refuse(404, 'This customer does not exist.');
  // Lifted restrictions are removed from the list, so an id that is not found is answered as a
  // conflict and not as something that never existed.
  const restrictionWith = (id: string): StoredRestriction =>
    restrictions.find(({ restriction_id }) => restriction_id === id) ??
    refuse(409, 'This restriction has been lifted already.');

  /** The page that was asked for, of one customer or of all. */
  const pageOf = <Row extends { customer_id: string }>(
    rows: readonly Row[],
    { limit, offset, customerId }: Record<string, string | undefined>,
  ) => {
    const from = Number(offset ?? 0);
    // Filtering comes before slicing, so offset and limit count only the rows of the customer
    // asked for. An offset of 20 with a limit of 10 gives the 21st to the 30th of them. The first
    // map joins the whole customer, and the second cuts it down to name and status, which keeps
    // the phone number out of the answer.
    return rows
      .filter(({ customer_id }) => !customerId || customer_id === customerId)
      .slice(from, from + Number(limit ?? 50))
      .map((row) => ({ ...row, customer: customerWith(row.customer_id) }))
      .map(({ customer: { display_name, status }, ...row }) => ({
        ...row,
        customer: { display_name, status },
      }));
  };

  // Plays the part of the customers: a check requested between 30 seconds and one hour ago becomes
  // pending, with one more attempt. There is no timer, so this happens when somebody reads the
  // list.
  const letCustomersAnswer = () => {
    for (const one of verifications) {
      const asked = Date.parse(one.updated_at ?? '');
      // Those that are old already are left as they are.
      const waited = Date.now() - asked;
      if (one.status !== 'REQUIRED' || waited < ANSWERS_AFTER_MS || waited > DAY_MS / 24) continue;
      one.status = 'PENDING';
      one.attempts += 1;
      one.submitted_at = new Date().toISOString();
      // The new timestamp also makes a decision based on the earlier state fail, as deciding
      // compares this value.
      one.updated_at = one.submitted_at;
    }
  };

  app.get(`${root}/customer-search`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const term = c.req.query('q') ?? '';
    // Turns a local number into the stored form: 0700 000 001 becomes 256700000001, and the plus
    // sign is added below. Only one leading zero is replaced. A phone must match as a whole, so
    // part of a number finds nobody by phone.
    const digits = term.replace(/\D/g, '').replace(/^0/, '256');
    const found = customers.filter(
      ({ display_name, phone }) => mentions(term, display_name) || phone === `+${digits}`,
    );
    // With 11 matches, 10 are sent and more is true. The phone is taken out of each customer here.
    return c.json<CustomerSearch>({
      customers: found.slice(0, MOST_FOUND).map(({ phone: _, ...customer }) => customer),
      more: found.length > MOST_FOUND,
    });
  });

  app.get(`${root}/restrictions`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    return c.json<RestrictionsPage>({
      restrictions: pageOf(restrictions, c.req.query()),
      reason_codes: RESTRICTION_REASONS,
      required_actions: REQUIRED_ACTIONS,
    });
  });

  app.get(`${root}/verifications`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    // Must run before the filter below, or a check that has just been answered would still be
    // listed as REQUIRED.
    letCustomersAnswer();
    // The status is taken out and applied before paging, so that a page is filled with matching
    // checks only.
    const { status, ...asked } = c.req.query();
    return c.json<VerificationsPage>({
      verifications: pageOf(
        verifications.filter((one) => !status || one.status === status),
        asked,
      ),
      failure_categories: FAILURE_CATEGORIES,
      policy,
      actions: CUSTOMER_ACTIONS,
    });
  });

  app.post(`${root}/customers/:id/reinstate`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const customer = customerWith(c.req.param('id'));
    // Only a suspended account can be reinstated. Its restrictions stay in the list.
    if (customer.status !== 'SUSPENDED') return refuse(409, 'This account is not suspended.');
    customer.status = 'ACTIVE';
    return c.json({});
  });

  app.post(`${root}/customers/:id/restrictions`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const customer = customerWith(c.req.param('id'));
    const sent = await bodyOf<NewRestriction>(c);
    const reason = sent.reasonCode ?? refuse(400, 'Choose a reason.');
    // The date stands for its start in UTC, so today is refused as already past and tomorrow is
    // the earliest end.
    const ends = sent.expiresAt ? Date.parse(`${sent.expiresAt}T00:00:00Z`) : undefined;
    if (ends && ends <= Date.now()) return refuse(400, 'The end date must be in the future.');
    // A customer may have several restrictions, but only one for each reason.
    if (restrictions.some((one) => one.customer_id === customer.id && one.reason_code === reason)) {
      return refuse(409, 'This account is restricted for this reason already.');
    }
    // Put in front, so that the newest restriction opens the first page.
    restrictions.unshift({
      restriction_id: `restriction-${Date.now()}`,
      customer_id: customer.id,
      reason_code: reason,
      created_at: new Date().toISOString(),
      expires_at: ends ? new Date(ends).toISOString() : null,
      review_requested_at: null,
      internal_note: sent.internalNote ?? null,
    });
    return c.json({});
  });

  app.post(`${root}/customers/:id/verifications`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const customer = customerWith(c.req.param('id'));
    // The default runs only when no type was sent, and it then ends the request before anything is
    // stored.
    const { type = refuse(400, 'Choose what must be checked.') } = await bodyOf<{
      type: string;
    }>(c);
    // A finished check, such as a verified or expired one, does not stand in the way of a new
    // request.
    const waiting = verifications.some(
      (one) => one.customer_id === customer.id && one.type === type && IS_OPEN.has(one.status),
    );
    if (waiting) return refuse(409, 'The customer has been asked for this already.');
    // Starts without attempts or a submission. Both are filled in by letCustomersAnswer once 30
    // seconds have gone by.
    verifications.unshift({
      verification_id: `verification-${Date.now()}`,
      customer_id: customer.id,
      type,
      status: 'REQUIRED',
      attempts: 0,
      submitted_at: null,
      updated_at: new Date().toISOString(),
    });
    return c.json({});
  });

  app.post(`${root}/restrictions/:id/resolve`, (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    // The lookup refuses unknown ids before splice runs. Otherwise indexOf could give -1, and
    // splice would remove the last restriction instead.
    restrictions.splice(restrictions.indexOf(restrictionWith(c.req.param('id'))), 1);
    return c.json({});
  });

  app.post(`${root}/restrictions/:id/escalate`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { note = '' } = await bodyOf<{ note: string }>(c);
    if (!note.trim()) return refuse(400, 'Say why the account is suspended.');
    // Goes from the restriction to its customer, because the suspension is a status of the
    // account. The restriction itself stays as it is.
    const customer = customerWith(restrictionWith(c.req.param('id')).customer_id);
    if (customer.status === 'SUSPENDED') return refuse(409, 'This account is suspended already.');
    customer.status = 'SUSPENDED';
    return c.json({});
  });

  app.post(`${root}/verifications/:id/decide`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { decision, expectedUpdatedAt } = await bodyOf<VerificationDecision>(c);
    const verification =
      verifications.find(({ verification_id }) => verification_id === c.req.param('id')) ??
      refuse(404, 'This verification does not exist.');
    // Staff must send the timestamp of the state they looked at. If the check changed in between,
    // through another decision or an answer from the customer, nothing is overwritten.
    if (verification.updated_at !== expectedUpdatedAt) {
      return refuse(409, 'This verification changed meanwhile. Look at it again.');
    }
    // A missing decision is refused while this line is evaluated, so neither the status nor the
    // timestamp has changed by then.
    verification.status = decision ?? refuse(400, 'Choose a decision.');
    verification.updated_at = new Date().toISOString();
    return c.json({});
  });

  app.put(`${root}/verification-policy`, async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const sent = await bodyOf<{ action: string; verificationType: string; enabled: boolean }>(c);
    const { action = '', verificationType = '', enabled = false } = sent;
    if (!CUSTOMER_ACTIONS.includes(action)) return refuse(400, 'There is no such action.');
    const rule = { action, verification_type: verificationType, enabled };
    // There is one rule for each action: a second one for the same action overwrites the type and
    // the switch of the first.
    const known = policy.find((one) => one.action === action);
    if (known) Object.assign(known, rule);
    else policy.push(rule);
    return c.json({});
  });
};
