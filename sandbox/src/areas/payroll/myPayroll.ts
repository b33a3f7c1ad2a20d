/*
 * Answers a signed-in worker's questions about their own pay and lets them change where it goes.
 * Each handler takes the worker's id from `c.var.person`, not from the request, and reads or
 * writes the shared `PayrollBook`. Changing the destination takes two calls: one to have a code
 * sent, then one that posts the new details together with that code.
 */
import type {
  MyPayrollDestination,
  MyPayrollSummary,
} from '../../../../operations-app/api/payroll/payrollRecords';
import { type Area, bodyOf } from '../../area';
import { PAY } from '../../data/payroll';
import type { PersonId } from '../../data/people';
import { masked } from '../../masked';
import { refuse } from '../../refusal';
import { demandStepUp } from '../../stepUp';
import { lastDigits, type PayrollBook, sum } from '../../world/payroll';

/**
 * Joined with the person's id to form the key of a code. Sending and checking must build the same
 * key, or a code that was sent would not be found again.
 */
const PURPOSE = 'payroll-details-';

/**
 * The order of the tests matters: a month with total 0 also has paid equal to total, so it must be
 * caught before the PAID test. With total 100, paid 100 gives PAID, paid 40 gives PAYING and paid
 * 0 gives CLOSED.
 */
function stateOf({ total, paid }: { total: number; paid: number }): string {
  if (!total) return 'NOTHING_DUE';
  if (paid === total) return 'PAID';
  return paid ? 'PAYING' : 'CLOSED';
}

/** A worker's own pay, and where it goes. */
export const myPayroll =
  (book: PayrollBook): Area =>
  (app, { codes }) => {
    app.get('/operations/payroll/me', (c) => {
      const { id } = c.var.person;
      // Splits the months from the totals, so that `balance` below holds only the sums over them.
      const { months, ...balance } = book.balance(id);
      // Amounts leave as strings. `toReversed` copies the months, so the order kept in the book
      // stays as it is. Cancelled payments are left out, and `paidAt` is the creation time of the
      // run, filled in only for the two statuses that mean paid.
      return c.json<MyPayrollSummary>({
        balance: {
          accruedOpenMonth: String(PAY[id as PersonId]?.open ?? 0),
          finalized: String(balance.total),
          paid: String(balance.paid),
          pending: String(balance.inFlight),
          awaitingReconciliation: String(balance.awaiting),
          outstanding: String(balance.owed),
          legacyRecordedAsPaid: String(
            sum(months.filter(({ legacy }) => legacy).map(({ total }) => total)),
          ),
          periods: months.toReversed().map((month) => ({
            periodId: month.periodId,
            month: month.month,
            status: stateOf(month),
            legacyRecord: month.legacy,
            total: String(month.total),
            paid: String(month.paid),
            owed: String(month.owed),
            inFlight: String(month.inFlight),
            awaitingReconciliation: String(month.awaiting),
          })),
        },
        payments: book.runs.flatMap(({ payments, createdAt }) =>
          payments
            .filter(({ operatorId, status }) => operatorId === id && status !== 'CANCELLED')
            .map(({ paymentId, amount, status, destination, allocations, ...payment }) => ({
              paymentId,
              amount: amount ?? '0',
              status,
              method: destination.method,
              network: destination.network,
              bankName: destination.bankName,
              masked: destination.masked,
              allocations: allocations.map((one) => ({
                month: one.month,
                amount: one.amount ?? '0',
              })),
              paidAt: ['SUCCEEDED', 'MANUAL_RECORDED'].includes(status) ? createdAt : null,
              createdAt,
              reference: payment.externalReference ?? payment.providerReference,
            })),
        ),
      });
    });

    // `isCurrent` compares objects, not ids, so it is true only for the very record that
    // `currentDetails` returned. Account numbers pass through `lastDigits` in both parts of the
    // answer.
    app.get('/operations/payroll/me/destination', (c) => {
      const current = book.currentDetails(c.var.person.id);
      return c.json<MyPayrollDestination>({
        current: current
          ? {
              method: current.method,
              network: current.network,
              bankName: current.bankName,
              masked: lastDigits(current.number),
              status: current.status,
              accountHolderName: current.accountHolderName,
              rejectReason: current.rejectReason,
              suspendReason: current.suspendReason,
              revokeReason: current.revokeReason,
            }
          : null,
        history: book.details
          .filter(({ operatorId }) => operatorId === c.var.person.id)
          .map((one) => ({
            destinationId: one.destinationId,
            version: one.version,
            method: one.method,
            network: one.network,
            bankName: one.bankName,
            masked: lastDigits(one.number),
            status: one.status,
            isCurrent: one === current,
            effectiveTo: one.effectiveTo,
          })),
      });
    });

    app.post('/operations/payroll/me/destination/code', (c) => {
      codes.send(PURPOSE + c.var.person.id);
      return c.json({ sentTo: masked(c.var.person.email) });
    });

    // Nothing is stored until the step-up, the number, the bank fields and the code have all
    // passed. The code comes last, so a mistyped number is refused before the code is looked at.
    app.post('/operations/payroll/me/destination', async (c) => {
      const { person } = c.var;
      demandStepUp(c, 'change where you are paid');
      const sent = await bodyOf<Record<string, string>>(c);
      const bank = sent.method === 'BANK';
      // Spaces are dropped before the test: "0700 123 456" becomes ten digits and passes. A
      // missing number becomes an empty string, which the pattern refuses.
      const number = (bank ? sent.accountNumber : sent.phone)?.replaceAll(' ', '') ?? '';
      if (!/^\+?\d{9,18}$/.test(number)) return refuse(400, 'Check the number.');
      if (bank && !(sent.bankName && sent.accountHolderName)) {
        return refuse(400, 'Name the bank and the account holder.');
      }
      codes.check(PURPOSE + person.id, sent.code?.trim());
      // Fields of the other method are set to null even if they were sent. For mobile money the
      // holder is the worker's own name.
      book.newDetails(person.id, {
        method: bank ? 'BANK' : 'MOBILE_MONEY',
        network: bank ? null : (sent.network ?? null),
        bankName: bank ? (sent.bankName ?? null) : null,
        number,
        accountHolderName: (bank && sent.accountHolderName) || person.name,
      });
      return c.json({});
    });
  };
