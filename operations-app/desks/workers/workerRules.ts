import type {
  PlacementLevel,
  WorkerStatusAction,
  WorkerSummary,
} from '../../api/workers/workforce';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';
import { codeLabels, spacedCode } from '../../desk-kit/words';

/** Of every decision on a worker. */
export const LEAST_REASON = 3;

export const workerStatusLabel = codeLabels(
  { ACTIVE: 'Active', SUSPENDED: 'Suspended', REMOVED: 'Removed' },
  (code) => code,
);

/** @param status "all", or the only status that is wanted. */
export const workerMatches = (
  worker: Pick<WorkerSummary, 'name' | 'title' | 'cityName' | 'countryName'> & { status: string },
  text: string,
  status: string,
): boolean =>
  (status === 'all' || status === worker.status) &&
  matchesResolutionSearch(
    text,
    worker.name,
    worker.title && spacedCode(worker.title),
    worker.cityName,
    worker.countryName,
  );

const STATUS_ACTIONS: Readonly<Record<string, readonly WorkerStatusAction[]>> = {
  ACTIVE: ['suspend', 'remove'],
  SUSPENDED: ['reactivate', 'remove'],
};

export const workerStatusActions = (status: string): readonly WorkerStatusAction[] =>
  STATUS_ACTIONS[status] ?? [];

export const canReviewWorkerApplication = (status: string): boolean =>
  status === 'SUBMITTED' || status === 'UNDER_REVIEW';

/** Whether a post is complete: a title, and the place that its level asks for. */
export function validWorkerPlacement(
  title: string,
  level: PlacementLevel,
  cityId: string,
  countryId: string,
  wardId: string,
): boolean {
  const placed: Record<PlacementLevel, boolean> = {
    PLATFORM: true,
    COUNTRY: countryId !== '',
    WARD: cityId !== '' && wardId !== '',
    CITY: cityId !== '',
  };
  return title !== '' && placed[level] === true;
}
