import { Badge, Stack } from '@vemora/ui';
import {
  type MerchantDelay,
  type MerchantDelayDecision,
  resolveMerchantDelay,
} from '../../../api/risk/merchantDelays';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { outcomesOf } from './delayOutcomes';
import { delayLines } from './delayWords';
import { OutcomeForm, useOutcomeForm } from './OutcomeForm';

interface Props {
  of: MerchantDelay;
  /** Tells a failure on once the delay has left the list. */
  keepAt: OutcomePlace;
}

/** One pickup that is held up at the merchant. */
export function MerchantDelayCard({ of: delay, keepAt }: Props) {
  const { flag_id, status, waiting, resolution, group } = delay;
  const typed = useOutcomeForm();
  const resolve = useWrite({
    send: (decision: MerchantDelayDecision) => resolveMerchantDelay(flag_id, decision),
    failed: 'Could not record the outcome.',
    refresh: ['merchant-delays'],
    refreshAlways: true,
    keepAt,
  });
  const isOpen = status === 'OPEN';
  return (
    <Stack testID={`merchant-delay-${flag_id}`}>
      <ListEntry>
        <RecordLine
          title={group ? `Delivery Partner waiting at ${group.merchant_name}` : 'Merchant delay'}
          mark={
            isOpen ? (
              <Badge tone="alert">{waiting ? 'Delivery Partner waiting' : 'Needs closing'}</Badge>
            ) : (
              <Badge>{resolution || 'CLEARED'}</Badge>
            )
          }
          lines={delayLines(delay)}
        />
        {isOpen && (
          <OutcomeForm
            typed={typed}
            allowed={outcomesOf(delay)}
            write={resolve}
            onSend={resolve.run}
            name={flag_id}
          />
        )}
      </ListEntry>
    </Stack>
  );
}
