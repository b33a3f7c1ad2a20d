import { Button, Card, InlineAlert, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { Act } from '../applications/useAct';
import { CEO_STEPS, type HiringStep, HR_STEPS } from './hiringSteps';
import { currentOffer, pendingRecommendation } from './hiringWords';
import { OfferCard } from './OfferCard';
import { OfferEditor } from './OfferEditor';
import { Recommendation } from './Recommendation';
import { StepDialog } from './StepDialog';
import { useHiringStep } from './useHiringStep';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

/** From the offer's terms over the CEO's decision to the confirmed hire. */
export function Hiring({ d, act }: Props) {
  const [editing, setEditing] = useState(false);
  const step = useHiringStep(d, act);
  const offer = currentOffer(d);
  const steps = HR_STEPS.filter(({ right }) => d.can[right]);
  const buttonFor = (one: HiringStep) => (
    <Button
      key={one.button}
      variant={one.variant}
      disabled={step.busy}
      onPress={() => step.open(one)}
    >
      {one.button}
    </Button>
  );
  return (
    <Stack gap={4}>
      <ThemedText variant="bodySmall" tone="muted">
        HR prepares the offer and recommends the hire. Only the CEO approves it. An offer is sent,
        and a hire is confirmed, only after that approval of exactly these terms.
      </ThemedText>
      {editing ? (
        <OfferEditor d={d} act={act} onDone={() => setEditing(false)} />
      ) : (
        <>
          {offer && <OfferCard of={offer} />}
          {d.can.prepareOffer && (
            <Button
              size="sm"
              variant="secondary"
              icon="edit"
              onPress={() => setEditing(true)}
              style={{ alignSelf: 'flex-start' }}
            >
              {offer ? 'Change the offer terms' : 'Prepare the offer'}
            </Button>
          )}
        </>
      )}
      {d.recommendations.map((one) => (
        <Recommendation key={one.recommendationId} of={one} />
      ))}
      {/* A decision is about the terms that are stored, which the editor covers. */}
      {!editing && steps.length > 0 && (
        <Row wrap gap={2}>
          {steps.map(buttonFor)}
        </Row>
      )}
      {!editing && d.can.decide && pendingRecommendation(d) && (
        <Card>
          <Stack gap={3}>
            <ThemedText variant="heading">Your decision (CEO)</ThemedText>
            <ThemedText>
              Read the application, the interview feedback, the recommendation and the offer above.
              Your decision is recorded with your name and the time, against this exact offer
              version.
            </ThemedText>
            <Row wrap gap={2}>
              {CEO_STEPS.map(buttonFor)}
            </Row>
          </Stack>
        </Card>
      )}
      {d.status === 'AWAITING_CEO_APPROVAL' && !d.can.decide && (
        <InlineAlert>
          Waiting for the CEO's decision. Nobody else can approve this hire.
        </InlineAlert>
      )}
      <Outcome of={step} tone="success" />
      <StepDialog of={step} />
    </Stack>
  );
}
