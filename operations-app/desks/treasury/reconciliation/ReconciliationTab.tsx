import { Card, Grid, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { CountryEvidence } from './CountryEvidence';
import { Discrepancies } from './Discrepancies';
import { StatementLines } from './StatementLines';
import { useReconciliationWrite } from './useReconciliationWrite';

interface Props {
  country: TreasuryCountry;
  keepAt: OutcomePlace;
}

/** Ties the statements of banks and providers to the transfers. */
export function ReconciliationTab({ country, keepAt }: Props) {
  const write = useReconciliationWrite(keepAt);
  return (
    <>
      {!write.toldAt && <Outcome of={write} />}
      <StatementImport />
      <StatementLines country={country} write={write} />
      <Discrepancies countryId={country.country_id} write={write} />
      <CountryEvidence countryId={country.country_id} write={write} />
    </>
  );
}

const SOURCES = [
  { value: 'BANK', label: 'Bank' },
  { value: 'PAYTOTA', label: 'Paytota' },
];

/** Says what a statement must look like. The import itself happens elsewhere. */
function StatementImport() {
  const form = useForm({ source: 'BANK', account: '' });
  return (
    <Card>
      <Section
        title="Import a statement"
        description="CSV with the columns date (YYYY-MM-DD), amount, currency, direction (DEBIT / CREDIT), reference, description, counterparty. The same file twice is refused; lines are matched to transfers by a person."
      >
        <Grid minColumnWidth={240} maxColumns={2}>
          <Select label="Statement from" options={SOURCES} {...form.choice('source')} />
          <TextInput label="Account label (empty = file name)" {...form.field('account')} />
        </Grid>
        <ThemedText variant="caption" tone="muted">
          Statements are imported from the web Operations app.
        </ThemedText>
      </Section>
    </Card>
  );
}
