import { Button, ListGroup, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { type DealMoneyStep, decideSaleStep, moveDealMoney } from '../../../api/assets/assetSales';
import type { StillSo } from '../../../api/request';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords } from '../assetWords';
import { propertyDeal } from '../queries';
import type { AssetDeskState } from '../queue/useAssetDesk';
import { amountsLine, eventLine, moveLine, statesLine } from './dealLines';

interface Props {
  desk: AssetDeskState;
  dealId: string;
}

const MONEY_STEPS: readonly { step: DealMoneyStep; label: string; as: 'note' | 'reason' }[] = [
  { step: 'approve-completion', label: 'Approve completion (dispute decided)', as: 'note' },
  { step: 'payout', label: 'Send / retry seller payout', as: 'reason' },
  { step: 'refund', label: 'Refund buyer (full)', as: 'reason' },
];

export function PropertyDeal({ desk, dealId }: Props) {
  const read = useRead(propertyDeal(dealId));
  const { note, write, opener, send } = desk;
  // Money must not be sent twice, nor on a deal that has moved on.
  const held = write.busy || !isSettled(read);
  // A deal has no version by which the service could tell that a colleague was faster.
  const decide = (act: (still: StillSo) => Promise<unknown>) =>
    send(
      act,
      asSeen(propertyDeal(dealId), ({ deal }) => deal),
    );
  return (
    <Section title="Deal">
      <KeepsRoom away={read.isFetching}>
        <DeskRead of={read} compact>
          {({ deal, events = [] }) => (
            <Stack gap={3}>
              <ThemedText>{amountsLine(deal)}</ThemedText>
              <ThemedText>{statesLine(deal)}</ThemedText>
              <ListGroup>
                {deal.milestones?.map(({ code, required, state, evidence_document_ids = [] }) => (
                  <ListEntry key={code}>
                    <RecordLine
                      title={`${codeWords(code)}${required ? '' : ' (optional)'}: ${codeWords(state)}`}
                      actions={
                        <>
                          {evidence_document_ids.map((paper) => (
                            <Button
                              key={paper}
                              variant="secondary"
                              size="sm"
                              disabled={opener.busy}
                              onPress={() => opener.run(paper)}
                            >
                              Evidence
                            </Button>
                          ))}
                          {(['ACCEPT', 'REJECT'] as const).map((decision) => (
                            <Button
                              key={decision}
                              variant={decision === 'ACCEPT' ? 'primary' : 'secondary'}
                              size="sm"
                              disabled={held}
                              onPress={() =>
                                decide((still) =>
                                  decideSaleStep(
                                    'PROPERTY',
                                    dealId,
                                    code,
                                    {
                                      decision,
                                      note: note.text,
                                    },
                                    still,
                                  ),
                                )
                              }
                            >
                              {decision === 'ACCEPT' ? 'Accept' : 'Reject'}
                            </Button>
                          ))}
                        </>
                      }
                    />
                  </ListEntry>
                ))}
              </ListGroup>
              <Row wrap gap={2}>
                {MONEY_STEPS.map(({ step, label, as }) => (
                  <Button
                    key={step}
                    variant="secondary"
                    size="sm"
                    disabled={held}
                    onPress={() =>
                      decide((still) => moveDealMoney(dealId, step, { [as]: note.text }, still))
                    }
                  >
                    {label}
                  </Button>
                ))}
              </Row>
              {!!deal.moneyMoves?.length && <Lines of={deal.moneyMoves.map(moveLine)} />}
              <Lines of={events.map(eventLine)} variant="bodySmall" tone="muted" />
            </Stack>
          )}
        </DeskRead>
      </KeepsRoom>
    </Section>
  );
}
