import { Grid, TextInput } from '@vemora/ui';
import type { ListingRuleChange, ListingRules } from '../../../api/catalogue/catalogueRules';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { type CodeFields, editedCodes } from './editedCodes';

interface Props {
  nodeId: string;
  of: ListingRules;
  busy: boolean;
  /** Gives something after a success. */
  onChange: (change: ListingRuleChange) => Promise<unknown>;
}

/** In what sizes or colours goods come, the category's web address, and its codes in other catalogues. */
export function CodesForm({ nodeId, of: { own, effective }, busy, onChange }: Props) {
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
  return (
    <SendForm
      of={{ busy }}
      form={form}
      label="Save codes, address and variants"
      onSend={() => onChange(editedCodes(form.values, form.touched))}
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
