import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { configureAccountKit } from '../../account/accountKit';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { Text } from '../../components/Text';
import { NetworkUnavailableError } from '../../offline/networkMonitor';
import { applicationService } from '../../testing/applicationService';
import { refusal } from '../../testing/refusal';
import { button, choose, gone, nth, press, see, settle, type } from '../../testing/screenSteps';
import { MerchantRegistration } from './MerchantRegistration';

let service: ReturnType<typeof applicationService>;
let fail: ((method: string) => unknown) | undefined;

const KAMPALA = { latitude: 0.3475964, longitude: 32.5825197 };
const MBARARA = { latitude: -0.6071596, longitude: 30.6545022 };
let here = KAMPALA;

beforeEach(() => {
  fail = undefined;
  here = KAMPALA;
  service = applicationService();
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test phone', platform: 'Android' }),
    currentLocation: async () => here,
    request: async (address, options) => {
      const failure = fail?.(options?.method ?? 'GET');
      if (failure) throw failure;
      return service.request(address, options);
    },
  });
});

function Home({ started }: { started: OnboardingApplication }) {
  const [application, setApplication] = useState(started);
  return application.status === 'SUBMITTED' ? (
    <Text>It is being reviewed.</Text>
  ) : (
    <MerchantRegistration application={application} onChange={setApplication} />
  );
}

async function open(data: Record<string, unknown>, change: Partial<OnboardingApplication> = {}) {
  const { applicationId, ...started } = await onboardingApi.start('merchant_company', {
    ownershipType: 'INDIVIDUAL',
    ...data,
  });
  const application = service.review(applicationId, {
    data: { ...started.data, ...data },
    ...change,
  });
  const view = render(<Home started={application} />);
  await settle(() => {});
  return { ...view, saved: () => service.people.applications[0] as OnboardingApplication };
}

const pick = (choice: string) => fireEvent.press(screen.getByRole('radio', { name: choice }));
const placeHere = async () => {
  await press('I am here');
  await press('Yes, this is the place');
};
const addMobileMoney = async () => {
  pick('MTN Mobile Money');
  await type('Mobile money number', '0772000111');
  await press('Add payout account');
  await see(/^MTN Mobile Money: /);
};

test('a restaurant registers from the first question to the review', async () => {
  const { saved } = await open({});
  await press('Continue');
  await see('Select at least one business activity.');
  await press('Restaurant');
  await see('Step 1 of 4');
  await type('Restaurant name', 'Mama’s Kitchen');
  await press('Continue');
  await see('Enter your legal name.');
  await type('Your name', 'Grace Namuli');
  await press('Continue');

  await see('Where do you cook?');
  await placeHere();
  await press('Continue');
  await see('How will you receive money?');
  expect(saved().data).toMatchObject({ registrationStep: 4, merchants: [{ wardId: 'ntinda' }] });
  await press('Continue');
  await see(/^Add one shared payout account/);
  await addMobileMoney();
  await gone(/^Add one shared payout account/);
  await press('Continue');

  expect(button('I have read and accept the agreement')).toBeDisabled();
  await press('Partner Agreement');
  await press('I have read and accept the agreement');
  await press('Send to Vemora');
  await see('Upload the required certificate.');
  await press('Upload document');
  await gone('Upload the required certificate.');
  await press('Send to Vemora');
  await see('It is being reviewed.');
});

test('a restaurant whose area isn’t found by its point is asked for it', async () => {
  here = MBARARA;
  const { saved } = await open({
    sellingActivities: ['RESTAURANT'],
    restaurantRegistration: true,
    tradingName: 'Oven',
    legalName: 'Grace Namuli',
    registrationStep: 3,
  });
  expect(screen.queryByText('City or town')).toBeNull();
  await placeHere();
  await press('Continue');
  await see('Location 1: choose a supported country, city and ward.');
  await choose('City or town', 'Mbarara');
  await choose('Area', 'Kakoba');
  await press('Yes, this is the place');
  await see('Kakoba, Mbarara');
  await press('Continue');
  await see('How will you receive money?');
  expect(saved().data.merchants).toMatchObject([{ countryId: 'uganda', wardId: 'kakoba' }]);
});

test('the only country is filled in without taking back that the place is right', async () => {
  const { saved } = await open({
    sellingActivities: ['RESTAURANT'],
    restaurantRegistration: true,
    registrationStep: 3,
    merchants: [{ key: 'place-1', ...MBARARA, locationConfirmed: true }],
  });
  await settle(() => new Promise((resolve) => setTimeout(resolve, 1200)));
  expect(saved().data.merchants).toMatchObject([{ countryId: 'uganda', locationConfirmed: true }]);
  expect(screen.getByText('City or town')).toBeOnTheScreen();
});

test('a shop chooses what it sells, and goes by the name of its business', async () => {
  const { saved } = await open({});
  await press('Retail');
  await type('Legal name', 'Grace Namuli');
  await type('Operating name', 'Hill Shop');
  await press('Continue');
  await press('Continue');
  await see('Choose at least one valid Retail category.');
  await type('Find what you sell (optional)', 'cem');
  await press('Building materials');
  await type('Find what you sell (optional)', 'nothing');
  expect(screen.getByText('✓ Building materials')).toBeOnTheScreen();
  await press('Continue');

  await see('Where is your shop?');
  expect(screen.getByText('Hill Shop')).toBeOnTheScreen();
  await press('Continue');
  await see('Location 1: choose a supported country, city and ward.');
  await choose('City or town', 'Kampala');
  await choose('Area', 'Kololo');
  await placeHere();
  pick('Different');
  await type('Business email', 'shop@vemora.example');
  await type('Business phone number', '0772000111');
  await press('Continue');
  await see('Verify the business email address.');
  await press('Send code');
  await settle(() => fireEvent.changeText(screen.getByLabelText('Six-digit code'), '123456'));
  await see('Verified');
  await press('Continue');
  await see('How will you receive money?');
  expect(saved().data).toMatchObject({
    businessCategoryIds: ['building-materials'],
    merchants: [{ tradeName: 'Hill Shop', wardId: 'kololo', locationConfirmed: true }],
  });
});

