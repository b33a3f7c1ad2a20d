import { Screen, ScrollPane } from '@vemora/ui';
import { useRouteParams } from '../../desk-kit/navigation';
import { Trust0154Tab } from '../safetyTools/shared/Trust0154Tab';
import { OrderDisputes } from './OrderDisputes';

/** The complaints about orders, or the one case to which a task leads. */
export function Disputes() {
  const { disputeId } = useRouteParams('Disputes');
  if (disputeId) {
    return (
      <ScrollPane>
        <Screen title="Complaint">
          <Trust0154Tab key={disputeId} tab="dispute-cases" initialCaseId={disputeId} />
        </Screen>
      </ScrollPane>
    );
  }
  return <OrderDisputes />;
}
