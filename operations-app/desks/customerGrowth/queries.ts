import { queryOptions } from '@tanstack/react-query';
import { LIVE_REFRESH_MS } from '../../api/compensation/compensation';
import { getCustomerGrowthDesk } from '../../api/customerGrowth/customerGrowth';

declare global {
  interface ReadFamilies {
    'customer-growth': true;
  }
}

export const customerGrowth = ({ from, to }: { from: string; to: string }) =>
  queryOptions({
    queryKey: ['customer-growth', from, to],
    queryFn: () => getCustomerGrowthDesk({ from, to }),
    meta: { oldAnswer: 'goes when offline' },
    refetchInterval: LIVE_REFRESH_MS,
  });
