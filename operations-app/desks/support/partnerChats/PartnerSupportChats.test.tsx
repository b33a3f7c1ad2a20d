import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { heldAnswer } from '../../../../packages/ui/src/testing/heldAnswer';
import { startOfflineLayer } from '../../../core/startOfflineLayer';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, press, see, settle, type } from '../../../testing/steps';
import { PartnerSupportChats } from './PartnerSupportChats';

const sandbox = installSandbox();
const MESSAGES = '/operations/support/partner-chats/partner-support-2/messages';

async function openChat() {
  startOfflineLayer();
  await renderDesk(<PartnerSupportChats />, sandbox.signInAs('support-officer'), {
    route: 'SupportQueue',
  });
  await press(/^Partner Support chats/);
  fireEvent.press(await see('Doreen Apio'));
  await waitFor(() => expect(screen.getByLabelText('Message')).toBeEnabled());
}

test('who left a chat is told beside the work that its message failed, until they are back', async () => {
  await openChat();
  const { answer, give } = heldAnswer<void>();
  const real = globalThis.fetch;
  globalThis.fetch = (async (address: string, request) => {
    if (address.endsWith(MESSAGES)) await answer;
    return real(address, request);
  }) as typeof fetch;
  sandbox.answerOnce('POST', MESSAGES, 500, { error: 'Broken.' });
  await type('Message', 'Do not close the shop today.');
  await press('Send');
  await press('Back to Chat');
  await settle(() => give());
  await waitFor(() =>
    expect(screen.getByTestId('floating-messages')).toHaveTextContent(
      'Doreen Apio The message was not sent.',
    ),
  );

  fireEvent.press(await screen.findByRole('button', { name: /^Open conversation with Doreen/ }));
  await see('Not sent');
  await gone('The message was not sent.');
});

test('who comes back from a chat finds its last message in the list', async () => {
  await openChat();
  await type('Message', 'We call you at noon.');
  await press('Send');
  await gone('Sending');
  await press('Back to Chat');
  await see(/We call you at noon\./);
});
