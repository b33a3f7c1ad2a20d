import type {
  FeeBand,
  RefundFee,
  RefundFeeBand,
  RefundFeeScheduleVersion,
} from '../../../operations-app/api/refunds/refunds';
import { timeAgo } from '../ago';

const HALF_A_YEAR = 262_800;

const START: Record<string, FeeBand[]> = {
  MTN: [
    { minAmount: 0, maxAmount: 5000, fee: 100 },
    { minAmount: 5000.01, maxAmount: 60_000, fee: 500 },
    { minAmount: 60_000.01, fee: 1000 },
  ],
  AIRTEL: [
    { minAmount: 0, maxAmount: 50_000, fee: 400 },
    { minAmount: 50_000.01, maxAmount: 100_000, fee: 900 },
  ],
};

/** What the providers take for paying money back, by the schedules that Finance keeps. */
export class RefundFees {
  /** Newest first. */
  versions: RefundFeeScheduleVersion[] = [];

  constructor() {
    for (const [provider, bands] of Object.entries(START)) {
      this.replace(provider, bands, 'finance-officer', timeAgo(HALF_A_YEAR));
    }
  }

  current(): RefundFeeBand[] {
    return this.versions
      .filter(({ effective_to }) => effective_to === null)
      .flatMap(({ bands }) => bands);
  }

  replace(provider: string, bands: FeeBand[], operatorId: string, at = timeAgo(0)) {
    const now = this.versions.find((one) => one.provider === provider && !one.effective_to);
    if (now) now.effective_to = at;
    const common = { provider, effective_from: at, set_by_operator_id: operatorId };
    this.versions.unshift({
      ...common,
      effective_to: null,
      bands: bands.map(({ minAmount, maxAmount, fee }, place) => ({
        ...common,
        band_id: `band-${this.versions.length + 1}-${place + 1}`,
        min_amount: String(minAmount),
        max_amount: maxAmount === undefined ? null : String(maxAmount),
        fee: String(fee),
      })),
    });
  }

  feeOf(provider: string | undefined, amount: number): RefundFee {
    // Cash and cards are paid back without a fee.
    if (!provider || !(provider in START)) return { status: 'NONE' };
    const band = this.current().find(
      (one) =>
        one.provider === provider &&
        amount >= Number(one.min_amount) &&
        (one.max_amount === null || amount <= Number(one.max_amount)),
    );
    return band
      ? { status: 'COVERED', provider, fee: band.fee }
      : { status: 'MISSING', reason: `No ${provider} fee band covers UGX ${amount}.` };
  }
}
