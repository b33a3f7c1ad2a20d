import { render, screen } from '@testing-library/react-native';
import { pendingWorkerInvite } from '../../account/workerInvite';
import { type } from '../../testing/screenSteps';
import { InviteCodeField } from './InviteCodeField';

const LABEL = 'Invitation code (optional)';

test('the last good code stays until the field is emptied', async () => {
  const view = render(<InviteCodeField />);
  await type(LABEL, ' wabcdefghj2 ');
  expect(screen.getByLabelText(LABEL)).toHaveDisplayValue('WABCDEFGHJ2');
  for (const wrong of ['WABCDEFGHJ', 'WABCDEFGHJ1', 'WABCDEFGHJ22']) {
    await type(LABEL, wrong);
    expect(screen.getByText(/^A code is the letter W/)).toBeOnTheScreen();
    expect(pendingWorkerInvite()).toBe('WABCDEFGHJ2');
  }
  view.unmount();
  render(<InviteCodeField />);
  expect(screen.getByLabelText(LABEL)).toHaveDisplayValue('WABCDEFGHJ2');
  await type(LABEL, ' ');
  expect(pendingWorkerInvite()).toBeUndefined();
  expect(screen.queryByText(/^A code is/)).toBeNull();
});
