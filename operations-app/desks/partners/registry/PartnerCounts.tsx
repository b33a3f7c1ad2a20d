import { Button, Card, Row, Skeleton, Stack, ThemedText } from '@vemora/ui';
import type { PartnerKind, PartnersOverview } from '../../../api/partners/partners';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing } from '../../../desk-kit/words';
import { countList } from '../partnerWords';
import { partnerCounts } from '../queries';

const merchantCounts = ({ merchants }: PartnersOverview): string => {
  const { ACTIVE: active, PENDING: pending, SUSPENDED: suspended } = merchants;
  const waiting = merchants.pending_applications;
  const counts = `Merchants: ${countList({ active, pending, suspended })}`;
  return isMissing(waiting) ? counts : `${counts} · applications waiting: ${waiting}`;
};

const riderCounts = ({ riders }: PartnersOverview): string =>
  `Delivery Partners: ${countList({
    active: riders.ACTIVE,
    suspended: riders.SUSPENDED,
    online: riders.online,
    'on delivery': riders.on_delivery,
  })}`;

const pudoCounts = ({ pudos, pudo }: PartnersOverview): string =>
  `Transfer points: ${countList(pudos)} · Collection points: ${countList({
    active: pudo.ACTIVE,
    inactive: pudo.INACTIVE,
    suspended: pudo.SUSPENDED,
  })}`;

const WORDS = { merchants: merchantCounts, riders: riderCounts, nodes: pudoCounts };

/** How many partners of a kind there are. */
export function PartnerCounts({ kind, shown }: { kind: PartnerKind; shown: boolean }) {
  const read = useRead(partnerCounts);
  const { linkTo } = useAppNavigation();
  const { data } = read;
  const note = kind === 'merchants' && data?.applications_note;
  return (
    <>
      <FailedReadNotice of={read} compact title="Could not load partner counts." />
      {shown && !read.isError && (
        <Card padding="sm">
          <Row wrap justify="space-between">
            {data ? (
              <Stack gap={1} style={{ flexShrink: 1 }}>
                <ThemedText variant="bodySmall">{WORDS[kind](data)}</ThemedText>
                {note && (
                  <ThemedText variant="bodySmall" tone="muted">
                    {note}
                  </ThemedText>
                )}
              </Stack>
            ) : (
              // Keeps their room, so that the list doesn't move when they come.
              <Skeleton width={320} height={40} />
            )}
            {kind === 'merchants' && (
              <Button size="sm" {...linkTo('Applications', { kind: 'merchants' })}>
                Review applications
              </Button>
            )}
          </Row>
        </Card>
      )}
    </>
  );
}
