import { amount, capitals, recordId } from '../../../desk-kit/form/kinds';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { exactly, orElse, type ToolAction } from '../../../desk-kit/tools/tool';
import { useToolForm } from '../../../desk-kit/tools/useToolForm';
import { useTools } from '../../../desk-kit/tools/useTools';

const KINDS = {
  scheduleId: recordId,
  milestone: capitals,
  delayMinutes: amount,
  reasonCode: capitals,
};

const RECORD: ToolAction = {
  label: 'Record delay',
  variant: 'primary',
  needs: ['scheduleId', 'departureDate', 'milestone', 'delayMinutes'],
  path: '/operations/transport-delays',
  body: {
    scheduleId: exactly('scheduleId'),
    departureDate: exactly('departureDate'),
    milestone: exactly('milestone'),
    delayMinutes: 'delayMinutes',
    reasonCode: orElse('reasonCode', null),
    reasonDetails: exactly('reasonDetails'),
  },
};

/** @param causes Those that a delay may have, once they are known. */
export function RecordDelay({ causes = [] }: { causes?: readonly string[] }) {
  const tools = useTools({ ids: 't156-delay-', refresh: ['ops0156-transport'] });
  const form = useToolForm(KINDS, {
    start: { milestone: 'DEPARTURE' },
    once: ['reasonCode', 'reasonDetails'],
  });
  return (
    <ToolFields
      of={{ ...tools, form }}
      fields={{
        scheduleId: 'Schedule ID',
        departureDate: 'Departure date (YYYY-MM-DD)',
        milestone: 'DEPARTURE or ARRIVAL',
        delayMinutes: 'Expected lateness (minutes)',
        reasonCode: `Cause, only if known (${causes.join(', ')})`,
        reasonDetails: 'Details',
      }}
      actions={[RECORD]}
    />
  );
}
