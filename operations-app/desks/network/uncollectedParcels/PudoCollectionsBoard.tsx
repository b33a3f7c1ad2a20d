import { Card, Grid, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import type {
  PudoCollectionCase,
  PudoCollectionGroup,
} from '../../../api/network/uncollectedParcels';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, orDash } from '../../../desk-kit/words';
import { useTypedCity } from '../../pricing/shared/useTypedCity';
import { pudoDeadlines } from '../queries';

const ABOUT =
  'Customers collect free for 7 days from the arrival notice (a reminder every day at 7:00). On expiry the parcel goes straight back to the merchant - no storage fee, no manual approval.';

const PUDO_COLLECTION_GROUPS: { group: PudoCollectionGroup; heading: string }[] = [
  { group: 'approachingDeadline', heading: 'Deadline within 2 days' },
  { group: 'expired', heading: 'Collection window ended' },
  { group: 'returnsAwaitingAssignment', heading: 'Returns waiting for a courier' },
  { group: 'returnsInTransit', heading: 'Returns on the way to the merchant' },
  { group: 'returnsCompleted', heading: 'Returns completed' },
  { group: 'exceptions', heading: 'Exceptions' },
];

/** Of each group only the first are named. */
const NAMED = 20;

const caseWords = ({ order_id, station_id, deadline_local_date, last_error }: PudoCollectionCase) =>
  joined(`Order ${order_id}`, `PUDO ${orDash(station_id)}`, deadline_local_date ?? '-', last_error);

/** Until when parcels wait for their customers, and which are on their way back. */
export function PudoCollectionsBoard() {
  const { typedCity, field } = useTypedCity();
  const deadlines = useRead(pudoDeadlines(typedCity));
  return (
    <Card>
      <Section title="PUDO collections" description={ABOUT}>
        <Grid minColumnWidth={240} maxColumns={3}>
          <TextInput label="City id (optional)" {...field} />
        </Grid>
        <DeskRead of={deadlines} compact errorTitle="Could not load the collections.">
          {(answer) => (
            <Grid minColumnWidth={300} maxColumns={3}>
              {PUDO_COLLECTION_GROUPS.map(({ group, heading }) => {
                const cases = answer[group] ?? [];
                return (
                  <Stack key={group} gap={1}>
                    <ThemedText variant="subheading">{`${heading} (${cases.length})`}</ThemedText>
                    {cases.slice(0, NAMED).map((one) => (
                      <ThemedText key={one.case_id} variant="bodySmall" tone="muted">
                        {caseWords(one)}
                      </ThemedText>
                    ))}
                  </Stack>
                );
              })}
            </Grid>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
