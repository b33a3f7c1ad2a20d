import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { RateProposal } from '../../../api/wholesale/wholesaleTerms';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { changeWords, startWords } from './commissionWords';
import type { CommissionChange, CommissionWrite } from './useCommissionWrite';

interface Props {
  of: readonly RateProposal[];
  write: CommissionWrite;
  /** The rates are as they stand, and no change of them is on its way. */
  ready: boolean;
  selected?: string;
  select: (approvalId: string) => void;
  /** Why the selected one is rejected or withdrawn. */
  reason: Reason;
  onReject: (change: CommissionChange) => void;
}

/** Rates that somebody proposed, for a different worker to confirm. */
export const Proposals = ({ of: proposals, ready, selected, select, ...review }: Props) => (
  <Card>
    <Section title="Waiting for a second worker">
      <RecordList plain of={proposals} rowKey="approval_id" empty="No proposals.">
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
                  onPress={() => select(proposal.approval_id)}
                >
                  Review proposal
                </Button>
              }
            />
            {proposal.approval_id === selected && (
              <ProposalReview of={proposal} ready={ready} {...review} />
            )}
          </Stack>
        )}
      </RecordList>
    </Section>
  </Card>
);

interface ReviewProps extends Pick<Props, 'write' | 'ready' | 'reason' | 'onReject'> {
  of: RateProposal;
}

const ProposalReview = ({ of: proposal, write, ready, reason, onReject }: ReviewProps) => (
  <Stack gap={3}>
    <ThemedText>Review this exact change before deciding.</ThemedText>
    {proposal.can_confirm ? (
      <Row>
        <Button disabled={!ready} onPress={() => write.open({ kind: 'confirm', of: proposal })}>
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
        onPress={() => onReject({ kind: 'reject', of: proposal, note: reason.trimmed })}
      >
        {proposal.can_confirm ? 'Reject proposal' : 'Withdraw proposal'}
      </Button>
    </Row>
    <Outcome of={write} />
  </Stack>
);
