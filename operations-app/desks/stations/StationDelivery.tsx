import { Screen } from '@vemora/ui';
import { StationWorkspace } from './StationWorkspace';

/** The way of parcels to the stations where customers collect them, and what the stations must keep to. */
export const StationDelivery = () => (
  <Screen title="PUDO deliveries" subtitle="Find parcels and solve problems at collection points.">
    <StationWorkspace />
  </Screen>
);
