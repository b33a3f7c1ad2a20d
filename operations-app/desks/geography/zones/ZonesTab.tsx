import { EmptyState, Section, Select } from '@vemora/ui';
import { usePartShown } from '../../../desk-kit/layout/inSight';
import { NamedRecord } from '../../../desk-kit/outcome/NamedRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useLast } from '../../../desk-kit/read/useLast';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { CityZones } from './CityZones';

interface Props {
  cities: readonly { city_id: string; name: string }[];
  notes: readonly string[];
  /** The worker may ask for a restriction of the whole city. */
  canRequest: boolean;
}

/** The wards of one city after another. */
export function ZonesTab({ cities, notes, canRequest }: Props) {
  const { params, change } = usePlace('Geography');
  // Out of sight it stays, with what is drawn there, while a country's cities are looked through.
  const chosen = useLast(usePartShown() ? params.cityId : undefined);
  const city = cities.find(({ city_id }) => city_id === chosen) ?? cities[0];
  return (
    <Section title="Wards & delivery areas">
      <Select
        searchable
        label="Choose city"
        options={cities.map(({ city_id, name }) => ({ value: city_id, label: name }))}
        value={city?.city_id}
        onValueChange={(cityId) => change({ cityId })}
      />
      {city ? (
        <NamedRecord key={city.city_id} name={city.name}>
          <RecordId of="City" id={city.city_id} />
          <CityZones picked={city.city_id} notes={notes} canRequest={canRequest} />
        </NamedRecord>
      ) : (
        <EmptyState compact icon="globe" title="No cities in your scope." />
      )}
    </Section>
  );
}
