import { Badge, Stack } from '@vemora/ui';
import {
  type MerchantDelay,
  type MerchantDelayDecision,
  resolveMerchantDelay,
} from '../../../api/risk/merchantDelays';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { orDash, spacedCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { openMerchantDelays } from '../queries';
import { OUTCOME_DONE, outcomesOf, seenOf } from './delayOutcomes';
import { delayLines, isDecided } from './delayWords';
import { OutcomeForm, useOutcomeForm } from './OutcomeForm';

/** One pickup that is held up at the merchant. */
export function MerchantDelayCard({ of: delay }: { of: MerchantDelay }) {
  const { flag_id, status, waiting, resolution, group } = delay;
  const typed = useOutcomeForm(flag_id);
  const resolve = useWrite({
    form: typed,
    done: (_answer: unknown, { outcome }: MerchantDelayDecision) => OUTCOME_DONE[outcome],
    restsOn: asSeen(
      openMerchantDelays,
      (delays) => delays.filter((one) => one.flag_id === flag_id).map(seenOf)[0],
    ),
    send: (decision, { still }) => resolveMerchantDelay(flag_id, decision, still),
    failed: 'Could not record the outcome.',
    refresh: ['merchant-delays'],
    refreshAlways: true,
  });
  const isOpen = status === 'OPEN';
  return (
    <Stack testID={`merchant-delay-${flag_id}`}>
      <ListEntry>
        <RecordLine
          title={
            group ? `Delivery Partner waiting at ${orDash(group.merchant_name)}` : 'Merchant delay'
          }
          mark={
            isOpen ? (
              <Badge tone="alert">{waiting ? 'Delivery Partner waiting' : 'Needs closing'}</Badge>
            ) : (
              <Badge>{resolution || (isDecided(delay) ? 'CLEARED' : spacedCode(status))}</Badge>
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
