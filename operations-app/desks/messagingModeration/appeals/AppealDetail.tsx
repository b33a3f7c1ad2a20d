import { Badge, Button, Card, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import {
  type AppealOutcome,
  decideModerationAppeal,
  type ModerationAppealCase,
} from '../../../api/messagingModeration/commerceProtection';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { orDash } from '../../../desk-kit/words';
import { History } from '../findings/History';
import { Incident } from '../findings/Incident';
import { restrictionKind } from '../findings/restrictionWords';
import { moderationAppeal } from '../queries';

const EFFECTS: Readonly<Record<AppealOutcome, string>> = {
  OVERTURNED: 'overturn the decision and correct the record',
  UPHELD: 'uphold the decision',
};

const DONE: Readonly<Record<AppealOutcome, string>> = {
  OVERTURNED: 'The decision is overturned, and the record corrected.',
  UPHELD: 'The decision is upheld.',
};

interface Props {
  appealId: string;
  onBack: () => void;
}

/** One appeal. What is typed in it outlives a reading that failed. */
export function AppealDetail({ appealId, onBack }: Props) {
  const read = useRead(moderationAppeal(appealId));
  return (
    <DeskRead of={read} compact errorTitle="Could not load the appeal." skeleton="detail">
      {(one) => (
        <OpenAppeal appealId={appealId} of={one} settled={isSettled(read)} onBack={onBack} />
      )}
    </DeskRead>
  );
}

interface OpenProps extends Props {
  of: ModerationAppealCase;
  /** The appeal is neither being read again, nor did that fail. */
  settled: boolean;
}

function OpenAppeal({ appealId, of: one, settled, onBack }: OpenProps) {
  const { appeal, restriction, incidents, history } = one;
  usePageTitle({ record: appeal.subject_label ?? 'Appeal' });
  const reason = useReason(3, { id: appealId, name: appeal.subject_label });
  const decide = useDecision({
    form: reason,
    read: moderationAppeal(appealId),
    see: (now, _choice: { outcome: AppealOutcome; reason: string }) => ({
      appeal: now.appeal,
      restriction: now.restriction,
      findings: now.incidents.map(({ incident_id, review_outcome, reviewed_at }) => ({
        incident_id,
        review_outcome,
        reviewed_at,
      })),
    }),
    send: ({ choice }, { still }) => decideModerationAppeal(appealId, choice, still),
    done: (_answer, { choice }) => DONE[choice.outcome],
    closes: 'succeeded',
    refresh: [['moderation-appeal', appealId], 'moderation-appeals'],
  });
  const held = !reason.enough || decide.busy || !settled;
  const review = (outcome: AppealOutcome) => decide.open({ outcome, reason: reason.typed });
  return (
    <>
      <Card>
        <Section
          title={`Appeal · ${appeal.subject_label ?? ''}`}
          meta={<Badge>{appeal.status}</Badge>}
          actions={<BackButton onPress={onBack}>Back to appeals</BackButton>}
        >
          <ThemedText selectable>{`“${orDash(appeal.statement)}”`}</ThemedText>
          {restriction && (
            <ThemedText variant="bodySmall">
              {`${restrictionKind(restriction.kind)} until ${formatDateTime(restriction.expires_at)} · ${orDash(restriction.reason)}`}
            </ThemedText>
          )}
          <ThemedText variant="bodySmall" tone="muted">
            {`Confirmed deliberate attempts, last 90 days: ${orDash(one.confirmed_last_90_days)}`}
          </ThemedText>
        </Section>
      </Card>
      <RecordList of={incidents} rowKey="incident_id">
        {(incident) => (
          <ListEntry>
            <Incident
              incident={incident}
              of={moderationAppeal(appealId)}
              refresh={[['moderation-appeal', appealId]]}
              held={!settled}
            />
          </ListEntry>
        )}
      </RecordList>
      <Card>
        <Section>
          {appeal.status === 'OPEN' ? (
            <>
              <ReasonField of={reason} label="Reason for the decision" />
              <Row wrap gap={2}>
                <Button disabled={held} onPress={() => review('OVERTURNED')}>
                  Overturn (mistake: clear and lift)
                </Button>
                <Button variant="secondary" disabled={held} onPress={() => review('UPHELD')}>
                  Uphold
                </Button>
              </Row>
            </>
          ) : (
            <ThemedText>
              {`Decided ${formatDateTime(appeal.decided_at)} by ${orDash(appeal.decided_by)}: ${orDash(appeal.decision_reason)}`}
            </ThemedText>
          )}
          <Outcome of={decide} />
        </Section>
      </Card>
      <DecisionDialog
        of={decide}
        words={({ outcome, reason: why }) => ({
          title: 'Save appeal decision?',
          body: `${appeal.subject_label ?? 'This appeal'}: ${EFFECTS[outcome]}. Reason: ${why.trim()}`,
        })}
        confirmDisabled={appeal.status !== 'OPEN'}
      />
      <History history={history} />
    </>
  );
}
