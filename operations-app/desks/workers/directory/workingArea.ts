import type { WorkerRecord } from '../../../api/workers/workforce';

type Place = Pick<WorkerRecord, 'scopeLevel' | 'wardName' | 'cityName' | 'countryName'>;

/** Where somebody works, in words. */
export function workingArea({ scopeLevel, wardName, cityName, countryName }: Place): string {
  if (wardName) return `${wardName} ward, ${cityName ?? ''}`;
  return cityName || countryName || (scopeLevel === 'PLATFORM' ? 'All countries' : 'No city yet');
}
