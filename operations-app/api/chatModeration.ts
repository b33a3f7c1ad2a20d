import { get, path, post, put } from './request';

export const getChatSettings = () => get('/operations/chat-settings');

export interface ChatSettingsChange {
  /** Kind of chat to whether photos may be sent there. */
  photos: Record<string, boolean>;
  merchantPhotosNeedPaidOrder: boolean;
  /** Kind of chat to the notice shown there. */
  notices: Record<string, string>;
  reason: string;
}

export const saveChatSettings = (settings: ChatSettingsChange) =>
  put('/operations/chat-settings', settings);

export const listChatReports = (status: string) =>
  get(path`/operations/chat-reports?status=${status}`);

export const reviewChatReport = (reportId: string, review: { takeDown: boolean; note: string }) =>
  post(path`/operations/chat-reports/${reportId}/review`, review);
