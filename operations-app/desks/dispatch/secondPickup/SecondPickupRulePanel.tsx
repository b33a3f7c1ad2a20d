import { LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { secondPickupRule } from '../queries';
import { SecondPickupForm } from './SecondPickupForm';

/** Which further deliveries somebody may take who still holds one. */
export const SecondPickupRulePanel = () => (
  <DeskRead
    of={useRead(secondPickupRule)}
    compact
    errorTitle="Couldn't load the second-pickup rule"
    skeleton={<LoadingSkeleton label="Loading the second-pickup rule" />}
  >
    {(rule) => <SecondPickupForm of={rule} />}
  </DeskRead>
);
