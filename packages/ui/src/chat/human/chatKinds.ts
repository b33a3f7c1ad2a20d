import type { AvatarKind } from '../list/Avatar';
import type { ChatKind } from './chatApi';

export const CHAT_KIND_LABEL: Record<ChatKind, string> = {
  CUSTOMER: 'Customer',
  MERCHANT: 'Merchant',
  RIDER: 'Delivery Partner',
  FACILITY: 'PUDO Partner',
  SUPPORT: 'Support',
  AGENT: 'Agent network',
};

export const CHAT_KIND_AVATAR: Record<ChatKind, AvatarKind> = {
  CUSTOMER: 'customer',
  MERCHANT: 'merchant',
  RIDER: 'rider',
  FACILITY: 'pudo',
  SUPPORT: 'support',
  AGENT: 'customer',
};

/** Threads that simple mode names by what they are rather than by who is at the other end. */
const THREAD_KIND_LABEL: Partial<Record<string, string>> = {
  PARTNER_OFFICER: 'Partner Officer',
  WHOLESALE_ORDER: 'Wholesale',
};

/** A code that has no label. */
export const inSentenceCase = (code = ''): string =>
  code.charAt(0).toUpperCase() + code.slice(1).toLowerCase().replaceAll('_', ' ');

export const chatKindLabel = (
  kind: ChatKind,
  threadKind: string | null | undefined,
  simple: boolean,
): string =>
  (simple && THREAD_KIND_LABEL[threadKind ?? '']) ||
  (CHAT_KIND_LABEL[kind] ?? inSentenceCase(kind));

/** The part of an order's id by which people know it. */
export const shortOrderNumber = (orderId: string): string => orderId.slice(-6).toUpperCase();
