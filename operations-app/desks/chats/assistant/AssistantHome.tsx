import { StaffAssistantThread } from '@vemora/ui';
import { threadApi } from '../../../api/chats/assistantThreads';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { CopilotScopeBanner } from './CopilotScopeBanner';
import { carryOutProposal } from './carryOutProposal';

/** The worker's general conversation with the assistant. */
export function AssistantHome() {
  const navigation = useAppNavigation();
  return (
    <StaffAssistantThread
      api={threadApi}
      title="Vemora AI"
      intro={<CopilotScopeBanner />}
      newChat
      onProposal={(proposal) => carryOutProposal(proposal, navigation)}
    />
  );
}
