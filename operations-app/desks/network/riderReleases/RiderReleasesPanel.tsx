import { Card, Grid, Section, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { releaseRiderAsOperator } from '../../../api/dispatch/riderAssignment';
import { OPS_RELEASE_REASONS, type ReleaseReason } from '../../../api/vocabulary';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { riderReleases } from '../queries';
import { merchantWords, riderWords } from './releaseWords';

const RIDERS_LISTED = 15;
const MERCHANTS_LISTED = 10;

/** Who was taken off deliveries how often, and how somebody is taken off one. */
export function RiderReleasesPanel() {
  const releases = useRead(riderReleases);
  return (
    <Card>
      <Section title="Delivery Partner releases (last 30 days)">
        <DeskRead of={releases} compact errorTitle="Could not load the releases.">
          {({ riders, merchants }) => (
            <Stack gap={1}>
              {riders.length + merchants.length === 0 && <Note>Nobody was released.</Note>}
              {riders.slice(0, RIDERS_LISTED).map((rider) => (
                <ThemedText key={rider.riderId}>{riderWords(rider)}</ThemedText>
              ))}
              {merchants.slice(0, MERCHANTS_LISTED).map((merchant) => (
                <ThemedText key={merchant.merchantId} tone="muted">
                  {merchantWords(merchant)}
                </ThemedText>
              ))}
            </Stack>
          )}
        </DeskRead>
        <Section title="Reverse a delivery partner’s acceptance (before pickup)">
          <ReleaseForm />
        </Section>
      </Section>
    </Card>
  );
}

const NOBODY_YET = { groupId: '', reason: 'REBALANCING' as ReleaseReason, note: '' };

function ReleaseForm() {
  const form = useForm(NOBODY_YET, { kinds: { groupId: needed() }, once: ['note'] });
  const mustSayWhy = form.values.reason === 'OTHER';
  const groupId = form.read('groupId');
  const release = useWrite({
    form,
    of: groupId && { id: groupId, name: groupId },
    send: () =>
      releaseRiderAsOperator(
        form.toSend('groupId'),
        form.values.reason,
        mustSayWhy ? form.toSend('note') : undefined,
      ),
    done: 'Released — the delivery is offered to delivery partners again.',
    refresh: OPERATIONAL_VIEW_KEYS,
  });
  return (
    <SendForm
      of={release}
      label="Release delivery partner"
      variant="secondary"
      ready={!mustSayWhy || form.has('note')}
    >
      <Grid minColumnWidth={240} maxColumns={3} gap={2}>
        <TextInput label="Fulfillment group id" autoCapitalize="none" {...form.field('groupId')} />
        <Select label="Why?" options={OPS_RELEASE_REASONS} {...form.choice('reason')} />
        {mustSayWhy && <TextInput label="Say briefly why" {...form.field('note')} />}
      </Grid>
    </SendForm>
  );
}
