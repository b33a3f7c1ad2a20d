import type { AssistantThreadEntry } from '../../../assistant/assistantThreadApi';
import type { TabItem } from '../../../components/Tabs';
import type { ChatInboxEntry, ChatKind } from '../chatApi';
import { CHAT_KIND_LABEL } from '../chatKinds';

export type InboxFilter = 'all' | 'NEW' | 'AI' | ChatKind;

export const isKind = (filter: InboxFilter): filter is ChatKind =>
  filter !== 'all' && filter !== 'NEW' && filter !== 'AI';

interface TabOptions {
  kinds: readonly ChatKind[];
  hasAssistant: boolean;
  simple: boolean;
  restaurant: boolean;
  /** The person may start chats with merchants of any kind. */
  direct: boolean;
}

const RESTAURANT_KINDS: ReadonlySet<ChatKind> = new Set(['CUSTOMER', 'SUPPORT', 'RIDER']);

const PLAIN_LABEL: Partial<Record<ChatKind, string>> = {
  CUSTOMER: 'Customers',
  RIDER: 'Delivery',
  FACILITY: 'PUDO',
};

export function inboxTabs({
  kinds,
  hasAssistant,
  simple,
  restaurant,
  direct,
}: TabOptions): TabItem<InboxFilter>[] {
  const labelOf = (kind: ChatKind) => {
    if (!simple) return CHAT_KIND_LABEL[kind];
    if (kind === 'MERCHANT') return direct ? 'Merchants' : 'Wholesale';
    return PLAIN_LABEL[kind] ?? CHAT_KIND_LABEL[kind];
  };
  const tab = (key: InboxFilter, label: string) => ({
    key,
    label,
    testID: `chat-filter-${key}`,
  });
  return [
    tab('all', 'All'),
    ...(simple ? [tab('NEW', 'New')] : []),
    ...(hasAssistant ? [tab('AI', 'Vemora AI')] : []),
    ...kinds
      .filter((kind) => !restaurant || RESTAURANT_KINDS.has(kind))
      .map((kind) => tab(kind, labelOf(kind))),
  ];
}

export type InboxRow =
  | { key: string; time: string; entry: ChatInboxEntry; assistant?: undefined }
  | { key: string; time: string; assistant: AssistantThreadEntry };

/** All conversations in one list, the latest first. Pages may repeat one that moved meanwhile. */
export function inboxRows(
  entries: readonly ChatInboxEntry[],
  assistantEntries: readonly AssistantThreadEntry[],
  onlyNew: boolean,
): InboxRow[] {
  const rows = new Map<string, InboxRow>();
  for (const entry of entries) {
    const key = `${entry.source} ${entry.id}`;
    rows.set(key, { key, time: entry.last_activity_at ?? '', entry });
  }
  for (const assistant of assistantEntries) {
    const key = `assistant ${assistant.conversation_id}`;
    rows.set(key, { key, time: assistant.last_message_at ?? '', assistant });
  }
  return [...rows.values()]
    .filter((row) => !onlyNew || (row.assistant ?? row.entry).unread_count > 0)
    .sort((one, other) => (one.time < other.time ? 1 : one.time > other.time ? -1 : 0));
}

interface EmptyOptions {
  filter: InboxFilter;
  searching: boolean;
  restaurant: boolean;
  hasSupport: boolean;
  /** There are buttons for starting a chat. */
  hasContacts: boolean;
}

function emptyTitle({ filter, searching }: EmptyOptions): string {
  if (searching) return 'No conversations match your search';
  if (filter === 'NEW') return 'No new chats';
  return filter === 'all' ? 'No conversations yet' : 'Nothing here yet';
}

function emptyText({ searching, restaurant, hasSupport, hasContacts }: EmptyOptions): string {
  if (restaurant) {
    if (searching) return 'Try another name or order number.';
    const start = 'Open a food order to message the customer or delivery partner.';
    return hasSupport ? `${start} For help, tap Talk to Vemora.` : start;
  }
  if (searching) return 'Search looks at names, messages and order numbers.';
  const start = 'Chats about an order, delivery or parcel start from that order.';
  return hasContacts ? `${start} Use the contact buttons above for help.` : start;
}

export const emptyInbox = (options: EmptyOptions) => ({
  icon: options.searching ? ('search' as const) : ('chats' as const),
  title: emptyTitle(options),
  description: emptyText(options),
});
