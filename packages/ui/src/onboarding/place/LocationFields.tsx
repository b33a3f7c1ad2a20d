import { useEffect } from 'react';
import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { selectField } from '../form/boundFields';
import { type FormFields, strings, textOf, toggled } from '../form/formValues';

interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'countries' | 'cities' | 'wards'>;
  /** Several areas of one town instead of one. */
  multiWard?: boolean;
  testID?: string;
  /** Asks for the country only where there is a choice. */
  hideSingleCountry?: boolean;
}

const asChoices = (places: readonly { id: string; name: string }[]) =>
  places.map(({ id, name }) => ({ value: id, label: name }));

/** Country, town and area, each from those of the one before. */
export function LocationFields({
  options: { countries, cities, wards },
  values,
  set,
  multiWard = false,
  testID = 'loc',
  hideSingleCountry = true,
}: Props) {
  const form = { values, set };
  const countryId = textOf(values.countryId);
  const cityId = textOf(values.cityId);
  const townChoices = asChoices(cities.filter((city) => textOf(city.countryId) === countryId));
  const areas = wards.filter((ward) => textOf(ward.cityId) === cityId);

  const onlyCountry = countries.length === 1 ? countries[0]?.id : undefined;
  useEffect(() => {
    if (onlyCountry !== undefined && countryId === '') set('countryId', onlyCountry);
  }, [onlyCountry, countryId, set]);

  const clearAreas = () => (multiWard ? set('serviceWardIds', []) : set('wardId', ''));

  return (
    <Stack gap={3}>
      {!(hideSingleCountry && onlyCountry && ['', onlyCountry].includes(countryId)) && (
        <Select
          label="Country"
          {...selectField(form, 'countryId', asChoices(countries))}
          onValueChange={(country) => {
            set('countryId', country);
            set('cityId', '');
            clearAreas();
          }}
          testID={`${testID}-country`}
        />
      )}
      {countryId !== '' && townChoices.length === 0 && (
        <InlineAlert>Vemora is not available here yet.</InlineAlert>
      )}
      {countryId !== '' && townChoices.length > 0 && (
        <Select
          label="City or town"
          searchable
          {...selectField(form, 'cityId', townChoices)}
          onValueChange={(city) => {
            set('cityId', city);
            clearAreas();
          }}
          testID={`${testID}-city`}
        />
      )}
      {cityId !== '' && areas.length === 0 && (
        <InlineAlert>No areas are available in this town yet.</InlineAlert>
      )}
      {cityId !== '' && areas.length > 0 && !multiWard && (
        <Select
          label="Area"
          searchable
          {...selectField(form, 'wardId', asChoices(areas))}
          testID={`${testID}-ward`}
        />
      )}
      {cityId !== '' && areas.length > 0 && multiWard && (
        <ServiceAreas {...form} areas={areas} testID={testID} />
      )}
    </Stack>
  );
}

interface AreasProps extends FormFields {
  areas: readonly { id: string; name: string }[];
  testID: string;
}

/** The areas of a town in which somebody works, in the order in which they were chosen. */
function ServiceAreas({ values, set, areas, testID }: AreasProps) {
  const chosen = strings(values.serviceWardIds);
  return (
    <Stack gap={2} testID={`${testID}-wards`}>
      <ThemedText variant="label">Areas where you work</ThemedText>
      <Row wrap gap={2}>
        {areas.map(({ id, name }) => {
          const isChosen = chosen.includes(id);
          return (
            <Button
              key={id}
              size="sm"
              variant={isChosen ? 'primary' : 'secondary'}
              accessibilityLabel={isChosen ? `${name}, selected` : name}
              onPress={() => set('serviceWardIds', toggled(chosen, id))}
              testID={`${testID}-ward-${id}`}
            >
              {name}
            </Button>
          );
        })}
      </Row>
    </Stack>
  );
}
