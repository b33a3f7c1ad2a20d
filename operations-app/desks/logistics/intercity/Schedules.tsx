import { Badge, TextInput } from '@vemora/ui';
import { Fragment } from 'react';
import {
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
import { OutcomeInSight } from '../../../desk-kit/write/OutcomeInSight';
import { ActionForm } from '../ActionForm';
import { intercitySchedules } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { NewSchedule } from './NewSchedule';
import { scheduleLine, scheduleTitle, scheduleTone, statusChanges } from './scheduleWords';

interface Change {
  scheduleId: string;
  status: ScheduleStatus;
}

/** The departures between cities, and the way to add one. */
export function Schedules() {
  const read = useRead(intercitySchedules);
  /** By the schedule's id. */
  const reasons = useForm<Record<string, string>>({});
  const turn = useLogisticsWrite<Change, StillSo>({
    send: ({ scheduleId, status }, { still }) =>
      setIntercityScheduleStatus(
        scheduleId,
        { status, reason: reasons.values[scheduleId] ?? '' },
        still,
      ),
    restsOn: asSeen(intercitySchedules, (schedules, { scheduleId }) =>
      schedules.find(({ schedule_id }) => schedule_id === scheduleId),
    ),
    done: 'Schedule updated. Affected parcels moved to the queue.',
  });
  const run = async (change: Change) => {
    if (await turn.run(change)) reasons.set({ [change.scheduleId]: '' });
  };
  return (
    <>
      <DeskRead of={read} compact errorTitle="Couldn't load schedules" skeleton={<Fragment />}>
        {(schedules) => (
          <RecordList
            of={schedules}
            rowKey="schedule_id"
            empty={{ icon: 'calendar', title: 'No intercity schedules yet.' }}
          >
            {(schedule) => {
              const { schedule_id: scheduleId, status } = schedule;
              return (
                <ListEntry>
                  <RecordLine
                    title={scheduleTitle(schedule)}
                    mark={<Badge tone={scheduleTone(status)}>{lowerCode(status)}</Badge>}
                    lines={[scheduleLine(schedule)]}
                  />
                  <ActionForm
                    actions={statusChanges(status).map((change) => ({
                      label: change.label,
                      variant: change.variant,
                      disabled: turn.busy || !reasons.values[scheduleId]?.trim(),
                      onPress: () => run({ scheduleId, status: change.status }),
                    }))}
                  >
                    <TextInput
                      label="Reason for changing this schedule"
                      {...reasons.field(scheduleId)}
                    />
                  </ActionForm>
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
      <OutcomeInSight of={turn} />
      <NewSchedule />
    </>
  );
}
