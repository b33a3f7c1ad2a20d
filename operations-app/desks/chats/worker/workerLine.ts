import { workLabel } from '../../../api/vocabulary';
import { joined } from '../../../desk-kit/words';

/** A worker with their job and city, as far as they are known. */
export const workerLine = (
  name: string,
  title: string | null | undefined,
  cityName?: string | null,
): string => joined(name, title && workLabel(title), cityName);
