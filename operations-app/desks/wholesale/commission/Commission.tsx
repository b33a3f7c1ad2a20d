import { Card, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { WholesaleCommission } from '../../../api/wholesale/wholesaleTerms';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { wholesaleCommission } from '../queries';
import { amountWords } from '../wholesaleWords';
import { ChangeCommission, useRateForm } from './ChangeCommission';
import { LEAST_REASON, pastRateWords, rateWords } from './commissionWords';
import { Proposals } from './Proposals';
import { useCommissionWrites } from './useCommissionWrites';

/** What the marketplace takes of wholesale sales. A second worker confirms every change. */
export function Commission() {
  const rates = useRead(wholesaleCommission);
  const form = useRateForm();
  const [selected, setSelected] = useState<string>();
  const reason = useReason(LEAST_REASON);
  const writes = useCommissionWrites(form, reason);
  const select = (approvalId?: string) => {
    reason.clear();
    setSelected(approvalId);
  };
  const ready = isSettled(rates) && !writes.busy;
  return (
    <DeskRead of={rates} errorTitle="Couldn't load commission rates">
      {(commission) => (
        <Stack gap={3}>
          <RatesInForce of={commission} />
          {commission.can_change ? (
            <>
              <Proposals
                of={commission.pending_changes}
                {...{ writes, ready, selected, select, reason }}
              />
              <ChangeCommission
                form={form}
                categories={commission.categories}
                propose={writes.propose}
                ready={ready}
                onDone={() => select()}
              />
            </>
          ) : (
            <ThemedText tone="muted">
              Only platform-wide Policies workers can change global rates.
            </ThemedText>
          )}
          <Unfold words={{ show: 'Scheduled rates and history', hide: 'Hide rate history' }}>
            <RateHistory of={commission} />
          </Unfold>
        </Stack>
      )}
    </DeskRead>
  );
}

const RatesInForce = ({ of: commission }: { of: WholesaleCommission }) => (
  <Card>
    <Section title="Current wholesale rates">
      <Stack gap={1}>
        <Lines of={commission.current.map(rateWords)} />
        {!commission.current.length && (
          <InlineAlert tone="warning">
            No wholesale commission rate is set. Orders cannot be accepted until an applicable rate
            is set.
          </InlineAlert>
        )}
        <ThemedText variant="bodySmall" tone="muted">
          {commission.selection_rule}
        </ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {`Goods value in your area over 30 days: ${amountWords(commission.impact_basis?.wholesale_goods_last_30_days)}.`}
        </ThemedText>
      </Stack>
    </Section>
  </Card>
);

const RateHistory = ({ of: { scheduled, history } }: { of: WholesaleCommission }) => (
  <Card>
    <Stack gap={1}>
      <ThemedText variant="subheading">Scheduled</ThemedText>
      <Lines variant="bodySmall" of={scheduled.map(rateWords)} none="None yet." />
      <ThemedText variant="subheading">History (latest 500)</ThemedText>
      <Lines variant="bodySmall" tone="muted" of={history.map(pastRateWords)} none="None yet." />
    </Stack>
  </Card>
);
