import { Button, errorMessage, Grid, Row, Screen, TextInput } from '@vemora/ui';
import { downloadCompensationCsv } from '../../api/compensation/compensation';
import type { Period } from '../../api/period';
import { day } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useOnceRead } from '../../desk-kit/read/useOnceRead';
import { useRead } from '../../desk-kit/read/useRead';
import { saveCsv } from '../../desk-kit/saveCsv';
import { useWrite } from '../../desk-kit/write/useWrite';
import { PendingFees } from './fees/PendingFees';
import { useFeeEntries } from './fees/useFeeEntries';
import { CompensationFigures } from './figures/CompensationFigures';
import { financeCompensation } from './queries';
import { Reconciliation } from './Reconciliation';

/** What the platform earned, what workers get of it, and what is left. */
export function Compensation() {
  const { params, change } = usePlace('Compensation');
  const filters = useForm(
    { from: params.from ?? '', to: params.to ?? '', cityId: params.cityId ?? '' },
    { kinds: { from: day, to: day } },
  );
  const field = (name: keyof typeof filters.values) => ({
    ...filters.field(name),
    onChangeText: (typed: string) => {
      const text = typed.trim();
      filters.set({ [name]: text });
      change({ [name]: text || undefined });
    },
  });
  const { from, to, cityId } = filters.values;
  // Kept here: the figures around the fees go with every change of the period.
  const fees = useFeeEntries();
  const period = { from, to, cityId: cityId.trim() };
  const orders = useExport('orders', period);
  const rows = useExport('rows', period);
  const figures = useRead(financeCompensation(filters.values));
  const figuresRead = useOnceRead(figures);
  return (
    <Screen
      title="Worker compensation"
      subtitle="Revenue, payment fees, worker compensation and what is left, side by side"
    >
      <Grid minColumnWidth={150} maxColumns={3}>
        <TextInput label="From (YYYY-MM-DD)" {...field('from')} />
        <TextInput label="To (YYYY-MM-DD)" {...field('to')} />
        <TextInput
          label="City id (optional)"
          autoCapitalize="none"
          autoCorrect={false}
          {...field('cityId')}
        />
      </Grid>
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" icon="download" onPress={() => orders.run()}>
          Export per order (CSV)
        </Button>
        <Button variant="secondary" size="sm" icon="download" onPress={() => rows.run()}>
          Export compensation rows (CSV, matches the tiles)
        </Button>
        <Outcome of={[orders, rows]} />
      </Row>
      <DeskRead of={figures} compact errorTitle="Couldn't load compensation">
        {(report) => <CompensationFigures of={report} fees={<PendingFees entries={fees} />} />}
      </DeskRead>
      {figuresRead && <Reconciliation from={from} to={to} />}
    </Screen>
  );
}

/** Each table is a write of its own, so that both can be asked for at once. */
const useExport = (kind: 'orders' | 'rows', period: Period) =>
  useWrite({
    send: async () => {
      const csv = await downloadCompensationCsv(period, kind === 'rows' ? kind : undefined);
      const name = `${kind}-${period.from || 'month'}-to-${period.to || 'today'}`;
      await saveCsv(`vemora-compensation-${name}.csv`, csv);
    },
    done: 'Export ready.',
    failed: (error) => errorMessage(error, 'Export failed.'),
  });