const MOTORS = {
  sellingActivities: ['MOTORS'],
  motorsRoles: ['DEALER'],
  legalName: 'Grace Namuli',
  tradingName: 'Namuli Motors',
};

test('what is missing on an earlier step is asked for there before anything is sent', async () => {
  const { saved } = await open(
    { ...MOTORS, registrationStep: 5 },
    { status: 'MORE_INFORMATION_REQUIRED', reviewNote: 'Where is it?' },
  );
  await see('Where is it?');
  await press('Submit again');
  await see('Step 2 of 4');
  await see('Location 1: enter a location name.');
  expect(saved()).toMatchObject({
    status: 'MORE_INFORMATION_REQUIRED',
    data: { registrationStep: 3 },
  });
});

test('a step stays until the service has what was typed', async () => {
  const { saved } = await open(MOTORS);
  fail = (method) => method === 'PATCH' && refusal(500, 'Not now.');
  await type('Operating name', 'Namuli Cars');
  await press('Continue');
  await see('Not now.');
  expect(screen.getByText('Step 1 of 4')).toBeOnTheScreen();
  expect(screen.getByLabelText('Operating name')).toHaveDisplayValue('Namuli Cars');
  fail = undefined;
  await press('Continue');
  await see('Business location');
  expect(saved().data).toMatchObject({ tradingName: 'Namuli Cars', registrationStep: 3 });
});

test('a lost answer is spoken of until the service answers again', async () => {
  await open(MOTORS);
  fail = () => new NetworkUnavailableError(undefined, true);
  await press('Continue');
  await see(/^No answer came/);
  fail = undefined;
  await waitFor(() => expect(screen.queryByText(/^No answer came/)).toBeNull(), { timeout: 3000 });
  expect(screen.getByText('Step 1 of 4')).toBeOnTheScreen();
});

test('what was submitted without an answer isn’t submitted again', async () => {
  const place = { key: 'place-1', tradeName: 'Yard', ...KAMPALA, locationConfirmed: true };
  const account = { id: 'mtn', accountType: 'MOBILE_MONEY' } as const;
  const { saved } = await open(
    {
      ...MOTORS,
      registrationStep: 5,
      merchants: [{ ...place, countryId: 'uganda', cityId: 'kampala', wardId: 'ntinda' }],
    },
    {
      company: { sharedPayoutAccounts: [account], merchants: [] },
      requiredDocuments: [],
      agreements: [{ kind: 'A', title: 'Agreement', version: 1, text: '', accepted: true }],
    },
  );
  fail = (method) => {
    if (method === 'PATCH') return undefined;
    if (method === 'POST') service.review(saved().applicationId, { status: 'SUBMITTED' });
    return new NetworkUnavailableError(undefined, method === 'POST');
  };
  await press('Submit application');
  await see(/may have gone through/);

  const sent: string[] = [];
  fail = (method) => {
    sent.push(method);
  };
  await press('Submit application');
  await see('It is being reviewed.');
  await settle(() => {});
  expect(sent).toEqual(['GET']);
});

test('dropping one’s changes shows what is saved', async () => {
  await open({ ...MOTORS, registrationStep: 3 });
  fail = (method) => method === 'PATCH' && refusal(409, 'Changed elsewhere.');
  await type('Name this place', 'Yard');
  await screen.findByText(/^Changes could not be saved: Changed elsewhere\. Continue/, undefined, {
    timeout: 3000,
  });
  await press(/^Discard unsaved changes/);
  await gone(/^Changes could not be saved/);
  expect(screen.getByLabelText('Name this place')).toHaveDisplayValue('');

  service.people.applications.length = 0;
  await type('Name this place', 'Yard');
  await screen.findByText(/^Changes could not be saved/, undefined, { timeout: 3000 });
  await press(/^Discard unsaved changes/);
  await see('The application is no longer available. Sign in again.');
});

test('an invitation code can be typed to its end, and is asked of nobody who came with one', async () => {
  const { unmount, saved } = await open(MOTORS);
  await press('Have a partner invitation code?');
  await type('Partner invitation code (optional)', 'HILL');
  await settle(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  expect(saved().data.referralCode).toBe('HILL');
  expect(screen.getByLabelText('Partner invitation code (optional)')).toHaveDisplayValue('HILL');
  unmount();
  render(<Home started={saved()} />);
  await see('What does your business do?');
  expect(screen.queryByText('Have a partner invitation code?')).toBeNull();
});

test('accounts must go before money takes another way', async () => {
  const places = [
    { key: 'place-1', tradeName: 'Yard' },
    { key: 'place-2', tradeName: 'Office' },
  ];
  const { saved } = await open(
    { ...MOTORS, merchants: places, registrationStep: 4 },
    {
      company: {
        sharedPayoutAccounts: [],
        merchants: places.map(({ key }) => ({ key, payoutAccounts: [] })),
      },
    },
  );
  pick('Use a location payout account');
  fireEvent.press(nth(screen.getAllByRole('radio', { name: 'MTN Mobile Money' }), 1));
  await type('Mobile money number', '0772000111');
  await press('Add payout account');
  expect(saved().company?.merchants[1]?.payoutAccounts).toHaveLength(1);
  pick('Use the business payout account');
  await see('Remove the existing payout accounts before changing the payout arrangement.');
  expect(screen.getByRole('radio', { name: 'Use a location payout account' })).toBeChecked();
});
