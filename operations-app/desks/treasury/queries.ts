import { queryOptions } from '@tanstack/react-query';
import {
  getTreasuryBalances,
  getTreasuryOverview,
  getTreasuryPreview,
  listEligibleLines,
  listTreasuryBeneficiaries,
  listTreasuryProviders,
  type TransferRequest,
} from '../../api/treasury/treasury';
import {
  listTreasuryDiscrepancies,
  listTreasuryEvidence,
  listTreasuryStatementLines,
} from '../../api/treasury/treasuryRecords';
import { getTreasuryTransfer, listTreasuryTransfers } from '../../api/treasury/treasuryTransfers';

declare global {
  interface ReadFamilies {
    'treasury-overview': true;
    'treasury-balances': true;
    'treasury-preview-lines': true;
    'treasury-transfers': true;
    'treasury-transfer': true;
    'treasury-beneficiaries': true;
    'treasury-providers': true;
    'treasury-preview': true;
    'treasury-lines': true;
    'treasury-discrepancies': true;
    'treasury-evidence': true;
  }
}

/** What a list shows: only what waits for somebody, or everything. */
export type ListTab = 'open' | 'all';

/** What an address asks for, or the open ones. */
export const listTab = (asked?: string): ListTab => (asked === 'all' ? asked : 'open');

const OPEN_TRANSFERS = 'DRAFT,AUTHORIZED,REQUESTED,SUBMITTED,PROCESSING,UNKNOWN';
const LINES_TO_MATCH = 'UNMATCHED,SUGGESTED';

export const treasuryOverview = (countryId?: string) =>
  queryOptions({
    queryKey: ['treasury-overview', countryId],
    queryFn: () => getTreasuryOverview(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryBalances = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-balances', countryId],
    queryFn: () => getTreasuryBalances(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const eligibleLines = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-preview-lines', countryId],
    queryFn: () => listEligibleLines(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryTransfers = (countryId: string, tab: ListTab) =>
  queryOptions({
    queryKey: ['treasury-transfers', countryId, tab],
    queryFn: () => listTreasuryTransfers(countryId, tab === 'open' ? OPEN_TRANSFERS : undefined),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryTransfer = (transferId: string) =>
  queryOptions({
    queryKey: ['treasury-transfer', transferId],
    queryFn: () => getTreasuryTransfer(transferId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryBeneficiaries = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-beneficiaries', countryId],
    queryFn: () => listTreasuryBeneficiaries(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryProviders = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-providers', countryId],
    queryFn: () => listTreasuryProviders(countryId),
  });

export const treasuryPreview = (terms: TransferRequest) =>
  queryOptions({
    queryKey: ['treasury-preview', terms],
    queryFn: () => getTreasuryPreview(terms),
  });

export const statementLines = (countryId: string, tab: ListTab) =>
  queryOptions({
    queryKey: ['treasury-lines', countryId, tab],
    queryFn: () =>
      listTreasuryStatementLines(countryId, tab === 'open' ? LINES_TO_MATCH : undefined),
    meta: { oldAnswer: 'goes when failed' },
  });

export const treasuryDiscrepancies = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-discrepancies', countryId],
    queryFn: () => listTreasuryDiscrepancies(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const countryEvidence = (countryId: string) =>
  queryOptions({
    queryKey: ['treasury-evidence', countryId],
    queryFn: () => listTreasuryEvidence(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });
