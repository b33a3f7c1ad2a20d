import { Screen } from '@vemora/ui';
import { useRouteParams } from '../../desk-kit/navigation';
import { Policy0157Tab } from '../safetyTools/shared/Policy0157Tab';
import { SupportDesk } from './SupportDesk';

/** The support desk, the cases of one customer, or one request for help with a delivery. */
export function SupportQueue() {
  const { customerId, assistanceId } = useRouteParams('SupportQueue');
  if (assistanceId) {
    return (
      <Screen title="Help with delivery">
        <Policy0157Tab tab="delivery-help" assistanceId={assistanceId} />
      </Screen>
    );
  }
  // Another customer's cases begin with a search and filters of their own.
  return <SupportDesk key={customerId ?? 'all'} customerId={customerId} />;
}
