import { useQuery } from '@tanstack/react-query';
import { Card, InlineAlert, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import type {
  C2cCity,
  C2cCityReadiness,
  C2cSettingsRecord,
} from '../../../api/personalSales/personalSalesSetup';
import { path } from '../../../api/request';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useTypedCity } from '../../pricing/shared/useTypedCity';
import { cityReadiness, salesView } from '../queries';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

const EXPLANATION =
  'Personal sales open automatically when an active city has the required pickup points and C2C delivery rates. Switching off explicitly suspends that city.';

function cityLine({ city_id, name, enabled, mode }: C2cCity): string {
  const state = enabled ? 'Open' : mode === 'SUSPENDED' ? 'Suspended' : 'Not ready';
  return `${name || city_id}: ${state} · ${mode === 'AUTOMATIC' ? 'Automatic' : 'Operations override'}`;
}

/** Where personal sales are open. */
export function Cities({ of: cities }: { of?: readonly C2cCity[] }) {
  const { reason, write } = useSalesWork();
  const { cityId, typedId, field } = useTypedCity();
  const readiness = useQuery(cityReadiness(cityId));
  const change = (enabled: boolean, done: string) => () => ({
    path: path`/operations/c2c/cities/${typedId}`,
    method: 'PUT' as const,
    body: { enabled, note: reason },
    done,
    of: {
      id: typedId,
      name: cities?.find(({ city_id }) => city_id === typedId)?.name || typedId,
    },
    restsOn: asSeen(salesView('CITIES', {}), (record) =>
      (record as C2cSettingsRecord).cities?.find(({ city_id }) => city_id === typedId),
    ),
  });
  return (
    <Card>
      <Stack gap={3}>
        {cities && (
          <Stack gap={1}>
            <RecordList plain of={cities} rowKey="city_id" empty="No cities yet.">
              {(city) => (
                <Row wrap gap={2} lineGap={0}>
                  <ThemedText>{cityLine(city)}</ThemedText>
                  <RecordId of="City" id={city.city_id} />
                </Row>
              )}
            </RecordList>
          </Stack>
        )}
        <TextInput label="City id" {...field} />
        <Note>{EXPLANATION}</Note>
        {cityId !== '' && (
          <FailedReadNotice of={readiness} title="Couldn't check this city" compact />
        )}
        {readiness.data && <Readiness of={readiness.data} />}
        <Row wrap gap={2}>
          <SendButton
            variant="primary"
            ready={typedId !== ''}
            request={change(true, 'Personal sales switched on.')}
          >
            Switch personal sales on
          </SendButton>
          <SendButton
            ready={typedId !== ''}
            request={change(false, 'Personal sales switched off.')}
          >
            Switch off
          </SendButton>
          <Outcome of={write} about={typedId} tone="success" />
        </Row>
      </Stack>
    </Card>
  );
}

/** What a city still lacks. */
function Readiness({ of: city }: { of: C2cCityReadiness }) {
  const { operational_stations: stations, wards_without_station: wards } = city.coverage;
  const { ready, message } = city.delivery_rates;
  const warnings = (texts: readonly string[]) =>
    texts.map((text) => (
      <InlineAlert key={text} tone="warning">
        {text}
      </InlineAlert>
    ));
  return (
    <>
      {warnings(city.availability.blockers)}
      <ThemedText>
        {`Operational PUDO stations: ${stations} · wards without one: ${wards.length}`}
      </ThemedText>
      {warnings(city.setup_warnings)}
      {ready ? (
        <ThemedText>C2C delivery rates: in force.</ThemedText>
      ) : (
        <InlineAlert tone="alert">{message}</InlineAlert>
      )}
    </>
  );
}
