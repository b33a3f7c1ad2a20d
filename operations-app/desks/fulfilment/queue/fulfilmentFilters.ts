import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { optionsOf } from '../../../desk-kit/words';
import { STAGE_LABEL } from '../stages';

export const FULFILMENT_SECTIONS = [
  { key: 'ATTENTION', label: 'Needs attention' },
  { key: 'MINE', label: 'My orders' },
  { key: 'APPROACHING', label: 'Approaching deadline' },
  { key: 'LIVE', label: 'Live deliveries' },
  { key: 'PUDO', label: 'PUDO orders' },
  { key: 'UNASSIGNED', label: 'Unassigned' },
  { key: 'ACTIVE', label: 'All active' },
  { key: 'HISTORY', label: 'Completed' },
] as const;

export type FulfilmentSection = (typeof FULFILMENT_SECTIONS)[number]['key'];

export const STAGE_OPTIONS = [{ value: '', label: 'Any stage' }, ...optionsOf(STAGE_LABEL)];

const LEAST_TO_SEARCH = 2;

/** What decides which orders the queue shows; empty texts ask for all. */
export interface FulfilmentFilters {
  section: FulfilmentSection;
  stage: string;
  q: string;
}

/** What an address asks for; where it says nothing that is known here, the desk's own start holds. */
export const fulfilmentFilters = ({
  section,
  stage,
  q = '',
}: NonNullable<AppStackParams['FulfilmentDesk']>): FulfilmentFilters => ({
  section: FULFILMENT_SECTIONS.find(({ key }) => key === section)?.key ?? 'ATTENTION',
  stage: STAGE_OPTIONS.find(({ value }) => value === stage)?.value ?? '',
  q: q.length < LEAST_TO_SEARCH ? '' : q,
});
