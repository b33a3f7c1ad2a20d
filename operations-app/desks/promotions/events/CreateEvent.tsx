import { Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import { createPlatformEvent, type EventKind } from '../../../api/promotions/platformEvents';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { EVENT_KINDS } from './eventWords';

const NEW_EVENT = { name: '', kind: 'SEASONAL_DISCOUNT' as EventKind, startsAt: '', endsAt: '' };

const KINDS = { name: needed(), startsAt: needed(), endsAt: needed() };

/** Begins an event as a draft, which no store sees yet. */
export function CreateEvent() {
  const form = useForm(NEW_EVENT, { kinds: KINDS, once: true });
  const create = useWrite({
    form,
    send: () => createPlatformEvent(form.values),
    done: 'The draft is created.',
    failed: messageOr('No answer came.'),
    refresh: ['ops-platform-events'],
  });
  return (
    <Unfold words={{ show: 'Create a new event', hide: 'Hide new event' }}>
      <Card>
        <Section title="Create event draft">
          <SendForm of={create} label="Create draft">
            <Grid minColumnWidth={260} maxColumns={2} gap={2} style={{ alignItems: 'flex-end' }}>
              <TextInput label="Name" {...form.field('name')} />
              <Select label="Event type" options={EVENT_KINDS} {...form.choice('kind')} />
              <TextInput
                label="Starts (Uganda time, YYYY-MM-DDTHH:mm)"
                autoCapitalize="characters"
                {...form.field('startsAt')}
              />
              <TextInput
                label="Ends (Uganda time, YYYY-MM-DDTHH:mm)"
                autoCapitalize="characters"
                {...form.field('endsAt')}
              />
            </Grid>
          </SendForm>
        </Section>
      </Card>
    </Unfold>
  );
}
