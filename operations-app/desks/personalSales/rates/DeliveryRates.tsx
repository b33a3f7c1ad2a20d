import { Card, Stack, TextInput } from '@vemora/ui';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useTypedCity } from '../../pricing/shared/useTypedCity';
import { cityRates } from '../queries';
import { CheckRoute } from './CheckRoute';
import { CityRates } from './CityRates';
import type { RouteCheck } from './useRouteCheck';

const EXPLANATION =
  'Personal sales use their own delivery rates: a PUDO-to-PUDO transport rate and a C2C delivery commission, set in Delivery rates with channel C2C before the city opens automatically. No B2C or B2B rate is ever used in their place, and both must remain in force. Orders keep the rate they were priced with. Whether the buyer or the seller pays changes who bears the fee, not the fee.';

/** What personal sales pay for deliveries, by city and by route. */
export function DeliveryRates({ routeCheck }: { routeCheck: RouteCheck }) {
  const { cityId, field } = useTypedCity();
  return (
    <Card testID="c2c-delivery-rates">
      <Stack gap={4}>
        <Note>{EXPLANATION}</Note>
        <TextInput label="City id" {...field} />
        {cityId !== '' && <RatesOf cityId={cityId} />}
        <CheckRoute of={routeCheck} />
      </Stack>
    </Card>
  );
}

const RatesOf = ({ cityId }: { cityId: string }) => (
  <DeskRead of={useRead(cityRates(cityId))} errorTitle="Couldn't load the rates of this city">
    {(rates) => <CityRates of={rates} />}
  </DeskRead>
);
