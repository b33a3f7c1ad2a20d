/*
 * Runs the applicant's home for one chosen application against a service kept in the page, with
 * buttons above it that play the reviewer. The chosen application decides both what the home shows
 * and whose latest application a review button changes. Reviews and invitations go straight to the
 * service object, while the home reaches the same service through its request function.
 */
import { View } from 'react-native';
import type { AppCode } from '../../src/account/accountKit';
import type { OnboardingApplication } from '../../src/account/onboardingRecords';
import { PartnerApplicantHome } from '../../src/applications/PartnerApplicantHome';
import { Button } from '../../src/components/Button';
import { ChoiceButtons } from '../../src/components/ChoiceButtons';
import { Row, Stack } from '../../src/layout/Arrange';
import { AsApplication } from '../AsApplication';
import { forgetApplicants, service } from '../applicants';
import { usePageChoice } from '../pageChoice';
import { nothing } from '../samples';

/**
 * The values are passed on as application codes, to the service and, by a cast, to AsApplication.
 * The cast hides a misspelt value from the type checker, so keep them to real codes.
 */
const APPS = [
  { value: 'MERCHANT', label: 'Merchants' },
  { value: 'RIDER', label: 'Delivery partners' },
  { value: 'PARTNER_ORG_USER', label: 'Collection points' },
  { value: 'OPERATOR', label: 'Staff' },
];

/**
 * Each key is the label of a button and each value the fields that button changes. Reject names
 * reviewNote with null, which says outright that there is no note; leaving the key out would say
 * nothing about it.
 */
const REVIEWS: Record<string, Partial<OnboardingApplication>> = {
  'Ask for more': {
    status: 'MORE_INFORMATION_REQUIRED',
    reviewNote: 'The licence can’t be read. Take another photo of it.',
  },
  Approve: { status: 'APPROVED' },
  Reject: {
    status: 'REJECTED',
    reviewNote: null,
    decision: { reason: { label: 'Documents could not be read' }, nextStep: 'RESUBMIT' },
  },
};

const INVITATION = {
  memberId: 'member-1',
  company: 'Kintu Stores',
  role: 'WORKER',
  merchants: ['Ntinda', 'Kololo'],
};

/**
 * A fixed place given as the device's location, so the browser need not be asked for it. It is
 * async because a location is awaited.
 */
const inKampala = async () => ({ latitude: 0.3475964, longitude: 32.5825197 });

/** The way into the marketplace, and above it the reviewer's answers to what was last applied for. */
export function Applicants() {
  // The choice is also the React key of AsApplication below, so going from MERCHANT to RIDER
  // mounts a new application instead of carrying the state of the old one over.
  const [app, chooseApp] = usePageChoice('app', 'MERCHANT');
  const review = (decision: Partial<OnboardingApplication>) => {
    // Takes the first application of the list as the one to review. With an empty list there is
    // none, and the review button does nothing.
    const [latest] = service.applicationsOf(app);
    if (latest) service.review(latest.applicationId, decision);
  };
  return (
    <Stack>
      <ChoiceButtons label="Application" options={APPS} value={app} onValueChange={chooseApp} />
      <Row wrap gap={2}>
        {Object.entries(REVIEWS).map(([label, decision]) => (
          <Button key={label} size="sm" variant="secondary" onPress={() => review(decision)}>
            {label}
          </Button>
        ))}
        <Button size="sm" variant="secondary" onPress={() => service.invite(INVITATION)}>
          Invite
        </Button>
        <Button size="sm" variant="secondary" onPress={forgetApplicants}>
          Start all over
        </Button>
      </Row>
      <View style={{ height: 800 }}>
        <AsApplication
          key={app}
          app={app as AppCode}
          request={service.request}
          currentLocation={inKampala}
        >
          <PartnerApplicantHome
            onOpenSecurity={nothing}
            onSignOut={nothing}
            onApproved={() => window.alert('Approved: the application opens now.')}
          />
        </AsApplication>
      </View>
    </Stack>
  );
}
