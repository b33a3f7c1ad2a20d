import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { Skeleton } from '../../states/Skeleton';
import { ApplicantPage } from '../ApplicantPage';
import { ApplicationCards, openApplications, RejectedApplications } from '../ApplicationCards';
import type { ApplicantHomeProps } from '../applicantHome';
import { DeliveryCompanyInvitations } from './DeliveryCompanyInvitations';
import { useDeliveryHome } from './useDeliveryHome';

/** The home of those who want to deliver, or to have their vehicles deliver. */
export function DeliveryApplicantHome({
  onOpenSecurity,
  onSignOut,
  header,
  ...host
}: ApplicantHomeProps) {
  const home = useDeliveryHome(host);
  const { applications, error, checking, waiting, check, checkAnew, replace } = home;
  return (
    <ApplicantPage testID="partner-applicant-home">
      <Stack gap={1}>
        <ThemedText variant="title">
          {waiting ? 'Your application' : 'Join Vemora Delivery'}
        </ThemedText>
        <ThemedText tone="muted">
          {waiting
            ? 'We will open your delivery account as soon as Vemora approves it.'
            : 'Apply to deliver goods or manage delivery vehicles.'}
        </ThemedText>
      </Stack>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {error && !checking && (
        <Button size="lg" block icon="refresh" onPress={check} testID="applicant-retry">
          Try again
        </Button>
      )}
      {checking && <ThemedText tone="muted">Checking your application…</ThemedText>}
      {header}
      <DeliveryCompanyInvitations onAccepted={checkAnew} />
      {applications ? (
        <>
          <ApplicationCards applications={applications} onChange={replace} onCheck={check} />
          <WaysToWork home={home} />
          <RejectedApplications applications={applications} onCheck={checkAnew} />
        </>
      ) : (
        <Skeleton height={140} />
      )}
      <Row wrap>
        <Button
          variant="secondary"
          icon="lock"
          disabled={checking}
          onPress={onOpenSecurity}
          testID="applicant-security"
        >
          Sign-in & security
        </Button>
        <Button
          variant="secondary"
          icon="sign-out"
          disabled={checking}
          onPress={onSignOut}
          testID="applicant-sign-out"
        >
          Sign out
        </Button>
      </Row>
    </ApplicantPage>
  );
}

const COMPANIES = [
  {
    ownershipType: 'INDIVIDUAL',
    label: 'In my own name',
    icon: 'truck',
    testID: 'apply-individual-fleet',
  },
  {
    ownershipType: 'BUSINESS',
    label: 'As a registered business',
    icon: 'building',
    testID: 'apply-business',
  },
] as const;

/** What may still be applied for: somebody can deliver in person and own a company too. */
function WaysToWork({
  home: { applications, starting, checking, start },
}: {
  home: ReturnType<typeof useDeliveryHome>;
}) {
  const open = openApplications(applications);
  const mayDeliver = !open.some(({ kind }) => kind === 'RIDER');
  const mayManage = !open.some(
    ({ kind, status }) => kind === 'DELIVERY_COMPANY' && status !== 'APPROVED',
  );
  if (!mayDeliver && !mayManage) return null;
  const disabled = !!starting || checking;
  return (
    <Stack gap={3} testID="delivery-registration-choices">
      <ThemedText variant="heading">How will you work?</ThemedText>
      {mayDeliver && (
        <Button
          size="lg"
          block
          icon="bike"
          loading={starting === 'rider'}
          disabled={disabled}
          onPress={() => start('rider')}
          testID="apply-rider"
        >
          I deliver goods myself
        </Button>
      )}
      {mayManage && (
        <>
          <ThemedText variant="label">I manage delivery vehicles</ThemedText>
          {COMPANIES.map(({ ownershipType, label, icon, testID }) => (
            <Button
              key={ownershipType}
              size="lg"
              block
              variant="secondary"
              icon={icon}
              disabled={disabled}
              onPress={() => start('delivery_company', { ownershipType })}
              testID={testID}
            >
              {label}
            </Button>
          ))}
        </>
      )}
    </Stack>
  );
}
