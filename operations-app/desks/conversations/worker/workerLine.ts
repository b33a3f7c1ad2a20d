import { workLabel } from '../../../api/vocabulary';

/** A worker with their job and city, as far as they are known. */
export const workerLine = (
  name: string,
  title: string | null | undefined,
  cityName?: string | null,
): string => [name, title && workLabel(title), cityName].filter(Boolean).join(' · ');
