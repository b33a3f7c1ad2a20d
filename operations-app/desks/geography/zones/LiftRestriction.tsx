import { Button, Card, formatDateTime, Section, TextInput, ThemedText } from '@vemora/ui';
import {
  type CityZoneReport,
  cancelGeoRestriction,
  type GeoRestriction,
} from '../../../api/geography/geography';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import type { ZoneWork } from './useZoneWork';
import { placeName, placeOf } from './zoneWords';

interface Props {
  restriction: GeoRestriction;
  report: CityZoneReport;
  work: ZoneWork;
}

/** Lets deliveries into a place again before its restriction ends. */
export function LiftRestriction({ restriction, report, work }: Props) {
  const { restriction_id: id, ward_id, ends_at, version } = restriction;
  const place = placeName(report, ward_id);
  const form = useForm(
    { reason: '' },
    { of: { id, name: place }, kinds: { reason: atLeast(5) }, once: true },
  );
  const { run } = work.change.with({ form, of: placeOf(ward_id, report) });
  const lift = async () => {
    const done = await run({
      send: () =>
        cancelGeoRestriction(id, { reason: form.toSend('reason'), expectedVersion: version }),
      done: 'Restriction lifted.',
    });
    if (done) work.close();
  };
  return (
    <Card>
      <Section>
        <ThemedText variant="subheading">
          {`Lift the restriction in ${place} ending ${formatDateTime(ends_at)}?`}
        </ThemedText>
        <ThemedText>{restriction.reason}</ThemedText>
        <SendForm
          of={{ ...work.change, form }}
          label="Confirm lift"
          ready={!work.held}
          onSend={lift}
          beside={
            <Button variant="secondary" disabled={work.busy} onPress={work.giveUp}>
              Cancel
            </Button>
          }
        >
          {/* It stands at the end of the page, and comes into sight with the keyboard. */}
          <TextInput label="Why lift it?" autoFocus {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}
