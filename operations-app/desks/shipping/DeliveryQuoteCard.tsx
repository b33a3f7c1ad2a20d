import { Card, Grid, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type QuoteSettings, saveQuoteLifetime } from '../../api/shipping/deliveryQuotes';
import { atLeast, whole } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { isMissing, joined, serviceMinute } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useWrite } from '../../desk-kit/write/useWrite';
import { quoteSettings } from './queries';

function lifetimeNow({ quoteLifetimeMinutes: minutes, isDefault }: QuoteSettings): string {
  if (isMissing(minutes)) return 'no time limit';
  return `${minutes} minutes${isDefault ? ' (Vemora default)' : ''}`;
}

const nowWords = (now: string): string =>
  `Now: ${now}. Checkout always refuses a quote whose fee or basket changed; a lifetime also makes older quotes refresh.`;

const earlierWords = ({
  effectiveFrom,
  quoteLifetimeMinutes: minutes,
  reason,
  setBy,
}: QuoteSettings['history'][number]): string =>
  joined(
    `${serviceMinute(effectiveFrom)}: ${isMissing(minutes) ? 'no limit' : `${minutes} min`}`,
    reason,
    `by ${setBy}`,
  );

/** How long a delivery's price holds at checkout. */
export function DeliveryQuoteCard() {
  const settings = useRead(quoteSettings);
  const form = useForm(
    // A blank takes the limit away, so it begins with the one in force.
    { minutes: String(settings.data?.quoteLifetimeMinutes ?? ''), reason: '' },
    { kinds: { minutes: whole, reason: atLeast(5) }, once: ['reason'] },
  );
  const save = useWrite({
    form,
    restsOn: asSeen(quoteSettings, ({ quoteLifetimeMinutes }) => ({ quoteLifetimeMinutes })),
    send: (_, { still }) =>
      saveQuoteLifetime(form.toSend('minutes', null), form.values.reason, still),
    done: 'Saved.',
    refresh: ['delivery-quote-settings'],
  });
  const [low = 1, high = 1440] = settings.data?.bounds ?? [];
  return (
    <Card>
      <Section title="Delivery quotes">
        <DeskRead
          of={settings}
          compact
          errorTitle="Could not load the quote lifetime."
          skeleton={<ThemedText>{nowWords('…')}</ThemedText>}
        >
          {(answer) => <ThemedText>{nowWords(lifetimeNow(answer))}</ThemedText>}
        </DeskRead>
        <SendForm of={save} tone="success" label="Save" ready={settings.data !== undefined}>
          <Grid minColumnWidth={240} maxColumns={2} gap={2} style={styles.fields}>
            <TextInput
              label={`Quote lifetime in minutes (${low}-${high}; empty = no limit)`}
              {...form.field('minutes')}
            />
            <TextInput label="Reason" {...form.field('reason')} />
          </Grid>
        </SendForm>
        <Stack gap={1}>
          {settings.data?.history.map((entry) => (
            <ThemedText key={entry.effectiveFrom} variant="bodySmall" tone="muted">
              {earlierWords(entry)}
            </ThemedText>
          ))}
        </Stack>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ fields: { alignItems: 'flex-end' } });
