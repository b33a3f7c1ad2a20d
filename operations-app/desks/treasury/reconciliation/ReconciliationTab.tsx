import { Card, Grid, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import type { TreasuryCountry } from '../../../api/treasury/treasury';
import { useForm } from '../../../desk-kit/form/useForm';
import { CountryEvidence } from './CountryEvidence';
import { Discrepancies } from './Discrepancies';
import { StatementLines } from './StatementLines';

/** Ties the statements of banks and providers to the transfers. */
export function ReconciliationTab({ country }: { country: TreasuryCountry }) {
  return (
    <>
      <StatementImport />
      <StatementLines country={country} />
      <Discrepancies countryId={country.country_id} />
      <CountryEvidence countryId={country.country_id} />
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
