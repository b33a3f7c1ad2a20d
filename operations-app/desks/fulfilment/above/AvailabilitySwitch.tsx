import { useQuery } from '@tanstack/react-query';
import { Button, ThemedText } from '@vemora/ui';
import { setAvailability } from '../../../api/fulfilment/fulfilment';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { orDash } from '../../../desk-kit/words';
import { useWrite, type Write } from '../../../desk-kit/write/useWrite';
import { availability } from '../queries';

export const useAvailabilityChange = () =>
  useWrite({
    // The button itself says how it stands.
    done: null,
    send: setAvailability,
    refresh: ['fd-availability'],
  });

interface Props {
  /** Of the desk, which tells below its head when it failed. */
  change: Pick<Write<unknown, boolean>, 'busy' | 'run'>;
}

/** Whether the worker takes orders now, and how many they have. */
export function AvailabilitySwitch({ change }: Props) {
  const now = currentAnswer(useQuery(availability));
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
