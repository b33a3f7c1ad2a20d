import { useQuery } from '@tanstack/react-query';
import { Button, Card, Section, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { adReconciliation } from '../queries';

/** Compares the charges with the payment statement and the balances, whenever somebody asks. */
export function Reconciliation() {
  const check = useQuery(adReconciliation);
  const { data: answer, isFetching } = check;
  return (
    <Card padding="sm">
      <Section title="Reconciliation">
        <Button
          variant="secondary"
          loading={isFetching}
          onPress={() => check.refetch()}
          style={styles.check}
        >
          Check charges against the statement and the balances
        </Button>
        <FailedReadNotice compact of={check} title="The check could not be made." />
        {answer && (
          <Stack gap={1}>
            <ThemedText>
              {`${answer.balanced ? 'Everything agrees.' : 'Gaps found - see the detail below.'} ${JSON.stringify(answer.checked)}`}
            </ThemedText>
            {!answer.balanced && (
              <ThemedText variant="bodySmall" tone="muted" selectable>
                {JSON.stringify(answer)}
              </ThemedText>
            )}
          </Stack>
        )}
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ check: { alignSelf: 'flex-start' } });
