import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { setOnline } from '../../offline/networkMonitor';
import { comeBack } from '../../testing/goToBackground';
import { installApplications } from '../../testing/installApplications';
import { refusal } from '../../testing/refusal';
import { gone, passTime, press, see, settle } from '../../testing/screenSteps';
import { DeliveryApplicantHome } from './DeliveryApplicantHome';

const applications = installApplications('RIDER');
const onApproved = jest.fn();
const onApplicationsChecked = jest.fn();
beforeEach(() => {
  onApproved.mockReset();
  onApplicationsChecked.mockReset();
});
afterEach(() => {
  jest.useRealTimers();
  act(() => setOnline(true));
});

const show = () =>
  render(
    <DeliveryApplicantHome
      onOpenSecurity={() => {}}
      onSignOut={() => {}}
      {...{ onApproved, onApplicationsChecked }}
    />,
  );
const open = async () => {
  show();
  await settle(() => {});
};
async function applied(kind: string, ...changes: Partial<OnboardingApplication>[]) {
  for (const change of changes) {
    const { applicationId } = await onboardingApi.start(kind, {});
    applications.service.review(applicationId, change);
  }
  applications.calls.length = 0;
}
const checks = () => applications.calls.filter((call) => call === 'POST /app-session').length;

test('somebody may deliver in person and own a company, each once', async () => {
  await open();
  expect(onApplicationsChecked).toHaveBeenCalledTimes(1);
  await press('As a registered business');
  await see('Business application');
  expect(screen.queryByText('In my own name')).toBeNull();
  await press('I deliver goods myself');
  await see('Delivery agent application');
  await gone('How will you work?');
  expect(
    applications.service.people.applications.map(({ kind, data }) => [kind, data.ownershipType]),
  ).toEqual([
    ['RIDER', undefined],
    ['DELIVERY_COMPANY', 'BUSINESS'],
  ]);
});

test('an application whose beginning got no answer is found, not begun twice', async () => {
  await open();
  applications.before = async (call) => {
    if (call !== 'POST /applications') return;
    await applications.service.request('/applications', {
      method: 'POST',
      body: { kind: 'rider' },
    });
    throw refusal(503, 'Not now.');
  };
  await press('I deliver goods myself');
  await see('Not now.');
  await press('I deliver goods myself');
  await see('Delivery agent application');
  expect(applications.service.people.applications).toHaveLength(1);
});

test('a list that couldn’t be read is read once the connection is back', async () => {
  applications.before = () => {
    throw refusal(503, 'Not now.');
  };
  await open();
  await see('Not now.');
  expect(screen.queryByText('How will you work?')).toBeNull();
  applications.before = undefined;
  act(() => setOnline(false));
  await settle(() => setOnline(true));
  await see('How will you work?');
  await gone('Not now.');
});

test('who waits for a decision is told it without asking, until the account was handed over', async () => {
  await applied('rider', { status: 'SUBMITTED' });
  jest.useFakeTimers();
  show();
  await passTime(0);
  await passTime(60_000);
  await comeBack();
  expect(checks()).toBe(3);
  act(() => setOnline(false));
  await passTime(60_000);
  expect(checks()).toBe(3);
  onApproved.mockReturnValue(false);
  applications.service.people.hasJoined = true;
  await act(async () => setOnline(true));
  await passTime(0);
  expect(
    screen.getByText('Could not open your account. Sign out and sign in again.'),
  ).toBeOnTheScreen();
  await passTime(120_000);
  await comeBack();
  expect(checks()).toBe(4);
  expect(onApproved).toHaveBeenCalledTimes(1);
});

test('a draft beside what was sent is no waiting', async () => {
  await applied('rider', { status: 'DRAFT' }, { status: 'SUBMITTED' });
  jest.useFakeTimers();
  show();
  await passTime(0);
  await passTime(120_000);
  await comeBack();
  expect(checks()).toBe(1);
  expect(screen.getByText('Join Vemora Delivery')).toBeOnTheScreen();
});

test('invitations are asked for again after a failure, and an accepted one opens the account', async () => {
  applications.service.invite(
    { memberId: 'm-1', company: 'Kintu Fleet', role: 'ADMIN' },
    { memberId: 'm-2', company: 'Swift Riders', role: 'DRIVER' },
  );
  applications.before = (call) => {
    if (call.startsWith('GET /delivery-company')) throw refusal(503, 'Not now.');
  };
  await open();
  applications.before = undefined;
  await press('Retry company invitations');
  await see('Kintu Fleet invited you as a company admin.');
  await see(/^Swift Riders invited you as a driver \(/);
  await settle(() => {
    fireEvent.press(screen.getByTestId('invitation-accept-m-2'));
  });
  expect(onApproved).toHaveBeenCalledWith(expect.objectContaining({ token: 'partner-token' }));
  await gone(/^Swift Riders/);
});
