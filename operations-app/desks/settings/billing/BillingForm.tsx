import { Button, Card, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { Form } from '../../../desk-kit/form/useForm';
import { AD_BILLING_DECISIONS, type BillingDraft } from './decisions';

interface Props {
  form: Form<BillingDraft, object>;
  /** A version is being saved. */
  busy: boolean;
  onSave: () => void;
}

export function BillingForm({ form, busy, onSave }: Props) {
  const { chargesEnabled } = form.values;
  return (
    <Card>
      <Stack>
        <ThemedText variant="heading">Record approved decisions (new version)</ThemedText>
        {/* Enter leads through it, but sends nothing: whether anything is charged is chosen below. */}
        <SendOnEnter>
          {AD_BILLING_DECISIONS.map(({ key, label, hint }) => (
            <TextInput key={key} label={`${label} — ${hint}`} {...form.field(key)} />
          ))}
        </SendOnEnter>
        <Button
          variant={chargesEnabled ? 'primary' : 'secondary'}
          onPress={form.toggle('chargesEnabled').onToggle}
        >
          {`Charges: ${chargesEnabled ? 'ON' : 'OFF'}`}
        </Button>
        <Button disabled={busy} onPress={onSave}>
          Save version
        </Button>
      </Stack>
    </Card>
  );
}
