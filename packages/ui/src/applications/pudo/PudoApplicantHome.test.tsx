import { act, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../../account/accountKit';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { applicationService } from '../../testing/applicationService';
import { comeBack } from '../../testing/goToBackground';
import { heldAnswer } from '../../testing/heldAnswer';
import { refusal } from '../../testing/refusal';
import { button, passTime, press, see, settle, type } from '../../testing/screenSteps';
import type { ApplicationCardProps } from '../ApplicationCard';
import { PudoApplicantHome } from './PudoApplicantHome';

// The home is told of the card's doings; its form has tests of its own.
let card: ApplicationCardProps;
jest.mock('../ApplicationCard', () => ({
  ApplicationCard: (props: ApplicationCardProps) => {
    card = props;
    return null;
  },
}));

let service: ReturnType<typeof applicationService>;
let calls: string[];
let before: ((path: string) => unknown) | undefined;
const onApproved = jest.fn();

beforeEach(() => {
  service = applicationService();
  calls = [];
  before = undefined;
  onApproved.mockReset();
  configureAccountKit({
    app: 'PARTNER_ORG_USER',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      const path = address.replace('/auth/vemora', '');
      calls.push(path);
      await before?.(path);
      return service.request(address, options);
    },
  });
});
afterEach(() => jest.useRealTimers());

const show = () =>
  render(
    <PudoApplicantHome onOpenSecurity={() => {}} onSignOut={() => {}} onApproved={onApproved} />,
  );
const open = async () => {
  show();
  await settle(() => {});
};

async function applied(...changes: Partial<OnboardingApplication>[]) {
  for (const change of changes) {
    const { applicationId } = await onboardingApi.start('pudo_company', {});
    service.review(applicationId, change);
  }
  calls.length = 0;
}
const checks = () => calls.filter((path) => path === '/app-session').length;

const INVITATION = { memberId: 'm-1', company: 'Kintu Stores', role: 'WORKER', merchants: [] };

test('an application begins with its owner, and an older copy of it changes nothing', async () => {
  before = () => {
    throw refusal(503, 'Not now.');
  };
  await open();
  await see('Not now.');
  before = undefined;
  await press('Try again');
  await see('Become a PUDO partner');
  await press('A registered company');
  await see('Your application');
  const { application, onChange } = card;
  expect(application.data).toEqual({ ownershipType: 'BUSINESS', operationType: 'PUDO' });

  act(() => onChange({ ...application, version: 5, reviewNote: 'New' }));
  act(() => onChange({ ...application, version: 4, reviewNote: 'Old' }));
  expect(card.application.reviewNote).toBe('New');
  act(() => onChange({ ...application, version: 5, status: 'SUBMITTED' }));
  await see('Application received');
});

test('who waits for a decision is told it without asking', async () => {
  await applied({ status: 'REJECTED', decision: { nextStep: 'APPEAL_UNDER_REVIEW' } });
  jest.useFakeTimers();
  show();
  await passTime(0);
  await passTime(30_000);
  expect(checks()).toBe(2);
  await comeBack();
  expect(checks()).toBe(3);
  service.people.hasJoined = true;
  await passTime(30_000);
  expect(onApproved).toHaveBeenCalledTimes(1);
  await passTime(90_000);
  expect(checks()).toBe(4);
});

test('an invitation that is accepted opens the account; one that can’t be opened says so', async () => {
  service.invite(INVITATION);
  onApproved.mockReturnValue(false);
  await open();
  await see('Work at assigned pickup points');
  await press('Accept invitation');
  expect(onApproved).toHaveBeenCalledWith(expect.objectContaining({ token: 'partner-token' }));
  await see('Could not open your account. Sign out and sign in again.');
  calls.length = 0;
  await press('Check status and invitations');
  expect(calls).toEqual([]);
});

test('invitations stand aside while an application is written, and wait for its writes', async () => {
  await applied({ status: 'DRAFT' }, { status: 'REJECTED', decision: { nextStep: 'RESUBMIT' } });
  service.invite(INVITATION);
  await open();
  expect(screen.queryByText('Work invitations')).toBeNull();
  expect(button('Correct and resubmit')).toBeDisabled();

  act(() => card.onPudoWriting?.(true));
  expect(button('View work invitations')).toBeDisabled();
  expect(button('Sign-in & security')).toBeDisabled();
  calls.length = 0;
  await settle(() => card.onCheck());
  expect(calls).toEqual([]);
  act(() => card.onPudoWriting?.(false));

  await press('View work invitations');
  await see('Work invitations');
  before = (path) => {
    if (path.startsWith('/pudo')) throw refusal(503, 'Not now.');
  };
  await press('Check invitations');
  await see('Could not check work invitations. Not now.');
  expect(screen.getByText('Kintu Stores')).toBeOnTheScreen();
  await press('Back to application');
  expect(screen.queryByText('Work invitations')).toBeNull();
});

test('a rejected application is resubmitted as one action, with what became of it', async () => {
  const rejected = {
    status: 'REJECTED',
    decision: { reason: { label: 'Unreadable' }, message: 'Send it again.', nextStep: 'RESUBMIT' },
  };
  await applied(rejected, rejected, rejected, rejected);
  await open();
  expect(screen.getAllByText('Unreadable')).toHaveLength(3);
  await see('Start a new application');
  const answer = heldAnswer();
  before = (path) => (path.endsWith('/resubmit') ? answer.answer : undefined);
  await press('Correct and resubmit', 0);
  await settle(() => {});
  expect(button('I own it')).toBeDisabled();
  await settle(() => answer.give(undefined));
  await see('Your application');
  expect(card.application.status).toBe('DRAFT');
});

test('why an appeal was refused stays while it is worded anew, also when the home looks by itself', async () => {
  const refused = { status: 'REJECTED', decision: { nextStep: 'APPEAL' } };
  await applied({ status: 'SUBMITTED' }, refused);
  jest.useFakeTimers();
  show();
  await passTime(0);
  before = (path) => {
    if (path.endsWith('/appeal')) throw refusal(400, 'Say which photo was wrong.');
  };
  await type('Why should Vemora look again?', 'Please look again.');
  await press('Send appeal');
  await see('Say which photo was wrong.');
  await passTime(30_000);
  expect(checks()).toBe(2);
  await see('Say which photo was wrong.');
  await press('Check status', 0);
  expect(screen.queryByText('Say which photo was wrong.')).toBeNull();
});
