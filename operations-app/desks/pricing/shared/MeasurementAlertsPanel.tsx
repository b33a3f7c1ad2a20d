import { Stack } from '@vemora/ui';
import { useRef } from 'react';
import { RestaurantPackagingPanel } from '../../shipping/shared/RestaurantPackagingPanel';
import { MeasurementAlerts } from '../measurementAlerts/MeasurementAlerts';
import {
  type MeasurementHandle,
  PlatformMeasurementForm,
} from '../measurementAlerts/PlatformMeasurementForm';

/** Products without weight or size: who looks after them, and what the platform says in their place. */
export function MeasurementAlertsPanel() {
  const values = useRef<MeasurementHandle>(null);
  return (
    <Stack>
      <RestaurantPackagingPanel />
      <MeasurementAlerts onMeasure={(about) => values.current?.measure(about)} />
      <PlatformMeasurementForm ref={values} />
    </Stack>
  );
}
