import { useQuery } from '@tanstack/react-query';
import { Grid, Select, type SelectOption } from '@vemora/ui';
import { type WorkerTitle, workLabel } from '../../../api/vocabulary';
import type { PlacementLevel, WorkerSummary } from '../../../api/workers/workforce';
import type { WorkforceProfile } from '../../../api/workforceProfile';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { maySetLevel, type Placement, placementLevel } from '../placement';
import { allWorkers } from '../queries';
import { usePlaces } from '../usePlaces';

interface Props {
  me: WorkforceProfile;
  title: WorkerTitle | '';
  level: PlacementLevel;
  setLevel: (level: PlacementLevel) => void;
  cityId: string;
  setCityId: (cityId: string) => void;
  wardId: string;
  setWardId: (wardId: string) => void;
  /** Empty: the signed-in worker. */
  reportsTo: string;
  setReportsTo: (operatorId: string) => void;
  cityOptions: readonly SelectOption[];
  /** Who is being placed, and can't report to themselves. */
  excludeOperatorId?: string;
}

type Values = Placement & { reportsTo: string };

/** A form's own placement as `PlacementFields` takes it. */
export const placementProps = ({
  values: { title, level, cityId, wardId, reportsTo },
  set,
}: {
  values: Values;
  set: (changes: Partial<Values>) => void;
}) => ({
  title,
  level,
  setLevel: (next: PlacementLevel) => set({ level: next }),
  cityId,
  setCityId: (next: string) => set({ cityId: next }),
  wardId,
  setWardId: (next: string) => set({ wardId: next }),
  reportsTo,
  setReportsTo: (next: string) => set({ reportsTo: next }),
});

/** Where somebody with a title works, and to whom they report. */
export function PlacementFields({
  me,
  title,
  level,
  setLevel,
  cityId,
  setCityId,
  wardId,
  setWardId,
  reportsTo,
  setReportsTo,
  cityOptions,
  excludeOperatorId,
}: Props) {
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
          <Select
            label="Level"
            options={levelOptions(me, level)}
            value={level}
            onValueChange={setLevel}
          />
        )}
        {(at === 'CITY' || at === 'WARD') && (
          <Select
            label="City"
            options={cityOptions}
            value={cityId}
            onValueChange={(next) => {
              setCityId(next);
              setWardId('');
            }}
          />
        )}
        {title === 'WARD_MANAGER' && (
          <Select
            label="Area"
            searchable
            options={wardsOf(cityId)}
            value={wardId}
            onValueChange={setWardId}
          />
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
          value={reportsTo}
          onValueChange={setReportsTo}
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
