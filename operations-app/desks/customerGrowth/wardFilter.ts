import type { CustomerGrowthWard } from '../../api/customerGrowth/customerGrowth';
import { matchesResolutionSearch } from '../../desk-kit/read/searchMatches';

export interface WardFilter {
  search: string;
  /** Only wards that need attention. */
  attention?: boolean;
  /** The ward whose Ward Managers are listed. */
  managersOf?: string;
}

const needsAttention = (ward: CustomerGrowthWard): boolean =>
  ward.belowAverageNewCustomers ||
  ward.belowAverageOrderingCustomers ||
  ward.wardManagers.length === 0;

export const matchingWards = (
  wards: readonly CustomerGrowthWard[],
  { search, attention }: WardFilter,
): CustomerGrowthWard[] =>
  wards.filter(
    (ward) =>
      (!attention || needsAttention(ward)) &&
      matchesResolutionSearch(search, `${ward.name} ${ward.cityName ?? ''}`),
  );
