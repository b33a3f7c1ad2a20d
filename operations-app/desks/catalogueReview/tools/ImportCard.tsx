import { Card, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  importCatalogueProducts,
  type ProductImport,
} from '../../../api/catalogueReview/catalogueProposals';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';

const COLUMNS =
  'Columns: name, category_id, subcategory_id, weight_kg, length_cm, width_cm, height_cm, brand, description. Rows that match an existing product by name in the same subcategory are skipped.';

const notCreated = (results: ProductImport['results']) =>
  results
    .filter(({ status }) => status !== 'CREATED')
    .map(({ row, status, reason }) => `Row ${row}: ${reason || status}`);

function importWords({ created, rows, results }: ProductImport) {
  const others = notCreated(results);
  const text = `${created} of ${rows} created. ${joined(...others)}`;
  return others.length ? { warning: text } : text;
}

/** Adds products to the catalogue. The text and the answer stay, since that speaks of its rows. */
export function ImportCard() {
  const form = useForm({ csv: '' }, { kinds: { csv: needed() } });
  const adding = useWrite({
    form,
    send: () => importCatalogueProducts(form.values.csv),
    done: importWords,
  });
  const [results, setResults] = useState<ProductImport['results']>();
  const send = async () => {
    setResults(undefined);
    const ended = await adding.run();
    setResults(ended?.answer.results);
  };
  return (
    <Card>
      <Section title="Add products by CSV" description={COLUMNS}>
        <SendForm of={adding} label={adding.busy ? 'Importing…' : 'Import'} onSend={send}>
          <TextInput label="Paste the CSV" multiline {...form.field('csv')} />
        </SendForm>
        {/* Who was told elsewhere, and has closed that, still has these rows to correct. */}
        {results && !adding.outcome?.text && <Lines of={notCreated(results)} />}
      </Section>
    </Card>
  );
}
