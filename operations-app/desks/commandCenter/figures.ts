import type { CommandCenterSnapshot, FinanceProblem } from '../../api/commandCenter/commandCenter';
import type { RouteName } from '../../desk-kit/appStackParams';

/** A screen, and what it is opened with. */
export interface Target {
  screen: RouteName;
  params?: object;
}

interface Counter {
  key: string;
  label: string;
  opens: Target;
  /** The service counts no further than its queues reach. */
  capped?: true;
  /** There should be none. */
  trouble?: true;
}

export const COMMAND_CENTER_COUNTERS: readonly Counter[] = [
  {
    key: 'orders_today',
    label: 'Orders today',
    opens: { screen: 'OrderDesk', params: { tab: 'ALL' } },
  },
  { key: 'active_deliveries', label: 'Active deliveries', opens: { screen: 'LiveMap' } },
  {
    key: 'awaiting_dispatch',
    label: 'Awaiting dispatch',
    opens: { screen: 'Dispatch', params: { tab: 'UNASSIGNED' } },
  },
  {
    key: 'failed_deliveries',
    label: 'Failed deliveries',
    opens: { screen: 'OrderDesk', params: { tab: 'EXCEPTIONS' } },
    capped: true,
    trouble: true,
  },
  {
    key: 'disputes',
    label: 'Disputes and holds',
    opens: { screen: 'Disputes' },
    capped: true,
    trouble: true,
  },
  {
    key: 'refund_requests',
    label: 'Refund requests',
    opens: { screen: 'OrderDesk', params: { tab: 'REFUNDS' } },
    capped: true,
    trouble: true,
  },
  {
    key: 'open_risk_flags',
    label: 'Open risk flags',
    opens: { screen: 'RiskDesk' },
    trouble: true,
  },
  {
    key: 'open_support_escalations',
    label: 'Open support cases',
    opens: { screen: 'SupportQueue' },
    trouble: true,
  },
  { key: 'riders_online', label: 'Delivery Partners online', opens: { screen: 'LiveMap' } },
  {
    key: 'open_operations_flags',
    label: 'Open operations flags',
    opens: { screen: 'OrderDesk', params: { tab: 'EXCEPTIONS' } },
    trouble: true,
  },
];

export const FINANCE_TILES: readonly { key: FinanceProblem; label: string; tab: string }[] = [
  { key: 'unreconciled_payments', label: 'Unreconciled payments', tab: 'reconciliation' },
  { key: 'settlement_exceptions', label: 'Settlement exceptions', tab: 'exceptions' },
  { key: 'refund_payout_exceptions', label: 'Refund payout problems', tab: 'exceptions' },
];

export interface FigureCard {
  label: string;
  value: string;
  alert: boolean;
  /** What a screen reader calls it. */
  name: string;
  opens: Target;
}

/** The business in figures. A counter that the service doesn't give has no card. */
export function figureCards({ counts, capped_at, finance }: CommandCenterSnapshot): FigureCard[] {
  const counters = COMMAND_CENTER_COUNTERS.flatMap(({ key, label, opens, capped, trouble }) => {
    const count = counts[key];
    if (count === undefined || count === null) return [];
    return {
      label,
      value: `${count}${capped && count >= capped_at ? '+' : ''}`,
      alert: trouble === true && count > 0,
      name: `${label}: open`,
      opens,
    };
  });
  if (!finance) return counters;
  const tiles = FINANCE_TILES.map(({ key, label, tab }): FigureCard => {
    const count = finance[key] ?? 0;
    return {
      label,
      value: String(count),
      alert: count > 0,
      name: `${label}: open Finance`,
      opens: { screen: 'Finance', params: { tab } },
    };
  });
  return [...counters, ...tiles];
}
