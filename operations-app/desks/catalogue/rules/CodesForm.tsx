import { Grid, TextInput } from '@vemora/ui';
import type { ListingRuleChange, ListingRules } from '../../../api/catalogue/catalogueRules';
import { SendForm } from '../../../desk-kit/form/SendForm';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Write } from '../../../desk-kit/write/useWrite';
import { listingRules } from '../queries';
import { type CodeFields, editedCodes } from './editedCodes';

interface Props {
  nodeId: string;
  of: ListingRules;
  /** Goes with whatever is changed. */
  reason: SentForm;
  write: Pick<Write<unknown, ListingRuleChange>, 'with'>;
}

/** What the form replaces. */
const codesIn = ({ own: { variant_dimensions, slug, external_codes } }: ListingRules) => ({
  variant_dimensions,
  slug,
  external_codes,
});

/** In what sizes or colours goods come, the category's web address, and its codes in other catalogues. */
export function CodesForm({ nodeId, of: { own, effective }, reason, write }: Props) {
  const codes = own.external_codes;
  const form = useForm<CodeFields>(
    {
      dimensions: own.variant_dimensions.join(', '),
      slug: own.slug ?? '',
      google: codes?.google_product_taxonomy_id ?? '',
      gs1Gpc: codes?.gs1_gpc ?? '',
      unspsc: codes?.unspsc ?? '',
    },
    { of: nodeId },
  );
  const save = write.with({
    form: sentTogether(form, reason),
    restsOn: asSeen(listingRules(nodeId), codesIn),
  });
  return (
    <SendForm
      of={save}
      label="Save codes, address and variants"
      onSend={() => save.run(editedCodes(form.values, form.unsaved))}
    >
      <TextInput
        label={`Variant dimensions (comma separated; empty = follow parent; in effect: ${effective.variant_dimensions.value.join(', ') || 'none'})`}
        {...form.field('dimensions')}
      />
      <TextInput label="Web address part (slug)" {...form.field('slug')} />
      <Grid minColumnWidth={160}>
        <TextInput label="Google product taxonomy id" {...form.field('google')} />
        <TextInput label="GS1 GPC brick (8 digits)" {...form.field('gs1Gpc')} />
        <TextInput label="UNSPSC (8 digits)" {...form.field('unspsc')} />
      </Grid>
    </SendForm>
  );
}
