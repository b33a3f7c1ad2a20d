import { Card, Section, ThemedText } from '@vemora/ui';
import type { VariantValue } from '../../../api/marketplaceTrust/listingAppeals';
import { path } from '../../../api/request';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { recordWith } from '../../../desk-kit/tools/storedRecord';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { asTyped, codeTyped, orElse, orStored, type ToolRow } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { Lines } from '../Lines';
import { variantValues } from './queries';

const lineOf = (value: VariantValue) => ({
  id: value.value_id,
  muted: !value.active,
  line: joined(
    value.dimension + (value.size_system ? ` (${value.size_system})` : ''),
    value.label,
    value.category_id && `category ${value.category_id}`,
    value.product_id && `product ${value.product_id}`,
    value.aliases.length > 0 && `aliases ${value.aliases.join(', ')}`,
    !value.active && 'inactive',
  ),
});

const NEW_VALUE: ToolRow = {
  fields: {
    dimension: 'Dimension: COLOR, SIZE or MODEL',
    value: 'Value (e.g. Navy, 42, Galaxy A15)',
    size_system: 'Size system (SIZE only): ALPHA, EU, UK, US, ONE_SIZE, STORAGE, VOLUME',
    category_id: 'Category id (optional; empty = every category)',
    product_id: 'Catalogue product id (MODEL only)',
    manufacturer: 'Manufacturer (MODEL, optional)',
    aliases: 'Aliases, comma separated (optional)',
    color_hex: 'Colour code #RRGGBB (optional)',
  },
  actions: [
    {
      label: 'Save value',
      needs: ['dimension', 'value'],
      path: '/operations/marketplace-trust/variant-values',
      known: 'same again',
      // One that is there already under the same name is changed.
      replaces: asSeen(
        variantValues,
        recordWith({
          dimension: 'dimension',
          label: 'value',
          categoryId: 'category_id',
          sizeSystem: 'size_system',
          productId: 'product_id',
        }),
      ),
      body: {
        dimension: codeTyped('dimension'),
        value: asTyped('value'),
        size_system: codeTyped('size_system'),
        category_id: orElse('category_id', null),
        product_id: asTyped('product_id'),
        manufacturer: asTyped('manufacturer'),
        aliases: orStored(orElse('aliases', [])),
        color_hex: asTyped('color_hex'),
      },
    },
  ],
};

const DIMENSIONS: ToolRow = {
  fields: {
    category: 'Category id',
    dimensions:
      'Dimensions, comma separated (empty = follow the parent / standard: color, size, model, storage, capacity)',
  },
  actions: [
    {
      label: 'Save dimensions',
      needs: ['category'],
      method: 'PUT',
      path: (typed) => path`/operations/marketplace-trust/variant-dimensions/${typed('category')}`,
      replaces: 'one value',
      body: { dimensions: orElse('dimensions', []) },
    },
  ],
};

/** The colours, sizes and models that all merchants share. */
export const VariantValues = ({ of: tools }: { of: Tools }) => (
  <>
    <DeskRead of={useRead(variantValues)} errorTitle="Could not load the variant values.">
      {({ values }) => <Lines of={values.map(lineOf)} none="No variant values." />}
    </DeskRead>
    <Card>
      <Section title="Add a value">
        <ToolFields of={tools} {...NEW_VALUE} />
      </Section>
    </Card>
    <Card>
      <Section title="Variant dimensions of a category">
        <ToolFields of={tools} {...DIMENSIONS} />
      </Section>
    </Card>
    <ThemedText variant="caption" tone="muted">
      {
        'Refurbished allowed / unknown origin allowed per category: Marketplace Trust > Merchants & listings > Category rules (refurbished_allowed, origin_unknown_allowed).'
      }
    </ThemedText>
  </>
);
