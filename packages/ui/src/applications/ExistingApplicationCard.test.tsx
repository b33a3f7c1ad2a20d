import { render, screen, within } from '@testing-library/react-native';
import { useState } from 'react';
import { configureAccountKit } from '../account/accountKit';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { photoPicker } from '../platform/photoPicker';
import { applicationService } from '../testing/applicationService';
import { refusal } from '../testing/refusal';
import { button, gone, press, see, settle, type } from '../testing/screenSteps';
import { ExistingApplicationCard } from './ExistingApplicationCard';

let service: ReturnType<typeof applicationService>;
let fail: ((call: string) => unknown) | undefined;
let sent: { call: string; body?: unknown }[];

beforeEach(() => {
  fail = undefined;
  sent = [];
  service = applicationService();
  configureAccountKit({
    app: 'OPERATOR',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      const call = `${options?.method ?? 'GET'} ${address.replace(/.*\/application-\d+/, '')}`;
      sent.push({ call, body: options?.body });
      const failure = fail?.(call);
      if (failure) throw failure;
      return service.request(address, options);
    },
  });
});
afterEach(() => jest.restoreAllMocks());

function Host({ started }: { started: OnboardingApplication }) {
  const [application, setApplication] = useState(started);
  return (
    <ExistingApplicationCard
      application={application}
      onChange={setApplication}
      onCheck={() => {}}
    />
  );
}

async function open(change: Partial<OnboardingApplication> = {}) {
  const { applicationId } = await onboardingApi.start('operator', {});
  render(<Host started={service.review(applicationId, change)} />);
  await settle(() => {});
  sent.length = 0;
  return applicationId;
}
const bodies = (wanted: string) =>
  sent.filter(({ call }) => call === wanted).map((one) => one.body);

test('only what was filled in is saved, and a save that went through isn’t repeated in vain', async () => {
  await open();
  await type('Your full name', '   ');
  await press(/^Confirm: /);
  await press('Save');
  await see('Saved.');
  await type('Your full name', ' Grace Namuli ');
  fail = (call) => call === 'POST /submit' && refusal(400, 'Accept the agreement first.');
  await press('Submit application');
  await see('Accept the agreement first.');
  expect(screen.queryByText('Saved.')).toBeNull();
  fail = undefined;
  await press('Submit application');
  await see('Waiting for review');
  expect(button('Check status')).toBeOnTheScreen();
  expect(bodies('PATCH ')).toEqual([
    { data: {}, expectedVersion: 2 },
    { data: { fullName: 'Grace Namuli' }, expectedVersion: 3 },
    { data: { fullName: 'Grace Namuli' }, expectedVersion: 4 },
  ]);
});

test('a save that came too late says so, keeps what was typed, and succeeds the next time', async () => {
  const id = await open();
  await type('Your full name', 'Grace');
  service.review(id, { missingFields: ['A', 'B'] });
  await press('Save');
  await see(/^This application was changed elsewhere/);
  await see('Still needed: 2 item(s).');
  expect(sent.filter(({ call }) => call.startsWith('GET'))).toHaveLength(1);
  expect(screen.getByLabelText('Your full name')).toHaveDisplayValue('Grace');
  await press('Save');
  await see('Saved.');
});

test('a photo is sent as it is picked; choosing none sends nothing', async () => {
  const requiredDocuments = [{ kind: 'NATIONAL_ID', label: 'National ID', optional: true }];
  await open({ requiredDocuments });
  const pick = jest.spyOn(photoPicker, 'pick').mockResolvedValueOnce(undefined as never);
  jest.spyOn(photoPicker, 'askPermission').mockResolvedValue(true);
  await press('Add National ID');
  await see('No file was chosen.');
  pick.mockResolvedValueOnce({ base64: 'UEhPVE8=' } as never);
  await press('Add National ID');
  await see('Uploaded; Vemora looks at it after you submit.');
  await gone('No file was chosen.');
  expect(button('Replace National ID')).toBeEnabled();
  expect(bodies('POST /documents')).toEqual([{ kind: 'NATIONAL_ID', dataBase64: 'UEhPVE8=' }]);
});

test('what the reviewers found is told where it belongs', async () => {
  const document = { kind: 'CERTIFICATE_OF_INCORPORATION', label: 'Certificate' };
  await open({
    status: 'MORE_INFORMATION_REQUIRED',
    reviewNote: 'Who are you?',
    requiredDocuments: [document],
    documents: [
      { documentId: '1', kind: document.kind, reviewStatus: 'REJECTED' },
      { documentId: '2', kind: document.kind, reviewStatus: 'PENDING' },
    ],
  });
  await see('Operations asked: Who are you?');
  const documents = within(screen.getByTestId('application-documents'));
  for (const text of [
    /^Choose "Certificate of Incorporation"/,
    'Not accepted: Vemora asked for another one.',
    'Uploaded; Vemora looks at it after you submit.',
    'Add the correct document and submit again.',
  ]) {
    expect(documents.getByText(text)).toBeOnTheScreen();
  }
  expect(button('Submit again')).toBeEnabled();
});
