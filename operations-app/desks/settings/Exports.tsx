import { Button, InlineAlert, Row, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { downloadAuditExport, downloadOperationsExport } from '../../api/settings/csvExports';
import { EXPORT_DATASETS, type ExportDataset } from '../../api/vocabulary';
import { kampalaPeriod, validRange } from '../../desk-kit/days';
import { refusalOr } from '../../desk-kit/outcome/failureWords';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { saveCsv } from '../../desk-kit/saveCsv';
import { useWrite } from '../../desk-kit/write/useWrite';

const MOST_DAYS = 366;

/** Tables of a period to download. */
export function Exports() {
  const [{ from, to }, setRange] = useState(() => kampalaPeriod(1));
  const [cityId, setCityId] = useState('');
  const [running, setRunning] = useState<ExportDataset | 'audit'>();
  const exporting = useWrite({
    send: async (table: ExportDataset | 'audit') => {
      const csv =
        table === 'audit'
          ? await downloadAuditExport({ from, to })
          : await downloadOperationsExport(table, { from, to, cityId: cityId.trim() });
      await saveCsv(`vemora-${table}-${from}-to-${to}.csv`, csv);
    },
    done: null,
    failed: refusalOr('The export failed.'),
  });

  const valid = validRange(from, to, MOST_DAYS);
  const exportButton = (table: ExportDataset | 'audit', label: string) => (
    <Button
      key={table}
      variant="secondary"
      icon="download"
      loading={exporting.busy && running === table}
      disabled={!valid || exporting.busy}
      onPress={() => {
        setRunning(table);
        exporting.run(table);
      }}
    >
      {label}
    </Button>
  );

  return (
    <Stack>
      <ThemedText tone="muted">
        Dates are in Africa/Kampala time, inclusive, up to 366 days. Files state currency, timezone,
        date range and export time, carry no customer names, phones or addresses, and every export
        is recorded. City managers export their cities; settlement batches and fees are for
        administrators.
      </ThemedText>
      <TextInput
        label="From (YYYY-MM-DD)"
        value={from}
        onChangeText={(day) => setRange({ from: day, to })}
      />
      <TextInput
        label="To (YYYY-MM-DD)"
        value={to}
        onChangeText={(day) => setRange({ from, to: day })}
      />
      <TextInput
        label="City id (optional)"
        value={cityId}
        onChangeText={setCityId}
        autoCapitalize="none"
        autoCorrect={false}
      />
      {!valid && (
        <InlineAlert tone="alert">Choose valid dates in order, at most 366 days.</InlineAlert>
      )}
      <Row wrap gap={2}>
        {EXPORT_DATASETS.map((dataset) => exportButton(dataset, `Export ${dataset}`))}
        {exportButton('audit', 'Export audit log')}
        <Outcome of={exporting} />
      </Row>
    </Stack>
  );
}
