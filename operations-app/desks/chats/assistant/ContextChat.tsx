import { StaffAssistantThread } from '@vemora/ui';
import { useState } from 'react';
import { makeThreadApi, threadApi } from '../../../api/chats/assistantThreads';
import { useAppNavigation, useRouteParams } from '../../../desk-kit/navigation';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { carryOutProposal } from './carryOutProposal';

interface Props {
  conversationId: string;
  label?: string;
  role?: string;
}

/** One conversation with the assistant, usually about a record. */
export function ContextChat() {
  const { conversationId, label, role } = useRouteParams('ContextChat');
  if (!conversationId) return null;
  // Nothing is carried over from one conversation to the next.
  return <Conversation key={`${conversationId} ${role}`} {...{ conversationId, label, role }} />;
}

function Conversation({ conversationId, label, role }: Props) {
  const navigation = useAppNavigation();
  usePageTitle({ record: label });
  const [api] = useState(() => (role ? makeThreadApi(role) : threadApi));
  return (
    <StaffAssistantThread
      api={api}
      conversationId={conversationId}
      title={label}
      back={{ label: 'Vemora AI history', ...navigation.linkTo('ChatHistory') }}
      onProposal={(proposal) => carryOutProposal(proposal, navigation)}
    />
  );
}
