import { Badge, Button, Card, Row, Section } from '@vemora/ui';
import { claimOrder, type FulfilmentRecord } from '../../../../api/fulfilment/fulfilment';
import { Outcome } from '../../../../desk-kit/outcome/Outcome';
import { lastEight } from '../../../../desk-kit/words';
import { useModulePanel } from '../../../../desk-kit/workspaceAccess';
import { stageLabel } from '../../stages';
import { Fact } from '../Fact';
import { useOrderWrite } from '../useOrderWrite';
import { HandoverNote } from './HandoverNote';
import { OwnershipActions } from './OwnershipActions';
import { ownerLine } from './ownershipWords';

interface Props {
  of: FulfilmentRecord;
  orderId: string;
}

/** Where the order stands, and who looks after it. */
export function OwnershipCard({ of: record, orderId }: Props) {
  const { order_number, stage, paid, finished, i_own_it, ownership } = record;
  const isAnothers = ownership.owner && !i_own_it;
  const supervises = useModulePanel('WORKERS');
  const claim = useOrderWrite({
    send: () => claimOrder(orderId),
    done: 'You now own this order.',
  });
  return (
    <Card>
      <Section
        title={`Order ${order_number || lastEight(orderId)}`}
        meta={
          <Row wrap gap={1}>
            <Badge>{stageLabel(stage)}</Badge>
            <Badge tone={paid ? 'healthy' : 'warning'}>{paid ? 'Paid' : 'Not paid'}</Badge>
          </Row>
        }
      >
        <Fact>{ownerLine(record)}</Fact>
        {!ownership.owner && !finished && (
          <Button loading={claim.busy} onPress={() => claim.run()}>
            Take this order
          </Button>
        )}
        {/* Beside somebody else's name it only says that they were faster. */}
        {!(isAnothers && claim.outcome?.tone === 'info') && <Outcome of={claim} />}
        {ownership.owner && !finished && (i_own_it || supervises) && (
          <OwnershipActions orderId={orderId} isOwner={i_own_it} />
        )}
        {ownership.shift_handovers
          .filter(({ acknowledged_at }) => !acknowledged_at)
          .map((handover) => (
            <HandoverNote key={handover.handover_id} of={handover} orderId={orderId} />
          ))}
      </Section>
    </Card>
  );
}
