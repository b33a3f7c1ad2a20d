import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, formatDateTime, ListGroup, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { createPayrollRun } from '../../../api/payroll/payroll';
import type { PayrollOverview, PayrollRunRow } from '../../../api/payroll/payrollRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ugx } from '../payrollWords';
import { payrollRuns } from '../queries';
import { RunDetail } from './RunDetail';
import { runWords } from './runRules';

const newKey = () => `ui:${Date.now()}:${Math.random().toString(36).slice(2)}`;

/** The payment runs of a country, or the open one. */
export function Runs({ overview }: { overview: PayrollOverview }) {
  const { params, open } = usePlace('Payroll');
  const countryId = overview.country.country_id;
  const form = useForm({ label: '' });
  // The same until a run was made, so that a second try after a lost answer makes no second run.
  const [idempotencyKey, setKey] = useState(newKey);
  const create = useWrite({
    send: async () => {
      const { label } = form.values;
      const made = await createPayrollRun({ countryId, label, idempotencyKey });
      setKey(newKey());
      return made;
    },
    failed: refusalOr(
      'Creation could not be confirmed. Check the existing runs or retry this same draft.',
    ),
    refresh: ['payroll-runs'],
  });
  const send = async () => {
    const made = await create.run();
    if (!made) return;
    form.reset();
    open({ countryId, runId: made.answer.runId });
  };

  if (params.runId) {
    return <RunDetail key={params.runId} runId={params.runId} overview={overview} />;
  }
  return (
    <>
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
    </>
  );
}

const RunList = ({ countryId }: { countryId: string }) => (
  <DeskRead
    of={useQuery(payrollRuns(countryId))}
    compact
    errorTitle="Couldn't load runs"
    empty={{
      icon: 'wallet',
      title: 'No payment run yet',
      description: 'Finance creates a run, the Country CEO authorizes it.',
    }}
  >
    {(runs) => (
      <ListGroup>
        {runs.map((run) => (
          <ListEntry key={run.runId}>
            <RunRow of={run} countryId={countryId} />
          </ListEntry>
        ))}
      </ListGroup>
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
        <Button variant="secondary" size="sm" {...linkTo({ countryId, runId: run.runId })}>
          Open
        </Button>
      }
    />
  );
}
