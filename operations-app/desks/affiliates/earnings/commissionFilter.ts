import type { AffiliateRow, AffiliateSummary } from '../../../api/affiliates/affiliates';

/** Which part of a commission history shows. */
export interface CommissionFilter {
  /** Empty for all months. */
  month: string;
  /** Everybody's where absent. */
  affiliate?: AffiliateRow;
}

export const WHOLE_HISTORY: CommissionFilter = { month: '' };

/** The current month and the closed ones, each once. */
export const monthsOf = ({ month, months }: AffiliateSummary): string[] => [
  ...new Set([month, ...months.map((closed) => closed.month)]),
];

/** One person may be an affiliate in several ways, such as a merchant who also buys. */
export const affiliateKey = ({
  entityType,
  entityId,
}: Pick<AffiliateRow, 'entityType' | 'entityId'>): string => `${entityType}:${entityId}`;

/** What an address asks for, as far as the worker has it. */
export const filterIn = (
  summary: AffiliateSummary,
  { month = '', affiliate }: { month?: string; affiliate?: string },
): CommissionFilter => ({
  month: monthsOf(summary).includes(month) ? month : '',
  affiliate: summary.affiliates.find((row) => affiliateKey(row) === affiliate),
});
