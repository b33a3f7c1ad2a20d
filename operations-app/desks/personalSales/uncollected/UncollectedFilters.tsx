import { Grid, Section, Select, TextInput } from '@vemora/ui';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { optionsOf } from '../../../desk-kit/words';
import { UNCOLLECTED_STATE_LABELS } from './uncollectedWords';

const STATES = [{ value: '', label: 'All open' }, ...optionsOf(UNCOLLECTED_STATE_LABELS)];

const NO_OR_YES = [
  { value: '', label: 'No' },
  { value: 'yes', label: 'Yes' },
];

type Params = NonNullable<AppStackParams['PersonalSales']>;

/** Narrows the parcels that no buyer has collected. */
export function UncollectedFilters({ queue }: { queue: Queue<Params> }) {
  const { params, filter, search } = queue;
  const station = useSearchText(
    params.stationId ?? '',
    (stationId) => filter({ stationId: stationId || undefined }),
    { least: 1 },
  );
  return (
    <Section title="Find">
      <Grid minColumnWidth={150} maxColumns={4} style={{ alignItems: 'flex-end' }}>
        <TextInput
          label="Order number"
          autoCapitalize="characters"
          value={search.text}
          onChangeText={search.change}
          onSubmitEditing={search.submit}
        />
        <Select
          label="State"
          options={STATES}
          value={params.state ?? ''}
          onValueChange={(state) => filter({ state: state || undefined })}
        />
        <Select
          label="Overdue only"
          options={NO_OR_YES}
          value={params.overdue ?? ''}
          onValueChange={(overdue) => filter({ overdue: overdue || undefined })}
        />
        <TextInput
          label="PUDO id (destination or origin)"
          autoCapitalize="none"
          value={station.text}
          onChangeText={station.change}
          onSubmitEditing={station.submit}
        />
      </Grid>
    </Section>
  );
}
