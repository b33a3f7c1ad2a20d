import { Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  confirmWholesaleRate,
  type RateProposal,
  rejectWholesaleRate,
} from '../../../api/wholesale/wholesaleTerms';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../../desk-kit/decide/useReason';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { changeWords, LEAST_REASON, startWords } from './commissionWords';
import { COMMISSION_WRITE, ratesInForce } from './commissionWrite';

interface Props {
  of: readonly RateProposal[];
  /** The rates are as they stand. */
  ready: boolean;
}

/** Rates that somebody proposed, for a different worker to confirm. */
export function Proposals({ of: proposals, ready }: Props) {
  const [selected, select] = useState<string>();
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
                    onPress={() => select(proposal.approval_id)}
                  >
                    Review proposal
                  </Button>
                }
              />
              {proposal.approval_id === selected && <ProposalReview of={proposal} ready={ready} />}
            </Stack>
          )}
        </RecordList>
      </Section>
    </Card>
  );
}

function ProposalReview({ of: proposal, ready }: { of: RateProposal; ready: boolean }) {
  const { entity_id, approval_id, applies_to, proposed, can_confirm } = proposal;
  const reason = useReason(LEAST_REASON, approval_id);
  const confirm = useConfirmedWrite({
    ...COMMISSION_WRITE,
    restsOn: ratesInForce,
    send: () => confirmWholesaleRate(entity_id, approval_id),
    done: 'The rate is confirmed.',
    closes: 'succeeded',
  });
  const reject = useWrite({
    ...COMMISSION_WRITE,
    form: reason,
    send: () => rejectWholesaleRate(entity_id, approval_id, reason.trimmed),
    done: `The proposal is ${can_confirm ? 'rejected' : 'withdrawn'}.`,
  });
  const held = !ready || confirm.busy || reject.busy;
  return (
    <Stack gap={3}>
      <ThemedText>Review this exact change before deciding.</ThemedText>
      {can_confirm ? (
        <Row>
          <Button disabled={held} onPress={() => confirm.open()}>
            Confirm rate
          </Button>
        </Row>
      ) : (
        <ThemedText tone="muted">A different worker must confirm your proposal.</ThemedText>
      )}
      <ReasonField of={reason} label="Reason to reject or withdraw" />
      <Row wrap gap={2}>
        <Button variant="danger" disabled={held || !reason.enough} onPress={() => reject.run()}>
          {can_confirm ? 'Reject proposal' : 'Withdraw proposal'}
        </Button>
        <Outcome of={reject} />
      </Row>
      <DecisionDialog
        of={confirm}
        words={{
          title: 'Confirm commission?',
          body: `${applies_to}: ${proposed.new_rate_percent}%`,
        }}
        confirmDisabled={!ready}
      />
    </Stack>
  );
}
