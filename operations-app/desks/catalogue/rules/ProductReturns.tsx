import { Button, Row, Select, Stack, TextInput } from '@vemora/ui';
import type { ListingRuleChange } from '../../../api/catalogue/catalogueRules';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { Write } from '../../../desk-kit/write/useWrite';
import { PRODUCT_PROFILES, PRODUCT_RETURN_CLASSES } from './ruleWords';

interface Props {
  /** Goes with whatever is changed. */
  reason: SentForm;
  write: Pick<Write<unknown, ListingRuleChange>, 'with'>;
}

/** Returns of a single product, where they differ from those of its category. */
export function ProductReturns({ reason, write }: Props) {
  const form = useForm({ id: '', profile: '' }, { once: true });
  const { profile } = form.values;
  const productId = form.read('id');
  const save = write.with({ form: sentTogether(form, reason) });
  const { busy, run } = save;
  const override = (
    change: Omit<NonNullable<ListingRuleChange['productReturnOverride']>, 'productId'>,
  ) => productId && run({ productReturnOverride: { productId, ...change } });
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
      <Outcome of={save} untilTyped />
    </Stack>
  );
}
