import { fireEvent, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../account/accountKit';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { applicationService } from '../testing/applicationService';
import { comeBack } from '../testing/goToBackground';
import { heldAnswer } from '../testing/heldAnswer';
import { refusal } from '../testing/refusal';
import { button, press, see, settle } from '../testing/screenSteps';
import { PartnerApplicantHome } from './PartnerApplicantHome';

let service: ReturnType<typeof applicationService>;
let calls: string[];
let before: ((path: string) => unknown) | undefined;
const onApproved = jest.fn();

function configure(app: 'OPERATOR' | 'MERCHANT') {
  configureAccountKit({
    app,
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      const path = address.replace('/auth/vemora', '');
      calls.push(path);
      const answer = await service.request(address, options);
      await before?.(path);
      return answer;
    },
  });
}

beforeEach(() => {
  service = applicationService();
  calls = [];
  before = undefined;
  onApproved.mockReset();
  configure('OPERATOR');
});

async function open() {
  render(
    <PartnerApplicantHome onOpenSecurity={() => {}} onSignOut={() => {}} onApproved={onApproved} />,
  );
  await settle(() => {});
}

async function applied(kind: string, ...changes: Partial<OnboardingApplication>[]) {
  for (const change of changes) {
    const { applicationId } = await onboardingApi.start(kind, {});
    service.review(applicationId, change);
  }
  calls.length = 0;
}

test('who can’t be told how things stand tries again, and begins no second application', async () => {
  await applied('operator', { status: 'UNDER_REVIEW' });
  before = () => {
    throw refusal(503, 'Not now.');
  };
  await open();
  await see('Not now.');
  expect(screen.queryByText('Apply for Operations access')).toBeNull();
  before = undefined;
  await press('Try again');
  await see('Under review');
  expect(screen.queryByText('Apply for Operations access')).toBeNull();
});

test('an approval is handed over once; what then fails is told, and nothing is asked again', async () => {
  await applied('operator', { status: 'UNDER_REVIEW' });
  await open();
  service.people.applications.forEach((one) => {
    one.status = 'APPROVED';
  });
  onApproved.mockImplementation(() => {
    throw new Error('No token.');
  });
  calls.length = 0;
  await press('Check status');
  await see('Something went wrong. Please try again.');
  await press('Check status');
  expect(onApproved).toHaveBeenCalledTimes(1);
  expect(calls).toEqual(['/app-session']);
});

test('an application begun while the others were being read stays in sight', async () => {
  await applied('operator', { status: 'REJECTED', decision: { nextStep: 'RESUBMIT' } });
  await open();
  const reading = heldAnswer();
  before = (path) => (path.startsWith('/applications?') ? reading.answer : undefined);
  fireEvent.press(button('Correct and resubmit'));
  await settle(() => {});
  await press('Apply for Operations access');
  before = undefined;
  await settle(() => reading.give(undefined));
  expect(screen.getAllByText('Not submitted')).toHaveLength(2);
});

test('three rejected applications are shown, with why, and another may be begun', async () => {
  const rejected = { status: 'REJECTED', decision: { reason: { label: 'Unreadable' } } };
  await applied('operator', rejected, rejected, rejected, rejected);
  await open();
  expect(screen.getAllByText('Reason: Unreadable')).toHaveLength(3);
  expect(button('Apply for Operations access')).toBeEnabled();
});

describe('for merchants', () => {
  beforeEach(() => configure('MERCHANT'));

  test('a company begins with its owner, and is registered in steps', async () => {
    await open();
    expect(screen.queryByText('What you can do here')).toBeNull();
    await press('A registered company');
    await see('Step 1 of 5');
    expect(screen.queryByText('Who owns the business?')).toBeNull();
    expect(service.people.applications[0]).toMatchObject({
      kind: 'MERCHANT_COMPANY',
      data: { ownershipType: 'BUSINESS' },
    });
  });

  test('a company that stands is changed in a card', async () => {
    await applied('merchant_company', { data: { companyId: 'company-1' } });
    await open();
    await see('Business application');
  });

  test('applications that come without their form show all the same', async () => {
    await applied(
      'merchant_company',
      { data: undefined },
      { data: undefined, status: 'SUBMITTED' },
    );
    await open();
    await see('Step 1 of 5');
    await see('Business application');
  });

  test('who waits for a decision is told it on coming back', async () => {
    await applied('merchant_company', { status: 'SUBMITTED' });
    await open();
    service.people.applications.forEach((one) => {
      one.status = 'APPROVED';
    });
    await comeBack();
    expect(onApproved).toHaveBeenCalledWith(expect.objectContaining({ token: 'partner-token' }));
  });
});
