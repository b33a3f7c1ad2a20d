import { useQuery } from '@tanstack/react-query';
import { ListGroup, ListRow } from '@vemora/ui';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { useAppNavigation } from '../../desk-kit/navigation';
import { assignedWork } from './assignedWork';
import { nextHomeTask } from './homeTasks';

interface Props {
  me: WorkforceProfile;
  /** The list is read again every minute, but only while the home is in front. */
  polling: boolean;
}

export function NextTask({ me, polling }: Props) {
  const { linkTo, linkOnTop } = useAppNavigation();
  const work = useQuery({ ...assignedWork(me.operatorId), enabled: polling });
  const { data, isError, fetchStatus } = work;
  const settled = fetchStatus === 'idle' && !isError && data ? data : undefined;
  // Lateness follows the service's clock, not the device's; without it nothing counts as late.
  const task = settled && nextHomeTask(settled.items, me, Date.parse(settled.generated_at ?? ''));

  return (
    <ListGroup title="My next task">
      {fetchStatus === 'paused' && (
        <ListRow title="Connect to the internet to check your work" icon="wifi-off" />
      )}
      {fetchStatus === 'fetching' && <ListRow title="Checking your work…" icon="inbox" />}
      {isError && fetchStatus !== 'fetching' && (
        <ListRow
          title="Could not check your work"
          subtitle="Tap to try again"
          icon="inbox"
          role="button"
          onPress={() => work.refetch()}
        />
      )}
      {task && (
        <ListRow
          title={task.label}
          subtitle={task.overdue ? 'Late — do this now' : 'Open this task'}
          icon="clipboard-check"
          iconTone={task.overdue ? 'alert' : 'default'}
          {...linkOnTop(task.screen, task.params)}
        />
      )}
      {settled && !task && <ListRow title={withoutTask(settled)} icon="check-circle" />}
      <ListRow title="See my work" icon="inbox" {...linkTo('MyWork')} />
    </ListGroup>
  );
}

function withoutTask({ items, partial }: { items: unknown[]; partial?: boolean }): string {
  if (items.length > 0) return 'Open My work to check your tasks';
  return partial ? 'Check your other work areas' : 'No assigned tasks in this list';
}
