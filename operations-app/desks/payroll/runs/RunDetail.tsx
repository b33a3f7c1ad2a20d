import { Badge, Card, formatDateTime, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { PayrollOverview, PayrollRun } from '../../../api/payroll/payrollRecords';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { ugx } from '../payrollWords';
import { payrollRun } from '../queries';
import { PaymentCard } from './PaymentCard';
import { PaymentsEditor } from './PaymentsEditor';
import { RunActions } from './RunActions';
import { runRights, runWords } from './runRules';
import { useRunSteps } from './useRunSteps';
import { NO_RUN_WRITES, RunWrites } from './useRunWrite';

interface Props {
  runId: string;
  overview: PayrollOverview;
}

/** One payment run: its terms, its payments, and what the worker may do with it. */
export function RunDetail({ runId, overview }: Props) {
  const { change } = usePlace('Payroll');
  const read = useRead(payrollRun(runId));
  const writes = useState(NO_RUN_WRITES);
  return (
    <>
      <BackButton onPress={() => change({ runId: undefined })}>Back to runs</BackButton>
      <DeskRead of={read} compact errorTitle="Couldn't load the run">
        {(run) => (
          <RunWrites value={writes}>
            <OpenRun of={run} overview={overview} settled={isSettled(read)} />
          </RunWrites>
        )}
      </DeskRead>
    </>
  );
}

interface OpenRunProps {
  of: PayrollRun;
  overview: PayrollOverview;
  /** It shows as it stands at the service now. */
  settled: boolean;
}

function OpenRun({ of: run, overview, settled }: OpenRunProps) {
  const steps = useRunSteps(run);
  const { editPayments } = runRights(run, overview.role);
  const shown = run.payments.filter(
    ({ status }) => run.status !== 'DRAFT' || status !== 'CANCELLED',
  );
  return (
    <>
      <Terms of={run} />
      {editPayments && (
        <PaymentsEditor run={run} workers={overview.workers} onSaved={steps.clear} />
      )}
      <RecordList of={shown} rowKey="paymentId" nameOf={({ workerName }) => workerName ?? 'Worker'}>
        {(payment) => (
          <PaymentCard of={payment} runId={run.runId} finance={overview.role === 'FINANCE'} />
        )}
      </RecordList>
      <RunActions run={run} overview={overview} settled={settled} steps={steps} />
      <History of={run} />
    </>
  );
}

function Terms({ of: run }: { of: PayrollRun }) {
  const name = run.label ?? 'Run';
  usePageTitle({ record: name });
  const unchanged = run.integrity === 'MATCHES';
  return (
    <Card padding="sm">
      <RecordLine
        title={`${name} · ${ugx(run.total)}`}
        mark={<Badge>{runWords(run.status)}</Badge>}
        lines={[
          joined(
            `Prepared by ${run.preparedBy ?? '-'}`,
            run.authorizedBy &&
              `authorized by ${run.authorizedBy} ${run.authorizedAt ? formatDateTime(run.authorizedAt) : ''}`.trim(),
            run.rejectReason && `rejected: ${run.rejectReason}`,
          ),
          run.termsHash &&
            unchanged &&
            `Terms ${run.termsHash.slice(0, 16)}… · unchanged since preparation`,
          'Funding: Vemora-earned revenue only (Paytota). Provider fees are a separate Vemora expense; they never reduce what a worker is paid.',
        ]}
        alerts={[
          run.termsHash &&
            !unchanged &&
            `Terms ${run.termsHash.slice(0, 16)}… · CHANGED since preparation`,
        ]}
      />
    </Card>
  );
}

const History = ({ of: { events = [] } }: { of: PayrollRun }) =>
  events.length > 0 && (
    <Card padding="sm">
      <ThemedText variant="subheading">History</ThemedText>
      {events.map(({ event_id, created_at, action, actor_role, to_status }) => (
        <ThemedText key={event_id} variant="caption" tone="muted">
          {joined(formatDateTime(created_at), action, actor_role)}
          {to_status && ` → ${to_status}`}
        </ThemedText>
      ))}
    </Card>
  );
