import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Card } from '../../../components/Card';
import { InlineAlert } from '../../../components/InlineAlert';
import { SearchField } from '../../../components/SearchField';
import { Tabs } from '../../../components/Tabs';
import { ThemedText } from '../../../components/Text';
import { Row, Stack } from '../../../layout/Arrange';
import { useIsWide } from '../../../layout/breakpoints';
import { ASSISTANT_FAB_CLEARANCE } from '../../../navigation/floatingAssistant';
import { useNetworkStatus } from '../../../offline/networkMonitor';
import { errorMessage } from '../../../states/errorMessage';
import { useOneAtATime } from '../../../states/useOneAtATime';
import { spacing } from '../../../theme/tokens';
import { ChatSupportDialog } from '../../ChatSupportDialog';
import { ChatIconButton } from '../../composer/ChatIconButton';
import type { ChatApi, ChatKind } from '../chatApi';
import { useForeground } from '../foreground';
import { ContactButtons } from './ContactButtons';
import { InboxList } from './InboxList';
import { emptyInbox, type InboxFilter, inboxRows, inboxTabs } from './inboxRules';
import { SupportStartForm, type SupportTopic } from './SupportStartForm';
import { type ChatInboxAssistant, useInboxReads } from './useInboxReads';
import { useSettledText } from './useSettledText';
import { useSupportStart } from './useSupportStart';

export interface ChatInboxProps {
  api: ChatApi;
  /** The family of all the inbox's reads. */
  queryKey: QueryKey;
  /** One tab each, in this order. */
  kinds: readonly ChatKind[];
  onOpen: (threadId: string) => void;
  /** Opens conversations between two merchants, where the host has a view of its own for them. */
  onOpenMerchantPair?: (threadId: string) => void;
  title?: string;
  selectedId?: string | null;
  /** Adds the conversations with the assistant. */
  assistant?: ChatInboxAssistant;
  /** A panel behind a bell button. */
  alerts?: ReactNode;
  /** Fills the space that it is given and scrolls by itself. */
  fill?: boolean;
  /** Larger and plainer, for people who are new to this. */
  simple?: boolean;
  /** Like `directStart`, but the contact buttons keep their names. */
  directStartOnly?: boolean;
  /** Chats are started from here rather than from an order. */
  directStart?: boolean;
  supportTopics?: readonly SupportTopic[];
  /** Stands under the contact buttons. */
  commerceShortcuts?: ReactNode;
  /** For merchants who sell food. */
  restaurant?: boolean;
  /** With `restaurant`, asks at once what help is needed. */
  requestSupport?: boolean;
  /** Called when that has happened. */
  onSupportShown?: () => void;
}

