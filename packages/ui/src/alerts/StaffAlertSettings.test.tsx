import { fireEvent, render, screen } from '@testing-library/react-native';
import { push } from '../platform/push';
import { button, press } from '../testing/screenSteps';
import { StaffAlertSettings } from './StaffAlertSettings';

const PREFERENCES = [
  { category: 'ORDERS', label: 'Orders', enabled: true, essential: false },
  { category: 'SAFETY', label: 'Safety', enabled: true, essential: true },
];
const load = async () => PREFERENCES;
const register = async () => {};

test('a category is switched at the service; a refusal leaves it as it was', async () => {
  const save = jest
    .fn()
    .mockRejectedValueOnce(new Error('Not while on duty.'))
    .mockResolvedValueOnce([{ ...PREFERENCES[0], enabled: false }]);
  render(<StaffAlertSettings load={load} save={save} register={register} />);
  expect(await screen.findByText('✓ Safety — always on (needed for your work)')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /Safety/ })).toBeNull();

  // Twice in a row, before anything is answered.
  fireEvent.press(button('✓ Orders'));
  fireEvent.press(button('✓ Orders'));
  expect(await screen.findByText('Not while on duty.')).toBeTruthy();
  await press('✓ Orders');
  expect(await screen.findByText('✕ Orders')).toBeTruthy();
  expect(screen.queryByText('Not while on duty.')).toBeNull();
  expect(save.mock.calls).toEqual([[{ ORDERS: false }], [{ ORDERS: false }]]);
});

test('turning alerts on says what came of it', async () => {
  const device = jest.mocked(push);
  render(
    <StaffAlertSettings
      load={() => Promise.reject(new Error('500'))}
      save={load}
      register={register}
    />,
  );
  expect(await screen.findByText('Could not load your alert settings.')).toBeTruthy();

  await press('Turn on alerts on this device');
  expect(await screen.findByText(/cannot receive push alerts/)).toBeTruthy();
  device.isPhysicalDevice.mockReturnValue(true);
  await press('Turn on alerts on this device');
  expect(await screen.findByText(/Notifications are blocked/)).toBeTruthy();
  device.askPermission.mockRejectedValueOnce(new Error('Busy')).mockResolvedValue(true);
  await press('Turn on alerts on this device');
  await screen.findByRole('button', { name: 'Turn on alerts on this device', disabled: false });
  await press('Turn on alerts on this device');
  expect(await screen.findByText('Alerts are on for this device.')).toBeTruthy();
});

test('a build without push alerts says so, and asks for no permission', async () => {
  const device = jest.mocked(push);
  device.isPhysicalDevice.mockReturnValue(true);
  device.permissionGranted.mockResolvedValue(false);
  device.inBuild.mockReturnValue(false);
  device.askPermission.mockClear();
  render(<StaffAlertSettings load={load} save={load} register={register} />);
  await screen.findByText('✓ Orders');
  press('Turn on alerts on this device');
  expect(await screen.findByText(/was built without push alerts/)).toBeTruthy();
  expect(device.askPermission).not.toHaveBeenCalled();
});
