import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Section, Select, TextInput } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { type AdPrice, saveAdPrice } from '../../../api/advertising/advertising';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { AD_BILLING_MODELS, AD_PRICE_UNITS, PRICED_VERTICALS, partLabel } from '../adVocabulary';
import { isOnHome, priceWords } from '../adWords';
import { adDesk, adPrices } from '../queries';
import { homePriceOf, type PriceDraftForm, priceToSend } from './usePriceForm';

/** Opens the next version of a price. */
export function PriceForm({ of: price }: { of: PriceDraftForm }) {
  const desk = useQuery(adDesk);
  const onHome = desk.data?.placements.filter(isOnHome) ?? [];
  const next = priceToSend(price.values);
  // Those of the chosen part, whatever the list below shows.
  const prices = adPrices(next.vertical, false);
  const inForce = useQuery(prices);
  /** One of these is closed by the new version. */
  const replacedIn = (listed: readonly AdPrice[]) =>
    listed.filter(
      ({ productCode, placementCode, effectiveTo }) =>
        !effectiveTo &&
        (productCode ?? null) === next.productCode &&
        (placementCode ?? null) === next.placementCode,
    );
  const save = useWrite({
    form: price,
    // A function, since the saved price leaves the form, and its outcome stays.
    of: () => ({ id: 'price', name: `${orDash(partLabel(next.vertical))} - ${next.billingModel}` }),
    restsOn: asSeen(prices, replacedIn),
    send: (_, { still }) => saveAdPrice(next, still),
    done: 'The price is saved.',
    refresh: ['ads-prices', 'ads-desk'],
  });
  return (
    <Card>
      <Section title="Set a price">
        <FailedReadNotice compact of={desk} title="Could not load the Home placements." />
        <SendForm of={save} label="Save this price">
          {onHome.length > 0 && (
            <Select
              label="Choose a Home placement to price"
              options={onHome.map((one) => ({ value: one.placementCode, label: one.component }))}
              value={price.values.placementCode}
              onValueChange={(code) => {
                const chosen = onHome.find((one) => one.placementCode === code);
                if (chosen) price.fill(homePriceOf(chosen));
              }}
            />
          )}
          <Grid minColumnWidth={240} maxColumns={3} style={styles.fields}>
            <Select
              label="Part of Vemora"
              options={PRICED_VERTICALS}
              {...price.choice('vertical')}
            />
            <Select
              label="How it is charged"
              options={AD_BILLING_MODELS}
              {...price.choice('billingModel')}
            />
            <Select label="Priced per" options={AD_PRICE_UNITS} {...price.choice('unit')} />
          </Grid>
          <Grid minColumnWidth={280} maxColumns={2} style={styles.fields}>
            <TextInput
              label="Advertising product (blank = every product of this part)"
              autoCapitalize="characters"
              autoCorrect={false}
              {...price.field('productCode')}
            />
            <TextInput
              label="Placement (blank = every placement)"
              autoCapitalize="characters"
              autoCorrect={false}
              {...price.field('placementCode')}
            />
          </Grid>
          <Lines
            variant="bodySmall"
            tone="muted"
            of={replacedIn(inForce.data ?? []).map(
              (one) => `Now, ${one.billingModelLabel}: ${priceWords(one)}`,
            )}
          />
          <Grid minColumnWidth={240} maxColumns={3} style={styles.fields}>
            <TextInput label="Lowest price" {...price.field('minPrice')} />
            <TextInput label="Highest price" {...price.field('maxPrice')} />
            <TextInput
              label="Price charged when there is no bid"
              {...price.field('defaultPrice')}
            />
          </Grid>
          <Grid minColumnWidth={280} maxColumns={2} style={styles.fields}>
            <TextInput label="Days (fixed-price packages only)" {...price.field('durationDays')} />
            <TextInput
              label="Package code (fixed-price packages only)"
              autoCapitalize="characters"
              autoCorrect={false}
              {...price.field('packageCode')}
            />
          </Grid>
          <TextInput label="Reason" {...price.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
