import { queryOptions } from '@tanstack/react-query';
import {
  type ChatReportStatus,
  getChatSettings,
  listChatReports,
} from '../../api/messagingModeration/chatModeration';
import {
  type AppealStatus,
  type CaseStatus,
  getCommerceModerationSummary,
  getModerationAppeal,
  getModerationConfig,
  getModerationFlag,
  listModerationAppeals,
  listModerationFlags,
  listModerationVideos,
  listTrustGrants,
  listVideoTakedowns,
  type TakedownStatus,
} from '../../api/messagingModeration/commerceProtection';

declare global {
  interface ReadFamilies {
    'moderation-flags': true;
    'moderation-flag': true;
    'moderation-appeals': true;
    'moderation-appeal': true;
    'chat-reports': true;
    'chat-settings': true;
    'video-takedowns': true;
    'moderation-video-gallery': true;
    'commerce-moderation-summary': true;
    'moderation-config': true;
    'trust-grants': true;
  }
}

export const moderationCases = (status: CaseStatus) =>
  queryOptions({
    queryKey: ['moderation-flags', status],
    queryFn: () => listModerationFlags(status),
    meta: { oldAnswer: 'goes when failed' },
  });

export const moderationCase = (flagId: string) =>
  queryOptions({
    queryKey: ['moderation-flag', flagId],
    queryFn: () => getModerationFlag(flagId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const moderationAppeals = (status: AppealStatus) =>
  queryOptions({
    queryKey: ['moderation-appeals', status],
    queryFn: () => listModerationAppeals(status),
  });

export const moderationAppeal = (appealId: string) =>
  queryOptions({
    queryKey: ['moderation-appeal', appealId],
    queryFn: () => getModerationAppeal(appealId),
    meta: { oldAnswer: 'goes when offline' },
  });

export const chatReports = (status: ChatReportStatus) =>
  queryOptions({
    queryKey: ['chat-reports', status],
    queryFn: () => listChatReports(status),
    refetchInterval: 30_000,
  });

export const chatSettings = queryOptions({
  queryKey: ['chat-settings'],
  queryFn: getChatSettings,
});

export const videoTakedowns = (status: TakedownStatus) =>
  queryOptions({
    queryKey: ['video-takedowns', status],
    queryFn: () => listVideoTakedowns(status),
    retry: false,
  });

/** @param listingId Nothing is read until one is loaded. */
export const listingVideos = (listingId: string) =>
  queryOptions({
    queryKey: ['moderation-video-gallery', listingId],
    queryFn: () => listModerationVideos(listingId),
    enabled: Boolean(listingId),
    retry: false,
  });

export const protectionReport = (days: number) =>
  queryOptions({
    queryKey: ['commerce-moderation-summary', days],
    queryFn: () => getCommerceModerationSummary(days),
    meta: { oldAnswer: 'goes when read again' },
    staleTime: 0,
    retry: false,
  });

export const moderationConfig = queryOptions({
  queryKey: ['moderation-config'],
  queryFn: getModerationConfig,
});

export const trustGrants = queryOptions({
  queryKey: ['trust-grants'],
  queryFn: listTrustGrants,
  retry: false,
});
