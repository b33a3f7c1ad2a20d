import { queryOptions } from '@tanstack/react-query';
import { getWardDesk, getWardDetail } from '../../api/wardDesk/wardDesk';

declare global {
  interface ReadFamilies {
    'ward-desk': true;
    'ward-detail': true;
  }
}

export const wardDesk = queryOptions({
  queryKey: ['ward-desk'],
  queryFn: async () => {
    const overview = await getWardDesk();
    // An empty answer doesn't say that there are no wards.
    if (!overview) throw new Error('The service sent no wards.');
    return overview;
  },
});

export const wardDetail = (wardId: string) =>
  queryOptions({ queryKey: ['ward-detail', wardId], queryFn: () => getWardDetail(wardId) });
