import { formatUgx } from '@vemora/ui';
import type { FinanceCompensationReport } from '../../../api/compensation/compensation';
import { workLabel } from '../../../api/vocabulary';
import { codeLabels, joined } from '../../../desk-kit/words';

const KEPT_BY_REASON_LABELS = {
  SELF_ONBOARDED: 'Joined on their own (nobody invited them)',
  WORKER_NOT_ACTIVE: 'The worker was not active',
  NO_OFFICER_FOR_WARD: 'No officer attached to the ward',
  NO_WARD: 'No ward known',
  NO_FULFILMENT_OFFICER: 'No Fulfilment Officer on the order',
  SEVERAL_PARTNERS: 'Several partners on one line',
  NO_PARTNER: 'No partner on the line',
  NO_GROWTH_OFFICER: 'Customer not linked to a Customer Growth Officer',
  GROWTH_OFFICER_EARNS_ON_SPENDING: 'Customer Growth Officer earns on spending instead',
};
const keptReason = codeLabels(KEPT_BY_REASON_LABELS, (code) => code);

export interface BreakdownLine {
  key: string;
  text: string;
}

export interface BreakdownData {
  title: string;
  lines: BreakdownLine[];
  /** Further lines, set back. */
  notes?: BreakdownLine[];
}

const line = (key: string, name: string, amount: string): BreakdownLine => ({
  key,
  text: `${name}: ${formatUgx(amount)}`,
});

const UNKNOWN = 'UNKNOWN';

/** The same compensation by everything that it can be told apart by, and what nobody got. */
export function breakdowns({
  compensation,
  allocationExceptions,
  keptByVemora,
}: FinanceCompensationReport): BreakdownData[] {
  const { byCategory, byRole, byCity, byWorker, byMonth, periods } = compensation;
  return [
    ...(allocationExceptions?.length
      ? [
          {
            title: 'Allocation ceiling: shares cut short',
            lines: allocationExceptions.map(({ beneficiary, category, count, shortfall }) => {
              const who = beneficiary === 'EMPLOYEE' ? 'Worker share' : 'Partner referral';
              return {
                key: `${beneficiary} ${category}`,
                text: `${who}${category ? ` (${category})` : ''}: ${count} · not paid ${formatUgx(shortfall)}`,
              };
            }),
          },
        ]
      : []),
    {
      title: 'By kind',
      lines: byCategory.map(({ category, label, amount }) => line(category, label, amount)),
    },
    {
      title: 'By role',
      lines: byRole.map(({ key, amount }) =>
        line(key, workLabel(key === UNKNOWN ? '' : key, 'No title recorded'), amount),
      ),
    },
    {
      title: 'By city',
      lines: byCity.map(({ key, cityName, amount }) =>
        line(key, cityName || (key === UNKNOWN ? 'No city recorded' : key), amount),
      ),
    },
    ...(byWorker
      ? [
          {
            title: 'By worker',
            lines: byWorker.map(({ key, workerName, amount }) =>
              line(key, workerName || key, amount),
            ),
          },
        ]
      : []),
    ...(byMonth
      ? [
          {
            title: 'By payroll month',
            lines: byMonth.map(({ key, amount }) => line(key, key, amount)),
            notes: (periods ?? []).map(({ month, status, workers, total }) => ({
              key: `${month} ${status}`,
              text: joined(
                month,
                status,
                `${workers} ${workers === 1 ? 'worker' : 'workers'}`,
                formatUgx(total),
              ),
            })),
          },
        ]
      : []),
    {
      title: 'Kept by Vemora (nobody to pay)',
      lines: keptByVemora.map(({ reason, amount }) => line(reason, keptReason(reason), amount)),
    },
  ];
}
