import { createHash } from 'node:crypto';
import type {
  PayrollDestinationStatus,
  PayrollPayment,
  PayrollPaymentStatus,
  PayrollRun,
} from '../../../operations-app/api/payroll/payrollRecords';
import { DAY, timeAgo } from '../ago';
import { PAY } from '../data/payroll';
import { COUNTRY } from '../data/places';
import { refuse } from '../refusal';
import type { Person } from './people';

export interface PayrollMonth {
  operatorId: string;
  periodId: string;
  month: string;
  total: number;
  /** Paid before payments were made here. */
  legacy: boolean;
}

/** One version of where somebody is paid. */
export interface PaidTo {
  destinationId: string;
  operatorId: string;
  method: 'MOBILE_MONEY' | 'BANK';
  network: string | null;
  bankName: string | null;
  number: string;
  accountHolderName: string;
  version: number;
  status: PayrollDestinationStatus;
  effectiveFrom: string;
  effectiveTo: string | null;
  rejectReason: string | null;
  suspendReason: string | null;
  revokeReason: string | null;
}

type Details = Pick<PaidTo, 'method' | 'network' | 'bankName' | 'number' | 'accountHolderName'>;
type Run = Omit<PayrollRun, 'total' | 'integrity' | 'termsHash'> & {
  termsHash: string | null;
  events: NonNullable<PayrollRun['events']>;
};

const PAID: PayrollPaymentStatus[] = ['SUCCEEDED', 'MANUAL_RECORDED'];
const MOVING: PayrollPaymentStatus[] = ['RESERVED', 'SUBMITTED', 'PROCESSING'];
const CHECKED: PayrollPaymentStatus[] = ['UNKNOWN', 'NEEDS_RECONCILIATION'];
const GONE: PayrollPaymentStatus[] = ['FAILED', 'CANCELLED'];
const DONE = [...PAID, ...GONE];

