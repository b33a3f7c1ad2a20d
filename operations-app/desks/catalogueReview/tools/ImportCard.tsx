import { Card, Section, TextInput } from '@vemora/ui';
import {
  importCatalogueProducts,
  type ProductImport,
} from '../../../api/catalogueReview/catalogueProposals';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';

const COLUMNS =
  'Columns: name, category_id, subcategory_id, weight_kg, length_cm, width_cm, height_cm, brand, description. Rows that match an existing product by name in the same subcategory are skipped.';

function importWords({ created, rows, results }: ProductImport) {
  const others = results
    .filter(({ status }) => status !== 'CREATED')
    .map(({ row, status, reason }) => `Row ${row}: ${reason || status}`);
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
  return (
    <Card>
      <Section title="Add products by CSV" description={COLUMNS}>
        <SendForm of={adding} label={adding.busy ? 'Importing…' : 'Import'}>
          <TextInput label="Paste the CSV" multiline {...form.field('csv')} />
        </SendForm>
      </Section>
    </Card>
  );
}
