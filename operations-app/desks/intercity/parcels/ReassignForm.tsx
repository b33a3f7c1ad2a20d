import { Button, Grid, Select, TextInput } from '@vemora/ui';
import type { IntercityParcel } from '../../../api/intercity/intercityRoutes';
import { tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { Form } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { Write } from '../../../desk-kit/write/useWrite';
import { newCarriers } from '../intercityWords';

interface Props {
  parcel: IntercityParcel;
  form: Form<{ riderId: string; reason: string }, object>;
  reassign: Write<unknown, string>;
  /** The worker may do this now. */
  inForce: boolean;
  onSend: () => unknown;
  onCancel: () => void;
}

/** Gives a parcel to another delivery partner, or to whoever of the route takes it. */
export function ReassignForm(props: Props) {
  const { parcel, form, reassign, inForce, onSend, onCancel } = props;
  const { riderId, reason } = form.values;
  const carriers = newCarriers(parcel);
  // Whoever was chosen may have dropped out meanwhile; then the field shows nobody.
  const isOffered = carriers.some(({ value }) => value === riderId);
  return (
    <SendForm
      of={reassign}
      label="Reassign"
      ready={inForce && isOffered && isLongEnough(reason, 3)}
      onSend={onSend}
      beside={
        <Button variant="secondary" disabled={reassign.busy} onPress={onCancel}>
          Cancel
        </Button>
      }
    >
      <Grid minColumnWidth={240} gap={2}>
        <Select label="Give it to" options={carriers} {...form.choice('riderId')} />
        <TextInput
          label="Reason (recorded)"
          {...form.field('reason')}
          error={tooShort(reason, 3)}
        />
      </Grid>
    </SendForm>
  );
}
