import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { RateProposal } from '../../../api/wholesale/wholesaleTerms';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { changeWords, startWords } from './commissionWords';
import type { CommissionWrites } from './useCommissionWrites';

interface ReviewProps {
  writes: CommissionWrites;
  /** The rates are as they stand, and none is on its way. */
  ready: boolean;
  /** To reject or withdraw the selected one. */
  reason: Reason;
  select: (approvalId?: string) => void;
}

interface Props extends ReviewProps {
  of: readonly RateProposal[];
  selected?: string;
}

/** Rates that somebody proposed, for a different worker to confirm. */
export function Proposals({ of: proposals, selected, ...review }: Props) {
  const {
    ready,
    select,
    writes: { confirm, reject },
  } = review;
  return (
    <Card>
      <Section title="Waiting for a second worker">
        <RecordList
          plain
          of={proposals}
          rowKey="approval_id"
          nameOf={({ applies_to }) => applies_to}
          empty="No proposals."
        >
          {(proposal) => (
            <Stack gap={3}>
              <RecordLine
                title={changeWords(proposal)}
                lines={[startWords(proposal)]}
                actions={
                  <Button
                    variant="secondary"
                    size="sm"
                    disabled={!ready}
                    onPress={() => {
                      confirm.clear();
                      reject.clear();
                      select(proposal.approval_id);
                    }}
                  >
                    Review proposal
                  </Button>
                }
              />
              {proposal.approval_id === selected && <ProposalReview of={proposal} {...review} />}
              <Outcome of={[confirm, reject]} about={proposal.approval_id} />
            </Stack>
          )}
        </RecordList>
        <DecisionDialog
          of={confirm}
          words={({ applies_to, proposed }) => ({
            title: 'Confirm commission?',
            body: `${applies_to}: ${proposed.new_rate_percent}%`,
          })}
          confirmDisabled={!ready}
          onDone={() => select()}
        />
      </Section>
    </Card>
  );
}

function ProposalReview({
  of: proposal,
  writes: { confirm, reject },
  ready,
  reason,
  select,
}: ReviewProps & { of: RateProposal }) {
  const { can_confirm } = proposal;
  return (
    <Stack gap={3}>
      <ThemedText>Review this exact change before deciding.</ThemedText>
      {can_confirm ? (
        <Row>
          <Button disabled={!ready} onPress={() => confirm.open(proposal)}>
            Confirm rate
          </Button>
        </Row>
      ) : (
        <ThemedText tone="muted">A different worker must confirm your proposal.</ThemedText>
      )}
      <ReasonField of={reason} label="Reason to reject or withdraw" />
      <Row>
        <Button
          variant="danger"
          disabled={!ready || !reason.enough}
          onPress={async () => {
            if (await reject.run(proposal)) select();
          }}
        >
          {can_confirm ? 'Reject proposal' : 'Withdraw proposal'}
        </Button>
      </Row>
    </Stack>
  );
}
