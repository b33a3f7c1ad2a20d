import { queryOptions } from '@tanstack/react-query';
import {
  getPartnerProfile,
  getPartnersOverview,
  getPudoDesignation,
  getRiderServiceScope,
  listPartners,
  type PartnerKind,
} from '../../api/partners/partners';
import type { OpenPartner } from './openPartner';
import { type PartnerChoice, wantedPartners } from './registry/partnerKinds';

declare global {
  interface ReadFamilies {
    partner: true;
    partners: true;
    'partners-overview': true;
    'rider-service-scope': true;
    'pudo-designation': true;
  }
}

export const partnerCounts = queryOptions({
  queryKey: ['partners-overview'],
  queryFn: getPartnersOverview,
});

/** One page of the partners of a kind. */
export const partnerPage = (kind: PartnerKind, choice: PartnerChoice, page: number) =>
  queryOptions({
    queryKey: ['partners', kind, choice.q, page, choice.status, choice.type],
    queryFn: () => listPartners(kind, { page, ...wantedPartners(kind, choice) }),
    meta: { oldAnswer: 'goes when failed' },
    // Every letter of a search is a read of its own, and the list would vanish with each. Another choice
    // begins without the rows of the last one.
    placeholderData: (last, lastRead) => {
      const [, lastKind, , , lastStatus, lastType] = lastRead?.queryKey ?? [];
      const isSameList =
        lastKind === kind && lastStatus === choice.status && lastType === choice.type;
      return isSameList ? last : undefined;
    },
  });

export const partnerProfile = ({ kind, id, nodeType }: OpenPartner) =>
  queryOptions({
    queryKey: ['partner', kind, id, nodeType],
    queryFn: () => getPartnerProfile(kind, id, nodeType),
    meta: { oldAnswer: 'goes when failed' },
  });

export const riderServiceScope = (riderId: string) =>
  queryOptions({
    queryKey: ['rider-service-scope', riderId],
    queryFn: () => getRiderServiceScope(riderId),
    meta: { oldAnswer: 'goes when failed' },
    retry: false,
  });

export const pudoDesignation = (nodeId: string) =>
  queryOptions({
    queryKey: ['pudo-designation', nodeId],
    queryFn: () => getPudoDesignation(nodeId),
    meta: { oldAnswer: 'goes when failed' },
    retry: false,
  });
