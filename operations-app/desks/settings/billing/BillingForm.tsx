import { Button, Card, Stack, TextInput, ThemedText } from '@vemora/ui';
import { AD_BILLING_DECISIONS, type BillingDraft } from './decisions';

interface Props {
  draft: BillingDraft;
  onChange: (draft: BillingDraft) => void;
  /** A version is being saved. */
  busy: boolean;
  onSave: () => void;
}

export function BillingForm({ draft, onChange, busy, onSave }: Props) {
  const { chargesEnabled, decisions } = draft;
  return (
    <Card>
      <Stack>
        <ThemedText variant="heading">Record approved decisions (new version)</ThemedText>
        {AD_BILLING_DECISIONS.map(({ key, label, hint }) => (
          <TextInput
            key={key}
            label={`${label} — ${hint}`}
            value={decisions[key]}
            onChangeText={(text) =>
              onChange({ ...draft, decisions: { ...decisions, [key]: text } })
            }
          />
        ))}
        <Button
          variant={chargesEnabled ? 'primary' : 'secondary'}
          onPress={() => onChange({ ...draft, chargesEnabled: !chargesEnabled })}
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
