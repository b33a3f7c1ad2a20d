import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  InlineAlert,
  ListGroup,
  ListRow,
  LoadError,
  LoadingSkeleton,
  Screen,
  spacing,
  ThemedText,
  useIsWide,
} from '@vemora/ui';
import { useState } from 'react';
import { View } from 'react-native';
import { useAppNavigation } from '../../desk-kit/navigation';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { assignedWork } from '../home/assignedWork';
import { hasOwnWork } from '../home/homeEntry';
import { approvalWorkAreas, taskWorkAreas } from '../home/workAreas';
import type { NavItem } from '../navigation/navGroups';
import { type WorkTask, workTasks } from './workTasks';

const TASKS_AT_A_TIME = 25;
/** What a few tasks take. Until they are read, what is below them already stands where it will be. */
const USUAL_HEIGHT = { narrow: 660, wide: 540 };

/** The worker's own tasks across the desks, then the desks where more may wait. */
export function MyWork() {
  const focused = useIsFocused();
  const { query: access, me } = useWorkspaceAccess();
  const allowed = hasOwnWork(me);
  const work = useQuery({ ...assignedWork(me?.operatorId), enabled: allowed && focused });
  const [shown, setShown] = useState(TASKS_AT_A_TIME);
  const usualHeight = useIsWide('medium') ? USUAL_HEIGHT.wide : USUAL_HEIGHT.narrow;
  const [taskHeight = usualHeight, setTaskHeight] = useState<number>();

  const reading = allowed && work.fetchStatus === 'fetching';
  const waiting =
    (allowed && work.fetchStatus === 'paused') || (!access.data && access.fetchStatus === 'paused');
  const settled = allowed && focused && work.fetchStatus === 'idle';
  const answer = settled && !work.isError ? work.data : undefined;
  const tasks = answer ? workTasks(answer, me) : [];
  const offered = tasks.slice(0, shown);

  const approvals = approvalWorkAreas(me);
  const others = taskWorkAreas(me).filter(({ to }) => approvals.every((area) => area.to !== to));

  return (
    <Screen
      title="My work"
      subtitle="Open a task and do what is needed."
      actions={
        <Button
          variant="secondary"
          icon="refresh"
          disabled={!allowed || reading}
          onPress={() => work.refetch()}
        >
          Refresh
        </Button>
      }
    >
      {access.isError && (
        <LoadError
          title="Could not check your access"
          error={access.error}
          onRetry={() => access.refetch()}
          retrying={access.isFetching}
        />
      )}
      <View
        onLayout={({ nativeEvent }) => settled && setTaskHeight(nativeEvent.layout.height)}
        style={[{ gap: spacing(5) }, reading && { minHeight: taskHeight }]}
      >
        {(access.isLoading || reading) && <LoadingSkeleton rows={3} label="Checking your work" />}
        {waiting && (
          <InlineAlert tone="warning">Connect to the internet to check your work.</InlineAlert>
        )}
        {settled && work.isError && (
          <LoadError
            title="Could not load your work"
            error={work.error}
            onRetry={() => work.refetch()}
          />
        )}
        {access.isSuccess && !allowed && (
          <InlineAlert tone="alert">Your work access is not available.</InlineAlert>
        )}
        {answer?.partial && (
          <InlineAlert tone="warning">
            This list is limited. Open your work areas below to check for other tasks.
          </InlineAlert>
        )}
        {answer && tasks.length === 0 && (
          <EmptyState
            icon="check-circle"
            title="No assigned tasks in this list"
            description="Check your other work areas below."
          />
        )}
        <Tasks title="Do these now" tasks={offered.filter((task) => task.overdue)} />
        <Tasks title="Next" tasks={offered.filter((task) => !task.overdue)} />
        {tasks.length > shown && (
          <Button variant="secondary" onPress={() => setShown(shown + TASKS_AT_A_TIME)}>
            Show more tasks
          </Button>
        )}
      </View>
      <Areas title="Review and approve" areas={approvals} />
      <Areas title="Other work to check" areas={others} />
    </Screen>
  );
}

function Tasks({ title, tasks }: { title: string; tasks: WorkTask[] }) {
  const { linkOnTop } = useAppNavigation();
  if (tasks.length === 0) return null;
  return (
    <ListGroup title={title}>
      {tasks.map(({ key, label, about, icon, overdue, screen, params }) => (
        <ListRow
          key={key}
          title={label}
          // An element, because a text would be cut after two lines, and with it the deadline.
          subtitle={
            <ThemedText variant="bodySmall" tone="muted">
              {about}
            </ThemedText>
          }
          icon={icon}
          iconTone={overdue ? 'alert' : 'default'}
          {...linkOnTop(screen, params)}
        />
      ))}
    </ListGroup>
  );
}

function Areas({ title, areas }: { title: string; areas: NavItem[] }) {
  const { linkOnTop } = useAppNavigation();
  if (areas.length === 0) return null;
  return (
    <ListGroup title={title}>
      {areas.map(({ to, label, icon }) => (
        <ListRow key={to} title={label} icon={icon} {...linkOnTop(to)} />
      ))}
    </ListGroup>
  );
}
