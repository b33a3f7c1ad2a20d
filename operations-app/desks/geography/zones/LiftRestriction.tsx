import { Button, Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import {
  type CityZoneReport,
  cancelGeoRestriction,
  type GeoRestriction,
} from '../../../api/geography/geography';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { ZoneWork } from './useZoneWork';
import { placeName } from './zoneWords';

interface Props {
  restriction: GeoRestriction;
  report: CityZoneReport;
  work: ZoneWork;
}

/** Lets deliveries into a place again before its restriction ends. */
export function LiftRestriction({ restriction, report, work }: Props) {
  const { restriction_id: id, ward_id, ends_at, version } = restriction;
  const reason = useReason(5);
  const lift = async () => {
    const done = await work.change.run({
      send: () => cancelGeoRestriction(id, { reason: reason.trimmed, expectedVersion: version }),
      done: 'Restriction lifted.',
    });
    if (done) work.close();
  };
  return (
    <Card>
      <Section>
        <ThemedText variant="subheading">
          {`Lift the restriction in ${placeName(report, ward_id)} ending ${formatDateTime(ends_at)}?`}
        </ThemedText>
        <ThemedText>{restriction.reason}</ThemedText>
        <SendForm
          of={work.change}
          label="Confirm lift"
          ready={reason.enough && !work.held}
          onSend={lift}
          beside={
            <Button variant="secondary" disabled={work.busy} onPress={work.giveUp}>
              Cancel
            </Button>
          }
        >
          {/* It stands at the end of the page, and comes into sight with the keyboard. */}
          <ReasonField of={reason} label="Why lift it?" autoFocus />
        </SendForm>
      </Section>
    </Card>
  );
}
