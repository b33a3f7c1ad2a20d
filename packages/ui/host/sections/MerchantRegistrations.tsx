/*
 * Takes a merchant's registration through its whole course, with the reviewer's buttons on the
 * same page. Applicant keeps the current application: it is found or started through
 * onboardingApi, changed by the registration form, and after submission changed by a review on the
 * service. Its status alone decides whether the form or a notice is shown.
 */
import { useEffect, useState } from 'react';
import { onboardingApi } from '../../src/account/onboardingApi';
import type { OnboardingApplication } from '../../src/account/onboardingRecords';
import { Button } from '../../src/components/Button';
import { InlineAlert } from '../../src/components/InlineAlert';
import { Row, Stack } from '../../src/layout/Arrange';
import { MerchantRegistration } from '../../src/onboarding/merchant/MerchantRegistration';
import { AsApplication } from '../AsApplication';
import { forgetApplicants, service } from '../applicants';

/**
 * The statuses in which the applicant may still work on the application. Any other status replaces
 * the form with a notice.
 */
const EDITABLE = ['DRAFT', 'MORE_INFORMATION_REQUIRED'];

const inKampala = async () => ({ latitude: 0.3475964, longitude: 32.5825197 });

/**
 * The review buttons appear only while the status is SUBMITTED. Asking for more leads back to an
 * editable status and thus to the form; approving leaves the notice, now with APPROVED.
 */
const REVIEWS = {
  'Ask for more': {
    status: 'MORE_INFORMATION_REQUIRED',
    reviewNote: 'The licence can’t be read. Take another photo of it.',
  },
  Approve: { status: 'APPROVED' },
};

/** A merchant's way into the marketplace. Below it, the reviewer's answers. */
export const MerchantRegistrations = () => (
  <AsApplication app="MERCHANT" request={service.request} currentLocation={inKampala}>
    <Applicant />
  </AsApplication>
);

function Applicant() {
  const [application, setApplication] = useState<OnboardingApplication>();
  // Looks once, after the first render, for a merchant application begun earlier, so the work goes
  // on where it was left. If there is none, find gives undefined and the two start buttons stay.
  useEffect(() => {
    onboardingApi
      .mine()
      .then((mine) => setApplication(mine.find(({ kind }) => kind === 'MERCHANT_COMPANY')));
  }, []);

  if (!application) {
    // Starts an application of the chosen ownership type and keeps the answer, which on the next
    // render puts the form in place of these buttons.
    const start = async (ownershipType: string) =>
      setApplication(await onboardingApi.start('merchant_company', { ownershipType }));
    return (
      <Row wrap>
        <Button onPress={() => start('INDIVIDUAL')}>Individual</Button>
        <Button onPress={() => start('BUSINESS')}>Business</Button>
      </Row>
    );
  }
  // From here on there is an application. The review hands back the changed one, and putting that
  // into state is what makes the new status show.
  const { applicationId, status } = application;
  return (
    <Stack style={{ maxWidth: 640 }}>
      {EDITABLE.includes(status) ? (
        <MerchantRegistration application={application} onChange={setApplication} />
      ) : (
        <InlineAlert>{`The application is with Vemora: ${status}.`}</InlineAlert>
      )}
      <Row wrap>
        {status === 'SUBMITTED' &&
          Object.entries(REVIEWS).map(([label, decision]) => (
            <Button
              key={label}
              size="sm"
              onPress={() => setApplication(service.review(applicationId, decision))}
            >
              {label}
            </Button>
          ))}
        <Button size="sm" variant="secondary" onPress={forgetApplicants}>
          Start all over
        </Button>
      </Row>
    </Stack>
  );
}
