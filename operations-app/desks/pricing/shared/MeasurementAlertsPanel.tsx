import { Stack } from '@vemora/ui';
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useForm } from '../../../desk-kit/form/useForm';
import { RestaurantPackagingPanel } from '../../shipping/shared/RestaurantPackagingPanel';
import { MeasurementAlerts } from '../measurementAlerts/MeasurementAlerts';
import {
  type MeasurementTarget,
  PlatformMeasurementForm,
} from '../measurementAlerts/PlatformMeasurementForm';

const NOTHING_YET: MeasurementTarget = { scope: 'PRODUCT', targetId: '', cityId: '' };

/** Products without weight or size: who looks after them, and what the platform says in their place. */
export function MeasurementAlertsPanel() {
  const target = useForm(NOTHING_YET);
  const firstValue = useRef<TextInput>(null);
  return (
    <Stack>
      <RestaurantPackagingPanel />
      <MeasurementAlerts
        onMeasure={(about) => {
          target.fill(about);
          // The form stands below the list, mostly out of sight.
          firstValue.current?.focus();
        }}
      />
      <PlatformMeasurementForm target={target} firstValue={firstValue} />
    </Stack>
  );
}
