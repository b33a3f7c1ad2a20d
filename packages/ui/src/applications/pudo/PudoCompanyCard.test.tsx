import { render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { onboardingApi } from '../../account/onboardingApi';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { heldAnswer } from '../../testing/heldAnswer';
import { installApplications } from '../../testing/installApplications';
import { refusal } from '../../testing/refusal';
import { button, press, see, settle, type } from '../../testing/screenSteps';
import { isEditable } from '../applicationTables';
import { PudoCompanyCard } from './PudoCompanyCard';

const applications = installApplications('PARTNER_ORG_USER');
const onPudoWriting = jest.fn();
beforeEach(() => {
  onPudoWriting.mockReset();
});

/** Takes the card away once the application is sent, as its home does. */
function Host({ started }: { started: OnboardingApplication }) {
  const [application, setApplication] = useState(started);
  if (!isEditable(application)) return null;
  return (
    <PudoCompanyCard
      application={application}
      onChange={setApplication}
      onCheck={() => {}}
      onPudoWriting={onPudoWriting}
    />
  );
}
async function open(change: Partial<OnboardingApplication> = {}) {
  const { applicationId } = await onboardingApi.start('pudo_company', {
    ownershipType: 'INDIVIDUAL',
  });
  render(<Host started={applications.service.review(applicationId, change)} />);
  await settle(() => {});
}

test('a company goes through the stages; what is typed during a save stays', async () => {
  await open();
  applications.before = (call) => {
    if (call.startsWith('PATCH')) throw refusal(503, 'Not now.');
  };
  await press('Save and continue');
  await see('Not now.');
  await see('Step 1 of 4');
  applications.before = undefined;
  await press('Save and continue');
  await press('Add another pickup point');
  await type('Name of your pickup point', 'Ntinda');
  const answer = heldAnswer();
  applications.before = (call) => (call.startsWith('PATCH') ? answer.answer : undefined);
  await press('Save');
  expect(onPudoWriting).toHaveBeenLastCalledWith(true);
  await type('Name of your pickup point', 'Ntinda kiosk');
  await settle(() => answer.give(undefined));
  applications.before = undefined;
  // The new pickup point has its key now.
  await see('Where is your pickup point?');
  expect(screen.getByLabelText('Name of your pickup point')).toHaveDisplayValue('Ntinda kiosk');
  // What was typed meanwhile isn't.
  expect(screen.queryByText('Saved.')).toBeNull();
  await press('Save');
  await see('Saved.');
  await type('Name of your pickup point', 'Ntinda kiosk');
  expect(screen.queryByText('Saved.')).toBeNull();

  await press('Save and continue');
  await press('Save and continue');
  await see('1. Ntinda kiosk');
  expect(screen.queryByText('National ID, front (optional)')).toBeNull();
  await press('Add extra documents (optional)');
  await see('National ID, front (optional)');
  await press('Edit about you');
  await see('Step 1 of 4');
  await press('Save and continue');
  await press('Save and continue');
  await press('Save and continue');
  await press('Send application');
  expect(applications.service.people.applications[0]?.status).toBe('SUBMITTED');
  // The card is gone by then, and its home would stay locked.
  expect(onPudoWriting).toHaveBeenLastCalledWith(false);
});

test('who adds pickup points begins with them, and is led to what must be fixed', async () => {
  await open({
    status: 'MORE_INFORMATION_REQUIRED',
    reviewNote: 'Two things.',
    facilityCompany: {
      sharedPayoutAccounts: [],
      facilities: [],
      addFacilitiesToOrganizationId: 'company-1',
    },
    checklist: [
      {
        key: 'hours',
        entryLabel: 'Ntinda',
        title: 'Opening hours',
        classification: 'REQUIRED',
        status: 'FOLLOW_UP_REQUIRED',
        reviewNote: 'Which?',
      },
    ],
    documents: [{ documentId: 'd', kind: 'SHOP_PHOTO', reviewStatus: 'REJECTED' }],
  });
  await see('Add PUDO stations');
  await see('Two things.');
  await see('Ntinda — Opening hours — Which?');
  await see('SHOP_PHOTO: Add a new photo.');
  await see('Step 1 of 3');
  expect(screen.queryByText('Back')).toBeNull();
  await press('Check and send');
  expect(button('Send again')).toBeEnabled();
  expect(screen.queryByText('Edit about you')).toBeNull();
  expect(applications.service.people.applications[0]?.version).toBe(3);
});
