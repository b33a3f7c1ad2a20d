import { useQuery, useQueryClient } from '@tanstack/react-query';
import { type SecurityOverview, securitySettingsApi } from '../securitySettingsApi';

const OVERVIEW = ['security-overview'] as const;

export const useSecurityOverview = () =>
  useQuery({ queryKey: OVERVIEW, queryFn: securitySettingsApi.overview });

export const isUsable = (
  overview: Partial<SecurityOverview> | null | undefined,
): overview is SecurityOverview =>
  Boolean(overview?.signIn && overview.twoStep && overview.sessions && overview.contacts);

/**
 * Has the overview read again after a change. What the service has just confirmed can be shown at
 * once, so that nobody presses a second time while that read runs.
 */
export function useOverviewRefresh() {
  const cache = useQueryClient();
  return (confirmed: (known: SecurityOverview) => Partial<SecurityOverview> = () => ({})): void => {
    cache.setQueryData<SecurityOverview>(
      OVERVIEW,
      (known) => known && { ...known, ...confirmed(known) },
    );
    cache.invalidateQueries({ queryKey: OVERVIEW });
  };
}
