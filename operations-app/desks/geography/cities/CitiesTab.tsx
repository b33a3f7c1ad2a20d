import { useQuery } from '@tanstack/react-query';
import { EmptyState, InlineAlert, LoadingSkeleton, Section, Select } from '@vemora/ui';
import { View } from 'react-native';
import type { CityGeoSummary } from '../../../api/geography/geography';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { allCities, countries } from '../../../desk-kit/read/areas';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { AddCountry } from './AddCountry';
import { activationWords } from './activation';
import { CountryCard } from './CountryCard';
import { useActivation } from './useActivation';

interface Props {
  overview: readonly CityGeoSummary[];
  /** The worker looks after every country. */
  platform: boolean;
  /** Otherwise: the countries that the worker may configure. */
  allowedCountries: readonly string[];
}

/** Which countries and cities are open for business, and new ones. */
export function CitiesTab({ overview, platform, allowedCountries }: Props) {
  const { params, change } = usePlace('Geography');
  const countryList = useQuery(countries);
  const cityList = useQuery(allCities);
  const activation = useActivation();

  const reads = [countryList, cityList];
  const reading = reads.some(({ isFetching }) => isFetching);
  const held = useActionsHeld() || reading || activation.country.busy || activation.city.busy;
  const failed = reads.some(({ isError }) => isError);
  const visible = (countryList.data ?? []).filter(
    ({ country_id }) => platform || allowedCountries.includes(country_id),
  );
  const country = visible.find(({ country_id }) => country_id === params.countryId);

  return (
    <Section title="Countries and Cities">
      <InlineAlert>
        Only countries open for business can be chosen during sign-up. A city must pass its launch
        checks before opening.
      </InlineAlert>
      {platform && <AddCountry />}
      <FailedReadNotice
        of={{
          data: countryList.data && cityList.data,
          isError: failed,
          error: countryList.error ?? cityList.error,
          isFetching: reading,
          fetchStatus: reads.some(({ fetchStatus }) => fetchStatus === 'paused')
            ? 'paused'
            : 'idle',
          refetch: () => reads.map(({ refetch }) => refetch()),
        }}
        title="Could not load countries or cities."
        compact
      />
      {!countryList.isError && (
        <Select
          label="Choose country"
          options={visible.map(({ country_id, name }) => ({ value: country_id, label: name }))}
          value={params.countryId}
          onValueChange={(countryId) => change({ countryId, cityId: undefined })}
          emptyText="No country to choose."
        />
      )}
      <Outcome of={activation.country} about={params.countryId ?? ''} />
      <Outcome of={activation.city} about={params.cityId ?? ''} />
      {countryList.isLoading && <LoadingSkeleton />}
      {countryList.data?.length === 0 && !countryList.isError && (
        <EmptyState compact icon="globe" title="No countries configured." />
      )}
      {country && cityList.data && (
        // Only out of sight: what was typed in there is still there after the next reading.
        <View style={{ display: failed ? 'none' : 'contents' }}>
          <CountryCard
            key={country.country_id}
            country={country}
            cities={cityList.data.filter(({ country_id }) => country_id === country.country_id)}
            overview={overview}
            cityId={params.cityId}
            onChooseCity={(cityId) => change({ cityId })}
            activation={activation}
            held={held}
          />
        </View>
      )}
      {/* Side by side, an older refusal would speak against what has gone through since. */}
      <DecisionDialog
        of={activation.country}
        words={activationWords}
        onDone={activation.city.clear}
      />
      <DecisionDialog
        of={activation.city}
        words={activationWords}
        onDone={activation.country.clear}
      />
    </Section>
  );
}
