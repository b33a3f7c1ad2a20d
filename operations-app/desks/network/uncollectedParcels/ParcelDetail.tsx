import { formatUgx, Stack, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { PudoCollectionDetail } from '../../../api/network/uncollectedParcels';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { uncollectedParcel } from '../queries';
import { arrivalWords, custodyWords, entryWords, messageWords } from './parcelWords';
import { ReturnLeg } from './ReturnLeg';
import { SellerReceipt } from './SellerReceipt';
import { useParcelWrite } from './useParcelWrite';

const QUIET = { variant: 'bodySmall', tone: 'muted' } as const;

/** Everything about one uncollected parcel, with what staff can do for it. */
export function ParcelDetail({ caseId }: { caseId: string }) {
  const parcel = useRead(uncollectedParcel(caseId));
  const write = useParcelWrite(caseId);
  return (
    <DeskRead of={parcel} compact loading="Loading…" errorTitle="Could not load this case:">
      {(detail) => (
        <Stack gap={3}>
          <ThemedText variant="bodySmall">{arrivalWords(detail)}</ThemedText>
          <Part title={`Messages sent (${detail.reminders.length})`}>
            <Lines {...QUIET} of={detail.reminders.map(messageWords)} none="None yet." />
          </Part>
          <Custody of={detail.custody} />
          <Part title="Return legs">
            {detail.returnLegs.length === 0 && (
              <ThemedText {...QUIET}>
                No return arranged (the parcel is still within its collection period, or was
                collected).
              </ThemedText>
            )}
            {detail.returnLegs.map((leg) => (
              <ReturnLeg key={leg.return_leg_id} of={leg} write={write} />
            ))}
          </Part>
          {detail.state === 'RETURN_IN_PROGRESS' && <SellerReceipt caseId={caseId} write={write} />}
          {detail.ledger.length > 0 && (
            <Part title="Ledger">
              <Lines {...QUIET} of={detail.ledger.map(entryWords)} />
            </Part>
          )}
          {detail.refund && (
            <ThemedText variant="subheading">
              {`Refund ${detail.refund.status} · ${formatUgx(detail.refund.amount)}`}
            </ThemedText>
          )}
        </Stack>
      )}
    </DeskRead>
  );
}

function Custody({ of: { events, current } }: { of: PudoCollectionDetail['custody'] }) {
  return (
    <Part title="Custody history">
      <Lines {...QUIET} of={events.map(custodyWords)} none="No custody events." />
      {current && (
        <ThemedText variant="bodySmall">
          {`Now with ${current.holder_type} ${current.holder_id}`}
        </ThemedText>
      )}
    </Part>
  );
}

const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <Stack gap={1}>
    <ThemedText variant="subheading">{title}</ThemedText>
    {children}
  </Stack>
);
