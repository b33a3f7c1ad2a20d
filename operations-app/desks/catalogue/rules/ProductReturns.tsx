import { Button, Row, Select, Stack, TextInput } from '@vemora/ui';
import type { ListingRuleChange } from '../../../api/catalogue/catalogueRules';
import { useForm } from '../../../desk-kit/form/useForm';
import { PRODUCT_PROFILES, PRODUCT_RETURN_CLASSES } from './ruleWords';

interface Props {
  busy: boolean;
  /** Gives something after a success. */
  onChange: (change: ListingRuleChange) => Promise<unknown>;
}

/** Returns of a single product, where they differ from those of its category. */
export function ProductReturns({ busy, onChange }: Props) {
  const form = useForm({ id: '', profile: '' }, { once: true });
  const { profile } = form.values;
  const productId = form.read('id');
  const override = async (
    change: Omit<NonNullable<ListingRuleChange['productReturnOverride']>, 'productId'>,
  ) => {
    if (!productId) return;
    if (await onChange({ productReturnOverride: { productId, ...change } })) form.sent();
  };
  return (
    <Stack gap={2}>
      <TextInput label="Product ID for a return policy override" {...form.field('id')} />
      {productId && (
        <>
          <Row wrap gap={2}>
            {PRODUCT_RETURN_CLASSES.map(({ value, label }) => (
              <Button
                key={value}
                size="sm"
                variant="secondary"
                disabled={busy}
                onPress={() => override({ classification: value || null })}
              >
                {label}
              </Button>
            ))}
          </Row>
          <Select
            label="Return and seller-hold policy for this product"
            options={PRODUCT_PROFILES}
            {...form.choice('profile')}
            disabled={busy}
          />
          <Row wrap gap={2}>
            <Button
              size="sm"
              disabled={busy || !profile}
              onPress={() => override({ classification: null, profile })}
            >
              Save product policy
            </Button>
            <Button
              size="sm"
              variant="secondary"
              disabled={busy}
              onPress={() => override({ classification: null, profile: null })}
            >
              Clear product policy
            </Button>
          </Row>
        </>
      )}
    </Stack>
  );
}
