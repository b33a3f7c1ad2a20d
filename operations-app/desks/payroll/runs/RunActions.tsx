import { Button, Card, Row, Stack } from '@vemora/ui';
import { type PayrollRunAction, runAction } from '../../../api/payroll/payroll';
import type { PayrollOverview, PayrollRun } from '../../../api/payroll/payrollRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Note } from '../../../desk-kit/layout/Note';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ExportPayments } from '../ExportPayments';
import { ugx } from '../payrollWords';
import { payrollRun } from '../queries';
import { useOverviewRead } from '../useOverviewRead';
import { hasExactTerms, preparedPayments, runReviewKey, runRights, runWords } from './runRules';
import { runWriteEnd, useRunWrite } from './useRunWrite';

interface Props {
  run: PayrollRun;
  overview: PayrollOverview;
  /** The run shows as it stands at the service now. */
  settled: boolean;
  /** Amounts were typed that the run doesn't have yet. */
  unsaved: boolean;
}

const DONE: Record<PayrollRunAction, string> = {
  prepare: 'The run is prepared.',
  submit: 'The run was sent to the Country CEO.',
  authorize: 'The run is authorized.',
  reject: 'The run is rejected.',
  execute: 'The payments are on their way.',
  cancel: 'The run is cancelled.',
};

type MoneyDecision = 'authorize' | 'execute';

const WORDS: Record<MoneyDecision, { title: string; confirmLabel: string; does: string }> = {
  authorize: {
    title: 'Authorize these worker payments?',
    confirmLabel: 'Authorize',
    does: 'Authorizes the reviewed terms; Finance executes the authorized payments.',
  },
  execute: {
    title: 'Pay workers now?',
    confirmLabel: 'Pay now',
    does: 'Sends eligible prepared payments under the existing authorization and funding checks.',
  },
};

/** What the worker may do with the whole run. The two steps that move money ask first. */
export function RunActions({ run, overview, settled, unsaved }: Props) {
  const overviewRead = useOverviewRead();
  const reason = useReason(3, run.runId);

  const act = useRunWrite(run.runId, {
    form: reason,
    restsOn: asSeen(payrollRun(run.runId), runReviewKey),
    send: (action: PayrollRunAction, { still }) =>
      runAction(
        run.runId,
        action,
        ['reject', 'cancel'].includes(action) ? { reason: reason.typed } : {},
        still,
      ),
    done: (_, action) => DONE[action],
  });
  const money = useDecision({
    ...runWriteEnd(run.runId),
    read: payrollRun(run.runId),
    besides: [overviewRead],
    see: (now) => ({
      key: runReviewKey(now),
      termsHash: now.termsHash ?? undefined,
      // In words, for the worker who is told of a change.
      status: runWords(now.status),
      total: now.total,
    }),
    send: ({ choice, seen }: { choice: MoneyDecision; seen: { termsHash?: string } }, { still }) =>
      runAction(
        run.runId,
        choice,
        choice === 'authorize' ? { termsHash: seen.termsHash } : {},
        still,
      ),
    // How the payments are made, some of them by hand.
    done: (answer, { choice }) => answer?.messages?.join(' ') || DONE[choice],
  });

  const rights = runRights(run, overview.role);
  const busy = act.busy || money.busy;
  const allowed: Record<MoneyDecision, boolean> = {
    authorize: rights.authorize && hasExactTerms(run),
    execute: rights.pay && overview.switches.payments,
  };
  const chosen = money.opened?.choice;
  const unchanged = money.opened?.standing !== 'changed';
  const count = preparedPayments(run).length;
  const summary = joined(
    run.label ?? 'Payment run',
    ugx(run.total),
    `${count} prepared payment(s)`,
  );

  return (
    <>
      {Object.values(rights).some(Boolean) && (
        <Card padding="sm">
          <Stack gap={3}>
            {(rights.cancel || rights.reject) && (
              <ReasonField of={reason} label="Reason (reject or cancel)" />
            )}
            <Row wrap gap={2} align="flex-start">
              {rights.prepare && (
                <Button disabled={busy || unsaved} onPress={() => act.run('prepare')}>
                  Prepare
                </Button>
              )}
              {rights.submit && (
                <Button disabled={busy || unsaved} onPress={() => act.run('submit')}>
                  Send to the Country CEO
                </Button>
              )}
              {rights.authorize && (
                <Button
                  disabled={busy || !settled || !allowed.authorize}
                  onPress={() => money.open('authorize')}
                >
                  Authorize these exact terms
                </Button>
              )}
              {rights.reject && (
                <Button
                  variant="danger"
                  disabled={busy || !reason.enough}
                  onPress={() => act.run('reject')}
                >
                  Reject
                </Button>
              )}
              {rights.pay && (
                <Button
                  disabled={busy || unsaved || !settled || !allowed.execute}
                  onPress={() => money.open('execute')}
                >
                  Pay now
                </Button>
              )}
              {rights.cancel && (
                <Button
                  variant="secondary"
                  disabled={busy || !reason.enough}
                  onPress={() => act.run('cancel')}
                >
                  Cancel run
                </Button>
              )}
              {rights.export && (
                <ExportPayments
                  label="Export CSV"
                  countryId={overview.country.country_id}
                  runId={run.runId}
                />
              )}
              {unsaved && <Note>Save the payments first.</Note>}
            </Row>
          </Stack>
        </Card>
      )}
      <DecisionDialog
        of={money}
        words={(choice) => ({
          ...WORDS[choice],
          body: unchanged && `${summary}. ${WORDS[choice].does}`,
        })}
        confirmDisabled={!chosen || !allowed[chosen]}
        changed="The payment run changed. Close this review and check the run again."
      />
    </>
  );
}
