import { Button, Card, InlineAlert, Row, Stack } from '@vemora/ui';
import { useState } from 'react';
import {
  type PayrollRunAction,
  type PayrollRunActionBody,
  runAction,
} from '../../../api/payroll/payroll';
import type { PayrollOverview, PayrollRun } from '../../../api/payroll/payrollRecords';
import type { StillSo } from '../../../api/request';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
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
  /** The turn of the latest step on its payments: what was told before is over. */
  stepped: number;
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
export function RunActions({ run, overview, settled, stepped }: Props) {
  const overviewRead = useOverviewRead();
  const reason = useReason(3);
  const [messages, setMessages] = useState<readonly string[]>([]);
  const send = async (action: PayrollRunAction, body: PayrollRunActionBody, still: StillSo) => {
    const answer = await runAction(run.runId, action, body, still);
    setMessages(answer?.messages ?? []);
  };

  const act = useRunWrite(run.runId, {
    form: reason,
    restsOn: asSeen(payrollRun(run.runId), runReviewKey),
    of: run.runId,
    send: (action: PayrollRunAction, { still }) =>
      send(action, ['reject', 'cancel'].includes(action) ? { reason: reason.typed } : {}, still),
    done: (_, action) => DONE[action],
  });
  const money = useDecision({
    form: reason,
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
    of: run.runId,
    send: ({ choice, seen }: { choice: MoneyDecision; seen: { termsHash?: string } }, { still }) =>
      send(choice, choice === 'authorize' ? { termsHash: seen.termsHash } : {}, still),
    done: (_, { choice }) => DONE[choice],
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
      {messages.map((message) => (
        <InlineAlert key={message}>{message}</InlineAlert>
      ))}
      <Outcome of={[act, money].filter(({ outcome }) => (outcome?.turn ?? 0) > stepped)} />
      {Object.values(rights).some(Boolean) && (
        <Card padding="sm">
          <Stack gap={3}>
            {(rights.cancel || rights.reject) && (
              <ReasonField of={reason} label="Reason (reject or cancel)" editable={!busy} />
            )}
            <Row wrap gap={2} align="flex-start">
              {rights.prepare && (
                <Button disabled={busy} onPress={() => act.run('prepare')}>
                  Prepare
                </Button>
              )}
              {rights.submit && (
                <Button disabled={busy} onPress={() => act.run('submit')}>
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
                  disabled={busy || !settled || !allowed.execute}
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
