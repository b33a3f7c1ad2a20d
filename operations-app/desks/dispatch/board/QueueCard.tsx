/*
 * Shows the desk's tab bar and, under it, the content of the open tab: the rule panel, the two
 * lists of exceptions or the delivery queue. The open tab comes in as a prop, and a press only
 * passes the next one to `queue.filter`. So the component keeps no state of its own.
 */
import { Stack, Tabs } from '@vemora/ui';
import type { DispatchBoard } from '../../../api/dispatch/dispatch';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import type { Queue } from '../../../desk-kit/read/useQueue';
import type { Read } from '../../../desk-kit/read/useRead';
import { DispatchExceptions } from '../exceptions/DispatchExceptions';
import { HandoverExceptions } from '../exceptions/HandoverExceptions';
import { SecondPickupRulePanel } from '../secondPickup/SecondPickupRulePanel';
import { DeliveryQueue } from './DeliveryQueue';
import { type DispatchTab, dispatchTabs } from './dispatchTabs';

interface Props {
  queue: Queue<NonNullable<AppStackParams['Dispatch']>>;
  tab: DispatchTab;
  board: Read<DispatchBoard>;
  /** Deliveries without a delivery partner, once that is known. */
  waiting?: number;
}

/** The tabs of the desk, and what the open one shows. */
export function QueueCard({ queue, tab, board, waiting }: Props) {
  return (
    <Stack gap={3}>
      <Tabs
        accessibilityLabel="Deliveries"
        tabs={dispatchTabs(waiting)}
        active={tab}
        onChange={(next) => queue.filter({ tab: next })}
      />
      {content()}
    </Stack>
  );

  function content() {
    if (tab === 'RULES') return <SecondPickupRulePanel />;
    // The four delivery tabs all end here. A new tab key would do so too unless it gets a branch
    // of its own above.
    if (tab !== 'EXCEPTIONS') return <DeliveryQueue queue={queue} of={board} />;
    return (
      <>
        <DispatchExceptions linkToDelivery={queue.row} />
        <HandoverExceptions />
      </>
    );
  }
}
