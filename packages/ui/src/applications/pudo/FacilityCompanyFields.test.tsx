import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { configureAccountKit } from '../../account/accountKit';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { PageScrollContext } from '../../layout/pageScroll';
import { applicationService, CONTACT_CODE } from '../../testing/applicationService';
import { FORM_OPTIONS } from '../../testing/formOptions';
import { refusal } from '../../testing/refusal';
import { choose, gone, press, see, settle, type } from '../../testing/screenSteps';
import { fieldCalls } from '../fieldCalls';
import { useApplicationForm } from '../useApplicationForm';
import { FacilityCompanyFields } from './FacilityCompanyFields';

let service: ReturnType<typeof applicationService>;
let refused: string | undefined;
const page = { show: jest.fn() };

beforeEach(() => {
  refused = undefined;
  page.show.mockClear();
  service = applicationService();
  configureAccountKit({
    app: 'PARTNER_ORG_USER',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    request: async (address, options) => {
      if (options?.method === refused) throw refusal(503, 'Not now.');
      return service.request(address, options);
    },
  });
});

/** Saves and sends as an application's card does. */
function Host({ started }: { started: OnboardingApplication }) {
  const [application, setApplication] = useState(started);
  const [stage, setStage] = useState(0);
  const { form, writes } = useApplicationForm({ application, onChange: setApplication });
  const { facilityCompany, contacts } = application;
  return (
    <>
      {[0, 1, 2, 3].map((one) => (
        <Button key={one} onPress={() => setStage(one)}>{`Stage ${one}`}</Button>
      ))}
      <Button onPress={writes.save}>Save</Button>
      <FacilityCompanyFields
        {...{ ...form, stage, contacts }}
        {...fieldCalls(writes.draft, { placeKey: 'facilityKey' })}
        options={FORM_OPTIONS}
        view={facilityCompany}
      />
    </>
  );
}

async function open(change: Partial<OnboardingApplication> = {}) {
  const { applicationId } = await onboardingApi.start('pudo_company', {
    ownershipType: 'INDIVIDUAL',
  });
  render(
    <PageScrollContext value={page as never}>
      <Host started={service.review(applicationId, change)} />
    </PageScrollContext>,
  );
  await settle(() => {});
}
const saved = () => service.people.applications[0] as OnboardingApplication;

test('a pickup point is named, saved, and then has its own place and e-mail address', async () => {
  await open();
  await press('Stage 1');
  await see('Pickup points (0)');
  await press('Add another pickup point');
  await type('Name of your pickup point', 'Ntinda kiosk');
  await choose('City or town', 'Kampala');
  await choose('Area', 'Ntinda');
  await see(/^Tap Save to add this pickup point/);
  await press('Add another pickup point');
  await choose('Choose a pickup point', '1. Ntinda kiosk');
  fireEvent.press(screen.getByRole('radio', { name: 'Use different contacts' }));
  await see("Tap Save before verifying this pickup point's email.");
  await press('Save');
  await see('Where is your pickup point?');
  expect(saved().data.facilities).toMatchObject([
    { key: 'point-1', countryId: 'uganda', cityId: 'kampala', wardId: 'ntinda' },
    { key: 'point-2', facilityType: 'PUDO', countryId: 'uganda' },
  ]);

  await type('Pickup point email', 'kiosk@vemora.example');
  await press('Send code');
  await settle(() => type('Six-digit code', CONTACT_CODE));
  await see('Verified');
  expect(saved().facilityCompany?.facilities[0]?.contacts?.email?.verified).toBe(true);

  await press('Remove this pickup point');
  await see('Pickup points (1)');
  expect(screen.queryByText('Remove this pickup point')).toBeNull();
});

