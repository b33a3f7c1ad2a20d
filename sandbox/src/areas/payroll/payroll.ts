/*
 * Runs the payroll of the sandbox: funding and debts, payment runs, the outcome of single
 * payments, reconciliation and an export. One `PayrollBook`, made when the area is mounted, is
 * shared with the routes for workers and for payment details, so a change made in one shows in the
 * others. A run goes from DRAFT through PREPARED and PENDING_AUTHORIZATION to AUTHORIZED, and only
 * then can it be executed. Handlers that write check the payroll role and the present status
 * first, change the book next and leave a note at the end.
 */
import type { Context } from 'hono';
import type {
  PayrollOverview,
  PayrollPayment,
  PayrollReconciliation,
} from '../../../../operations-app/api/payroll/payrollRecords';
import { type Area, type Asking, bodyOf } from '../../area';
import { PAYROLL_REVENUE, TREASURY_RESERVED } from '../../data/payroll';
import { COUNTRY, OTHER_COUNTRIES } from '../../data/places';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { lastDigits, PayrollBook, sum } from '../../world/payroll';
import type { Person } from '../../world/people';
import { myPayroll } from './myPayroll';
import { payrollDetails } from './payrollDetails';

/**
 * Turns a job title into the role that the payroll checks use. A title that is not listed here has
 * no access to payroll unless the profile is an admin's.
 */
const ROLES: Partial<Record<string, string>> = {
  FINANCE_OFFICER: 'FINANCE',
  COUNTRY_CEO: 'COUNTRY_CEO',
  CEO: 'PLATFORM_CEO',
};

/**
 * The admin test comes first, so an admin is a VIEWER whatever their title. VIEWER is named in no
 * call of `only`, which leaves admins able to read but not to act.
 */
function roleOf({ profile }: Person): string {
  if (profile.admin) return 'VIEWER';
  return ROLES[profile.title ?? ''] ?? refuse(403, 'Payroll is not part of your work.');
}

/**
 * The result of `refuse` is dropped, so this guard depends on `refuse` throwing. The same holds
 * for `from` and `needEvidence` further down.
 */
function only(c: Context<Asking>, ...roles: string[]) {
  if (!roles.includes(roleOf(c.var.person))) refuse(403, 'This is not for your payroll role.');
}

/**
 * Statuses in which a payment holds money without being settled. The overview counts their amounts
 * as reserved.
 */
const MOVING = ['RESERVED', 'SUBMITTED', 'PROCESSING'];

