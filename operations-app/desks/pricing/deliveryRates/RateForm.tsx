import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { setAssignedCityRate, setDeliveryRate } from '../../../api/pricing/deliveryRates';
import type { AssignedCity } from '../../../api/workforceProfile';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { VEHICLE_CLASSES } from '../../../desk-kit/trade/vehicles';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { type PricedCity, ratesToChange } from '../queries';
import {
  distanceUnit,
  effectiveChannel,
  FIRST_RATE,
  hasDestination,
  RATE_KINDS,
  rateToSend,
  replacedRates,
  valueFields,
} from './newRate';
import { legOf, RATE_LEG_KINDS } from './rateLegs';
import { rateName, rateWords } from './rateWords';

const SCOPES = [
  { value: 'CITY', label: 'City' },
  { value: 'NATIONAL', label: 'National' },
];
const ROUTES = [
  { value: 'INTRA_CITY', label: 'Intra-city' },
  { value: 'INTER_CITY', label: 'Inter-city' },
];

interface Props {
  city: PricedCity;
  assignedCity?: AssignedCity;
}

/** A new version of one rate. It stays after a save, for the next vehicle of the same leg. */
export function RateForm({ city, assignedCity }: Props) {
  const form = useForm(
    { ...FIRST_RATE, cityId: assignedCity?.cityId ?? '' },
    { of: assignedCity?.cityId, kinds: RATE_KINDS },
  );
  const { scope, legKind } = form.values;
  const leg = legOf(legKind);
  const choose = (change: Partial<typeof form.values>) => {
    const isSameUnit = distanceUnit({ ...form.values, ...change }) === distanceUnit(form.values);
    form.set(isSameUnit ? change : { ...change, distanceRate: '' });
  };
  const figures = valueFields(form.values);
  const rates = ratesToChange(city);
  const { data } = useQuery(rates);
  const rate = rateToSend(form.values);
  const replaced = data && replacedRates(data.rates, rate);
  const name = rateName({
    city_id: rate.cityId,
    country_id: rate.countryId,
    leg_kind: rate.legKind,
    vehicle_type: rate.vehicleType,
  });
  const save = useWrite({
    // What can't be read in a field of another leg holds nothing back.
    form: { ...form, complete: form.canRead(...figures.map(({ name }) => name)) },
    of: { id: `${legKind} ${form.values.vehicleType}`, name },
    done: savedOrSubmitted({
      saved: 'Saved as a new version, effective now.',
      submitted: 'Pending approval. The current rate remains in force.',
    }),
    restsOn: asSeen(rates, ({ rates: all }) => replacedRates(all, rate)),
    send: (_, { still }) => (assignedCity ? setAssignedCityRate : setDeliveryRate)(rate, still),
    refresh: ['delivery-rates', 'delivery-rate-coverage', 'city-changes'],
  });
  return (
    <Card>
      <Section title="Set a rate">
        {assignedCity && <ThemedText>{`Owning city: ${assignedCity.cityName}`}</ThemedText>}
        <SendForm of={save} label="Save rate">
          <Grid minColumnWidth={240} maxColumns={3} gap={2} style={styles.fields}>
            {!assignedCity && <Select label="Scope" options={SCOPES} {...form.choice('scope')} />}
            <Select
              label="Channel"
              options={leg.channels}
              value={effectiveChannel(form.values)}
              onValueChange={(channel) => form.set({ channel })}
            />
            {!assignedCity &&
              (scope === 'CITY' ? (
                <TextInput label="City id" autoCapitalize="none" {...form.field('cityId')} />
              ) : (
                <TextInput label="Country id" autoCapitalize="none" {...form.field('countryId')} />
              ))}
            <Select
              label="Leg / charge"
              options={RATE_LEG_KINDS}
              value={legKind}
              onValueChange={(chosen) =>
                choose({ legKind: chosen, vehicleType: legOf(chosen).vehicles[0] ?? '' })
              }
            />
            {leg.hasRoutes && (
              <Select label="Route" options={ROUTES} {...form.choice('routeKind')} />
            )}
            {leg.vehicles.length > 0 && (
              <Select
                label="Vehicle"
                options={VEHICLE_CLASSES.filter(({ value }) => leg.vehicles.includes(value))}
                value={form.values.vehicleType as (typeof leg.vehicles)[number]}
                onValueChange={(vehicleType) => choose({ vehicleType })}
              />
            )}
            {hasDestination(form.values) && (
              <TextInput
                label="Destination city id (optional)"
                autoCapitalize="none"
                {...form.field('destinationCityId')}
              />
            )}
            {figures.map(({ name, ...field }) => (
              <TextInput key={name} {...field} {...form.field(name)} />
            ))}
          </Grid>
          {replaced && replaced.length > 0 && (
            <Lines
              variant="bodySmall"
              tone="muted"
              of={replaced.map((one) => `In force now: ${rateWords(one)}`)}
            />
          )}
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // Keeps the fields on one line where a label needs two.
  fields: { alignItems: 'flex-end' },
});
