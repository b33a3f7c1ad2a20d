import { get, path, post, put, type StillSo } from '../request';

export type ChatKind = 'MERCHANT' | 'PARCEL' | 'SUPPORT' | 'DESK' | 'STAFF';
export type ChatNotice =
  | 'customerMerchant'
  | 'merchantMerchant'
  | 'merchantBlockedWarning'
  | 'photosUnlocked'
  | 'merchantMessageBlocked';

export interface ChatSettings {
  /** Whether photos may be sent in each kind of chat. */
  photos: Record<ChatKind, boolean>;
  merchantPhotosNeedPaidOrder: boolean;
  /** What merchant chats say about paying inside the marketplace. */
  notices: Record<ChatNotice, string>;
}

export interface ChatSettingsAnswer {
  settings: ChatSettings;
  /** The standard settings. */
  defaults: ChatSettings;
  maxNoticeLength: number;
  /** Null where they were never changed. */
  updatedAt?: string | null;
}

export const getChatSettings = () => get<ChatSettingsAnswer>('/operations/chat-settings');

export interface ChatSettingsChange extends ChatSettings {
  reason: string;
}

export const saveChatSettings = (settings: ChatSettingsChange, still: StillSo) =>
  put<{ settings: ChatSettings }>('/operations/chat-settings', settings, still);

export type ChatReportStatus = 'OPEN' | 'ACTIONED' | 'DISMISSED';

export interface ChatReportRow {
  reportId: string;
  /** "PHOTO"; any other is about a merchant who took payment outside the marketplace. */
  kind: string;
  status: ChatReportStatus;
  photo?: { url: string; takenDown: boolean } | null;
  against: { type: string; name: string };
  /** All reports that name this sender. */
  reportsAgainstSender: number;
  chat: string;
  reportedAt: string;
  reason?: string | null;
  reviewNote?: string | null;
  reviewedAt?: string | null;
}

export interface ChatReports {
  rows: ChatReportRow[];
  counts: Partial<Record<ChatReportStatus, number>>;
}

export const listChatReports = (status: ChatReportStatus) =>
  get<ChatReports>(path`/operations/chat-reports?status=${status}`);

export const reviewChatReport = (
  reportId: string,
  review: { takeDown: boolean; note: string },
  still: StillSo,
) => post(path`/operations/chat-reports/${reportId}/review`, review, still);
