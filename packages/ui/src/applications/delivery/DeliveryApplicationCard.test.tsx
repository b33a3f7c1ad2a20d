import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { heldAnswer } from '../../testing/heldAnswer';
import { installApplications } from '../../testing/installApplications';
import { refusal } from '../../testing/refusal';
import { button, choose, pick, press, see, settle, type } from '../../testing/screenSteps';
import { DeliveryApplicationCard } from './DeliveryApplicationCard';

const applications = installApplications('RIDER');
let hand: (application: OnboardingApplication) => void;

function Host({ started }: { started: OnboardingApplication }) {
  const [application, setApplication] = useState(started);
  hand = setApplication;
  return (
    <DeliveryApplicationCard
      application={application}
      onChange={setApplication}
      onCheck={() => {}}
    />
  );
}
async function open(kind: string, data = {}) {
  const started = await onboardingApi.start(kind, data);
  render(<Host started={started} />);
  await settle(() => {});
  return started.applicationId;
}
const stored = () => applications.service.people.applications[0];

test('a rider goes from step to step, sends it, and begins anew when more is asked', async () => {
  const id = await open('rider');
  await type('Your full legal name', 'Grace Namuli');
  await pick('Motorcycle');
  await type('Number plate', 'UEX 123A');
  await press('Save and continue');
  await see('Step 2 of 5');
  await choose('City or town', 'Kampala');
  await press('Kololo');
  await press('Ntinda');
  await press('Save and continue');
  await see('Vemora sends your delivery earnings to this account.');

  // What is half typed stays, and counts for nothing yet.
  await pick('MTN Mobile Money');
  await type('Mobile money number', '0701234567');
  await press('Save and continue');
  await press('Save and continue');
  for (const line of [
    'Name: Grace Namuli',
    'Vehicle: Motorcycle',
    'City: Kampala',
    'Areas: Ntinda, Kololo',
    'Payment account still needed',
  ]) {
    await see(line);
  }
  await press('Back');
  await press('Back');
  expect(screen.getByLabelText('Mobile money number')).toHaveDisplayValue('0701234567');
  await press('Add payout account');
  await press('Save and continue');
  await press('Save and continue');
  await see('Payment account added');
  await press('Send application');
  await see('Waiting for review');
  expect(button('Check application')).toBeEnabled();

  await settle(() =>
    hand(
      applications.service.review(id, {
        status: 'MORE_INFORMATION_REQUIRED',
        reviewNote: 'Which plate?',
      }),
    ),
  );
  await see('Operations asked: Which plate?');
  await see('Step 1 of 5');
  expect(screen.getByLabelText('Number plate')).toHaveDisplayValue('UEX 123A');
});

test('a save that failed stays at its step; while one runs, fields wait', async () => {
  await open('rider');
  await type('Your full legal name', 'Grace');
  applications.before = (call) => {
    if (call.startsWith('PATCH')) throw refusal(503, 'Not now.');
  };
  await press('Save and continue');
  await see('Not now.');
  await see('Step 1 of 5');
  applications.before = undefined;
  await press('Save and continue');
  await press('Save and continue');
  await pick('MTN Mobile Money');
  await type('Mobile money number', '0701234567');
  const answer = heldAnswer();
  applications.before = (call) => (call.startsWith('PATCH') ? answer.answer : undefined);
  await press('Save for later');
  expect(button('Back')).toBeDisabled();
  await press('Add payout account');
  await see('Something went wrong. Please try again.');
  applications.before = undefined;
  await settle(() => answer.give(undefined));
  await see('Saved.');
  await press('Add payout account');
  await see(/^MTN Mobile Money: /);
});

test('the second click of a double one is not taken for the next step', async () => {
  await open('rider');
  await press('Save and continue');
  await see('Step 2 of 5');
  await settle(() => fireEvent.press(button('Save and continue'), { nativeEvent: { detail: 2 } }));
  await see('Step 2 of 5');
});

test('choices that don’t load can be asked for again', async () => {
  applications.before = (call) => {
    if (call.endsWith('/options')) throw refusal(503, 'Not now.');
  };
  await open('rider');
  await see('Could not load the form choices: Not now.');
  expect(button('Save for later')).toBeDisabled();
  applications.before = undefined;
  await press('Try loading choices again');
  await see('What do you drive?');
});

test('a company enters its vehicles, and sees which of them have an area', async () => {
  await open('delivery_company', { ownershipType: 'INDIVIDUAL' });
  await see('Individual application');
  await press('Save and continue');
  expect(screen.queryByText('Remove')).toBeNull();
  await press('Add another vehicle');
  await press('Add another vehicle');
  await press('Remove vehicle 3');
  // The second click of a double one falls on what has moved up.
  fireEvent.press(button('Remove vehicle 2'), { nativeEvent: { detail: 2 } });
  fireEvent.changeText(screen.getByTestId('dco-veh-0-plate'), 'ubb 1');
  await see('Vehicle 1 - UBB 1');
  await press('Save and continue');
  await see('Payout account (optional)');
  await press('Save and continue');
  await press('Save and continue');
  await see('1. type not chosen · UBB 1 · make/model not chosen');
  await see('Before you submit: enter the plate of vehicle 2.');
  expect(screen.getAllByText('Area not saved')).toHaveLength(2);
  expect(stored()?.data.vehicles).toMatchObject([
    { key: 'vehicle-1', countryId: 'uganda', plateNumber: 'ubb 1' },
    { countryId: 'uganda' },
  ]);
});

test('a company’s account that was typed but not added is missed at the end, and still there', async () => {
  await open('delivery_company');
  await press('Save and continue');
  await press('Save and continue');
  await pick('MTN Mobile Money');
  await type('Mobile money number', '0772000001');
  await press('Save and continue');
  await press('Save and continue');
  await see(/^No payout account is added yet/);
  await press('Back');
  await press('Back');
  expect(screen.getByLabelText('Mobile money number')).toHaveDisplayValue('0772000001');
  await press('Add payout account');
  await press('Save and continue');
  await press('Save and continue');
  expect(screen.queryByText(/^No payout account is added yet/)).toBeNull();
});
