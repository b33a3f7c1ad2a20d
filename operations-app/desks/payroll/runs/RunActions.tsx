import { Button, Card, InlineAlert, Row, Stack } from '@vemora/ui';
import { useContext } from 'react';
import type { PayrollOverview, PayrollRun } from '../../../api/payroll/payrollRecords';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { latest } from '../../../desk-kit/outcome/outcome';
import { joined } from '../../../desk-kit/words';
import { ExportPayments } from '../ExportPayments';
import { ugx } from '../payrollWords';
import { hasExactTerms, mustBeSaved, preparedPayments, runRights } from './runRules';
import type { MoneyDecision, RunSteps } from './useRunSteps';
import { RunWrites, useRunBusy } from './useRunWrite';

interface Props {
  run: PayrollRun;
  overview: PayrollOverview;
  /** The run shows as it stands at the service now. */
  settled: boolean;
  steps: RunSteps;
}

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
export function RunActions({ run, overview, settled, steps }: Props) {
  const { act, money, reason, messages } = steps;
  const rights = runRights(run, overview.role);
  const busy = useRunBusy(act.busy || money.busy);
  // It would go on with other amounts than those in the fields, or with terms that nobody can authorize.
  const mustSave = useContext(RunWrites)[0].unsaved > 0 || mustBeSaved(run);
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
              {/* Not even off while a write runs: another button takes the place, and a second press would be for that. */}
              {!busy && rights.prepare && !mustSave && (
                <Button onPress={() => act.run('prepare')}>Prepare</Button>
              )}
              {!busy && rights.submit && !mustSave && (
                <Button onPress={() => act.run('submit')}>Send to the Country CEO</Button>
              )}
              {!busy && mustSave && (rights.prepare || rights.submit) && (
                <Note>Save the payments first.</Note>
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
      {/* They say what became of the money, also while a later step runs and once that is refused. */}
      {messages && latest(act.outcome, money.outcome)?.text !== messages && (
        <InlineAlert>{messages}</InlineAlert>
      )}
      <Outcome of={[act, money]} />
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
