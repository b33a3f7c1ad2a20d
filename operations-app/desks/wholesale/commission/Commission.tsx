import { Card, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { WholesaleCommission } from '../../../api/wholesale/wholesaleTerms';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { wholesaleCommission } from '../queries';
import { amountWords } from '../wholesaleWords';
import { ChangeCommission, useRateForm } from './ChangeCommission';
import { LEAST_REASON, pastRateWords, rateWords } from './commissionWords';
import { Proposals } from './Proposals';
import { type CommissionChange, useCommissionWrite } from './useCommissionWrite';

/** What the marketplace takes of wholesale sales. A second worker confirms every change. */
export function Commission() {
  const rates = useRead(wholesaleCommission);
  const form = useRateForm();
  const [selected, setSelected] = useState<string>();
  const reason = useReason(LEAST_REASON);
  const write = useCommissionWrite({ propose: form, reject: reason });
  const select = (approvalId?: string) => {
    setSelected(approvalId);
    reason.clear();
  };
  const ready = isSettled(rates) && !write.busy;
  const listed = rates.data?.pending_changes.some(({ approval_id }) => approval_id === selected);
  return (
    <Stack gap={3}>
      <DeskRead of={rates} errorTitle="Couldn't load commission rates">
        {(commission) => (
          <Stack gap={3}>
            <RatesInForce of={commission} />
            {commission.can_change ? (
              <>
                <Proposals
                  of={commission.pending_changes}
                  {...{ write, ready, selected, select, reason }}
                  onReject={async (change) => {
                    if (await write.run(change)) select();
                  }}
                />
                <ChangeCommission
                  form={form}
                  categories={commission.categories}
                  ready={ready}
                  onPropose={write.open}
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
      {/* Beside the proposal under review, as long as there is one. */}
      {!listed && <OutcomeInSight of={write} />}
      <DecisionDialog
        of={write}
        words={dialogWords}
        confirmDisabled={!ready}
        onDone={() => select()}
      />
    </Stack>
  );
}

const dialogWords = (change: CommissionChange) =>
  change.kind === 'propose'
    ? {
        title: 'Propose commission?',
        body: `${change.scope}: ${change.proposal.rate_percent}%`,
        confirmLabel: 'Send for approval',
      }
    : {
        title: 'Confirm commission?',
        body: `${change.of.applies_to}: ${change.of.proposed.new_rate_percent}%`,
      };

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
          {`Goods value in your area over 30 days: ${amountWords(commission.impact_basis.wholesale_goods_last_30_days)}.`}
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
