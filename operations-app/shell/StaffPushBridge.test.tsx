import { createNavigationContainerRef } from '@react-navigation/native';
import { act, waitFor } from '@testing-library/react-native';
import { push } from '../../packages/ui/src/platform/push';
import { heldAnswer } from '../../packages/ui/src/testing/heldAnswer';
import { setAuthToken } from '../core/client';
import type { AppStackParams } from '../desk-kit/appStackParams';
import { installSandbox } from '../testing/installSandbox';
import { renderDesk } from '../testing/renderDesk';
import { StaffPushBridge } from './StaffPushBridge';

const sandbox = installSandbox();
const device = jest.mocked(push);
const TOKEN = '/operations/push-token';

const navigation = createNavigationContainerRef<AppStackParams>();
const visit = jest.fn();
jest.spyOn(navigation, 'navigate').mockImplementation(visit);

beforeEach(() => {
  visit.mockClear();
  jest.spyOn(navigation, 'isReady').mockReturnValue(true);
  device.isPhysicalDevice.mockReturnValue(true);
  device.permissionGranted.mockResolvedValue(true);
});

const open = (person: 'support-officer' | 'applicant') =>
  renderDesk(<StaffPushBridge navigationRef={navigation} />, sandbox.signInAs(person));

const tap = () =>
  act(async () =>
    device.onTap.mock.lastCall?.[0]({
      notificationId: 'n',
      actionId: 'a',
      data: { target: { type: 'ORDER', id: '7', open: 'conversation' } },
    }),
  );

test('a worker’s device is registered, and a tapped alert opens what it is about', async () => {
  await open('support-officer');
  await waitFor(() => expect(sandbox.sentTo('POST', TOKEN)).toEqual([{ token: 'device-token' }]));
  await tap();
  expect(visit.mock.calls).toEqual([
    ['DeepLink', { type: 'ORDER', id: '7', mode: 'conversation' }],
  ]);

  jest.spyOn(navigation, 'isReady').mockReturnValue(false);
  await tap();
  expect(visit).toHaveBeenCalledTimes(1);
});

test('nothing is done for an applicant', async () => {
  await open('applicant');
  await tap();
  expect(visit).not.toHaveBeenCalled();
  expect(sandbox.sentTo('POST', TOKEN)).toEqual([]);
});

test('what began for one account is not done for the next', async () => {
  const { answer, give: allow } = heldAnswer<boolean>();
  device.permissionGranted.mockReturnValue(answer);
  await open('support-officer');
  setAuthToken('of-another-account');
  await act(async () => allow(true));
  await tap();
  expect(sandbox.sentTo('POST', TOKEN)).toEqual([]);
  expect(visit).not.toHaveBeenCalled();
});
