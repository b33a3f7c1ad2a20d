import { EmptyState, Screen } from '@vemora/ui';
import { useRouteParams } from '../../desk-kit/navigation';
import { SupportDesk } from './SupportDesk';

/** The support desk, the cases of one customer, or one request for help with a delivery. */
export function SupportQueue() {
  const { customerId, assistanceId } = useRouteParams('SupportQueue');
  if (assistanceId) {
    return (
      <Screen title="Help with delivery">
        <EmptyState
          icon="support"
          title="This tool isn't built yet"
          description="Requests for help with a delivery will open here in a later release."
        />
      </Screen>
    );
  }
  // Another customer's cases begin with a search and filters of their own.
  return <SupportDesk key={customerId ?? 'all'} customerId={customerId} />;
}
