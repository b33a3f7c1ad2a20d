import { queryOptions } from '@tanstack/react-query';
import { getBriefing } from '../../api/chats/assistant';
import {
  type AreaExceptionCounts,
  getDashboardSummary,
  getHierarchicalDashboard,
} from '../../api/performance/dashboard';
import { getScorecard } from '../../api/performance/scorecard';

declare global {
  interface ReadFamilies {
    briefing: true;
    'dashboard-summary': true;
    'hierarchical-dashboard': true;
    'ops-scorecard': true;
  }
}

const HALF_MINUTE = 30_000;
const FIVE_MINUTES = 300_000;

export const dashboardSummary = queryOptions({
  queryKey: ['dashboard-summary'],
  queryFn: getDashboardSummary,
  refetchInterval: HALF_MINUTE,
});

/** The exceptions of a country or a city; without an id those of the whole platform. */
export const areaExceptions = (level: AreaExceptionCounts['level'], id?: string) =>
  queryOptions({
    queryKey: ['hierarchical-dashboard', level, id],
    queryFn: () => getHierarchicalDashboard(level, id),
  });

export const briefing = queryOptions({
  queryKey: ['briefing'],
  queryFn: getBriefing,
  refetchInterval: HALF_MINUTE,
});

/** The last four weeks. */
export const scorecard = queryOptions({
  queryKey: ['ops-scorecard'],
  queryFn: () => getScorecard(4),
  meta: { oldAnswer: 'goes when failed' },
  staleTime: FIVE_MINUTES,
});
