import { Button, Row, Select, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import type { ListingRuleChange } from '../../../api/catalogue/catalogueRules';
import { PRODUCT_PROFILES, PRODUCT_RETURN_CLASSES } from './ruleWords';

interface Props {
  busy: boolean;
  onChange: (change: ListingRuleChange) => void;
}

/** Returns of a single product, where they differ from those of its category. */
export function ProductReturns({ busy, onChange }: Props) {
  const [typedId, setTypedId] = useState('');
  const [profile, setProfile] = useState('');
  const productId = typedId.trim();
  const override = (
    change: Omit<NonNullable<ListingRuleChange['productReturnOverride']>, 'productId'>,
  ) => onChange({ productReturnOverride: { productId, ...change } });
  return (
    <Stack gap={2}>
      <TextInput
        label="Product ID for a return policy override"
        value={typedId}
        onChangeText={setTypedId}
      />
      {productId !== '' && (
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
            value={profile}
            onValueChange={setProfile}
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
