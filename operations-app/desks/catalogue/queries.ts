import { queryOptions } from '@tanstack/react-query';
import { getCategoryUsage, type SalesChannel } from '../../api/catalogue/catalogue';
import {
  getBuyerTree,
  getCatalogueIntegrity,
  getOldRecords,
  type OldRecordOutcome,
} from '../../api/catalogue/catalogueHealth';
import {
  getCategoryDetails,
  getListingRules,
  getNodeHistory,
} from '../../api/catalogue/catalogueRules';
import type { ReadFamily } from '../../desk-kit/read/readFamilies';

import { CHANNELS } from './categoryWords';

declare global {
  interface ReadFamilies {
    'ops-cat-deps': true;
    'ops-cat-policies': true;
    'ops-cat-attrs': true;
    'ops-cat-history': true;
    'ops-cat-integrity': true;
    'ops-cat-legacy': true;
    'ops-cat-preview': true;
  }
}

/** What every change of the tree makes stale: a moved category has other rules from above, and one change more. */
export const TREE_READS: readonly ReadFamily[] = [
  'ops-catalogue',
  'ops-cat-deps',
  'ops-cat-policies',
  'ops-cat-attrs',
  'ops-cat-history',
  'ops-cat-integrity',
  'ops-cat-preview',
];

export const categoryUsage = (id: string) =>
  queryOptions({ queryKey: ['ops-cat-deps', id], queryFn: () => getCategoryUsage(id) });

export const listingRules = (id: string) =>
  queryOptions({ queryKey: ['ops-cat-policies', id], queryFn: () => getListingRules(id) });

export const categoryDetails = (id: string, channel: SalesChannel) =>
  queryOptions({
    queryKey: ['ops-cat-attrs', id, channel],
    queryFn: () => getCategoryDetails(id, channel),
  });

/** What a category itself asks for in any channel: each of them can be changed, wherever it is asked. */
export const ownDetails = (id: string) =>
  queryOptions({
    queryKey: ['ops-cat-attrs', id],
    queryFn: async () => {
      const answers = await Promise.all(CHANNELS.map(({ value }) => getCategoryDetails(id, value)));
      return answers.flatMap(({ attributes }) => attributes.filter(({ own }) => own));
    },
  });

export const nodeHistory = (id: string) =>
  queryOptions({ queryKey: ['ops-cat-history', id], queryFn: () => getNodeHistory(id) });

/** Checked anew whenever a panel with it opens. */
export const catalogueIntegrity = queryOptions({
  queryKey: ['ops-cat-integrity'],
  queryFn: getCatalogueIntegrity,
  meta: { oldAnswer: 'goes when read again' },
  staleTime: 0,
  refetchOnMount: 'always',
});

export const oldRecords = (outcome: OldRecordOutcome) =>
  queryOptions({ queryKey: ['ops-cat-legacy', outcome], queryFn: () => getOldRecords(outcome) });

export const buyerTree = (channel: SalesChannel) =>
  queryOptions({ queryKey: ['ops-cat-preview', channel], queryFn: () => getBuyerTree(channel) });
