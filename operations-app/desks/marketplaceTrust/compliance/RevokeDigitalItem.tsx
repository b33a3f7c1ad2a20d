import { Card, Grid, Section, TextInput } from '@vemora/ui';
import { revokeDigitalItem } from '../../../api/marketplaceTrust/compliance';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { failed } from './failed';

const KINDS = { id: needed(), reason: needed() };

/** Takes something digital back from its buyer. */
export function RevokeDigitalItem() {
  const form = useForm({ id: '', reason: '' }, { kinds: KINDS, once: true });
  const revoke = useWrite({
    form,
    send: async () => revokeDigitalItem(form.toSend('id'), form.toSend('reason')),
    done: 'Access revoked.',
    failed,
  });
  return (
    <Card>
      <Section title="Revoke a digital item">
        <SendForm of={revoke} label="Revoke access" variant="secondary">
          <Grid minColumnWidth={260} maxColumns={2}>
            <TextInput label="Digital item id" autoCapitalize="none" {...form.field('id')} />
            <TextInput label="Reason" {...form.field('reason')} />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
