import { Button, SearchField, Stack, ThemedText, Toolbar } from '@vemora/ui';
import type { CityZoneReport } from '../../../api/geography/geography';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { LiftRestriction } from './LiftRestriction';
import { restrictionWords } from './RestrictionEditor';
import { useZoneWork, type ZoneWork } from './useZoneWork';
import { WardEntry } from './WardEntry';
import { WholeCityCard } from './WholeCityCard';

interface Props {
  /** The city's id. */
  picked: string;
  notes: readonly string[];
  canRequest: boolean;
}

/** Where deliveries are made in a city, and where not for a while. */
export function CityZones({ picked, notes, canRequest }: Props) {
  const work = useZoneWork(picked);
  const { open } = work;
  return (
    <Stack>
      <Lines variant="bodySmall" tone="muted" of={notes} />
      <DeskRead of={work.zones} compact errorTitle="Could not load wards.">
        {(report) => (
          <Stack>
            <WholeCityCard report={report} work={work} canRequest={canRequest} />
            <Wards report={report} work={work} />
            {report.unavailable.length > 0 && (
              <ThemedText variant="bodySmall" tone="muted">
                {`Not available yet: ${report.unavailable.join('; ')}.`}
              </ThemedText>
            )}
            {open?.mode === 'lift' && (
              <LiftRestriction
                key={open.restriction.restriction_id}
                restriction={open.restriction}
                report={report}
                work={work}
              />
            )}
            <DecisionDialog
              of={work.restrict}
              words={(choice) => restrictionWords(choice, report)}
              onDone={work.close}
            />
          </Stack>
        )}
      </DeskRead>
    </Stack>
  );
}

interface WardsProps {
  report: CityZoneReport;
  work: ZoneWork;
}

function Wards({ report: { zones }, work }: WardsProps) {
  const { values, set } = useForm({ search: '', onlyProblems: false });
  const { search, onlyProblems } = values;
  const { open } = work;
  const workedOn = open && 'wardId' in open ? open.wardId : undefined;
  const shown = zones.filter(
    ({ ward_id, name, gaps }) =>
      // What is drawn or typed there must not go with the next letter of a search.
      ward_id === workedOn ||
      (matchesResolutionSearch(search, name) && (!onlyProblems || gaps.length > 0)),
  );
  return (
    <>
      <Toolbar
        actions={
          <Button chosen={onlyProblems} onPress={() => set({ onlyProblems: !onlyProblems })}>
            {onlyProblems ? 'Show all wards' : 'Show wards with problems'}
          </Button>
        }
      >
        <SearchField
          label="Find ward"
          value={search}
          onChangeText={(text) => set({ search: text })}
        />
      </Toolbar>
      <RecordList
        of={shown}
        rowKey="ward_id"
        empty={{
          icon: 'globe',
          title: zones.length ? 'No ward matches.' : 'This city has no wards yet.',
        }}
      >
        {(ward) => <WardEntry ward={ward} work={work} />}
      </RecordList>
    </>
  );
}
