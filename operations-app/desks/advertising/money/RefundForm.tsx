import { Card, Section, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { refundAdCharge } from '../../../api/advertising/advertising';
import { needed, recordId } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** Gives one charge back to the advertiser's balance. */
export function RefundForm() {
  const form = useForm(
    { chargeId: '', reason: '' },
    { kinds: { chargeId: needed(recordId), reason: needed() }, once: ['reason'] },
  );
  const { chargeId, reason } = form.values;
  const refund = useWrite({
    form,
    send: () => refundAdCharge(chargeId, { reason }),
    done: (refunded) => refunded?.note || 'The charge was refunded.',
    refresh: ['ads-finance'],
  });
  return (
    <Card>
      <Section title="Refund one advertising charge">
        <SendForm
          of={refund}
          tone="success"
          label="Refund it"
          beside={
            <ThemedText variant="bodySmall" tone="muted" style={styles.about}>
              The original charge is never edited. A reversal row is added and the money goes back
              to the advertiser balance.
            </ThemedText>
          }
        >
          <TextInput
            label="Charge id"
            autoCapitalize="none"
            autoCorrect={false}
            {...form.field('chargeId')}
          />
          <TextInput label="Reason" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ about: { flexShrink: 1, minWidth: 0 } });
