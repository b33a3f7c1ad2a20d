import { useQuery } from '@tanstack/react-query';
import { Card, Grid, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import type { AssignedCity } from '../../../api/workforceProfile';
import { Lines } from '../../../desk-kit/layout/Lines';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../../desk-kit/read/useLast';
import { useRead } from '../../../desk-kit/read/useRead';
import { GrantCityRole } from '../deliveryRates/GrantCityRole';
import { RateForm } from '../deliveryRates/RateForm';
import { RatesInForce } from '../deliveryRates/RatesInForce';
import {
  cityRoleWords,
  missingWords,
  NATIONAL_MANAGER,
  rolesWords,
} from '../deliveryRates/rateWords';
import { deliveryRates, rateCoverage } from '../queries';
import { useTypedCity } from './useTypedCity';

const ABOUT =
  "Trip fee = base + distance + weight-band fee + item-value band fee and, inside a city only, the night fee (weight and item-value bands and the PUDO Handling Fee schedules are on the Pricing bands tab). There is no extra-pickup charge and no PUDO collection charge. The customer's total is rounded to the nearest 100. Vemora keeps the delivery commission on the fee excluding handling, and the handling commission on handling fees. City rates override national ones; a city rate changed by anyone but the City Manager waits for approval. Placed orders keep the rates they were priced with.";

const CITIES_NAMED = 20;

interface Props {
  /** The worker's own city; without one the rates are those of the whole country. */
  assignedCity?: AssignedCity;
}

/** What each leg of a delivery costs, and where a price is missing. */
export function DeliveryRatesPanel({ assignedCity }: Props) {
  const { cityId, field } = useTypedCity(assignedCity);
  const priced = { cityId, assigned: assignedCity !== undefined };
  const rates = useRead(deliveryRates(priced));
  const coverage = useQuery(rateCoverage(priced));
  // The same for every city, so that a form stays while another city is read.
  const roles = useLast(rates.data?.myRoles);
  const mayChange = assignedCity?.canManageRates === true || Boolean(roles?.length);
  const uncovered = coverage.data?.filter(({ missing }) => missing.length > 0) ?? [];
  return (
    <Stack>
      <Card>
        <Section title="Delivery rates" description={ABOUT}>
          {assignedCity ? (
            <ThemedText>{cityRoleWords(assignedCity)}</ThemedText>
          ) : (
            <>
              {roles && <ThemedText>{rolesWords(roles)}</ThemedText>}
              <Grid minColumnWidth={240} maxColumns={3}>
                <TextInput label="Show city (id, optional)" {...field} />
              </Grid>
            </>
          )}
        </Section>
      </Card>
      <FailedReadNotice of={coverage} title="Could not load which rates are missing." />
      {uncovered.length > 0 && (
        <Card>
          <Section title="Missing rates — checkout refuses these deliveries until set">
            <Lines of={uncovered.slice(0, CITIES_NAMED).map(missingWords)} />
          </Section>
        </Card>
      )}
      <RatesInForce of={rates} city={priced} mayChange={mayChange} />
      {mayChange && <RateForm city={priced} assignedCity={assignedCity} />}
      {roles?.some(({ role }) => role === NATIONAL_MANAGER) && <GrantCityRole />}
    </Stack>
  );
}