export const sum = (amounts: readonly (number | string | null | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + Number(amount ?? 0), 0);

function monthsBack(count: number): string {
  const day = new Date();
  day.setUTCDate(1);
  day.setUTCMonth(day.getUTCMonth() - count);
  return day.toISOString().slice(0, 7);
}

export const lastDigits = (number: string): string => `•••• ${number.slice(-3)}`;

/** What workers earned, where they are paid, and the runs that pay them. */
export class PayrollBook {
  months: PayrollMonth[] = [];
  details: PaidTo[] = [];
  /** Newest first. */
  runs: Run[] = [];
  #people: readonly Person[];
  #payments = 0;

  constructor(people: readonly Person[]) {
    this.#people = people;
    for (const [operatorId, pay] of Object.entries(PAY)) {
      pay.months.forEach((total, place) => {
        const month = monthsBack(pay.months.length - place);
        const periodId = `${operatorId}-${month}`;
        this.months.push({ operatorId, periodId, month, total, legacy: place === 0 });
      });
      if (!pay.to) continue;
      const bank = 'bank' in pay.to ? pay.to.bank : null;
      const to = this.newDetails(operatorId, {
        method: bank ? 'BANK' : 'MOBILE_MONEY',
        network: 'network' in pay.to ? pay.to.network : null,
        bankName: bank,
        number: pay.to.number,
        accountHolderName: this.nameOf(operatorId),
      });
      to.effectiveFrom = timeAgo(200 * DAY);
      if (!pay.unverified) to.status = 'ACTIVE';
    }
    this.#sampleRuns();
  }

  nameOf = (operatorId: string): string =>
    this.#people.find(({ id }) => id === operatorId)?.name ?? 'Worker';

  currentDetails = (operatorId: string): PaidTo | undefined =>
    this.details.find((one) => one.operatorId === operatorId && !one.effectiveTo);

  newDetails(operatorId: string, details: Details): PaidTo {
    const before = this.currentDetails(operatorId);
    if (before) {
      before.effectiveTo = new Date().toISOString();
      if (['ACTIVE', 'PENDING_VERIFICATION'].includes(before.status)) before.status = 'SUPERSEDED';
    }
    const version = (before?.version ?? 0) + 1;
    const added: PaidTo = {
      ...details,
      destinationId: `paid-to-${operatorId}-${version}`,
      operatorId,
      version,
      status: 'PENDING_VERIFICATION',
      effectiveFrom: new Date().toISOString(),
      effectiveTo: null,
      rejectReason: null,
      suspendReason: null,
      revokeReason: null,
    };
    this.details.unshift(added);
    return added;
  }

  paymentsTo = (operatorId: string): PayrollPayment[] =>
    this.runs.flatMap(({ payments }) => payments.filter((one) => one.operatorId === operatorId));

  /** Where the money of a month is. */
  monthBalance({ periodId, operatorId, total, legacy }: PayrollMonth) {
    const within = (states: readonly PayrollPaymentStatus[]) =>
      sum(
        this.paymentsTo(operatorId)
          .filter(({ status }) => states.includes(status))
          .flatMap(({ allocations }) => allocations)
          .filter((one) => one.periodId === periodId)
          .map(({ amount }) => amount),
      );
    const paid = legacy ? total : within(PAID);
    const [inFlight, awaiting] = [within(MOVING), within(CHECKED)];
    const free = total - paid - inFlight - awaiting - within(['PREPARED']);
    return { total, paid, owed: total - paid, inFlight, awaiting, free };
  }

  balance(operatorId: string) {
    const months = this.months
      .filter((month) => month.operatorId === operatorId)
      .map((month) => ({ ...month, ...this.monthBalance(month) }));
    const all = (name: 'total' | 'paid' | 'owed' | 'inFlight' | 'awaiting' | 'free') =>
      sum(months.map((month) => month[name]));
    return {
      months,
      total: all('total'),
      paid: all('paid'),
      owed: all('owed'),
      inFlight: all('inFlight'),
      awaiting: all('awaiting'),
      free: all('free'),
    };
  }

  newRun(label: string | null): Run {
    const run: Run = {
      runId: `pay-run-${this.runs.length + 1}`,
      countryId: COUNTRY.id,
      label,
      status: 'DRAFT',
      currency: 'UGX',
      termsHash: null,
      authorizationHash: null,
      preparedBy: null,
      authorizedBy: null,
      authorizedAt: null,
      rejectReason: null,
      createdAt: new Date().toISOString(),
      payments: [],
      events: [],
    };
    this.runs.unshift(run);
    return run;
  }

  run = (runId: string): Run =>
    this.runs.find((run) => run.runId === runId) ?? refuse(404, 'This run does not exist.');

  /** Replaces what a run pays; each amount is taken from the worker's oldest unpaid months. */
  pay(run: Run, amounts: readonly { operatorId: string; amount: string }[]) {
    const before = run.payments;
    run.payments = before.filter(({ status }) => status !== 'PREPARED');
    try {
      for (const { operatorId, amount } of amounts) {
        run.payments.push(this.#payment(operatorId, amount));
      }
    } catch (refusal) {
      run.payments = before;
      throw refusal;
    }
    run.status = 'DRAFT';
    run.termsHash = null;
  }

  #payment(operatorId: string, amount: string): PayrollPayment {
    const name = this.nameOf(operatorId);
    const to = this.currentDetails(operatorId);
    if (to?.status !== 'ACTIVE') return refuse(409, `${name} has no verified payment details.`);
    if (!/^\d+(\.\d{1,2})?$/.test(amount) || !Number(amount)) {
      return refuse(400, `Give ${name} an amount such as 250000.`);
    }
    const mobile = to.method === 'MOBILE_MONEY';
    if (mobile && !Number.isInteger(Number(amount))) {
      return refuse(400, `Mobile money is paid in whole shillings: ${name}.`);
    }
    const { months, free } = this.balance(operatorId);
    if (Number(amount) > free) return refuse(409, `${name} can be paid at most UGX ${free} now.`);
    let left = Number(amount);
    const allocations = months.flatMap((month) => {
      const taken = Math.min(left, month.free);
      left -= taken;
      const { month: name, periodId } = month;
      return taken > 0 ? [{ month: name, periodId, amount: String(taken) }] : [];
    });
    this.#payments += 1;
    return {
      paymentId: `pay-${this.#payments}`,
      operatorId,
      workerName: name,
      amount: String(Number(amount)),
      status: 'PREPARED',
      channel: mobile ? 'PAYTOTA_MOBILE_MONEY' : 'MANUAL_BANK_TRANSFER',
      destination: {
        method: to.method,
        network: to.network,
        bankName: to.bankName,
        masked: lastDigits(to.number),
        accountHolderName: to.accountHolderName,
        version: to.version,
      },
      allocations,
      providerReference: null,
      externalReference: null,
      fee: null,
      executions: 0,
      failureReason: null,
    };
  }

  /** The run as it is answered, with what follows from its payments. */
  shown(run: Run): PayrollRun {
    const live = run.payments.filter(({ status }) => status !== 'CANCELLED');
    return {
      ...run,
      total: String(sum(live.map(({ amount }) => amount))),
      integrity: run.termsHash === this.terms(run) ? 'MATCHES' : 'CHANGED',
    };
  }

  terms = ({ payments }: Run): string =>
    createHash('sha256')
      .update(
        JSON.stringify(
          payments
            .filter(({ status }) => status !== 'CANCELLED')
            .map(({ paymentId, amount, destination }) => [paymentId, amount, destination]),
        ),
      )
      .digest('hex');

  /** After a payment has moved on, once the run is being paid. */
  follow(run: Run) {
    const has = (states: readonly PayrollPaymentStatus[]) =>
      run.payments.some(({ status }) => states.includes(status));
    if (has(CHECKED)) run.status = 'NEEDS_RECONCILIATION';
    else if (has(MOVING)) run.status = 'PROCESSING';
    else if (has(['FAILED'])) run.status = 'PARTLY_FAILED';
    else if (run.payments.every(({ status }) => DONE.includes(status))) {
      run.status = has(['CANCELLED']) ? 'PARTIALLY_COMPLETED' : 'COMPLETED';
    }
  }

  note(run: Run, action: string, actor_role: string) {
    run.events.push({
      event_id: `${run.runId}-${run.events.length + 1}`,
      created_at: new Date().toISOString(),
      action,
      actor_role,
      to_status: run.status,
    });
  }

  #sampleRuns() {
    const sample = (label: string, days: number, amounts: Record<string, number>) => {
      const run = this.newRun(label);
      run.createdAt = timeAgo(days * DAY);
      this.pay(
        run,
        Object.entries(amounts).map(([operatorId, amount]) => ({
          operatorId,
          amount: String(amount),
        })),
      );
      run.termsHash = this.terms(run);
      run.preparedBy = this.nameOf('finance-officer');
      run.status = 'PREPARED';
      this.note(run, 'prepare', 'FINANCE');
      return run;
    };
    const authorized = (run: Run) => {
      run.authorizedBy = this.nameOf('country-ceo');
      run.authorizedAt = run.createdAt;
      run.authorizationHash = run.termsHash;
    };

    const old = sample('Second month before', 40, {
      'fulfilment-officer': 815_000,
      'support-officer': 705_000,
      'finance-officer': 1_035_000,
    });
    authorized(old);
    for (const payment of old.payments) {
      payment.status = 'SUCCEEDED';
      payment.providerReference = `PT-${payment.paymentId}`;
      payment.fee = '1500';
      payment.executions = 1;
    }
    this.follow(old);

    const stuck = sample('Mid-month', 6, { 'merchant-officer': 760_000, 'risk-officer': 925_000 });
    authorized(stuck);
    const [mobile, bank] = stuck.payments;
    if (mobile) {
      Object.assign(mobile, { status: 'UNKNOWN', executions: 2, providerReference: 'PT-88120' });
    }
    if (bank) bank.status = 'RESERVED';
    this.follow(stuck);

    const waiting = sample('Field team', 1, {
      'fulfilment-officer': 802_500,
      'city-manager': 1_480_000,
    });
    waiting.status = 'PENDING_AUTHORIZATION';
  }
}