test('the page goes to the top of a pickup point that takes the place of another', async () => {
  await open({ data: { facilities: [{ facilityName: 'Kiosk' }, { facilityName: 'Depot' }] } });
  await press('Stage 1');
  await choose('Choose a pickup point', '2. Depot');
  expect(page.show).not.toHaveBeenCalled();
  await press('Add another pickup point');
  expect(page.show).toHaveBeenCalledTimes(1);
  await press('Remove this pickup point');
  expect(page.show).toHaveBeenCalledTimes(2);
});

const MTN = {
  id: 'p1',
  accountType: 'MOBILE_MONEY',
  provider: 'MTN',
  msisdnMasked: '••567',
} as const;

test('an account of the other way to be paid has to go first', async () => {
  const facilities = [{ key: 'point-1', facilityName: 'Kiosk' }];
  await open({
    data: { facilities, payoutArrangement: 'PER_FACILITY' },
    facilityCompany: {
      sharedPayoutAccounts: [MTN],
      facilities: [{ key: 'point-1', payoutAccounts: [] }],
    },
  });
  await press('Stage 2');
  await see('Remove the shared account before using separate accounts.');
  refused = 'DELETE';
  await press('Remove this account');
  await see('Could not remove the account. Try again.');
  refused = undefined;
  await press('Remove this account');
  await gone('Remove the shared account before using separate accounts.');

  await see('Payout account (mobile money or bank where enabled)');
  expect(screen.getByText('Kiosk')).toBeOnTheScreen();
});

test('a company that stands only adds pickup points, and is paid as before', async () => {
  await open({
    data: { tradingName: 'Kintu', facilities: [{ key: 'a', facilityName: 'One' }, {}] },
    facilityCompany: {
      addFacilitiesToOrganizationId: 'org-1',
      payoutArrangement: 'SHARED',
      firstProblem: 'a name',
      sharedPayoutAccounts: [MTN],
      facilities: [],
    },
  });
  expect(screen.queryByText('Your full name')).toBeNull();
  await press('Stage 2');
  await see('Your existing shared payment account will be used.');
  expect(screen.queryByText(/^Payout account/)).toBeNull();
  await press('Stage 3');
  for (const text of [
    '2 pickup points',
    '1. One',
    '2. Name needed',
    'One shared payment account',
    'Still needed at last save: a name',
  ]) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  expect(screen.queryByText('Kintu')).toBeNull();
});

test('an account that was typed but not added is missed in the review, and still there', async () => {
  await open({ data: { payoutArrangement: 'SHARED', facilities: [{ facilityName: 'Kiosk' }] } });
  await press('Stage 2');
  fireEvent.press(screen.getByRole('radio', { name: 'MTN Mobile Money' }));
  await type('Mobile money number', '0772000001');
  await press('Stage 3');
  await see(/^No payment account is added yet/);
  await press('Stage 2');
  expect(screen.getByLabelText('Mobile money number')).toHaveDisplayValue('0772000001');
  await press('Add payout account');
  await press('Stage 3');
  await see('One shared payment account');
  expect(screen.queryByText(/^No payment account is added yet/)).toBeNull();
});

test("what is typed for one point's account stays while another point is looked at", async () => {
  const facilities = [
    { key: 'point-1', facilityName: 'Kiosk' },
    { key: 'point-2', facilityName: 'Depot' },
  ];
  await open({
    data: { facilities, payoutArrangement: 'PER_FACILITY' },
    facilityCompany: {
      sharedPayoutAccounts: [],
      facilities: facilities.map(({ key }) => ({ key, payoutAccounts: [] })),
    },
  });
  await press('Stage 2');
  fireEvent.press(screen.getByRole('radio', { name: 'MTN Mobile Money' }));
  await type('Mobile money number', '0772000001');
  await choose('Choose a pickup point', '2. Depot');
  expect(screen.queryByLabelText('Mobile money number')).toBeNull();
  await choose('Choose a pickup point', '1. Kiosk');
  expect(screen.getByLabelText('Mobile money number')).toHaveDisplayValue('0772000001');
});
