import { Badge, Button, Card, formatDateTime, Section, Stack, TextInput } from '@vemora/ui';
import { createPayrollRun } from '../../../api/payroll/payroll';
import type { PayrollOverview, PayrollRunRow } from '../../../api/payroll/payrollRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { firstEight } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ugx } from '../payrollWords';
import { payrollRuns } from '../queries';
import { RunDetail } from './RunDetail';
import { runWords } from './runRules';

/** The payment runs of a country, or the open one. */
export function Runs({ overview }: { overview: PayrollOverview }) {
  const { params, open } = usePlace('Payroll');
  const countryId = overview.country.country_id;
  const form = useForm({ label: '' }, { once: true });
  const create = useWrite({
    form,
    send: (_, { key }) =>
      createPayrollRun({ countryId, label: form.values.label, idempotencyKey: `ui:${key}` }),
    done: ({ runId }) => `The run ${form.values.label || firstEight(runId)} is created.`,
    failed: refusalOr(
      'Creation could not be confirmed. Check the existing runs or retry this same draft.',
    ),
    refresh: ['payroll-runs'],
  });
  const send = async () => {
    const made = await create.run();
    if (made) open({ countryId, runId: made.answer.runId });
    return made;
  };

  return (
    <ListOrRecord
      opened={params.runId}
      list={
        <Stack gap={5}>
          {overview.role === 'FINANCE' && (
            <Card>
              <Section
                title="New payment run"
                description="Create one whenever workers should be paid: weekly, every 10 or 14 days, twice a month, monthly or any day. A worker can be in several runs."
              >
                <SendForm of={create} label="Create run" onSend={send}>
                  <TextInput label="Name (optional)" {...form.field('label')} />
                </SendForm>
              </Section>
            </Card>
          )}
          <RunList countryId={countryId} />
        </Stack>
      }
    >
      {params.runId && (
        <Stack gap={5}>
          <RunDetail runId={params.runId} overview={overview} />
        </Stack>
      )}
    </ListOrRecord>
  );
}

const RunList = ({ countryId }: { countryId: string }) => (
  <DeskRead of={useRead(payrollRuns(countryId))} compact errorTitle="Couldn't load runs">
    {(runs) => (
      <RecordList
        of={runs}
        rowKey="runId"
        empty={{
          icon: 'wallet',
          title: 'No payment run yet',
          description: 'Finance creates a run, the Country CEO authorizes it.',
        }}
      >
        {(run) => (
          <ListEntry>
            <RunRow of={run} countryId={countryId} />
          </ListEntry>
        )}
      </RecordList>
    )}
  </DeskRead>
);

const TONES: Partial<Record<string, 'healthy' | 'warning'>> = {
  COMPLETED: 'healthy',
  PENDING_AUTHORIZATION: 'warning',
};

function RunRow({ of: run, countryId }: { of: PayrollRunRow; countryId: string }) {
  const { linkTo } = usePlace('Payroll');
  const count = run.payments.filter(({ status }) => status !== 'CANCELLED').length;
  return (
    <RecordLine
      title={`${run.label ?? 'Run'} · ${ugx(run.total)}`}
      mark={<Badge tone={TONES[run.status] ?? 'neutral'}>{runWords(run.status)}</Badge>}
      lines={[`${count} payment(s) · created ${formatDateTime(run.createdAt)}`]}
      actions={
        <Button
          variant="secondary"
          size="sm"
          accessibilityLabel={`Open ${run.label ?? 'run'}`}
          {...linkTo({ countryId, runId: run.runId })}
        >
          Open
        </Button>
      }
    />
  );
}
