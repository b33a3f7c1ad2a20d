import { encodeUriValue } from '../account/pathSegment';

/** What an alert or a link can be about. Compared exactly, case included. */
export const DEEP_LINK_OBJECT_TYPES = [
  'PRODUCT',
  'MERCHANT_PRODUCT',
  'ASSET_LISTING',
  'ORDER',
  'REFUND',
  'DELIVERY',
  'SHIPMENT',
  'TRIP',
  'RETURN',
  'DISPUTE',
  'SETTLEMENT',
  'PUDO_TRANSFER_OPERATION',
  'PUDO_OPERATION',
  'SUPPORT_CASE',
  'LOGISTICS_CASE',
  'CHAT_THREAD',
  'OFFER',
  'EARNINGS',
  'IDENTITY',
  'WHOLESALE',
] as const;

export type DeepLinkObjectType = (typeof DEEP_LINK_OBJECT_TYPES)[number];

/** What an alert or a link opens. */
export interface NotificationTarget {
  type: DeepLinkObjectType;
  /** The record's id, never empty. */
  id: string;
  /** The record itself, or an assistant conversation about it. */
  open: 'detail' | 'conversation';
  /** The alert's own id, for the types that need to know which alert was opened. */
  notificationId?: string;
}

const TYPES_WITH_ALERT_ID: readonly DeepLinkObjectType[] = ['PRODUCT', 'CHAT_THREAD'];

const isObjectType = (value: unknown): value is DeepLinkObjectType =>
  (DEEP_LINK_OBJECT_TYPES as readonly unknown[]).includes(value);

const isFilledText = (value: unknown): value is string => typeof value === 'string' && value !== '';

const fieldsOf = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {};

/** Reads what a tapped notification is about; nothing if it doesn't say so in a form we know. */
export function parseNotificationTarget(payload: unknown): NotificationTarget | undefined {
  const { target, notificationId, order_id } = fieldsOf(payload);
  const { type, id, open } = fieldsOf(target);
  if (isObjectType(type) && isFilledText(id)) {
    return {
      type,
      id,
      open: open === 'conversation' ? 'conversation' : 'detail',
      ...(TYPES_WITH_ALERT_ID.includes(type) && isFilledText(notificationId) && { notificationId }),
    };
  }
  // Older alerts name an order and nothing else.
  return isFilledText(order_id) ? { type: 'ORDER', id: order_id, open: 'detail' } : undefined;
}

/** The address within the application that opens a target. */
export const deepLinkPath = ({
  type,
  id,
  open,
}: Pick<NotificationTarget, 'type' | 'id' | 'open'>): string =>
  `/open/${type}/${encodeUriValue(id)}${open === 'conversation' ? '/conversation' : ''}`;

/** What a deep link carries. It may come from anywhere, so nothing is sure about it. */
export interface DeepLinkParams {
  type?: unknown;
  id?: unknown;
  mode?: unknown;
}

/** A screen to open, with what it needs to know. */
export interface DeepLinkScreen<Screen extends string = string> {
  screen: Screen;
  params?: object;
}

export type DeepLinkResolution<Screen extends string = string> =
  | ({ kind: 'screen' } & DeepLinkScreen<Screen>)
  | {
      kind: 'conversation';
      type: DeepLinkObjectType;
      id: string;
      /** For when the conversation can't be opened. */
      fallback: DeepLinkScreen<Screen>;
    };

/** Works out what a deep link opens, by the application's own table of screens. */
export function resolveDeepLink<Screen extends string>(
  { type, id, mode }: DeepLinkParams,
  table: Partial<Record<DeepLinkObjectType, (id: string) => DeepLinkScreen<Screen>>>,
  conversationTypes: readonly DeepLinkObjectType[],
  defaultScreen: Screen,
): DeepLinkResolution<Screen> {
  if (!isObjectType(type) || !isFilledText(id)) return { kind: 'screen', screen: defaultScreen };
  const fallback = table[type]?.(id) ?? { screen: defaultScreen };
  return mode === 'conversation' && conversationTypes.includes(type)
    ? { kind: 'conversation', type, id, fallback }
    : { kind: 'screen', ...fallback };
}
