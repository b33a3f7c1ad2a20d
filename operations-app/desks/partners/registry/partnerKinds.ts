import type { PartnerFilters, PartnerKind } from '../../../api/partners/partners';
import type { OperationsModule } from '../../../api/vocabulary';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { pudoFilter } from '../../../desk-kit/trade/collectionPoints';
import { deliveryFilter } from '../../../desk-kit/trade/partners';
import { plainPhone } from '../../../desk-kit/typedValues';
import { canUsePartnerModule } from '../../../desk-kit/workspaceAccess';

interface KindRow {
  value: PartnerKind;
  label: string;
  module: OperationsModule;
  /** Of the screen. */
  title: string;
  search: { label: string; placeholder: string };
  /** How the applications and the identity checks name the kind. */
  applications: string;
  identities?: string;
}

export const PARTNER_KINDS: readonly KindRow[] = [
  {
    value: 'merchants',
    label: 'Merchants',
    module: 'MERCHANT_PARTNERS',
    title: 'Partners',
    search: { label: 'Find a merchant', placeholder: 'Search name, id or phone' },
    applications: 'merchants',
  },
  {
    value: 'riders',
    label: 'Delivery Partners',
    module: 'DELIVERY_PARTNERS',
    title: 'Delivery Partners',
    search: { label: 'Find a Delivery Partner', placeholder: 'Name or phone number' },
    applications: 'delivery',
    identities: 'rider',
  },
  {
    value: 'nodes',
    label: 'PUDO Partners',
    module: 'PUDO_PARTNERS',
    title: 'PUDO Partners',
    search: { label: 'Find a PUDO Partner', placeholder: 'Name of PUDO' },
    applications: 'pudo',
    identities: 'pudo',
  },
];

export const allowedKinds = (me: WorkforceProfile | null | undefined): readonly KindRow[] =>
  PARTNER_KINDS.filter(({ module }) => canUsePartnerModule(me, module));

const ALL = 'ALL';
const state = (value: string, label: string) => ({ value, label });

interface Filter {
  of: 'status' | 'type';
  label: string;
  options: readonly { value: string; label: string }[];
}

/** What narrows the list of a kind, besides the search. */
export const FILTERS: Record<PartnerKind, readonly Filter[]> = {
  merchants: [],
  riders: [
    {
      of: 'status',
      label: 'Show',
      options: [
        state(ALL, 'Everyone'),
        state('ACTIVE', 'Active'),
        state('ONLINE', 'Online'),
        state('OFFLINE', 'Offline'),
        state('ON_DELIVERY', 'On a delivery'),
        state('SUSPENDED', 'Suspended'),
      ],
    },
  ],
  nodes: [
    {
      of: 'type',
      label: 'Kind of PUDO',
      options: [
        state(ALL, 'All'),
        state('PUDO_STATION', 'Collection points'),
        state('PUDO', 'Transfer points'),
      ],
    },
    {
      of: 'status',
      label: 'Show',
      options: [
        state(ALL, 'All'),
        state('ACTIVE', 'Active'),
        state('INACTIVE', 'Inactive'),
        state('SUSPENDED', 'Suspended'),
        state('REMOVED', 'Removed'),
      ],
    },
  ],
};

/** What is chosen for a list. */
export interface PartnerChoice {
  /** As typed. */
  q: string;
  status: string;
  type: string;
}

/** What an address asks for; what the kind doesn't know counts as not given. */
export function choiceIn(
  kind: PartnerKind,
  params: Partial<Record<keyof PartnerChoice, string>>,
): PartnerChoice {
  const known = (name: 'status' | 'type') => {
    const options = FILTERS[kind].find(({ of }) => of === name)?.options ?? [];
    return options.some(({ value }) => value === params[name]) ? (params[name] ?? ALL) : ALL;
  };
  return { q: params.q ?? '', status: known('status'), type: known('type') };
}

const SHORTEST_SEARCH = 2;

export function wantedPartners(
  kind: PartnerKind,
  { q, status, type }: PartnerChoice,
): PartnerFilters {
  const search = plainPhone(q);
  return {
    q: search.length < SHORTEST_SEARCH ? undefined : search,
    ...(kind === 'riders' && deliveryFilter(status)),
    ...(kind === 'nodes' && { ...pudoFilter(status), type: type === ALL ? undefined : type }),
  };
}
