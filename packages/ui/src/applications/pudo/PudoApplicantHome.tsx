import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import type { OnboardingApplication } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Row, Stack } from '../../layout/Arrange';
import { Skeleton } from '../../states/Skeleton';
import { ApplicantPage } from '../ApplicantPage';
import { ApplicationCard } from '../ApplicationCard';
import type { ApplicantHomeProps } from '../applicantHome';
import { isEditable } from '../applicationTables';
import { RejectedNextStep } from '../RejectedNextStep';
import { PudoStatusCard } from './PudoStatusCard';
import { usePudoHome } from './usePudoHome';
import { WorkInvitations } from './WorkInvitations';

const REJECTED_SHOWN = 3;

const isRejected = ({ status }: OnboardingApplication) => status === 'REJECTED';

/** The home of those who want to keep parcels: they apply, or join a company that invited them. */
export function PudoApplicantHome({
  onOpenSecurity,
  onSignOut,
  onApproved,
  header,
}: ApplicantHomeProps) {
  const home = usePudoHome({ onApproved });
  const { applications, invitations, invitationError, error, busy, isWriting, check } = home;
  const active = applications?.filter((application) => !isRejected(application)) ?? [];
  const rejected = applications?.filter(isRejected) ?? [];
  const isEditing = active.some(isEditable);

  // An application that is being written keeps its place; invitations are looked at beside it.
  const [isAside, setIsAside] = useState(false);
  if (isAside && !isEditing) setIsAside(false);

  const isBusy = !!busy;
  const statusCard = {
    checking: busy === 'check',
    disabled: isBusy || isEditing,
    onCheck: check,
  };

  return (
    <ApplicantPage testID="partner-applicant-home">
      <Stack gap={1}>
        <ThemedText variant="title">
          {active.length > 0 ? 'Your application' : 'Become a PUDO partner'}
        </ThemedText>
        {applications && active.length === 0 && (
          <ThemedText>Receive parcels and earn money.</ThemedText>
        )}
      </Stack>
      {header}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {!applications && (error ? <TryAgain onPress={check} /> : <Checking />)}
      {applications && (
        <>
          {(!isEditing || isAside) && (
            <>
              {invitationError && (
                <InlineAlert tone="alert">
                  {`Could not check work invitations. ${invitationError}`}
                </InlineAlert>
              )}
              {invitations.length > 0 && (
                <WorkInvitations
                  invitations={invitations}
                  disabled={isBusy}
                  onRespond={home.respond}
                />
              )}
            </>
          )}
          {isAside && (
            <Row wrap>
              <Button variant="secondary" icon="refresh" disabled={isBusy} onPress={check}>
                Check invitations
              </Button>
              <Button variant="secondary" disabled={isBusy} onPress={() => setIsAside(false)}>
                Back to application
              </Button>
            </Row>
          )}
          <Stack style={[isBusy && styles.untouchable, isAside && styles.hidden]}>
            {active.map((application) =>
              isEditable(application) ? (
                <ApplicationCard
                  key={application.applicationId}
                  application={application}
                  onChange={home.replace}
                  onCheck={check}
                  onPudoWriting={home.onPudoWriting}
                />
              ) : (
                <PudoStatusCard
                  key={application.applicationId}
                  application={application}
                  {...statusCard}
                />
              ),
            )}
            {rejected.slice(0, REJECTED_SHOWN).map((application) => (
              <PudoStatusCard
                key={application.applicationId}
                application={application}
                {...statusCard}
              >
                <RejectedNextStep
                  application={application}
                  onChange={check}
                  disabled={statusCard.disabled}
                  exclusiveRun={home.act}
                  afterDecision={home.look}
                />
              </PudoStatusCard>
            ))}
            {active.length === 0 && (
              <Ownership isAgain={rejected.length > 0} disabled={isBusy} onChoose={home.start} />
            )}
          </Stack>
          {isEditing && invitations.length > 0 && (
            <ThemedText variant="bodySmall" tone="muted">
              You also have a work invitation. Finish or save your application before accepting it.
            </ThemedText>
          )}
          {isEditing && !isAside && (invitations.length > 0 || invitationError) && (
            <Button
              variant="secondary"
              disabled={isBusy || isWriting}
              onPress={() => {
                Keyboard.dismiss();
                setIsAside(true);
              }}
            >
              View work invitations
            </Button>
          )}
          {applications.length === 0 && (
            <Button
              variant="secondary"
              icon="refresh"
              loading={busy === 'check'}
              disabled={isBusy}
              onPress={check}
            >
              Check status and invitations
            </Button>
          )}
        </>
      )}
      <Row wrap>
        <Button
          variant="secondary"
          icon="lock"
          disabled={isBusy || isWriting}
          onPress={onOpenSecurity}
          testID="applicant-security"
        >
          Sign-in & security
        </Button>
        <Button variant="secondary" onPress={onSignOut} testID="applicant-sign-out">
          Sign out
        </Button>
      </Row>
    </ApplicantPage>
  );
}

const Checking = () => (
  <>
    <Row gap={2}>
      <Icon name="clock" />
      <ThemedText>Checking your application…</ThemedText>
    </Row>
    <Skeleton height={140} />
  </>
);

const TryAgain = ({ onPress }: { onPress: () => void }) => (
  <Button icon="refresh" onPress={onPress}>
    Try again
  </Button>
);

interface OwnershipProps {
  /** After an application that was rejected. */
  isAgain: boolean;
  disabled: boolean;
  onChoose: (ownership: 'INDIVIDUAL' | 'BUSINESS') => void;
}

const Ownership = ({ isAgain, disabled, onChoose }: OwnershipProps) => (
  <Stack gap={3} testID="choose-ownership">
    {isAgain && <ThemedText variant="subheading">Start a new application</ThemedText>}
    <ThemedText variant="heading">Who owns the business?</ThemedText>
    <Button
      size="lg"
      block
      icon="profile"
      disabled={disabled}
      onPress={() => onChoose('INDIVIDUAL')}
      testID="apply-individual"
    >
      I own it
    </Button>
    <Button
      size="lg"
      block
      icon="building"
      disabled={disabled}
      onPress={() => onChoose('BUSINESS')}
      testID="apply-business"
    >
      A registered company
    </Button>
  </Stack>
);

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  hidden: { display: 'none' },
});
