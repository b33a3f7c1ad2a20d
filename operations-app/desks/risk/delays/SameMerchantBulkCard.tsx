import { Button, Card, Row, Section, ThemedText } from '@vemora/ui';
import {
  type MerchantDelayDecision,
  resolveMerchantDelaysBulk,
} from '../../../api/risk/merchantDelays';
import { useSelection } from '../../../desk-kit/bulk/useSelection';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { openMerchantDelays } from '../queries';
import { type SameMerchant, seenOf, WHILE_WAITING } from './delayOutcomes';
import { bulkWords } from './delayWords';
import { OutcomeForm, useOutcomeForm } from './OutcomeForm';

/** One outcome for several pickups that are late for the same reason. */
export function SameMerchantBulkCard({ of: merchant }: { of: SameMerchant }) {
  const { merchantId, merchantName, delays } = merchant;
  const typed = useOutcomeForm(merchantId);
  const selection = useSelection();
  const selected = selection.ids.filter((id) => delays.some(({ flag_id }) => flag_id === id));
  const resolve = useWrite({
    form: typed,
    done: bulkWords,
    restsOn: asSeen(openMerchantDelays, (now) =>
      now.filter(({ flag_id }) => selected.includes(flag_id)).map(seenOf),
    ),
    send: (decision: MerchantDelayDecision, { still }) =>
      resolveMerchantDelaysBulk({ ...decision, flag_ids: selected }, still),
    failed: 'Could not record the outcomes.',
    refresh: ['merchant-delays'],
    refreshAlways: true,
  });
  const send = async (decision: MerchantDelayDecision) => {
    const done = await resolve.run(decision);
    // Where nothing was resolved, all of it can be tried again.
    if (!done?.answer.results.some(({ ok }) => ok)) return undefined;
    selection.clear();
    return done;
  };
  return (
    <Card testID={`merchant-delay-bulk-${merchantId}`}>
      <Section
        title={`Same delay at ${orDash(merchantName)}? Resolve several together`}
        description="Select the orders this outcome applies to. Each order keeps its own outcome and history."
      >
        <Row wrap gap={2}>
          {delays.map(({ flag_id, order_id }) => {
            const chosen = selected.includes(flag_id);
            return (
              <Button
                key={flag_id}
                size="sm"
                chosen={chosen}
                disabled={resolve.busy}
                onPress={() => selection.toggle(flag_id)}
                testID={`bulk-pick-${flag_id}`}
              >
                {`${chosen ? '✓ ' : ''}Order ${order_id}`}
              </Button>
            );
          })}
        </Row>
        {selected.length < 2 ? (
          <>
            <ThemedText tone="muted">Select at least two orders.</ThemedText>
            <Outcome of={resolve} />
          </>
        ) : (
          <OutcomeForm
            typed={typed}
            allowed={WHILE_WAITING}
            write={resolve}
            onSend={send}
            name={`bulk-${merchantId}`}
            appliesTo={` for ${selected.length} orders`}
          />
        )}
      </Section>
    </Card>
  );
}
