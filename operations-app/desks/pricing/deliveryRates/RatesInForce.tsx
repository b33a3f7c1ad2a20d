import { Badge, Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DeliveryRate, DeliveryRates } from '../../../api/pricing/deliveryRates';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import type { PricedCity } from '../queries';
import { EndLink } from '../shared/EndLink';
import { EndRate } from './EndRate';
import { rateWords } from './rateWords';

const RATES_LISTED = 100;

interface Props {
  of: Read<DeliveryRates>;
  city: PricedCity;
  mayChange: boolean;
}

/** The rates, and how one is ended without another in its place. */
export function RatesInForce({ of: rates, city, mayChange }: Props) {
  const [ending, setEnding] = useState<DeliveryRate>();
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
                    {mayChange && <EndLink onPress={() => setEnding(rate)} />}
                  </Row>
                ))}
              </Stack>
            )}
          </DeskRead>
        </Section>
      </Card>
      {ending && (
        <EndRate
          key={ending.delivery_rate_id}
          of={ending}
          city={city}
          onClose={() => setEnding((now) => (now === ending ? undefined : now))}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1 },
  // Below the badges where there is little room beside them.
  words: { flexGrow: 1, flexShrink: 1, minWidth: 0, flexBasis: 260 },
});
