import { formatDateTime, type KeyValueItem } from '@vemora/ui';
import type { TreasuryPosition } from '../../../api/treasury/treasury';
import { formatAmount } from '../treasuryWords';

type AmountField = {
  [Field in keyof TreasuryPosition]-?: TreasuryPosition[Field] extends string ? Field : never;
}[keyof TreasuryPosition];

const DEDUCTIONS: readonly [label: string, field: AmountField][] = [
  ['Vemora payouts not yet executed at Paytota', 'vemora_payouts_not_yet_executed'],
  ['Other treasury transfers reserved there', 'other_treasury_draws_at_provider'],
  ['Pending corporate transfers', 'pending_corporate_transfers'],
  ['Internal reservations', 'internal_reservations'],
  ['Owed to customers and partners', 'outstanding_party_obligations'],
  ['Open refund obligations', 'open_refund_obligations'],
  ['Chargebacks', 'chargebacks'],
  ['Actual fees recorded', 'actual_fees_recorded'],
  ['Estimated fees on open transfers (not posted)', 'estimated_fees_on_open_transfers'],
];

function providerFigures({ provider, currency }: TreasuryPosition): KeyValueItem[] {
  if (!provider) return [];
  const { field_used: field, gross_balance, fetched_at, error } = provider;
  return [
    {
      label: `Paytota ${field || 'balance'} (used)`,
      value: field ? formatAmount(provider[field], currency) : '—',
    },
    {
      label: 'Paytota gross balance (information only, never used)',
      value: formatAmount(gross_balance, currency),
    },
    { label: 'Balance read at', value: fetched_at ? formatDateTime(fetched_at) : error || '—' },
  ];
}

/** How the amount that may be moved comes about. */
export function positionFigures(position: TreasuryPosition): KeyValueItem[] {
  const { currency, eligible_internal, ceiling, calculated_at } = position;
  return [
    {
      label: 'Eligible Vemora funds (ledger)',
      value: formatAmount(eligible_internal, currency),
    },
    ...providerFigures(position),
    ...DEDUCTIONS.map(([label, field]) => ({
      label,
      value: formatAmount(position[field], currency),
    })),
    {
      label: 'Per-transfer ceiling',
      value: ceiling ? formatAmount(ceiling, currency) : 'None set',
    },
    { label: 'Calculated at', value: formatDateTime(calculated_at) },
  ];
}
