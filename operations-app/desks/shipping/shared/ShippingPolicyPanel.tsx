import { Stack } from '@vemora/ui';
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeliveryQuoteCard } from '../DeliveryQuoteCard';
import { ShippingDefaultsCard } from '../defaults/ShippingDefaultsCard';
import { ShippingGapsCard } from '../defaults/ShippingGapsCard';
import { HandlingRulesCard } from '../handlingRules/HandlingRulesCard';
import { PolicyCard } from '../policy/PolicyCard';
import { PolicyForm } from '../policy/PolicyForm';
import { ShippingReviewCard } from '../ShippingReviewCard';
import { VehicleCargoCard } from '../VehicleCargoCard';
import { RestaurantPackagingPanel } from './RestaurantPackagingPanel';

/** How the goods of each category are packed and measured, and what that asks of their delivery. */
export function ShippingPolicyPanel() {
  const { params, change, open } = usePlace('Policy');
  const { category: categoryId = '' } = params;
  const setCategoryId = (typed: string) => change({ category: typed || undefined });
  const field = useRef<TextInput>(null);
  const pick = (picked: string) => {
    // Going back leads to its list.
    open({ category: picked });
    // It stands far above the lists.
    field.current?.focus();
  };
  return (
    <Stack>
      <PolicyCard
        categoryId={categoryId}
        field={{ value: categoryId, onChangeText: setCategoryId }}
        fieldRef={field}
      />
      <PolicyForm categoryId={categoryId} />
      <RestaurantPackagingPanel />
      <ShippingDefaultsCard onPick={pick} />
      <ShippingGapsCard onPick={pick} />
      <ShippingReviewCard />
      <HandlingRulesCard />
      <VehicleCargoCard />
      <DeliveryQuoteCard />
    </Stack>
  );
}
