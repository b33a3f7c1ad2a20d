import { Button, Card, InlineAlert, Row, Section, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  downloadTreasuryCsv,
  type TreasuryCountry,
  type TreasuryExport,
  type TreasuryRole,
} from '../../api/treasury/treasury';
import { tooShort } from '../../desk-kit/form/kinds';
import { useForm } from '../../desk-kit/form/useForm';
import { messageOr } from '../../desk-kit/outcome/failureWords';
import { saveCsv } from '../../desk-kit/saveCsv';
import { isLongEnough } from '../../desk-kit/typedValues';

type Kind = TreasuryExport['kind'];

const EXPORTS: readonly { kind: Kind; label: string }[] = [
  { kind: 'transfers', label: 'Transfers (CSV)' },
  { kind: 'balances', label: 'Balances (CSV)' },
  { kind: 'discrepancies', label: 'Discrepancies (CSV)' },
];

const NUMBERS = [
  { value: 'masked', label: 'Masked' },
  { value: 'full', label: 'Full (Country CEO, with a reason)' },
] as const;

const LEAST_REASON = 5;
const failure = messageOr('Export failed.');

const fileName = (kind: Kind, country: string) =>
  `vemora-treasury-${kind}-${country.toLowerCase().replace(/[^a-z0-9]+/g, '-')}.csv`;

/** The treasury's records as tables. */
export function ExportsTab({ country, role }: { country: TreasuryCountry; role: TreasuryRole }) {
  const form = useForm<{ numbers: 'masked' | 'full'; reason: string }>({
    numbers: 'masked',
    reason: '',
  });
  const [message, setMessage] = useState<string>();
  const mayShowNumbers = role === 'COUNTRY_CEO';
  const full = mayShowNumbers && form.values.numbers === 'full';

  // Each press is an export of its own, also while another one runs.
  const save = async (kind: Kind) => {
    try {
      const csv = await downloadTreasuryCsv({
        countryId: country.country_id,
        kind,
        full: full && kind === 'transfers',
        reason: form.read('reason'),
      });
      await saveCsv(fileName(kind, country.name), csv);
      setMessage('Export ready.');
    } catch (error) {
      setMessage(failure(error));
    }
  };
  return (
    <Card>
      <Section description="Every export asks for a fresh security code and is recorded. Account numbers are masked.">
        {mayShowNumbers && (
          <Select
            label="Account numbers in the transfers export"
            options={NUMBERS}
            {...form.choice('numbers')}
          />
        )}
        {full && (
          <TextInput
            label="Reason for a full export"
            {...form.field('reason')}
            error={tooShort(form.values.reason, LEAST_REASON)}
          />
        )}
        <Row wrap gap={2}>
          {EXPORTS.map(({ kind, label }) => (
            <Button
              key={kind}
              variant="secondary"
              icon="download"
              disabled={
                full && kind === 'transfers' && !isLongEnough(form.values.reason, LEAST_REASON)
              }
              onPress={() => save(kind)}
            >
              {label}
            </Button>
          ))}
        </Row>
        {message && <InlineAlert>{message}</InlineAlert>}
      </Section>
    </Card>
  );
}
