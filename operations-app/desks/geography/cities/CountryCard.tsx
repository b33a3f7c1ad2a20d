import { Badge, Card, Row, Section, Select, ThemedText } from '@vemora/ui';
import type { CityGeoSummary, CityRow, CountryRow } from '../../../api/geography/geography';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { joined } from '../../../desk-kit/words';
import { ActivationButtons } from './ActivationButtons';
import { AddCity } from './AddCity';
import { activationLabel, activationTone } from './activation';
import { CityPart } from './CityPart';
import type { useActivation } from './useActivation';

interface Props {
  country: CountryRow;
  cities: readonly CityRow[];
  overview: readonly CityGeoSummary[];
  cityId?: string;
  onChooseCity: (cityId: string) => void;
  activation: ReturnType<typeof useActivation>;
  /** Nothing can be opened or closed now. */
  held: boolean;
}

/** One country, with the city that is looked at. */
export function CountryCard({
  country: { country_id: id, name, currency, timezone, activation_status: status },
  cities,
  overview,
  cityId,
  onChooseCity,
  activation,
  held,
}: Props) {
  const city = cities.find(({ city_id }) => city_id === cityId);
  return (
    <Card>
      <Section
        title={name}
        meta={<Badge tone={activationTone(status)}>{activationLabel(status)}</Badge>}
      >
        <ThemedText variant="bodySmall" tone="muted">
          {joined(currency, timezone)}
        </ThemedText>
        <RecordId of="Country" id={id} />
        <Row wrap gap={2}>
          <ActivationButtons
            status={status}
            busy={held}
            onPick={(next) => activation.country.open({ kind: 'country', id, name, status, next })}
          />
          <AddCity countryId={id} countryName={name} />
        </Row>
        <Select
          label="Choose city"
          options={cities.map((one) => ({ value: one.city_id, label: one.name }))}
          value={cityId}
          onValueChange={onChooseCity}
          emptyText={`${name} has no cities yet.`}
        />
        {city && (
          <CityPart
            key={city.city_id}
            city={city}
            counts={overview.find(({ city_id }) => city_id === city.city_id)}
            activation={activation.city}
            held={held}
          />
        )}
      </Section>
    </Card>
  );
}
