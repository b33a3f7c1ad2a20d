import { useQuery } from '@tanstack/react-query';
import { LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { secondPickupRule } from '../queries';
import { SecondPickupForm } from './SecondPickupForm';

/** Which further deliveries somebody may take who still holds one. */
export const SecondPickupRulePanel = () => (
  <DeskRead
    of={useQuery(secondPickupRule)}
    afterFailure="goes"
    compact
    errorTitle="Couldn't load the second-pickup rule"
    skeleton={<LoadingSkeleton label="Loading the second-pickup rule" />}
  >
    {(rule) => <SecondPickupForm of={rule} />}
  </DeskRead>
);
