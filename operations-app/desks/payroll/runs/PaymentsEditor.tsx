import { Button, Card, EmptyState, Row, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { setRunPayments } from '../../../api/payroll/payroll';
import type { PayrollRun, PayrollWorker } from '../../../api/payroll/payrollRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { joined } from '../../../desk-kit/words';
import { orDoubt } from '../../../desk-kit/write/failureWords';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { ugx } from '../payrollWords';
import { amountsOf, payableWorkers } from './editorRules';
import { useRunWrite } from './useRunWrite';

interface Props {
  run: PayrollRun;
  workers: readonly PayrollWorker[];
  /** The run may move on and take this form away. */
  tellAt: OutcomePlace;
}

/** Whom a run pays, and how much. */
export function PaymentsEditor({ run, workers, tellAt }: Props) {
  const form = useForm(amountsOf(run));
  const save = useRunWrite(run.runId, {
    // Also what is held for workers who can't be chosen any more: only the service may drop them.
    send: () =>
      setRunPayments(
        run.runId,
        Object.entries(form.values)
          .map(([operatorId, amount]) => ({ operatorId, amount: amount.trim() }))
          .filter(({ amount }) => amount),
      ),
    failed: orDoubt('The payments were not saved.'),
    tellAt,
  });
  const send = async () => {
    if (await save.run()) form.saved();
  };
  const payable = payableWorkers(workers, run);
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
        <SendForm of={save} label="Save payments" onSend={send}>
          <Stack gap={3}>
            {payable.map(({ operatorId, name, allocatable, destination }) => (
              <Row key={operatorId} wrap gap={2} align="flex-end">
                <ThemedText style={styles.worker}>
                  {joined(name, `up to ${ugx(allocatable)}`, destination?.masked)}
                </ThemedText>
                <View style={styles.amount}>
                  <TextInput
                    label="Amount"
                    accessibilityLabel={`Amount: ${name}`}
                    keyboardType="numeric"
                    {...form.field(operatorId)}
                  />
                </View>
                <Button
                  variant="secondary"
                  style={styles.all}
                  accessibilityLabel={`All owed: ${name}`}
                  onPress={() => form.set({ [operatorId]: allocatable ?? '' })}
                >
                  All owed
                </Button>
              </Row>
            ))}
          </Stack>
        </SendForm>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  worker: { flexGrow: 1, flexShrink: 1, flexBasis: 240, alignSelf: 'center' },
  amount: { width: 160 },
  all: { alignSelf: 'flex-end' },
});
