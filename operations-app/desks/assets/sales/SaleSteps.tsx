import { Button, ListGroup, Section } from '@vemora/ui';
import type { VehicleSale } from '../../../api/assets/assetSales';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { actions } from './saleRules';
import { saleStep, saleStepState } from './saleWords';
import type { SaleWork } from './useSaleDecision';

interface Props {
  of: SaleWork;
  sale: VehicleSale;
}

/** What must be shown before a sale is complete. */
export const SaleSteps = ({ of: { ready, choose, read, opener }, sale }: Props) => (
  <Section title="Papers and handover">
    <ListGroup>
      {sale.milestones?.map(({ code, required, state, evidence_document_ids = [] }) => {
        const label = saleStep(code);
        const mayReview =
          ready && state === 'EVIDENCE_SUBMITTED' && actions(sale, read.dataUpdatedAt).review;
        return (
          <ListEntry key={code}>
            <RecordLine
              title={`${label}${required ? '' : ' (optional)'}`}
              lines={[saleStepState(state)]}
              actions={
                <>
                  {evidence_document_ids.map((paper, place) => (
                    <Button
                      key={paper}
                      variant="secondary"
                      size="sm"
                      disabled={!ready || opener.busy}
                      onPress={() => opener.run(paper)}
                    >
                      {`Open paper ${place + 1}`}
                    </Button>
                  ))}
                  {mayReview && (
                    <>
                      <Button
                        size="sm"
                        accessibilityLabel={`Accept: ${label}`}
                        onPress={() => choose({ kind: 'accept', step: code })}
                      >
                        Accept
                      </Button>
                      <Button
                        variant="secondary"
                        size="sm"
                        accessibilityLabel={`Reject: ${label}`}
                        onPress={() => choose({ kind: 'reject', step: code })}
                      >
                        Reject
                      </Button>
                    </>
                  )}
                </>
              }
            />
          </ListEntry>
        );
      })}
    </ListGroup>
    {!sale.milestones?.length && <Note>No steps yet.</Note>}
    <Outcome of={opener} />
  </Section>
);
