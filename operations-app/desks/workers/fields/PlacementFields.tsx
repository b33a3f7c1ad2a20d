import { useQuery } from '@tanstack/react-query';
import { Grid, Select, type SelectOption } from '@vemora/ui';
import { workLabel } from '../../../api/vocabulary';
import type { PlacementLevel, WorkerSummary } from '../../../api/workers/workforce';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import type { Fields } from '../../../desk-kit/form/fields';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { maySetLevel, type Placement, placementLevel } from '../placement';
import { allWorkers } from '../queries';
import { usePlaces } from '../usePlaces';

type Post = Placement & { reportsTo: string };

interface Props {
  me: WorkforceProfile;
  /** Its manager is empty for the signed-in worker. */
  form: Pick<Fields<Post, object>, 'values' | 'choice' | 'set'>;
  cityOptions: readonly SelectOption[];
  /** Who is being placed, and can't report to themselves. */
  excludeOperatorId?: string;
}

/** Where somebody with a title works, and to whom they report. */
export function PlacementFields({ me, form, cityOptions, excludeOperatorId }: Props) {
  const { title, level, cityId, reportsTo } = form.values;
  const { read, wardsOf } = usePlaces(me);
  const workers = useQuery({ ...allWorkers, retry: false });
  const at = placementLevel(title, level);
  const chosen = workers.data?.find(({ operatorId }) => operatorId === reportsTo);
  const managers = (workers.data ?? []).filter(
    ({ operatorId, status }) =>
      status === 'ACTIVE' && operatorId !== excludeOperatorId && operatorId !== me.operatorId,
  );
  return (
    <>
      <FailedReadNotice of={read} compact title="Could not load work areas" />
      <Grid minColumnWidth={220} maxColumns={3}>
        {maySetLevel(me, title) && (
          <Select label="Level" options={levelOptions(me, level)} {...form.choice('level')} />
        )}
        {(at === 'CITY' || at === 'WARD') && (
          <Select
            label="City"
            options={cityOptions}
            {...form.choice('cityId')}
            onValueChange={(next) => form.set({ cityId: next, wardId: '' })}
          />
        )}
        {title === 'WARD_MANAGER' && (
          <Select label="Area" searchable options={wardsOf(cityId)} {...form.choice('wardId')} />
        )}
        <Select
          label="Reports to"
          options={[
            { value: '', label: 'Me' },
            ...managers.map((one) => ({
              value: one.operatorId,
              label: nameAndTitle(one),
            })),
          ]}
          // A manager who has left stays until another one is chosen.
          placeholder={chosen && nameAndTitle(chosen)}
          {...form.choice('reportsTo')}
        />
      </Grid>
    </>
  );
}

const nameAndTitle = ({ name, title }: WorkerSummary): string => joined(name, workLabel(title));

const levelOptions = (me: WorkforceProfile, level: PlacementLevel) => [
  { value: 'CITY' as const, label: 'City' },
  { value: 'COUNTRY' as const, label: 'Country (national)' },
  // Nobody is given it anew, but who has it may keep it.
  ...(me.admin && level === 'PLATFORM'
    ? [{ value: 'PLATFORM' as const, label: 'All countries (existing position)' }]
    : []),
];
