import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { ScreenContainer } from '../layout/ScreenContainer';
import { ConfirmButton, ConfirmDialog, type ConfirmDialogProps } from './ConfirmDialog';

const onConfirm = jest.fn();
const onCancel = jest.fn();
beforeEach(jest.clearAllMocks);

const dialog = (props: Partial<ConfirmDialogProps>) => (
  <ConfirmDialog open title="Refund?" onConfirm={onConfirm} onCancel={onCancel} {...props} />
);
const press = (name: string) => userEvent.press(screen.getByRole('button', { name }));

test('only the back request gets through while the action runs', async () => {
  render(dialog({ busy: true, confirmLabel: 'Refund' }));
  await press('Cancel');
  await press('Saving…');
  expect(onConfirm).not.toHaveBeenCalled();
  expect(onCancel).not.toHaveBeenCalled();
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(onCancel).toHaveBeenCalledTimes(1);
});

test('a disabled confirmation leaves the way out open', async () => {
  render(dialog({ confirmDisabled: true }));
  await press('Confirm');
  await press('Cancel');
  expect([onConfirm.mock.calls.length, onCancel.mock.calls.length]).toEqual([0, 1]);
  screen.rerender(dialog({ open: false }));
  expect(screen.toJSON()).toBeNull();
});

test('a dialog goes while another screen is in front, and comes back with its own', () => {
  const screenWith = (inFront: boolean) => (
    <ScreenContainer inFront={inFront}>{dialog({})}</ScreenContainer>
  );
  render(screenWith(false));
  expect(screen.queryByText('Refund?')).toBeNull();
  screen.rerender(screenWith(true));
  expect(screen.getByText('Refund?')).toBeOnTheScreen();
});

test('a confirm button acts only once confirmed', async () => {
  const onPress = jest.fn();
  render(
    <ConfirmButton
      confirm={{ title: 'Remove it?', confirmLabel: 'Yes', confirmVariant: undefined }}
      onPress={onPress}
    >
      Remove
    </ConfirmButton>,
  );
  await press('Remove');
  await press('Cancel');
  expect(screen.queryByText('Remove it?')).toBeNull();
  expect(onPress).not.toHaveBeenCalled();

  await press('Remove');
  expect(screen.getByTestId('warning-icon', { includeHiddenElements: true })).toBeTruthy();
  await press('Yes');
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Remove it?')).toBeNull();
});
