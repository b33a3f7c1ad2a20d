import { useQuery } from '@tanstack/react-query';
import { Button, ThemedText } from '@vemora/ui';
import { setAvailability } from '../../../api/fulfilment/fulfilment';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { orDash } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { availability } from '../queries';

/** Whether the worker takes orders now, and how many they have. */
export function AvailabilitySwitch() {
  const now = currentAnswer(useQuery(availability));
  const change = useWrite({
    // The button itself says how it stands.
    done: null,
    send: setAvailability,
    refresh: ['fd-availability'],
  });
  if (!now) return null;
  const { available, activeOrders = 0, maxActiveOrders } = now;
  return (
    <>
      <Button chosen={available} loading={change.busy} onPress={() => change.run(!available)}>
        {available ? 'On duty' : 'Off duty'}
      </Button>
      {Boolean(maxActiveOrders) && (
        <ThemedText variant="caption" tone="muted">
          {`${activeOrders} of ${orDash(maxActiveOrders)} active orders`}
        </ThemedText>
      )}
    </>
  );
}
