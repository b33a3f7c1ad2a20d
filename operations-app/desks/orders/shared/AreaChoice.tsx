import { useQuery } from '@tanstack/react-query';
import { Button, checkConnection, isOnline, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { areaCities, areaWards } from '../queries';

interface Props {
  /** The id of the chosen area; empty for none. */
  value: string;
  onChange: (wardId: string, cityId: string) => void;
  /** Its town or city, for a form that keeps it: where the area comes back, its city must be there too. */
  city?: string;
  label?: string;
  /** Offers "Not now" too. */
  optional?: boolean;
  disabled?: boolean;
}

const emptyWords = ({ isError, isPending }: { isError: boolean; isPending: boolean }) =>
  isError ? 'This list could not be loaded.' : isPending ? 'Loading…' : undefined;

/**
 * Chooses an area by its town or city. The city is only a way there: one that is chosen here takes the
 * area away, and a given area doesn't choose its city.
 */
export function AreaChoice({
  value,
  onChange,
  city,
  label = 'Area',
  optional = false,
  disabled = false,
}: Props) {
  const [chosen, setChosen] = useState('');
  const cityId = city ?? chosen;
  const cities = useQuery(areaCities);
  const wards = useQuery(areaWards(cityId));
  const areas = (wards.data ?? []).map(({ ward_id, name }) => ({ value: ward_id, label: name }));

  const readAgain = () => {
    cities.refetch();
    if (cityId) wards.refetch();
    if (!isOnline()) checkConnection();
  };

  return (
    <Stack gap={2}>
      <ThemedText style={styles.label}>{label}</ThemedText>
      <Select
        label="Town or city"
        searchable
        options={(cities.data ?? []).map(({ city_id, name }) => ({ value: city_id, label: name }))}
        emptyText={emptyWords(cities)}
        value={cityId}
        onValueChange={(next) => {
          setChosen(next);
          onChange('', next);
        }}
        disabled={disabled}
      />
      {cityId !== '' && (
        <Select
          label="Area"
          searchable
          options={optional ? [{ value: '', label: 'Not now' }, ...areas] : areas}
          emptyText={emptyWords(wards)}
          value={value}
          onValueChange={(wardId) => onChange(wardId, cityId)}
          disabled={disabled || wards.isError}
        />
      )}
      {(cities.isError || wards.isError) && (
        <Button
          variant="secondary"
          size="sm"
          disabled={cities.isFetching || wards.isFetching}
          onPress={readAgain}
        >
          Try loading areas again
        </Button>
      )}
    </Stack>
  );
}

const styles = StyleSheet.create({ label: { fontWeight: '600' } });
