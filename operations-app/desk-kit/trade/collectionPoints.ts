import type { PartnerFilters } from '../../api/partners/partners';
import { codeLabels } from '../words';

/** What a choice of the PUDO list asks the service for. */
export const pudoFilter = (status: string): PartnerFilters => (status === 'ALL' ? {} : { status });

const TYPE_LABELS = new Map([
  ['PUDO_STATION', 'Collection point'],
  ['PUDO', 'Transfer point'],
]);

export const pudoTypeLabel = (nodeType: string | null | undefined): string =>
  TYPE_LABELS.get(nodeType ?? '') ?? 'PUDO Partner';

export const pudoScopeLabel = codeLabels(
  {
    INTRACITY: 'Within a city',
    INTERCITY: 'Between cities',
    BOTH: 'Within and between cities',
  },
  String,
);

const CLOSED_STATION: readonly string[] = ['INACTIVE', 'SUSPENDED', 'REMOVED'];
const ON_ITS_WAY: readonly string[] = ['PENDING', 'IN_TRANSIT'];

/**
 * Whether a parcel that is bound for a station may go elsewhere: the station is closed and the
 * parcel hasn't reached it.
 */
export const canRedirect = (status: string, legStatus: string, where: string): boolean =>
  CLOSED_STATION.includes(status) && ON_ITS_WAY.includes(legStatus) && where !== 'AT_STATION';
