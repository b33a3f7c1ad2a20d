import { fireEvent, render, screen } from '@testing-library/react-native';
import { configureAccountKit } from '../account/accountKit';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { RequestTimeoutError } from '../offline/networkMonitor';
import { textOf } from '../onboarding/form/formValues';
import { showForm } from '../testing/formSteps';
import { refusal } from '../testing/refusal';
import { button, press, see, type } from '../testing/screenSteps';
import { AgreementsBlock } from './AgreementsBlock';
import { ChecklistBlock } from './ChecklistBlock';
import { PartnerInvitationCode } from './PartnerInvitationCode';
import { RejectedNextStep } from './RejectedNextStep';

const APPLICATION: OnboardingApplication = {
  applicationId: 'a1',
  kind: 'OPERATOR',
  status: 'DRAFT',
  version: 1,
  data: {},
};

const request = jest.fn();
beforeEach(() => {
  request.mockReset().mockResolvedValue({});
  configureAccountKit({
    app: 'OPERATOR',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request,
  });
});

test('agreements are read one at a time, and a changed one is accepted anew', () => {
  const agreement = { version: 2, acceptedAt: null };
  const agreements = [
    { ...agreement, kind: 'A', title: 'Conduct', text: 'Be fair.', accepted: false },
    { ...agreement, kind: 'B', title: 'Privacy', text: 'Be silent.', accepted: true },
  ].map((one) => ({ ...one, acceptedOlderVersion: true }));
  const accept = jest.fn();
  render(<AgreementsBlock a={{ ...APPLICATION, agreements }} busy={undefined} onAccept={accept} />);
  fireEvent.press(screen.getByTestId('agreement-read-A'));
  fireEvent.press(screen.getByTestId('agreement-read-B'));
  expect(screen.queryByText('Be fair.')).toBeNull();
  expect(screen.getByText('Be silent.')).toBeOnTheScreen();
  expect(screen.getByText('Accepted.')).toBeOnTheScreen();
  expect(screen.getAllByText(/^This agreement has changed/)).toHaveLength(1);
  fireEvent.press(button('I have read it and I accept'));
  expect(accept).toHaveBeenCalledWith('A', 2);
});

test.each([
  [4, 'Still needed: a; b; c; d'],
  [6, 'Still needed: a; b; c; d and 2 more'],
  [0, 'Everything Vemora needs is here. Anything else below is optional.'],
])('of %i things that are missing the first four are named', (count, text) => {
  const letters = [...'abcdef'];
  const checklistSummary = {
    required: { satisfied: 1, total: 7, outstanding: letters.slice(0, count) },
    recommended: { missing: letters },
  };
  const checklist = [
    { key: 'k', title: 'Licence', classification: 'CONTEXTUAL', status: 'NOT_APPLICABLE' },
  ];
  render(<ChecklistBlock a={{ ...APPLICATION, checklist, checklistSummary }} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.getByText(/^Optional, and it helps: a; b; c\. You can/)).toBeOnTheScreen();
  fireEvent.press(button('Show'));
  expect(screen.getByText('Licence - If it applies')).toBeOnTheScreen();
});

const mayAppeal = { ...APPLICATION, decision: { nextStep: 'APPEAL' } };

test('an appeal needs ten characters, and stays typed when it fails', async () => {
  const onChange = jest.fn();
  render(<RejectedNextStep application={mayAppeal} onChange={onChange} />);
  await type('Why should Vemora look again?', ' too short ');
  expect(button('Send appeal')).toBeDisabled();
  await type('Why should Vemora look again?', ' long enough ');
  request.mockRejectedValueOnce(refusal(503, 'Not now.'));
  await press('Send appeal');
  await see('Not now.');
  expect(onChange).not.toHaveBeenCalled();
  await press('Send appeal');
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenLastCalledWith(
    expect.stringContaining('/a1/appeal'),
    expect.objectContaining({ body: { text: 'long enough' } }),
  );
});

test('a step that was taken is not offered again while the application could not be read', async () => {
  const onChange = jest.fn();
  render(<RejectedNextStep application={mayAppeal} onChange={onChange} />);
  await type('Why should Vemora look again?', 'long enough');
  await press('Send appeal');
  await press('Check status');
  expect(screen.queryByRole('button', { name: 'Send appeal' })).toBeNull();
  expect(onChange).toHaveBeenCalledTimes(2);
  screen.rerender(<RejectedNextStep application={{ ...mayAppeal }} onChange={onChange} />);
  await see('Send appeal');
});

test('a step that was taken already, or may have been, is told, and the application is read again', async () => {
  const onChange = jest.fn();
  const rejected = { ...mayAppeal, decision: { nextStep: 'RESUBMIT' } };
  render(<RejectedNextStep application={rejected} onChange={onChange} />);
  request.mockRejectedValueOnce(refusal(409, 'This application is open already.'));
  await press('Correct and resubmit');
  await see('This application is open already.');
  expect(onChange).toHaveBeenCalledTimes(1);
  request.mockRejectedValueOnce(new RequestTimeoutError(true));
  await press('Correct and resubmit');
  await see(/^No answer came, so it may have gone through/);
  expect(onChange).toHaveBeenCalledTimes(2);
});

test('a host that runs the step itself has its own reading follow', async () => {
  const steps: string[] = [];
  render(
    <RejectedNextStep
      application={{ ...mayAppeal, decision: { nextStep: 'RESUBMIT' } }}
      onChange={() => steps.push('changed')}
      exclusiveRun={async (key, task) => {
        steps.push(key);
        await task();
      }}
      afterDecision={async () => steps.push('read')}
    />,
  );
  await press('Correct and resubmit');
  expect(steps).toEqual(['decision-a1', 'read']);
});

test('a step without an answer is told as that, also where the reading after it fails', async () => {
  const lost = new RequestTimeoutError(true);
  request.mockRejectedValueOnce(lost);
  const told = jest.fn();
  render(
    <RejectedNextStep
      application={{ ...mayAppeal, decision: { nextStep: 'RESUBMIT' } }}
      onChange={() => {}}
      exclusiveRun={(_key, task) => task().catch(told)}
      afterDecision={() => Promise.reject(new Error('Offline'))}
    />,
  );
  await press('Correct and resubmit');
  expect(told).toHaveBeenCalledWith(lost);
});

test('what was found about a code is gone with the next letter', async () => {
  const values = showForm(({ values: { code }, set }) => (
    <PartnerInvitationCode
      kind="RIDER"
      value={textOf(code)}
      onChange={(text) => set('code', text)}
    />
  ));
  await type('Invitation Code (optional)', ' HILL ');
  request.mockResolvedValueOnce({ valid: true });
  await press('Check code');
  await see('Invitation code accepted for this registration.');
  expect(values()).toEqual({ code: ' HILL ' });
  expect(request).toHaveBeenCalledWith(
    '/invite-earn/validate',
    expect.objectContaining({ body: { code: 'HILL', channel: 'DELIVERY_PARTNER' } }),
  );
  await type('Invitation Code (optional)', 'HILLS');
  await type('Invitation Code (optional)', 'HILL');
  expect(screen.queryByText(/^Invitation code accepted/)).toBeNull();
});
