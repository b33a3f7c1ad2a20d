import { get, path, post } from '../request';

export interface PartnerChatEntry {
  id: string;
  title: string;
  /** MERCHANT, RIDER, FACILITY, CUSTOMER or another code. */
  partnerType: string;
  preview?: string | null;
  unread_count: number;
  last_activity_at: string;
  avatar_url?: string | null;
}

export const listPartnerChats = () => get<PartnerChatEntry[]>('/operations/partner-chats');

export interface PartnerChatMessage {
  message_id: string;
  body: string;
  /** Written by staff. */
  mine: boolean;
  created_at: string;
  photos?: { photo_id: string; url: string; taken_down: boolean }[];
}

export interface PartnerChatThread {
  counterpart?: string;
  counterpart_avatar_url?: string | null;
  /** Whether photos may be attached. */
  photos?: { allowed: boolean; locked_reason?: string };
  /** The oldest first. */
  messages: PartnerChatMessage[];
}

export const getPartnerChat = (threadId: string) =>
  get<PartnerChatThread>(path`/operations/partner-chats/${threadId}`);

export const sendPartnerChat = (
  threadId: string,
  body: string,
  clientMessageId: string,
  photos: { dataBase64: string }[] = [],
) =>
  post(
    path`/operations/partner-chats/${threadId}/messages`,
    {
      body,
      client_message_id: clientMessageId,
      ...(photos.length > 0 && { photos }),
    },
    'keyed',
  );

export const markPartnerChatRead = (threadId: string) =>
  post(path`/operations/partner-chats/${threadId}/read`, {}, 'same again');

export const startPartnerChat = (partnerType: string, partnerId: string) =>
  post<{ thread_id: string }>(
    '/operations/partner-chats/start',
    { partnerType, partnerId },
    'same again',
  );

/** The customer of an order in one of the worker's wards. */
export const startCustomerWardChat = (orderId: string) =>
  post('/operations/partner-chats/start', { partnerType: 'CUSTOMER', orderId }, 'same again');
