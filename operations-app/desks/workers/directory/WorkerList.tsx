import {
  Button,
  EmptyState,
  Grid,
  ListRow,
  Row,
  Select,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { workLabel } from '../../../api/vocabulary';
import type { WorkerSummary } from '../../../api/workers/workforce';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { allWorkers } from '../queries';
import { workerMatches, workerStatusLabel } from '../workerRules';
import { StatusBadge } from './StatusBadge';
import { workingArea } from './workingArea';

const ALL = 'all';
const STATUSES = [
  { value: ALL, label: 'All' },
  ...['ACTIVE', 'SUSPENDED', 'REMOVED'].map((value) => ({
    value,
    label: workerStatusLabel(value),
  })),
];

interface Props {
  queue: Queue<NonNullable<AppStackParams['Workers']>>;
}

export function WorkerList({ queue }: Props) {
  const workers = useRead(allWorkers);
  const status = knownChoice(STATUSES, queue.params.status) ?? ALL;
  return (
    <Stack>
      <Grid minColumnWidth={260} maxColumns={2}>
        <TextInput
          label="Find worker by name, job or location"
          icon="search"
          autoCorrect={false}
          value={queue.search.text}
          onChangeText={queue.search.change}
        />
        <Select
          label="Account status"
          options={STATUSES}
          value={status}
          onValueChange={(next) => queue.filter({ status: next === ALL ? undefined : next })}
        />
      </Grid>
      <Row wrap justify="space-between">
        <ThemedText variant="caption" tone="muted">
          Search covers the loaded list (up to 500 workers).
        </ThemedText>
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          disabled={workers.isFetching}
          onPress={() => workers.refetch()}
        >
          Refresh workers
        </Button>
      </Row>
      <DeskRead of={workers} compact errorTitle="Couldn't load workers">
        {(all) => {
          const found = all.filter((one) => workerMatches(one, queue.search.text, status));
          if (!found.length) return <EmptyState icon="users" title="No matching workers" />;
          return (
            <RecordList of={found} rowKey="operatorId">
              {(worker) => <WorkerRow of={worker} linkOf={queue.row} />}
            </RecordList>
          );
        }}
      </DeskRead>
    </Stack>
  );
}

interface RowProps {
  of: WorkerSummary;
  linkOf: Props['queue']['row'];
}

/** It takes only what stays the same while somebody types: then it isn't drawn again. */
const WorkerRow = ({ of: worker, linkOf }: RowProps) => (
  <ListRow
    title={worker.name}
    subtitle={aboutWorker(worker)}
    meta={<StatusBadge status={worker.status} />}
    {...linkOf(worker.operatorId)}
  />
);

const aboutWorker = ({ title, modules, ...place }: WorkerSummary): string =>
  joined(
    workLabel(title),
    place.scopeLevel === 'WARD' && 'Ward',
    workingArea(place),
    `${modules.length} ${modules.length === 1 ? 'module' : 'modules'}`,
  );
