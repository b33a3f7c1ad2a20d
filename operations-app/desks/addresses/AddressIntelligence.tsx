import { useQuery } from '@tanstack/react-query';
import { Screen } from '@vemora/ui';
import { View } from 'react-native';
import { useOnceRead } from '../../desk-kit/read/useOnceRead';
import { FieldMapping } from './FieldMapping';
import { addressReviews } from './queries';
import { ReviewQueue } from './ReviewQueue';
import { ThresholdPanel } from './ThresholdPanel';

/** Whether customers' addresses are where their deliveries happened, and what the field team surveyed. */
export function AddressIntelligence() {
  const queueRead = useOnceRead(useQuery(addressReviews));
  return (
    <Screen title="Places and map checks">
      <ThresholdPanel />
      <ReviewQueue />
      {/* There from the start, so that it is read meanwhile. */}
      <View style={{ display: queueRead ? 'contents' : 'none' }}>
        <FieldMapping />
      </View>
    </Screen>
  );
}
