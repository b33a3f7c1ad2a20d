import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { Grid } from '../../layout/Grid';
import { Section } from '../../layout/Section';
import { mayHaveGoneThrough } from '../../payments/mayHaveGoneThrough';
import { errorMessage } from '../../states/errorMessage';
import type { PayoutCardApi, PayoutPolicy } from '../payoutRecords';
import type { PayoutSummaryState } from '../usePayoutSummary';
import type { Outcome } from '../useWithdrawal';
import { PayoutOptionCard } from './PayoutOptionCard';

interface Props {
  policy: PayoutPolicy;
  api: PayoutCardApi;
  money: Pick<PayoutSummaryState, 'load' | 'take' | 'write' | 'writing'>;
  testID: string;
}

/** How long the earning of each order is held: to choose, or to read where it is fixed. */
export function PayoutOptions({ policy, api, money, testID }: Props) {
  const [choice, setChoice] = useState<string>();
  const [outcome, setOutcome] = useState<Outcome>();
  const { current, options, editable, note } = policy;
  if (options.length === 0) {
    return <InlineAlert title="Fixed payout hold">{note}</InlineAlert>;
  }

  const chosen = choice ?? current;
  const saving = money.writing === 'option';
  const save = () =>
    money.write('option', async () => {
      setOutcome(undefined);
      await Promise.resolve()
        .then(() => api.setPolicy?.(chosen))
        .then((summary) => {
          if (!summary) throw new Error();
          money.take(summary);
          setChoice(undefined);
          setOutcome({
            tone: 'success',
            text: 'Payout option saved. It applies to orders delivered from now on.',
          });
        })
        .catch(async (error: unknown) => {
          setOutcome({
            tone: 'alert',
            text: errorMessage(error, 'Could not save the payout option. Try again.'),
          });
          if (mayHaveGoneThrough(error)) await money.load();
        });
    });
  // After a lost answer the reading may show that it was saved.
  const refuted = outcome?.tone === 'alert' && chosen === current;

  return (
    <Section
      title="Payout option"
      description={
        editable ? 'Choose when the earning from each delivered order can be withdrawn.' : undefined
      }
    >
      <View role="radiogroup" aria-label="Payout option" testID={`${testID}-policy`}>
        <Grid minColumnWidth={260} maxColumns={2}>
          {options.map((option) => (
            <PayoutOptionCard
              key={option.code}
              {...option}
              chosen={option.code === chosen}
              current={option.code === current}
              disabled={!editable || saving}
              onPress={() => setChoice(option.code)}
              testID={`${testID}-policy-${option.code}`}
            />
          ))}
        </Grid>
      </View>
      <Stack gap={3}>
        <ThemedText variant="bodySmall" tone="muted">
          {note}
        </ThemedText>
        {editable && api.setPolicy && (
          <Row>
            <Button
              variant="secondary"
              loading={saving}
              disabled={money.writing !== undefined || !chosen || chosen === current}
              onPress={save}
              testID={`${testID}-policy-save`}
            >
              Save payout option
            </Button>
          </Row>
        )}
        {outcome && !refuted && <InlineAlert tone={outcome.tone}>{outcome.text}</InlineAlert>}
      </Stack>
    </Section>
  );
}
