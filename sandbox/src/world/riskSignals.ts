import { minutesAgo, timeAgo } from '../ago';
import {
  CUSTOMERS,
  type CustomerId,
  DELIVERY_PARTNERS,
  type DeliveryPartnerId,
  MERCHANTS,
  type MerchantId,
} from '../data/marketplace';
import {
  RISK_PATTERNS,
  RISK_SIGNALS,
  type RiskPattern,
  type RiskSignalSeed,
} from '../data/riskSignals';
import { SecondConfirmations } from './secondConfirmations';

export type RiskSignal = ReturnType<typeof signalFrom>;

interface AuditEntry {
  at: string;
  action: string;
  actor: string;
  outcome?: string;
}

interface Resolution {
  disposition: string;
  note?: string;
  by?: string;
  at?: string;
}

const KINDS = { customer: 'CUSTOMER', merchant: 'MERCHANT', rider: 'RIDER' } as const;

const PEOPLE = { ...CUSTOMERS, ...MERCHANTS, ...DELIVERY_PARTNERS };

/** Ended without a decision that is still to come. */
export const isClosed = ({ status }: { status: string }): boolean =>
  status === 'DISMISSED' || status === 'CONFIRMED';

function signalFrom({
  id,
  pattern,
  about,
  ago,
  status = 'OPEN',
  supportCase,
  escalated,
}: RiskSignalSeed) {
  const ended = isClosed({ status });
  const { name, city, ward } = { ward: undefined, ...PEOPLE[about] };
  const resolution: Resolution | null = ended
    ? {
        disposition: status === 'CONFIRMED' ? 'POLICY_VIOLATION_CONFIRMED' : 'NO_ISSUE_FOUND',
        note: 'Looked at all orders of the past month',
        by: 'risk-officer',
        at: timeAgo(ago / 3),
      }
    : null;
  const audit: AuditEntry[] = [{ at: timeAgo(ago), action: 'RAISED', actor: 'Risk scan' }];
  return {
    id,
    version: 1,
    pattern,
    ...RISK_PATTERNS[pattern],
    status: status as string,
    subject: {
      id: about as CustomerId | MerchantId | DeliveryPartnerId,
      kind: KINDS[about.split('-')[0] as keyof typeof KINDS],
      name,
      ward,
    },
    cityId: city,
    raisedAt: minutesAgo(ago),
    decidedAt: status === 'OPEN' ? null : timeAgo(ago / 3),
    supportCase,
    escalation: (escalated ? { at: timeAgo(ago / 2), reason: escalated } : null) as {
      at: string;
      reason?: string;
    } | null,
    resolution,
    violation: new SecondConfirmations(),
    audit,
  };
}

const ORDINARY_SIGNALS = 30;
const STATES = ['OPEN', 'OPEN', 'REVIEWED', 'OPEN', 'DISMISSED', 'OPEN', 'CONFIRMED'] as const;

/** Which people a pattern is seen with. */
const ABOUT: [RiskPattern, RiskSignalSeed['about'][]][] = [
  ['REPEATED_REFUNDS', Object.keys(CUSTOMERS) as CustomerId[]],
  ['PRICE_JUMPS', Object.keys(MERCHANTS) as MerchantId[]],
  ['FAR_FROM_DROP_OFF', Object.keys(DELIVERY_PARTNERS) as DeliveryPartnerId[]],
];

const inTurn = <One>(all: readonly One[], index: number) => all[index % all.length] as One;

const ordinarySignals = (): RiskSignalSeed[] =>
  Array.from({ length: ORDINARY_SIGNALS }, (_, index) => {
    const [pattern, people] = inTurn(ABOUT, index);
    return {
      id: `flag-${4100 + index}`,
      pattern,
      about: inTurn(people, index),
      ago: 70 + index * index * 11,
      status: inTurn(STATES, index),
    };
  });

/** What the scan has found before anybody has done anything. */
export const createRiskSignals = (): RiskSignal[] =>
  [...RISK_SIGNALS, ...ordinarySignals()].map(signalFrom);

/** What the scan finds when somebody runs it; each time another customer. */
export const newlyFound = (already: number): RiskSignal =>
  signalFrom({
    id: `flag-${4200 + already}`,
    pattern: 'REPEATED_REFUNDS',
    about: inTurn(Object.keys(CUSTOMERS) as CustomerId[], already),
    ago: 0,
  });
