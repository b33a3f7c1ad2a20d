import { InlineAlert, TextInput } from '@vemora/ui';
import type { VehicleSale } from '../../../api/assets/assetSales';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Lines } from '../../../desk-kit/layout/Lines';
import type { SaleChoice } from './saleDecisions';
import { remainingRefund, saleAmount, validRefund } from './saleRules';
import { SALE_COMMAND_TITLES, saleStep } from './saleWords';
import type { SaleWork } from './useSaleDecision';

function linesOf(choice: SaleChoice, sale: VehicleSale): string[] {
  const lines = [`${SALE_COMMAND_TITLES[choice.kind]} — ${sale.listing.title}`];
  if ('step' in choice) lines.push(saleStep(choice.step));
  if (choice.kind === 'payout') lines.push(saleAmount(sale, sale.seller_entitlement));
  if (choice.kind === 'refund') {
    lines.push(`Maximum recorded refundable amount: ${saleAmount(sale, remainingRefund(sale))}`);
  }
  return lines;
}

/** Asks for the reason, and for a refund's amount, before a decision on a sale goes out. */
export function SaleDialog({ of: work, sale }: { of: SaleWork; sale: VehicleSale }) {
  const { decision, form } = work;
  const choice = decision.opened?.choice;
  if (!choice) return null;
  const refunding = choice.kind === 'refund';
  const amount = form.read('amount');
  return (
    <DecisionDialog
      of={decision}
      words={{
        title: 'Check before you confirm',
        confirmLabel: `Confirm ${SALE_COMMAND_TITLES[choice.kind].toLowerCase()}`,
      }}
      changed={work.changed}
      confirmDisabled={!work.maySend(choice)}
    >
      <Lines of={linesOf(choice, sale)} />
      {refunding && sale.completion_approved_at && (
        <InlineAlert tone="alert">
          Completion is already approved. Check the financial recovery implications before
          refunding.
        </InlineAlert>
      )}
      {refunding && (
        <TextInput
          label={`Refund amount (${sale.currency || 'UGX'})`}
          {...form.field('amount')}
          {...(amount &&
            !validRefund(amount, sale) && { error: 'Enter more than 0 and at most the maximum.' })}
        />
      )}
      <TextInput label="Why are you making this decision?" multiline {...form.field('note')} />
    </DecisionDialog>
  );
}