/** A host's conversations, in one list with those with the assistant. */
export function ChatInbox({
  api,
  queryKey,
  kinds,
  onOpen,
  onOpenMerchantPair,
  title = 'Chat',
  selectedId,
  assistant,
  alerts,
  fill = false,
  simple = false,
  directStartOnly = false,
  directStart = false,
  supportTopics,
  commerceShortcuts,
  restaurant = false,
  requestSupport = false,
  onSupportShown,
}: ChatInboxProps) {
  const client = useQueryClient();
  const { online } = useNetworkStatus();
  const active = useForeground() && online;
  const large = useIsWide('large');
  const [typed, setTyped] = useState('');
  const search = useSettledText(typed);
  const [filter, setFilter] = useState<InboxFilter>('all');
  const [alertsOpen, setAlertsOpen] = useState(false);
  const [supportOpen, setSupportOpen] = useState(false);
  const [deskError, setDeskError] = useState<string>();
  const desk = useOneAtATime();

  const { people, withAssistant } = useInboxReads({
    api,
    assistant,
    queryKey,
    search,
    filter,
    active,
  });
  const openStarted = (threadId: string) => {
    setSupportOpen(false);
    client.invalidateQueries({ queryKey });
    onOpen(threadId);
  };
  const support = useSupportStart({
    api,
    keepsSubject: supportTopics !== undefined,
    onStarted: openStarted,
  });
  const startDesk = () =>
    desk.run(async () => {
      setDeskError(undefined);
      await api.openDesk?.('OFFICER').then(
        (thread) => openStarted(thread.thread_id),
        (error) => setDeskError(errorMessage(error)),
      );
    });

  const hasSupport = api.startSupport !== undefined;
  const hasDesk = api.openDesk !== undefined;
  const opensAtOnce = restaurant && requestSupport && hasSupport;
  useEffect(() => {
    if (!opensAtOnce) return;
    setSupportOpen(true);
    onSupportShown?.();
  }, [opensAtOnce, onSupportShown]);

  const direct = directStart || directStartOnly;
  const rows = inboxRows(people.entries, withAssistant.entries, filter === 'NEW');
  const content = (
    <Stack gap={4}>
      <Row>
        <ThemedText variant="title" style={{ flex: 1 }}>
          {title}
        </ThemedText>
        {alerts ? (
          <ChatIconButton
            icon="bell"
            label={alertsOpen ? 'Hide message alerts' : 'Message alerts'}
            onPress={() => setAlertsOpen(!alertsOpen)}
            testID="chat-alerts"
          />
        ) : null}
      </Row>
      {alerts && alertsOpen ? <Card testID="chat-alerts-panel">{alerts}</Card> : null}
      <ContactButtons
        wording={restaurant ? 'restaurant' : directStart ? 'direct' : 'plain'}
        onAskAssistant={
          assistant && (direct || large || !fill) ? () => assistant.onNew() : undefined
        }
        onSupport={
          hasSupport
            ? () => {
                support.clearError();
                setSupportOpen(true);
              }
            : undefined
        }
        onDesk={hasDesk ? startDesk : undefined}
        deskBusy={desk.busy}
        deskError={supportOpen ? undefined : deskError}
        disabled={!online || support.busy || desk.busy}
      >
        {commerceShortcuts}
      </ContactButtons>
      <SearchField
        label={simple ? 'Find a chat' : 'Search conversations'}
        placeholder="Name, message or order"
        value={typed}
        onChangeText={setTyped}
        testID="chat-search"
      />
      <Tabs
        variant="pill"
        accessibilityLabel="Show conversations"
        tabs={inboxTabs({
          kinds,
          hasAssistant: assistant !== undefined,
          simple,
          restaurant,
          direct,
        })}
        active={filter}
        onChange={setFilter}
      />
      {!online && (
        <InlineAlert tone="warning">
          You are offline. Conversations shown may be out of date; new messages send when you
          reconnect.
        </InlineAlert>
      )}
      <InboxList
        rows={rows}
        people={people}
        withAssistant={withAssistant}
        simple={simple}
        online={online}
        selectedId={selectedId}
        onOpen={({ id, source }) => {
          const isPair = source === 'MERCHANT_PAIR' && onOpenMerchantPair;
          if (isPair) onOpenMerchantPair(id);
          else onOpen(id);
        }}
        onOpenAssistant={assistant && ((entry) => assistant.onOpen(entry))}
        empty={emptyInbox({
          filter,
          searching: search !== '',
          restaurant,
          hasSupport,
          hasContacts: assistant !== undefined || hasSupport || hasDesk,
        })}
      />
      {hasSupport && (
        <ChatSupportDialog
          open={supportOpen}
          onClose={() => setSupportOpen(false)}
          title={restaurant ? 'Talk to Vemora' : undefined}
        >
          <SupportStartForm
            support={support}
            topics={supportTopics}
            restaurant={restaurant}
            online={online}
            onClose={() => setSupportOpen(false)}
          />
        </ChatSupportDialog>
      )}
    </Stack>
  );

  if (!fill) return <View>{content}</View>;
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1 }}
      contentContainerStyle={{
        paddingBottom: large || direct ? spacing(5) : ASSISTANT_FAB_CLEARANCE,
      }}
    >
      {content}
    </ScrollView>
  );
}
