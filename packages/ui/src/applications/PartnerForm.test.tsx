import { render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { CONTACT_CODE } from '../testing/applicationService';
import { installApplications } from '../testing/installApplications';
import { pick, press, see, settle, type } from '../testing/screenSteps';
import { ExistingApplicationCard } from './ExistingApplicationCard';

const applications = installApplications('MERCHANT');

function Host({ started }: { started: OnboardingApplication }) {
  const [application, onChange] = useState(started);
  return <ExistingApplicationCard {...{ application, onChange }} onCheck={() => {}} />;
}
async function open(kind: string) {
  render(<Host started={await onboardingApi.start(kind, {})} />);
  await settle(() => {});
  applications.calls.length = 0;
}

test('a merchant proves an address and adds an account, each after the form was saved', async () => {
  await open('merchant');
  await press(/^Clothes and shoes/);
  await pick('Different');
  await type('Business email', 'shop@example.com');
  await press('Send code');
  expect(applications.calls).toEqual(['PATCH ', 'POST /contacts/send-code']);
  await type('Six-digit code', CONTACT_CODE);
  await see('Verified');
  applications.calls.length = 0;
  await pick('MTN Mobile Money');
  await type('Mobile money number', '0701234567');
  await press('Add payout account');
  await see(/^MTN Mobile Money: /);
  expect(applications.calls).toEqual(['PATCH ', 'POST /payout-accounts']);
  expect(applications.service.people.applications[0]?.data).toMatchObject({
    businessCategoryIds: ['fashion'],
    businessEmail: 'shop@example.com',
  });
});

test.each([
  ['rider', 'Plate number'],
  ['pudo_operator', 'Facility type'],
  ['merchant_company', 'Business place'],
  ['delivery_company', 'Vehicles (1)'],
])('%s has a form of its own', async (kind, text) => {
  await open(kind);
  await see(text);
  expect(screen.getByText('Invitation Code (optional)')).toBeOnTheScreen();
});
