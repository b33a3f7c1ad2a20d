import { Card, Grid, Section, TextInput } from '@vemora/ui';
import { revokeDigitalItem } from '../../../api/marketplaceTrust/compliance';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { failed } from './failed';

/** Takes something digital back from its buyer. */
export function RevokeDigitalItem() {
  const form = useForm({ id: '', reason: '' });
  const id = form.toSend('id', '');
  const reason = form.toSend('reason', '');
  const revoke = useWrite({
    send: async () => revokeDigitalItem(id, reason),
    done: 'Access revoked.',
    failed,
  });
  return (
    <Card>
      <Section title="Revoke a digital item">
        <SendForm
          of={revoke}
          label="Revoke access"
          variant="secondary"
          ready={!!(id && reason)}
          onSend={revoke.run}
        >
          <Grid minColumnWidth={260} maxColumns={2}>
            <TextInput label="Digital item id" autoCapitalize="none" {...form.field('id')} />
            <TextInput label="Reason" {...form.field('reason')} />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}
