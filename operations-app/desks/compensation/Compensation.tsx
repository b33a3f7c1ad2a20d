import { useQuery } from '@tanstack/react-query';
import { Button, Grid, Row, Screen, TextInput } from '@vemora/ui';
import { downloadCompensationCsv } from '../../api/compensation/compensation';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { saveCsv } from '../../desk-kit/saveCsv';
import { messageOr } from '../../desk-kit/write/failureWords';
import { Outcome } from '../../desk-kit/write/Outcome';
import { useWrite } from '../../desk-kit/write/useWrite';
import { PendingFees } from './fees/PendingFees';
import { useFeeEntries } from './fees/useFeeEntries';
import { CompensationFigures } from './figures/CompensationFigures';
import { financeCompensation } from './queries';
import { Reconciliation } from './Reconciliation';

/** What the platform earned, what workers get of it, and what is left. */
export function Compensation() {
  const filters = useForm({ from: '', to: '', cityId: '' });
  const { from, to, cityId } = filters.values;
  // Kept here: the figures around the fees go with every change of the period.
  const fees = useFeeEntries();
  const exportCsv = useWrite({
    send: async (kind: 'orders' | 'rows') => {
      const csv = await downloadCompensationCsv(
        { from, to, cityId: cityId.trim() },
        kind === 'rows' ? kind : undefined,
      );
      const name = `${kind}-${from || 'month'}-to-${to || 'today'}`;
      await saveCsv(`vemora-compensation-${name}.csv`, csv);
    },
    done: 'Export ready.',
    failed: messageOr('Export failed.'),
  });
  return (
    <Screen
      title="Worker compensation"
      subtitle="Revenue, payment fees, worker compensation and what is left, side by side"
    >
      <Grid minColumnWidth={150} maxColumns={3}>
        <TextInput label="From (YYYY-MM-DD)" {...filters.field('from')} />
        <TextInput label="To (YYYY-MM-DD)" {...filters.field('to')} />
        <TextInput
          label="City id (optional)"
          autoCapitalize="none"
          autoCorrect={false}
          {...filters.field('cityId')}
        />
      </Grid>
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          icon="download"
          onPress={() => exportCsv.run('orders')}
        >
          Export per order (CSV)
        </Button>
        <Button variant="secondary" size="sm" icon="download" onPress={() => exportCsv.run('rows')}>
          Export compensation rows (CSV, matches the tiles)
        </Button>
      </Row>
      <Outcome of={exportCsv} />
      <DeskRead
        of={useQuery(financeCompensation(filters.values))}
        compact
        errorTitle="Couldn't load compensation"
        afterFailure="goes, also offline"
      >
        {(report) => <CompensationFigures of={report} fees={<PendingFees entries={fees} />} />}
      </DeskRead>
      <Reconciliation from={from} to={to} />
    </Screen>
  );
}
