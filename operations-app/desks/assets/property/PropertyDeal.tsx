import { Button, ListGroup, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { AssetDeal, AssetDealDetail } from '../../../api/assets/assetDesk';
import { type DealMoneyStep, decideSaleStep, moveDealMoney } from '../../../api/assets/assetSales';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { codeWords, deskMoney } from '../assetWords';
import { usePaperOpener } from '../papers/usePaperOpener';
import { propertyDeal } from '../queries';
import { ASSET_WRITE, type AssetDeskState } from '../queue/useAssetDesk';
import { amountsLine, eventLine, moveLine, statesLine } from './dealLines';

interface Props {
  desk: AssetDeskState;
  dealId: string;
  /** What is sold; nothing where the deal isn't on this page. */
  name?: string;
}

const STEP_DECISIONS = [
  { decision: 'ACCEPT', label: 'Accept', variant: 'primary' },
  { decision: 'REJECT', label: 'Reject', variant: 'secondary' },
] as const;

const MONEY_STEPS: readonly { step: DealMoneyStep; label: string }[] = [
  { step: 'approve-completion', label: 'Approve completion (dispute decided)' },
  { step: 'payout', label: 'Send / retry seller payout' },
  { step: 'refund', label: 'Refund buyer (full)' },
];

/** What is asked before money goes out. */
const TRANSFERS = {
  payout: {
    title: 'Pay the seller?',
    wordsFor: (deal: AssetDeal, name: string) =>
      `${deskMoney(deal.seller_entitlement)} goes to the seller of ${name}.`,
    confirmLabel: 'Pay seller',
  },
  refund: {
    title: 'Refund the buyer in full?',
    wordsFor: (deal: AssetDeal, name: string) =>
      `${deskMoney(deal.agreed_price)} goes back to the buyer of ${name}.`,
    confirmLabel: 'Refund buyer',
  },
};

interface Transfer {
  step: keyof typeof TRANSFERS;
  deal: AssetDeal;
}

export function PropertyDeal({ desk, dealId, name }: Props) {
  const read = useRead(propertyDeal(dealId));
  const { note, busy, decision } = desk;
  const { text } = note.values;
  const opener = usePaperOpener('PROPERTY');
  const transfer = useDecision({
    ...ASSET_WRITE,
    form: asAtPress(note),
    read: propertyDeal(dealId),
    see: ({ deal }, _choice: Transfer) => deal,
    send: ({ choice: { step } }, { still }) => moveDealMoney(dealId, step, { reason: text }, still),
  });
  // Money must not be sent twice, nor on a deal that has moved on.
  const held = busy || transfer.busy || !isSettled(read);
  // A deal has no version by which the service could tell that a colleague was faster.
  const decide = desk.deciding(asSeen(propertyDeal(dealId), ({ deal }) => deal));
  return (
    <OpenedInSight>
      <Section title="Deal">
        <KeepsRoom away={read.isFetching}>
          <DeskRead of={read} compact>
            {({ deal }) => (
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
                            {STEP_DECISIONS.map(({ decision: choice, label, variant }) => (
                              <Button
                                key={choice}
                                variant={variant}
                                size="sm"
                                disabled={held}
                                onPress={() =>
                                  decide((still) =>
                                    decideSaleStep(
                                      'PROPERTY',
                                      dealId,
                                      code,
                                      { decision: choice, note: text },
                                      still,
                                    ),
                                  )
                                }
                              >
                                {label}
                              </Button>
                            ))}
                          </>
                        }
                      />
                    </ListEntry>
                  ))}
                </ListGroup>
                <Row wrap gap={2}>
                  {MONEY_STEPS.map(({ step, label }) => (
                    <Button
                      key={step}
                      variant="secondary"
                      size="sm"
                      disabled={held}
                      onPress={() =>
                        step === 'approve-completion'
                          ? decide((still) => moveDealMoney(dealId, step, { note: text }, still))
                          : transfer.open({ step, deal })
                      }
                    >
                      {label}
                    </Button>
                  ))}
                </Row>
              </Stack>
            )}
          </DeskRead>
        </KeepsRoom>
        {/* Not in the deal, which goes while it is read again. */}
        <Outcome of={opener} />
        <Outcome of={[decision, transfer]} about={dealId} tone="success" />
        <KeepsRoom away={read.isFetching}>{isSettled(read) && <Past of={read.data} />}</KeepsRoom>
        <DecisionDialog
          of={transfer}
          words={({ step, deal }) => {
            const { title, wordsFor, confirmLabel } = TRANSFERS[step];
            const body = wordsFor(deal, name ?? `deal ${dealId}`);
            return { title, body, confirmLabel, confirmVariant: 'danger' };
          }}
        />
      </Section>
    </OpenedInSight>
  );
}

/** What has happened to the money, and all decisions. */
const Past = ({ of }: { of?: AssetDealDetail }) => (
  <Stack gap={3}>
    {!!of?.deal.moneyMoves?.length && <Lines of={of.deal.moneyMoves.map(moveLine)} />}
    <Lines of={(of?.events ?? []).map(eventLine)} variant="bodySmall" tone="muted" />
  </Stack>
);
