import { Badge, TextInput } from '@vemora/ui';
import { Fragment } from 'react';
import {
  type IntercitySchedule,
  type ScheduleStatus,
  setIntercityScheduleStatus,
} from '../../../api/logistics/intercityDepartures';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Write } from '../../../desk-kit/write/useWrite';
import { ActionForm } from '../ActionForm';
import { intercitySchedules } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { NewSchedule } from './NewSchedule';
import { scheduleLine, scheduleTitle, scheduleTone, statusChanges } from './scheduleWords';

interface Change {
  scheduleId: string;
  status: ScheduleStatus;
  reason: string;
}

/** The departures between cities, and the way to add one. */
export function Schedules() {
  const read = useRead(intercitySchedules);
  const turn = useLogisticsWrite<Change, StillSo>({
    send: ({ scheduleId, status, reason }, { still }) =>
      setIntercityScheduleStatus(scheduleId, { status, reason }, still),
    restsOn: asSeen(intercitySchedules, (schedules, { scheduleId }) =>
      schedules.find(({ schedule_id }) => schedule_id === scheduleId),
    ),
    done: 'Schedule updated. Affected parcels moved to the queue.',
  });
  return (
    <>
      <DeskRead of={read} compact errorTitle="Couldn't load schedules" skeleton={<Fragment />}>
        {(schedules) => (
          <RecordList
            of={schedules}
            rowKey="schedule_id"
            empty={{ icon: 'calendar', title: 'No intercity schedules yet.' }}
          >
            {(schedule) => <Schedule of={schedule} turn={turn} />}
          </RecordList>
        )}
      </DeskRead>
      <NewSchedule />
    </>
  );
}

interface ScheduleProps {
  of: IntercitySchedule;
  turn: Write<unknown, Change>;
}

function Schedule({ of: schedule, turn }: ScheduleProps) {
  const { schedule_id: scheduleId, status } = schedule;
  const title = scheduleTitle(schedule);
  const form = useForm({ reason: '' }, { of: { id: scheduleId, name: title }, once: true });
  const { reason } = form.values;
  const change = turn.with({ form });
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<Badge tone={scheduleTone(status)}>{lowerCode(status)}</Badge>}
        lines={[scheduleLine(schedule)]}
      />
      <ActionForm
        of={change}
        actions={statusChanges(status).map((next) => ({
          label: next.label,
          variant: next.variant,
          disabled: turn.busy || !reason.trim(),
          onPress: () => change.run({ scheduleId, status: next.status, reason }),
        }))}
      >
        <TextInput label="Reason for changing this schedule" {...form.field('reason')} />
      </ActionForm>
    </ListEntry>
  );
}
