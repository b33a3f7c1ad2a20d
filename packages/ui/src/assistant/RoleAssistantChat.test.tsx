import { fireEvent, render, screen } from '@testing-library/react-native';
import { photoPicker } from '../platform/photoPicker';
import { press } from '../testing/screenSteps';
import type { AssistantProposal } from './assistantThreadApi';
import { RoleAssistantChat, type RoleAssistantChatProps } from './RoleAssistantChat';

const RELEASE: AssistantProposal = { kind: 'endpoint', action: 'release', label: 'Release' };
const OPEN: AssistantProposal = {
  kind: 'navigate',
  action: 'open',
  label: 'Open',
  screen: 'Refunds',
};

function open(props: Partial<RoleAssistantChatProps> = {}) {
  const onSend = jest.fn();
  const onProposal = jest.fn();
  const messages = [{ id: '1', direction: 'OUTBOUND', text: 'Look:', proposals: [RELEASE, OPEN] }];
  render(<RoleAssistantChat {...{ messages, onSend, onProposal, ...props }} />);
  return { onSend, onProposal };
}
const type = (text: string) => fireEvent.changeText(screen.getByTestId('assistant-input'), text);
const submit = () => fireEvent(screen.getByTestId('assistant-input'), 'submitEditing');

test('a photo may go alone, spaces may not', async () => {
  const photo = { base64: 'abc', mediaType: 'image/jpeg' };
  jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(true);
  const pick = jest.spyOn(photoPicker, 'pick').mockResolvedValue(photo);
  const { onSend } = open();
  type('  ');
  submit();
  expect(onSend).not.toHaveBeenCalled();

  await press('Add a photo');
  submit();
  expect(onSend).toHaveBeenCalledWith('', photo);
  expect(screen.queryByText('Photo attached')).toBeNull();

  await press('Add a photo');
  pick.mockResolvedValue(null);
  await press('Add a photo');
  expect(screen.queryByText('Photo attached')).toBeNull();

  jest.mocked(photoPicker.askPermission).mockResolvedValue(false);
  await press('Add a photo');
  expect(screen.getByRole('alert')).toHaveTextContent('Photo permission was denied.');
});

test('with review, only what changes something waits for a confirmation', async () => {
  const { onProposal } = open({ confirmActions: true });
  await press('Open');
  expect(onProposal.mock.calls).toEqual([[OPEN]]);
  await press('Release');
  await press('Cancel');
  await press('Release');
  expect(onProposal).toHaveBeenCalledTimes(1);
  await press('Confirm');
  expect(onProposal.mock.calls).toEqual([[OPEN], [RELEASE]]);
  expect(screen.queryByTestId('assistant-review-card')).toBeNull();
});
