import { Button, formatDateTime, TextInput } from '@vemora/ui';
import { type CityZoneReport, hoursFromNow } from '../../../api/geography/geography';
import type { DecisionWords } from '../../../desk-kit/decide/DecisionDialog';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { RestrictionChoice, ZoneWork } from './useZoneWork';
import { placeName, validRestrictionHours } from './zoneWords';

export const restrictionWords = (
  { wardId, endsAt, reason }: RestrictionChoice,
  report: CityZoneReport,
): DecisionWords => ({
  title: `Restrict delivery in ${placeName(report, wardId)}?`,
  body: `Requested end time: ${formatDateTime(endsAt)}. If approval is required, nothing changes until it is approved. ${reason}`,
  confirmLabel: 'Confirm restriction',
  confirmVariant: 'danger',
});

interface Props {
  /** Without it the whole city is meant. */
  wardId?: string;
  work: ZoneWork;
}

/** For how long no delivery is made, and why. */
export function RestrictionEditor({ wardId, work }: Props) {
  const form = work.restriction;
  const review = () => {
    const hours = form.toSend('hours', 0);
    const reason = form.toSend('reason');
    work.restrict.open({ wardId, hours, reason, endsAt: hoursFromNow(hours) });
  };
  return (
    <SendForm
      of={work.restrict}
      label="Review restriction"
      variant="danger"
      ready={!work.held && validRestrictionHours(form.values.hours)}
      onSend={review}
      beside={
        <Button variant="secondary" disabled={work.busy} onPress={work.giveUp}>
          Close
        </Button>
      }
    >
      <TextInput
        label={`Delivery unavailable in ${wardId ? 'this zone' : 'the WHOLE city'} for (hours, max 2160):`}
        placeholder="24"
        {...form.field('hours')}
      />
      <TextInput label="Reason (at least 10 characters)" {...form.field('reason')} />
    </SendForm>
  );
}