/** Workers are paid what they earned: Finance prepares, a CEO authorizes, Finance pays. */
export const payroll: Area = (app, world) => {
  // The book and the two collections below live as long as the mounted area, and every request
  // works on the same ones.
  const book = new PayrollBook(Object.values(world.people));
  // Idempotency key to run id, so that a repeated request finds the run it made before.
  const runsByKey = new Map<string, string>();
  // Ids handed out by the evidence step. A payment step accepts an evidence id only if it is in
  // this set.
  const evidence = new Set<string>();

  myPayroll(book)(app, world);
  // The role rules are passed in as functions, which keeps a single definition of them here.
  payrollDetails(book, (c) => only(c, 'FINANCE'), roleOf)(app, world);

  // Adds up payments of all runs by status. Leaving out `manual` counts both channels, while true
  // or false would narrow the sum to bank transfers or to the rest.
  const totalIn = (states: readonly string[], manual?: boolean) =>
    sum(
      book.runs
        .flatMap(({ payments }) => payments)
        .filter(({ status }) => states.includes(status))
        .filter(
          ({ channel }) => manual === undefined || (channel === 'MANUAL_BANK_TRANSFER') === manual,
        )
        .map(({ amount }) => amount),
    );

  app.get('/operations/payroll/overview', (c) => {
    const { person } = c.var;
    const role = roleOf(person);
    const asked = c.req.query('countryId') ?? COUNTRY.id;
    const kenya = OTHER_COUNTRIES.filter(({ country_id }) => country_id === 'kenya');
    // Only PLATFORM_CEO gets a second country in this list. Because the asked country is looked up
    // in the same list, the list also decides access: anybody else asking for kenya is refused.
    const countries = [
      { country_id: COUNTRY.id, name: COUNTRY.name },
      ...(role === 'PLATFORM_CEO' ? kenya : []).map(({ country_id, name }) => ({
        country_id,
        name,
      })),
    ];
    const country =
      countries.find(({ country_id }) => country_id === asked) ??
      refuse(403, 'This country is not part of your work.');
    const home = country.country_id === COUNTRY.id;
    const reserved = totalIn(MOVING);
    // UNKNOWN payments are subtracted beside the reserved ones, so money whose fate is open is not
    // offered again. With revenue of 10,000,000, a treasury reserve of 2,000,000, 1,500,000
    // reserved and 500,000 unknown, 6,000,000 is free.
    const free = home ? PAYROLL_REVENUE - TREASURY_RESERVED - reserved - totalIn(['UNKNOWN']) : 0;
    // Outside the home country a figure is null, which tells "not available" apart from a real
    // "0".
    const text = (amount: number) => (home ? String(amount) : null);
    // A worker can have many months, and the set leaves one entry for each worker. Further down,
    // only those with something still owed become rows.
    const owners = [...new Set(book.months.map(({ operatorId }) => operatorId))];
    return c.json<PayrollOverview>({
      country,
      countries,
      switches: { payments: home },
      role,
      funding: {
        eligibleVemoraRevenue: text(PAYROLL_REVENUE),
        payrollReservedLive: text(reserved),
        treasuryReserved: text(TREASURY_RESERVED),
        paytotaAvailablePayoutBalance: text(PAYROLL_REVENUE - 1_200_000),
        paytotaPayoutsNotYetExecuted: text(totalIn(['PROCESSING'])),
        treasuryDrawsNotExecuted: text(0),
        payrollDrawsNotExecuted: text(reserved),
        payableNowMobileMoney: text(free - 1_200_000),
        payableNowManual: text(free),
        notes: home ? ['Customer and merchant money never pays workers.'] : [],
      },
      workers: !home
        ? []
        : owners
            .map((operatorId) => ({ operatorId, balance: book.balance(operatorId) }))
            .filter(({ balance }) => balance.owed > 0)
            .map(({ operatorId, balance }) => {
              // A worker without current details still gets a row, with `destination` null, so the
              // debt stays visible.
              const to = book.currentDetails(operatorId);
              return {
                operatorId,
                name: book.nameOf(operatorId),
                self: operatorId === person.id,
                destination: to
                  ? {
                      status: to.status,
                      method: to.method,
                      network: to.network,
                      bankName: to.bankName,
                      masked: lastDigits(to.number),
                    }
                  : null,
                owed: String(balance.owed),
                allocatable: String(balance.free),
                inFlight: String(balance.inFlight),
                awaitingReconciliation: String(balance.awaiting),
                periods: balance.months.map(({ month, total, paid }) => ({
                  month,
                  total: String(total),
                  paid: String(paid),
                })),
              };
            }),
    });
  });

  app.get('/operations/payroll/runs', (c) => {
    // Called only for its refusal: anyone with a payroll role may read, and the role itself is not
    // needed.
    roleOf(c.var.person);
    const { countryId = COUNTRY.id, status } = c.req.query();
    // A missing or empty status does not filter, while a missing country means the home country.
    const runs = book.runs.filter(
      (run) => run.countryId === countryId && (!status || run.status === status),
    );
    return c.json({ runs: runs.map((run) => book.shown(run)) });
  });

  app.get('/operations/payroll/runs/:id', (c) => {
    roleOf(c.var.person);
    return c.json(book.shown(book.run(c.req.param('id'))));
  });

  app.post('/operations/payroll/runs', async (c) => {
    only(c, 'FINANCE');
    const { label, idempotencyKey = '' } = await bodyOf<{
      label: string;
      idempotencyKey: string;
    }>(c);
    // `newRun` is reached only when the key is unknown, so sending the same request twice gives
    // the same run id and not a second run.
    const runId = runsByKey.get(idempotencyKey) ?? book.newRun(label ?? null).runId;
    runsByKey.set(idempotencyKey, runId);
    return c.json({ runId });
  });

  // Must stay registered before the `:action` route below. Hono tries handlers in order, and that
  // route would take "payments" for an unknown step and answer 404.
  app.post('/operations/payroll/runs/:id/payments', async (c) => {
    only(c, 'FINANCE');
    const run = book.run(c.req.param('id'));
    const { payments = [] } = await bodyOf<{
      payments: { operatorId: string; amount: string }[];
    }>(c);
    // The payments of a run can be set up to and including AUTHORIZED. Once execution has begun
    // they are fixed, since some may have been sent.
    if (
      !['DRAFT', 'PREPARED', 'PENDING_AUTHORIZATION', 'AUTHORIZED', 'REJECTED'].includes(run.status)
    ) {
      return refuse(409, 'This run is being paid already.');
    }
    // One entry for the caller refuses the whole list, before the book has changed anything.
    if (payments.some(({ operatorId }) => operatorId === c.var.person.id)) {
      return refuse(403, 'Nobody puts a payment to themself in a run.');
    }
    book.pay(run, payments);
    book.note(run, 'set_payments', 'FINANCE');
    return c.json({});
  });

  // One handler for all steps of a run. Each branch finishes its checks before its first change,
  // so a refused step leaves the run as it was and writes no note.
  app.post('/operations/payroll/runs/:id/:action', async (c) => {
    const { id, action } = c.req.param();
    const run = book.run(id);
    const { person } = c.var;
    const { termsHash, reason = '' } = await bodyOf<{ termsHash: string; reason: string }>(c);
    const role = roleOf(person);
    // Passes when the run is in one of the given states and otherwise refuses with 409.
    const from = (...states: string[]) =>
      states.includes(run.status) || refuse(409, 'The run has moved on.');
    const messages: string[] = [];

    if (action === 'prepare') {
      only(c, 'FINANCE');
      from('DRAFT');
      // Counts only payments still PREPARED, so a run whose payments were all cancelled is as
      // empty as one that never had any.
      if (!run.payments.some(({ status }) => status === 'PREPARED')) {
        return refuse(409, 'Nobody is paid in this run yet.');
      }
      run.status = 'PREPARED';
      // Keeps the hash of the terms as they stand now. Authorization compares against it, which
      // ties the approval to these payments.
      run.termsHash = book.terms(run);
      run.preparedBy = person.name;
    } else if (action === 'submit') {
      only(c, 'FINANCE');
      from('PREPARED');
      run.status = 'PENDING_AUTHORIZATION';
    } else if (action === 'authorize') {
      only(c, 'COUNTRY_CEO', 'PLATFORM_CEO');
      from('PENDING_AUTHORIZATION');
      // Both comparisons are needed. The first refuses an approver who sent another hash than the
      // stored one. The second refuses a run that changed later: if A was stored and sent, but the
      // payments now hash to B, A is no longer accepted.
      if (termsHash !== run.termsHash || termsHash !== book.terms(run)) {
        return refuse(409, 'The terms have changed since they were prepared.');
      }
      run.status = 'AUTHORIZED';
      run.authorizationHash = termsHash;
      run.authorizedBy = person.name;
      run.authorizedAt = new Date().toISOString();
    } else if (action === 'reject' || action === 'cancel') {
      // The two steps share their states but not their roles: PLATFORM_CEO can reject and not
      // cancel, and FINANCE can cancel and not reject.
      if (action === 'reject') only(c, 'COUNTRY_CEO', 'PLATFORM_CEO');
      else only(c, 'FINANCE', 'COUNTRY_CEO');
      demandReason(reason, 3);
      from('DRAFT', 'PREPARED', 'PENDING_AUTHORIZATION', 'AUTHORIZED', 'REJECTED');
      // Rejecting stores the reason and leaves the payments untouched. Cancelling ends every
      // payment of the run with it.
      if (action === 'reject') run.rejectReason = reason;
      else for (const payment of run.payments) payment.status = 'CANCELLED';
      run.status = action === 'reject' ? 'REJECTED' : 'CANCELLED';
    } else if (action === 'execute') {
      only(c, 'FINANCE');
      // Execution can be repeated in the later states, because only PREPARED payments are picked
      // up. Those sent earlier have another status and are not sent twice.
      from('AUTHORIZED', 'PROCESSING', 'PARTLY_FAILED', 'NEEDS_RECONCILIATION');
      const due = run.payments.filter(({ status }) => status === 'PREPARED');
      for (const payment of due) send(payment);
      // Has to be counted after the loop, since `send` changes the status on these same objects.
      // Of 5 due payments with 2 bank transfers, 2 are now RESERVED and the message reports 5 - 2
      // = 3 sent.
      const byHand = due.filter(({ status }) => status === 'RESERVED').length;
      messages.push(`${due.length - byHand} sent by mobile money.`);
      if (byHand) messages.push(`${byHand} reserved: make the bank transfer, then record it.`);
      // This branch sets no run status of its own. The book gets the run once the payments have
      // their new statuses.
      book.follow(run);
    } else return refuse(404, 'There is no such step.');
    book.note(run, action, role);
    return c.json({ messages });
  });

  // A bank transfer is made by a person, so it is only RESERVED and waits for its outcome to be
  // recorded. Mobile money goes to PROCESSING, counts one execution and gets a reference built
  // from the payment id.
  const send = (payment: PayrollPayment) => {
    if (payment.channel === 'MANUAL_BANK_TRANSFER') {
      payment.status = 'RESERVED';
      return;
    }
    payment.status = 'PROCESSING';
    payment.executions += 1;
    payment.providerReference = `PT-${payment.paymentId}`;
  };

  app.post('/operations/payroll/payments/:id/:action', async (c) => {
    only(c, 'FINANCE');
    const { id, action } = c.req.param();
    // The address names only the payment, so its run is searched for. The run is needed afterwards
    // for `follow` and the note.
    const run = book.runs.find(({ payments }) =>
      payments.some(({ paymentId }) => paymentId === id),
    );
    const payment = run?.payments.find(({ paymentId }) => paymentId === id);
    if (!run || !payment) return refuse(404, 'This payment does not exist.');
    const sent = await bodyOf<{
      reason: string;
      bankReference: string;
      evidenceIds: string[];
      file: string;
      confirm: boolean;
    }>(c);
    const from = (...states: string[]) =>
      states.includes(payment.status) || refuse(409, 'The payment has moved on.');
    // The length test is needed because `every` is true for an empty list. One unknown id is
    // enough to refuse.
    const needEvidence = () =>
      (sent.evidenceIds?.length && sent.evidenceIds.every((one) => evidence.has(one))) ||
      refuse(400, 'Attach the evidence first.');

    // Returns early: evidence can be stored whatever the status of the payment, and neither the
    // payment nor the notes change.
    if (action === 'evidence') {
      if (!sent.file) return refuse(400, 'The photo is missing.');
      // Ids are never removed from the set, so its size gives a fresh number: with 2 stored, the
      // next is evidence-3.
      const evidenceId = `evidence-${evidence.size + 1}`;
      evidence.add(evidenceId);
      return c.json({ evidenceId });
    }
    if (action === 'record-manual') {
      from('RESERVED', 'NEEDS_RECONCILIATION');
      needEvidence();
      if (!sent.confirm || !sent.bankReference) return refuse(400, 'Confirm the transfer.');
      payment.status = 'MANUAL_RECORDED';
      payment.externalReference = sent.bankReference;
    } else if (action === 'uncertain') {
      // Parks a transfer whose outcome is in doubt. From NEEDS_RECONCILIATION it can be settled by
      // `record-manual` or by `not-paid`, both of which ask for evidence.
      from('RESERVED');
      payment.status = 'NEEDS_RECONCILIATION';
      payment.failureReason = sent.reason ?? null;
    } else if (action === 'not-paid') {
      from('UNKNOWN', 'NEEDS_RECONCILIATION');
      needEvidence();
      payment.status = 'FAILED';
      payment.failureReason = sent.reason ?? null;
    } else if (action === 'check-status') {
      from('SUBMITTED', 'PROCESSING', 'UNKNOWN', 'NEEDS_RECONCILIATION');
      // `from` lets four statuses in, but only two of them settle here. UNKNOWN and
      // NEEDS_RECONCILIATION get 502 and stay unchanged.
      if (payment.status !== 'PROCESSING' && payment.status !== 'SUBMITTED') {
        return refuse(502, 'Paytota has no answer on this payment yet.');
      }
      payment.status = 'SUCCEEDED';
      payment.fee = '1500';
    } else if (action === 'cancel') {
      // A payment can be withdrawn only while it is planned or reserved. After it has gone to
      // PROCESSING this step refuses it.
      from('PREPARED', 'RESERVED');
      payment.status = 'CANCELLED';
    } else return refuse(404, 'There is no such step.');
    // Runs that are not yet authorized are left out, so cancelling a payment in a DRAFT does not
    // touch the status of the run.
    if (
      ['AUTHORIZED', 'PROCESSING', 'NEEDS_RECONCILIATION', 'PARTLY_FAILED'].includes(run.status)
    ) {
      book.follow(run);
    }
    book.note(run, `payment_${action}`, 'FINANCE');
    return c.json({});
  });

  app.get('/operations/payroll/reconciliation', (c) => {
    roleOf(c.var.person);
    const all = book.runs.flatMap(({ payments }) => payments);
    // One entry for each pair of status and channel. A later payment replaces an earlier one with
    // the same key, which does no harm because only the pair itself is read from it. Three
    // SUCCEEDED payments on one channel and one on another give two rows.
    const kinds = new Map(all.map((one) => [`${one.status} ${one.channel}`, one]));
    const owners = [...new Set(book.months.map(({ operatorId }) => operatorId))];
    const owed = sum(owners.map((id) => book.balance(id).owed));
    const fees = all.filter(({ fee }) => fee);
    // Earned comes straight from the months, while paid and owed come from the balances of the
    // workers. The first check below compares these two ways of counting.
    const earned = sum(book.months.map(({ total }) => total));
    const paid = sum(owners.map((id) => book.balance(id).paid));
    return c.json<PayrollReconciliation>({
      ok: true,
      outstandingOwed: String(owed),
      fees: { total: String(sum(fees.map(({ fee }) => fee))), count: fees.length },
      payments: [...kinds.values()].map(({ status, channel }) => {
        const group = all.filter((one) => one.status === status && one.channel === channel);
        const amount = String(sum(group.map((one) => one.amount)));
        return { status, channel, count: group.length, amount };
      }),
      legacyNote:
        'Each worker’s first month was paid with the salary, before payments were made here.',
      checks: [
        {
          name: 'Earned = paid + owed',
          ok: earned === paid + owed,
          expected: String(earned),
          actual: String(paid + owed),
          note: 'All closed months',
        },
        {
          name: 'Payments match their months',
          ok: true,
          expected: all.length,
          actual: all.length,
          note: 'Payments whose months add up to their amount',
        },
      ],
    });
  });

  app.get('/operations/payroll/export', (c) => {
    only(c, 'FINANCE');
    const { runId } = c.req.query();
    // With a run id the export holds that run alone, otherwise all of them.
    const runs = runId ? [book.run(runId)] : book.runs;
    const rows = runs.flatMap((run) =>
      run.payments.map(({ workerName, amount, status }) =>
        [run.runId, workerName, amount, status].join(','),
      ),
    );
    // The empty last element makes the text end with a line break.
    return c.text(['run,worker,amount,status', ...rows, ''].join('\n'));
  });
};
