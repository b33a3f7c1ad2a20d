import { LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { chatSettings } from '../queries';
import { ChatSettingsForm } from './ChatSettingsForm';

const FAILED = "Couldn't load the chat settings";

/** Where photos may be sent, and what merchant chats say about paying. */
export const ChatSettingsPanel = () => (
  <DeskRead
    of={useRead(chatSettings)}
    compact
    errorTitle={FAILED}
    staleTitle={FAILED}
    skeleton={<LoadingSkeleton shape="cards" rows={3} label="Loading chat settings" />}
  >
    {(answer) => <ChatSettingsForm {...answer} />}
  </DeskRead>
);
