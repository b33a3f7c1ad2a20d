import type {
  ChatKind,
  ChatNotice,
  ChatSettings,
} from '../../../api/messagingModeration/chatModeration';

export const CHAT_PHOTO_KINDS: readonly { key: ChatKind; title: string; hint: string }[] = [
  {
    key: 'MERCHANT',
    title: 'Merchant chats',
    hint: 'Customer chats and submitted wholesale purchase order chats',
  },
  {
    key: 'PARCEL',
    title: 'Parcel and order chats',
    hint: 'Customer, merchant, Delivery Partner and PUDO about one parcel',
  },
  { key: 'SUPPORT', title: 'Support chats', hint: 'A partner with Vemora Support' },
  {
    key: 'DESK',
    title: 'Partner Officer chats',
    hint: 'Partners with their Vemora Partner Officer',
  },
  { key: 'STAFF', title: 'Staff order chats', hint: 'Workers with the people on an order' },
];

export const CHAT_NOTICE_LABELS: readonly { key: ChatNotice; label: string }[] = [
  { key: 'customerMerchant', label: 'Pinned notice the customer sees in a merchant chat' },
  { key: 'merchantMerchant', label: 'Pinned notice the merchant sees in a merchant chat' },
  {
    key: 'merchantBlockedWarning',
    label: "Warning the customer sees when the merchant's message was blocked",
  },
  { key: 'photosUnlocked', label: 'Reminder when photos first open in a merchant chat' },
  {
    key: 'merchantMessageBlocked',
    label: "Line under the merchant's message box when their message was blocked",
  },
];

/** Every setting under its own name, as the fields have them. */
export type FlatChatSettings = Record<ChatKind, boolean> &
  Record<ChatNotice, string> & { merchantPhotosNeedPaidOrder: boolean };

export const flatSettings = ({
  photos,
  notices,
  merchantPhotosNeedPaidOrder,
}: ChatSettings): FlatChatSettings => ({ ...photos, ...notices, merchantPhotosNeedPaidOrder });

/** Whether there is anything to save; a setting that was put back doesn't count. */
export const isChanged = (settings: ChatSettings, now: FlatChatSettings): boolean =>
  Object.entries(flatSettings(settings)).some(
    ([key, value]) => now[key as keyof FlatChatSettings] !== value,
  );

const pick = <Key extends keyof FlatChatSettings>(
  from: FlatChatSettings,
  entries: readonly { key: Key }[],
) => Object.fromEntries(entries.map(({ key }) => [key, from[key]])) as Pick<FlatChatSettings, Key>;

/** The settings as the service keeps them; those that nobody knows here go back as they were read. */
export const settingsOf = (read: ChatSettings, now: FlatChatSettings): ChatSettings => ({
  photos: { ...read.photos, ...pick(now, CHAT_PHOTO_KINDS) },
  merchantPhotosNeedPaidOrder: now.merchantPhotosNeedPaidOrder,
  notices: { ...read.notices, ...pick(now, CHAT_NOTICE_LABELS) },
});

const LEAST = 10;

/** What is wrong with a notice. */
export function noticeError(notice: string, most: number): string | undefined {
  const { length } = notice.trim();
  if (length < LEAST) return `Write at least ${LEAST} characters.`;
  return length > most ? `Write at most ${most} characters.` : undefined;
}
