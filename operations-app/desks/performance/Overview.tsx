import { useQuery } from '@tanstack/react-query';
import {
  Grid,
  LoadingSkeleton,
  Screen,
  Select,
  type SelectOption,
  StatCard,
  ThemedText,
  Toolbar,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { AreaExceptionCounts } from '../../api/performance/dashboard';
import { usePlace } from '../../desk-kit/place/usePlace';
import { citiesOf, countries } from '../../desk-kit/read/areas';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../desk-kit/read/useRead';
import { orDash } from '../../desk-kit/words';
import { areaExceptions } from './queries';

const COUNTS: readonly { metric: keyof AreaExceptionCounts['metrics']; label: string }[] = [
  { metric: 'disputedOrderCount', label: 'Disputed orders' },
  { metric: 'heldForInvestigationCount', label: 'Held for investigation' },
  { metric: 'openRefundRequestCount', label: 'Open refund requests' },
  { metric: 'openSupportEscalationCount', label: 'Open support escalations' },
];

function areaLine({ level, name, childCount }: AreaExceptionCounts): string {
  if (level === 'GLOBAL') return `Everything · ${orDash(childCount)} countries`;
  return level === 'COUNTRY' ? `${orDash(name)} · ${orDash(childCount)} cities` : orDash(name);
}

/** The exceptions of the whole platform, of one country or of one city. */
export function Overview() {
  const { params, change } = usePlace('Overview');
  const { countryId = '', cityId = '' } = params;
  const countryList = useQuery(countries);
  const cities = useQuery(citiesOf(countryId));

  const id = cityId || countryId || undefined;
  const level = cityId ? 'CITY' : countryId ? 'COUNTRY' : 'GLOBAL';
  const counts = useRead(areaExceptions(level, id));

  return (
    <Screen title="Overview" subtitle="Exceptions across the platform, a country or a city.">
      <Toolbar>
        <AreaChooser
          id="overview-country"
          label="Country"
          all="All countries"
          areas={countryList.data?.map((country) => ({
            value: country.country_id,
            label: country.name,
          }))}
          chosen={countryId}
          onChoose={(chosen) => change({ countryId: chosen || undefined, cityId: undefined })}
        />
        {countryId !== '' && (
          <AreaChooser
            id="overview-city"
            label="City"
            all="All cities"
            areas={cities.data?.map((city) => ({ value: city.city_id, label: city.name }))}
            chosen={cityId}
            onChoose={(chosen) => change({ cityId: chosen || undefined })}
          />
        )}
      </Toolbar>
      <FailedReadNotice of={countryList} title="Couldn't load the countries" compact />
      <FailedReadNotice of={cities} title="Couldn't load the cities" compact />
      <DeskRead
        of={counts}
        skeleton={<LoadingSkeleton shape="tiles" rows={4} label="Loading the overview" />}
        errorTitle="Couldn't load the overview"
        staleTitle="Couldn't load the overview"
      >
        {(area) => (
          <>
            <ThemedText variant="subheading">{areaLine(area)}</ThemedText>
            <Grid even minColumnWidth={180} maxColumns={4}>
              {COUNTS.map(({ metric, label }) => (
                <Exceptions key={metric} label={label} count={area.metrics[metric]} />
              ))}
            </Grid>
          </>
        )}
      </DeskRead>
    </Screen>
  );
}

interface AreaChooserProps {
  id: string;
  label: string;
  /** What the empty choice is called; it stands first. */
  all: string;
  areas?: SelectOption[];
  chosen: string;
  onChoose: (id: string) => void;
}

const AreaChooser = ({ id, label, all, areas = [], chosen, onChoose }: AreaChooserProps) => (
  <View style={styles.chooser}>
    <Select
      id={id}
      label={label}
      value={chosen}
      options={[{ value: '', label: all }, ...areas]}
      onValueChange={onChoose}
    />
  </View>
);

const Exceptions = ({ label, count }: { label: string; count?: number }) => (
  <StatCard label={label} value={orDash(count)} tone={count ? 'alert' : 'default'} />
);

const styles = StyleSheet.create({ chooser: { flexGrow: 1, flexBasis: 160, maxWidth: 320 } });
