import type { PartnerKind, PartnerProfile } from '../../api/partners/partners';

export interface OpenPartner {
  kind: PartnerKind;
  id: string;
  /** Only of PUDOs. */
  nodeType?: string;
}

/** How the address names a partner: "riders/rider-1", "nodes/PUDO/pudo-110". */
export const partnerKey = ({ kind, id, nodeType }: OpenPartner): string =>
  [kind, ...(kind === 'nodes' ? [nodeType] : []), id].join('/');

/** The partner that an address names, if it names one. */
export function partnerIn(key = ''): OpenPartner | undefined {
  const [, kind, nodeType, id] = /^(?:(merchants|riders)|nodes\/([^/]+))\/(.+)$/.exec(key) ?? [];
  if (!id) return undefined;
  return kind ? { kind: kind as PartnerKind, id } : { kind: 'nodes', id, nodeType };
}

const PROFILE_KINDS = { merchants: 'merchant', riders: 'rider', nodes: 'node' } as const;

/** Whether an answer is about the partner that is open. */
export const isProfileOf = ({ kind, id, nodeType }: OpenPartner, profile: PartnerProfile) =>
  profile.kind === PROFILE_KINDS[kind] &&
  (profile.kind !== 'node' || (profile.node_type === nodeType && profile.id === id));
