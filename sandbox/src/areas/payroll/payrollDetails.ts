/*
 * Lists the payment details of workers, shows a full number for a stated reason and applies
 * decisions to them. Reading is open to anyone with a payroll role, while revealing and deciding
 * are for Finance. A decision is looked up in a table that gives the statuses it may start from,
 * the status it leads to and where its reason is kept. The records belong to the shared book and
 * are changed in place.
 */
import type { Context } from 'hono';
import type { PayrollDestination } from '../../../../operations-app/api/payroll/payrollRecords';
import { type Area, type Asking, bodyOf } from '../../area';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { lastDigits, type PaidTo, type PayrollBook } from '../../world/payroll';
import type { Person } from '../../world/people';

/**
 * REJECTED and REVOKED appear in no `from` list, so no decision leads out of them.
 */
const DECISIONS: Partial<
  Record<
    string,
    {
      from: string[];
      to: PaidTo['status'];
      /**
       * The field that takes the reason. A decision without it asks for none.
       */
      why?: 'rejectReason' | 'suspendReason' | 'revokeReason';
    }
  >
> = {
  verify: { from: ['PENDING_VERIFICATION'], to: 'ACTIVE' },
  reject: { from: ['PENDING_VERIFICATION'], to: 'REJECTED', why: 'rejectReason' },
  suspend: { from: ['ACTIVE'], to: 'SUSPENDED', why: 'suspendReason' },
  reinstate: { from: ['SUSPENDED'], to: 'ACTIVE' },
  revoke: {
    from: ['PENDING_VERIFICATION', 'ACTIVE', 'SUSPENDED'],
    to: 'REVOKED',
    why: 'revokeReason',
  },
};

/** Finance verifies where workers are paid. */
export const payrollDetails =
  (
    book: PayrollBook,
    financeOnly: (c: Context<Asking>) => void,
    roleOf: (person: Person) => string,
  ): Area =>
  (app) => {
    const found = (id: string) =>
      book.details.find(({ destinationId }) => destinationId === id) ??
      refuse(404, 'These payment details do not exist.');

    app.get('/operations/payroll/destinations', (c) => {
      // Called for its refusal alone.
      roleOf(c.var.person);
      const { status = 'CURRENT', countryId } = c.req.query();
      // CURRENT is not a status of a record: it selects those without an end date. Any other value
      // is compared with the status itself.
      const shown = book.details.filter((one) =>
        status === 'CURRENT' ? !one.effectiveTo : one.status === status,
      );
      // `number` is taken out of the record here, and only its `lastDigits` form goes into the
      // list.
      return c.json({
        destinations: (countryId === 'kenya' ? [] : shown).map(
          ({ number, operatorId, ...one }): PayrollDestination => ({
            destinationId: one.destinationId,
            workerName: book.nameOf(operatorId),
            method: one.method,
            network: one.network,
            bankName: one.bankName,
            masked: lastDigits(number),
            accountHolderName: one.accountHolderName,
            status: one.status,
            version: one.version,
            effectiveFrom: one.effectiveFrom,
          }),
        ),
      });
    });

    // Must be registered before the `:action` route, which would look "reveal" up among the
    // decisions and answer 404.
    app.post('/operations/payroll/destinations/:id/reveal', async (c) => {
      financeOnly(c);
      const { reason = '' } = await bodyOf<{ reason: string }>(c);
      // Spaces at the ends do not count: "abc   " has three characters and is refused.
      if (reason.trim().length < 5) return refuse(400, 'Say why you need the whole number.');
      return c.json({ number: found(c.req.param('id')).number });
    });

    app.post('/operations/payroll/destinations/:id/:action', async (c) => {
      financeOnly(c);
      const { id, action } = c.req.param();
      const details = found(id);
      const decision = DECISIONS[action] ?? refuse(404, 'There is no such decision.');
      const { reason = '' } = await bodyOf<{ reason: string }>(c);
      // Checked before any change, so Finance staff cannot approve the account their own pay goes
      // to.
      if (details.operatorId === c.var.person.id) {
        return refuse(403, 'Somebody else must decide on your own payment details.');
      }
      if (!decision.from.includes(details.status)) {
        return refuse(409, 'Somebody has decided on these details already.');
      }
      // The reason is demanded before the status changes, so a refusal here leaves the record as
      // it was.
      if (decision.why) {
        demandReason(reason, 3);
        details[decision.why] = reason;
      }
      details.status = decision.to;
      return c.json({});
    });
  };
