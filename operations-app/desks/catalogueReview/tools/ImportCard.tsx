import { Card, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  importCatalogueProducts,
  type ProductImport,
} from '../../../api/catalogueReview/catalogueProposals';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';

const COLUMNS =
  'Columns: name, category_id, subcategory_id, weight_kg, length_cm, width_cm, height_cm, brand, description. Rows that match an existing product by name in the same subcategory are skipped.';

const importWords = ({ created, rows, results }: ProductImport): string =>
  `${created} of ${rows} created. ${joined(
    ...results
      .filter(({ status }) => status !== 'CREATED')
      .map(({ row, status, reason }) => `Row ${row}: ${reason || status}`),
  )}`;

/** Adds products to the catalogue. The text stays, as the answer speaks of its rows. */
export function ImportCard() {
  const [csv, setCsv] = useState('');
  const adding = useWrite({ send: () => importCatalogueProducts(csv), done: importWords });
  return (
    <Card>
      <Section title="Add products by CSV" description={COLUMNS}>
        <SendForm
          of={adding}
          label={adding.busy ? 'Importing…' : 'Import'}
          ready={csv.trim() !== ''}
          onSend={adding.run}
        >
          <TextInput label="Paste the CSV" multiline value={csv} onChangeText={setCsv} />
        </SendForm>
      </Section>
    </Card>
  );
}
