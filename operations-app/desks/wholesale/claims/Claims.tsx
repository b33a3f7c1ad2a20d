import { Select, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { WholesaleClaim } from '../../../api/wholesale/wholesaleOrders';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { wholesaleClaims } from '../queries';
import { ReviewButton } from '../ReviewButton';
import { useOpenReview } from '../useOpenReview';
import { amountWords, tradeWords } from '../wholesaleWords';
import { ClaimReview } from './ClaimReview';
import { CLAIM_FILTERS, canDecideClaim } from './claimRules';

const MOST_CLAIMS = 300;

/** The problems that buyers have raised on their purchase orders. */
export function Claims({ mayDecide }: { mayDecide: boolean }) {
  const { params, change } = usePlace('Wholesale');
  const status = knownChoice(CLAIM_FILTERS, params.status) ?? '';
  const list = useRead(wholesaleClaims(status));
  const review = useOpenReview(list, 'ops-wclaims');
  return (
    <Stack gap={3}>
      <Select
        label="Order problems"
        options={CLAIM_FILTERS}
        value={status}
        onValueChange={(next) => {
          review.close();
          change({ status: next || undefined });
        }}
      />
      <DeskRead of={list} errorTitle="Couldn't load claims" loading="Loading problems…">
        {(claims) => (
          <Stack gap={3}>
            {claims.length === MOST_CLAIMS && (
              <Note>Showing the first 300 problems in this status.</Note>
            )}
            <RecordList
              of={claims}
              rowKey="claim_id"
              nameOf={({ claim_number }) => claim_number}
              empty="No claims here."
            >
              {(claim) => {
                const open = claim.claim_id === review.openId;
                return (
                  <ListEntry>
                    <ClaimLine
                      claim={claim}
                      actions={
                        mayDecide &&
                        // One that was decided meanwhile can still be closed.
                        (open || canDecideClaim(claim.status)) && (
                          <ReviewButton of={review} id={claim.claim_id} what="problem" />
                        )
                      }
                    />
                    {mayDecide && open ? (
                      <ClaimReview claim={claim} status={status} of={review} />
                    ) : (
                      <Outcome of={review.decision} about={claim.claim_id} />
                    )}
                  </ListEntry>
                );
              }}
            </RecordList>
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}

const ClaimLine = ({ claim, actions }: { claim: WholesaleClaim; actions: ReactNode }) => (
  <RecordLine
    title={`${claim.claim_number} · ${claim.po_number} · ${tradeWords(claim.buyer, claim.wholesaler)}`}
    lines={[
      `${lowerCode(claim.kind)} · ${claim.quantity} unit(s) · ${amountWords(claim.amount_claimed)} · ${lowerCode(claim.status)}`,
    ]}
    actions={actions}
  >
    <ThemedText variant="bodySmall">{claim.reason}</ThemedText>
    {claim.supplier_response ? (
      <ThemedText variant="bodySmall" tone="muted">
        {`Wholesaler: ${claim.supplier_response}`}
      </ThemedText>
    ) : null}
    {claim.resolution_note ? (
      <ThemedText variant="bodySmall" tone="muted">
        {`Note: ${claim.resolution_note}`}
      </ThemedText>
    ) : null}
  </RecordLine>
);
