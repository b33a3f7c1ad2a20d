import { Grid, Select, TextInput } from '@vemora/ui';
import type { EventFunding, PlatformEvent } from '../../../api/promotions/platformEvents';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { amountText } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { platformEvents } from '../queries';
import { EventCategories } from './EventCategories';
import { FUNDINGS, type PublishTerms } from './eventWords';

interface Props {
  event: PlatformEvent;
  reason: Reason;
  /** An action runs, or the event is being read. */
  held: boolean;
  onPublish: (terms: PublishTerms, form: SentForm) => void;
}

const NO_TERMS = {
  funding: 'MERCHANT' as EventFunding,
  minimum: '',
  share: '',
  budget: '',
  categoryIds: [] as string[],
};
const KINDS = { minimum: amountText, share: amountText, budget: amountText };

/** The terms under which stores join an event. */
export function PublishForm({ event, reason, held, onPublish }: Props) {
  const form = useForm(NO_TERMS, { of: event.campaign_id, kinds: KINDS, once: true });
  form.restsOn(platformEvents);
  const { funding, categoryIds } = form.values;
  const asked = [
    'minimum' as const,
    ...(funding === 'CO_FUNDED' ? ['share' as const] : []),
    ...(funding === 'MERCHANT' ? [] : ['budget' as const]),
  ];
  const complete = asked.every((name) => form.values[name].trim()) && form.canRead(...asked);
  return (
    <SendForm
      of={{ busy: held }}
      label="Review and publish"
      ready={complete && reason.enough}
      onSend={() => onPublish({ ...form.values, reason: reason.typed }, form)}
    >
      <Grid minColumnWidth={220} gap={2} style={{ alignItems: 'flex-end' }}>
        <Select label="Discount funding" options={FUNDINGS} {...form.choice('funding')} />
        <TextInput label="Minimum discount (%)" {...form.field('minimum')} />
        {funding === 'CO_FUNDED' && (
          <TextInput label="Vemora share of discount (%)" {...form.field('share')} />
        )}
        {funding !== 'MERCHANT' && (
          <TextInput label="Authorized Vemora subsidy budget (UGX)" {...form.field('budget')} />
        )}
      </Grid>
      <EventCategories
        chosen={categoryIds}
        onChange={(chosen) => form.set({ categoryIds: chosen })}
      />
      <ReasonField of={reason} label="Budget authorization / publishing reason" />
    </SendForm>
  );
}
