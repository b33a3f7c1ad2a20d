import { Button, Card, EmptyState, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { setRunPayments } from '../../../api/payroll/payroll';
import type { PayrollRun, PayrollWorker } from '../../../api/payroll/payrollRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ugx } from '../payrollWords';
import { payrollRun } from '../queries';
import { allOwed, amountsOf, payableWorkers } from './editorRules';
import { mustBeSaved } from './runRules';
import { useRunBusy, useRunWrite } from './useRunWrite';

interface Props {
  run: PayrollRun;
  workers: readonly PayrollWorker[];
  onSaved: () => void;
}

/** Whom a run pays, and how much. */
export function PaymentsEditor({ run, workers, onSaved }: Props) {
  const payable = payableWorkers(workers, run);
  const blank = Object.fromEntries(payable.map(({ operatorId }) => [operatorId, '']));
  /** By the worker's id. */
  const amounts = { ...blank, ...amountsOf(run) };
  const form = useForm(amounts, { of: run.runId });
  /** Their row has gone, with the amount that was typed there. */
  const dropped = workers.filter(
    ({ operatorId }) => !(operatorId in amounts) && form.unsaved[operatorId]?.trim(),
  );
  const save = useRunWrite(run.runId, {
    form,
    restsOn: asSeen(payrollRun(run.runId), (now) => ({
      key: JSON.stringify(amountsOf(now)),
      // In words, for the worker who is told of a change.
      total: now.total,
    })),
    // Also what is held for workers who can't be chosen any more: only the service may drop them.
    send: (_, { still }) =>
      setRunPayments(
        run.runId,
        Object.entries(form.values)
          .filter(([operatorId]) => operatorId in amounts)
          .map(([operatorId, amount]) => ({ operatorId, amount: amount.trim() }))
          .filter(({ amount }) => amount),
        still,
      ),
    done: () =>
      dropped.length === 0
        ? 'The payments are saved.'
        : {
            warning: `The payments are saved, without those who can't be paid now: ${dropped.map(({ name }) => name).join(', ')}.`,
          },
    failed: orDoubt('The payments were not saved.'),
  });
  const busy = useRunBusy(save.busy);
  useRunBusy(form.changed, 'unsaved');
  return (
    <Card>
      <Section
        title="Who is paid, and how much"
        description="Leave empty to leave a worker out. The amount can be all they are owed or a part; it is taken from their oldest unpaid months first. Mobile money is paid in whole shillings. Changing anything after preparation needs a new authorization."
      >
        {payable.length === 0 && (
          <EmptyState
            compact
            icon="users"
            title="Nobody can be paid now"
            description="A worker needs a closed month with money owed and payment details Finance has verified."
          />
        )}
        <SendForm
          of={{ ...save, busy }}
          form={{ ...form, isSent: form.isSent && !mustBeSaved(run) }}
          label="Save payments"
          onSend={async () => (await save.run()) && onSaved()}
        >
          <Stack gap={2} style={styles.lines}>
            {payable.length > 0 && (
              <Row gap={2} justify="flex-end">
                {/* Each field says it by itself to those who don't see the column. */}
                <ThemedText variant="label" aria-hidden style={styles.amount}>
                  Amount
                </ThemedText>
                <View style={styles.all} />
              </Row>
            )}
            {payable.map((worker) => {
              const { operatorId, name, destination } = worker;
              return (
                <Row key={operatorId} wrap gap={2} lineGap={0}>
                  <ThemedText style={styles.worker}>
                    {joined(
                      name,
                      `up to ${ugx(allOwed(worker, run) || undefined)}`,
                      destination?.masked,
                    )}
                  </ThemedText>
                  <Row gap={2} style={styles.entry}>
                    <View style={styles.amount}>
                      <TextInput
                        accessibilityLabel={`Amount: ${name}`}
                        keyboardType="numeric"
                        {...form.field(operatorId)}
                      />
                    </View>
                    <Button
                      variant="secondary"
                      size="sm"
                      style={styles.all}
                      disabled={save.busy}
                      accessibilityLabel={`All owed: ${name}`}
                      onPress={() => form.fill({ [operatorId]: allOwed(worker, run) })}
                    >
                      All owed
                    </Button>
                  </Row>
                </Row>
              );
            })}
          </Stack>
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  // On a wide screen the eye would slip into another worker's line.
  lines: { maxWidth: 680 },
  worker: { flexGrow: 1, flexShrink: 1, flexBasis: 240 },
  // On a phone, too, the amounts stand below each other.
  entry: { marginLeft: 'auto' },
  amount: { width: 140 },
  all: { minWidth: 96 },
});
