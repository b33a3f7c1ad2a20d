import { queryOptions } from '@tanstack/react-query';
import {
  getApplicationDetail,
  listApplications,
  listApplicationWardRecommendations,
  listRejectionReasons,
} from '../../api/applications/applications';
import { listLaunchInterest, listLeads } from '../../api/applications/leads';
import { allCities } from '../../desk-kit/read/areas';
import type { ApplicationGroup, ApplicationStatusFilter } from './applicationWords';

declare global {
  interface ReadFamilies {
    applications: true;
    'launch-interest': true;
    leads: true;
    'rejection-reasons': true;
  }
}

export const applications = (status: ApplicationStatusFilter, group: ApplicationGroup) =>
  queryOptions({
    queryKey: ['applications', status, group],
    queryFn: () =>
      listApplications(status === 'OPEN' ? undefined : status, group === 'all' ? undefined : group),
    meta: { oldAnswer: 'goes when failed' },
  });

export const applicationDetail = (applicationId: string) =>
  queryOptions({
    queryKey: ['applications', applicationId, 'validations'],
    queryFn: () => getApplicationDetail(applicationId),
  });

export const wardRecommendations = (applicationId: string) =>
  queryOptions({
    queryKey: ['applications', applicationId, 'ward-recommendations'],
    queryFn: () => listApplicationWardRecommendations(applicationId),
    retry: false,
  });

export const rejectionReasons = queryOptions({
  queryKey: ['rejection-reasons'],
  queryFn: listRejectionReasons,
});

/** Cities hardly change while somebody reviews. */
export const applicationCities = { ...allCities, retry: false, staleTime: 300_000 };

export const leads = queryOptions({ queryKey: ['leads'], queryFn: listLeads });

export const launchInterest = queryOptions({
  queryKey: ['launch-interest'],
  queryFn: listLaunchInterest,
});
