import { useEffect, useEffectEvent } from 'react';
import { accountKitConfig, appDisplayName } from '../account/accountKit';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Badge } from '../components/Badge';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Row, Stack } from '../layout/Arrange';
import { onForeground } from '../platform/appActivity';
import { Skeleton } from '../states/Skeleton';
import { ApplicantPage } from './ApplicantPage';
import { ApplicationCards, openApplications, RejectedApplications } from './ApplicationCards';
import type { ApplicantHomeProps } from './applicantHome';
import { APPLICANT_FEATURES, COMPANY_KIND_BY_APP, isWaiting } from './applicationTables';
import { CompanyInvitations } from './company/CompanyInvitations';
import { useApplicantHome } from './useApplicantHome';

const isApproved = ({ status }: OnboardingApplication) => status === 'APPROVED';

/** The home of those who apply to join the staff, to sell or to be an agent. */
export function OtherPartnerApplicantHome({
  onOpenSecurity,
  onSignOut,
  onApproved,
  header,
}: ApplicantHomeProps) {
  const { app } = accountKitConfig();
  const isMerchant = app === 'MERCHANT';
  const home = useApplicantHome({ onApproved });
  const { applications, error, starting, checking, check, checkAnew, retry, start, replace } = home;
  const open = openApplications(applications);

  const checkNow = useEffectEvent(() => {
    check();
  });
  const awaitsWord = isMerchant && !!applications && isWaiting(applications);
  useEffect(() => (awaitsWord ? onForeground(() => checkNow()) : undefined), [awaitsWord]);

  const companyKind = COMPANY_KIND_BY_APP[app];
  const mayChooseOwnership =
    companyKind &&
    !open.some(
      (application) =>
        isApproved(application) ||
        ['MERCHANT', companyKind.toUpperCase()].includes(application.kind),
    );

  return (
    <ApplicantPage testID="partner-applicant-home">
      <Stack gap={1}>
        <ThemedText variant="title">
          {isMerchant ? 'Merchant registration' : `Welcome to ${appDisplayName(app)}`}
        </ThemedText>
        {!isMerchant && <ThemedText tone="muted">Submit an application for review.</ThemedText>}
      </Stack>
      {!isMerchant && <Features />}
      {error && (
        <InlineAlert tone="alert" action={retry && { label: 'Try again', onPress: retry }}>
          {error}
        </InlineAlert>
      )}
      {isMerchant && checking && applications && (
        <ThemedText variant="bodySmall" tone="muted">
          Checking your approval…
        </ThemedText>
      )}
      {header}
      {isMerchant && <CompanyInvitations onAccepted={checkAnew} />}
      {/* Nobody is offered to apply while an application of theirs may be under review. */}
      {applications ? (
        <>
          <ApplicationCards applications={applications} onChange={replace} onCheck={check} />
          {mayChooseOwnership && (
            <Stack gap={3} testID="choose-ownership">
              <ThemedText variant="heading">Who owns the business?</ThemedText>
              <Button
                size="lg"
                block
                disabled={!!starting}
                onPress={() => start(companyKind, { ownershipType: 'INDIVIDUAL' })}
                testID="apply-individual"
              >
                I own it
              </Button>
              <Button
                size="lg"
                block
                disabled={!!starting}
                onPress={() => start(companyKind, { ownershipType: 'BUSINESS' })}
                testID="apply-business"
              >
                A registered company
              </Button>
            </Stack>
          )}
          {app === 'OPERATOR' && !open.some(({ kind }) => kind === 'OPERATOR') && (
            <Button
              size="lg"
              block
              disabled={!!starting}
              onPress={() => start('operator')}
              testID="apply-operator"
            >
              Apply for Operations access
            </Button>
          )}
          <RejectedApplications applications={applications} onCheck={checkAnew} />
        </>
      ) : (
        !error && <Skeleton height={140} />
      )}
      <Row wrap>
        <Button
          variant="secondary"
          icon="lock"
          onPress={onOpenSecurity}
          testID="applicant-security"
        >
          Password & Security
        </Button>
        <Button variant="secondary" icon="sign-out" onPress={onSignOut} testID="applicant-sign-out">
          Sign out
        </Button>
      </Row>
    </ApplicantPage>
  );
}

/** What is waiting behind the approval. */
function Features() {
  const features = APPLICANT_FEATURES[accountKitConfig().app] ?? [];
  return (
    <Card>
      <Stack>
        <ThemedText variant="heading">What you can do here</ThemedText>
        {features.map(({ icon, title, body }) => (
          <Row key={title} align="flex-start">
            <Icon name={icon} size={22} />
            <Stack gap={1} style={{ flex: 1 }}>
              <ThemedText variant="subheading">{title}</ThemedText>
              <ThemedText variant="bodySmall" tone="muted">
                {body}
              </ThemedText>
            </Stack>
          </Row>
        ))}
        <Badge testID="features-locked">Opens after approval</Badge>
      </Stack>
    </Card>
  );
}
