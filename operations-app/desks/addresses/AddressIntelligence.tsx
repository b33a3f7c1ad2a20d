import { Screen } from '@vemora/ui';
import { FieldMapping } from './FieldMapping';
import { ReviewQueue } from './ReviewQueue';
import { ThresholdPanel } from './ThresholdPanel';

/** Whether customers' addresses are where their deliveries happened, and what the field team surveyed. */
export const AddressIntelligence = () => (
  <Screen title="Places and map checks">
    <ThresholdPanel />
    <ReviewQueue />
    <FieldMapping />
  </Screen>
);
