import type { UseQueryResult } from '@tanstack/react-query';
import { Badge, Button, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type DeliveryRate,
  type DeliveryRates,
  endAssignedCityRate,
  endDeliveryRate,
} from '../../../api/pricing/deliveryRates';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/write/savedOrSubmitted';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { EndLink } from '../shared/EndLink';
import { rateWords } from './rateWords';

const ABOUT_ENDING =
  "From now on, deliveries it priced are refused until a new rate is set (no other channel's rate is used instead). Placed orders keep their price. A city rate waits for the City Manager's approval.";

const RATES_LISTED = 100;

interface Props {
  of: UseQueryResult<DeliveryRates>;
  ofAssignedCity: boolean;
  mayChange: boolean;
}

/** The rates, and how one is ended without another in its place. */
export function RatesInForce({ of: rates, ofAssignedCity, mayChange }: Props) {
  const [ending, setEnding] = useState<DeliveryRate>();
  const reason = useReason(5);
  const end = useWrite({
    send: (rateId: string) =>
      (ofAssignedCity ? endAssignedCityRate : endDeliveryRate)(rateId, reason.trimmed),
    done: savedOrSubmitted({
      saved: 'The rate has ended.',
      submitted: 'Pending approval. The current rate remains in force.',
    }),
    refresh: ['delivery-rates', 'delivery-rate-coverage'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  const begin = (rate?: DeliveryRate) => {
    setEnding(rate);
    reason.clear();
  };
  const send = async (rate: DeliveryRate) => {
    if (await end.run(rate.delivery_rate_id)) begin();
  };
  return (
    <>
      <Card>
        <Section title="Rates in force">
          <DeskRead
            of={rates}
            compact
            errorTitle="Could not load the rates."
            isEmpty={({ rates: list }) => list.length === 0}
            empty={{ title: 'No rates are set.' }}
          >
            {({ rates: list }) => (
              <Stack gap={2}>
                {list.slice(0, RATES_LISTED).map((rate) => (
                  <Row key={rate.delivery_rate_id} gap={2} align="flex-start">
                    <Row wrap gap={2} lineGap={2} align="flex-start" style={styles.line}>
                      <Badge tone={rate.scope === 'CITY' ? 'healthy' : 'neutral'}>
                        {rate.scope}
                      </Badge>
                      {rate.channel !== 'B2C' && <Badge tone="info">{rate.channel}</Badge>}
                      <ThemedText style={styles.words}>{rateWords(rate)}</ThemedText>
                    </Row>
                    {mayChange && (
                      <EndLink
                        disabled={end.busy}
                        onPress={() => {
                          end.clear();
                          begin(rate);
                        }}
                      />
                    )}
                  </Row>
                ))}
              </Stack>
            )}
          </DeskRead>
          {!ending && <Outcome of={end} />}
        </Section>
      </Card>
      {ending && (
        <Card key={ending.delivery_rate_id}>
          <Section title="End this rate without a replacement" description={ABOUT_ENDING}>
            <ThemedText>{rateWords(ending)}</ThemedText>
            <SendForm
              of={end}
              label="End rate"
              ready={reason.enough}
              onSend={() => send(ending)}
              beside={
                <Button variant="secondary" disabled={end.busy} onPress={() => begin()}>
                  Cancel
                </Button>
              }
            >
              {/* The list above may be long: the focus brings the form into sight. */}
              <ReasonField of={reason} label="Reason" autoFocus />
            </SendForm>
          </Section>
        </Card>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1 },
  // Below the badges where there is little room beside them.
  words: { flexGrow: 1, flexShrink: 1, minWidth: 0, flexBasis: 260 },
});
