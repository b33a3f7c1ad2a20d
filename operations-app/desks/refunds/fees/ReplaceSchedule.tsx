import { Button, Card, Grid, InlineAlert, Section, Stack, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { type FeeBand, setRefundFeeSchedule } from '../../../api/refunds/refunds';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { amountText } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { refundFees } from '../queries';
import { coversAllAmounts, MOST_BANDS, validateFeeBands } from './feeBands';

const NEW_BAND = { min: '', max: '', fee: '' };
/** The field says how to write "5,000"; all other faults are told below the bands. */
const AMOUNT = { ...amountText, says: '' };
const AMOUNTS = { min: AMOUNT, max: AMOUNT, fee: AMOUNT };

interface Props {
  provider: string;
  /** What people call the provider. */
  name: string;
}

/** Replaces all fee bands of a provider at once. */
export function ReplaceSchedule({ provider, name }: Props) {
  // Typed bands stay when the provider changes; the titles say whose schedule they replace.
  const form = useForm({ bands: [NEW_BAND] }, { kinds: { bands: AMOUNTS }, once: true });
  const rows = form.rows('bands');
  const { errors, bands } = validateFeeBands(form.values.bands);
  const typed = form.values.bands.some(({ min, max, fee }) => min || max || fee);
  const replace = useDecision({
    form,
    of: { id: provider, name },
    read: refundFees,
    // Nobody closes a schedule that they haven't seen.
    see: (current) => current.filter((band) => band.provider === provider),
    send: ({ choice }: { choice: FeeBand[] }, { still }) =>
      setRefundFeeSchedule(provider, choice, still),
    done: `The ${name} schedule has been replaced.`,
    failed: orDoubt('Could not save the schedule.'),
    refresh: ['refund-fees', 'refund-fees-history', 'refund-queue'],
  });
  return (
    <Card>
      <Section
        title={`Replace the ${name} schedule`}
        description={`Enter only fees verified with ${name} or confirmed by the business. Leave "up to" empty on the last band to cover every larger amount.`}
      >
        <SendForm
          of={replace}
          label="Review and replace"
          byButtonOnly
          ready={typed && errors.length === 0}
          onSend={() => replace.open(bands)}
          beside={
            <Button
              variant="secondary"
              disabled={rows.length >= MOST_BANDS}
              onPress={() => form.add('bands', NEW_BAND)}
            >
              Add band
            </Button>
          }
        >
          {rows.map((row, place) => (
            <Grid key={row.key} minColumnWidth={150} maxColumns={4} gap={2}>
              <TextInput label={`Band ${place + 1} from (UGX)`} {...row.field('min')} />
              <TextInput
                label="up to (UGX)"
                accessibilityLabel={`Band ${place + 1} up to (UGX)`}
                {...row.field('max')}
              />
              <TextInput
                label="fee (UGX)"
                accessibilityLabel={`Band ${place + 1} fee (UGX)`}
                {...row.field('fee')}
              />
              {rows.length > 1 && (
                <View style={styles.atFields}>
                  <Button
                    variant="secondary"
                    accessibilityLabel={`Remove band ${place + 1}`}
                    onPress={row.remove}
                  >
                    Remove
                  </Button>
                </View>
              )}
            </Grid>
          ))}
          {typed && (
            <Stack gap={2}>
              {[...new Set(errors)].map((error) => (
                <InlineAlert key={error} tone="alert">
                  {error}
                </InlineAlert>
              ))}
              {errors.length === 0 && !coversAllAmounts(bands) && (
                <InlineAlert>
                  The last band has an upper limit: refunds above it will be blocked until a band
                  covers them.
                </InlineAlert>
              )}
            </Stack>
          )}
        </SendForm>
      </Section>
      <DecisionDialog
        of={replace}
        words={(reviewed) => ({
          title: `Replace the ${name} refund fee schedule?`,
          body: `${reviewed.map(bandText).join(' · ')}. The current schedule is closed now and kept in the history; refunds approved from now on use the new fees.`,
          confirmLabel: 'Replace schedule',
        })}
      />
    </Card>
  );
}

const bandText = ({ minAmount, maxAmount, fee }: FeeBand): string =>
  `${minAmount}–${maxAmount ?? '∞'}: ${fee}`;

const styles = StyleSheet.create({
  /** Beside the fields, not beside their labels. */
  atFields: { flex: 1, justifyContent: 'flex-end', alignItems: 'flex-start' },
});
