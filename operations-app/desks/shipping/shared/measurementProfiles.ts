import { queryOptions } from '@tanstack/react-query';
import { listCategoryMeasurements } from '../../../api/shipping/categoryMeasurements';

/** The packed sizes of a category: that of the whole has no profile key. */
export const measurementProfiles = (categoryId: string) =>
  queryOptions({
    queryKey: ['measurement-profiles', categoryId],
    queryFn: () => listCategoryMeasurements(categoryId),
    enabled: categoryId !== '',
  });
