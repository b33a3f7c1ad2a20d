import { Card, Grid, InlineAlert, Section, Select, TextInput, ThemedText } from '@vemora/ui';
import type {
  TransferPreview,
  TreasuryBeneficiary,
  TreasuryCountry,
  TreasuryOverview,
} from '../../../api/treasury/treasury';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined, orDash } from '../../../desk-kit/words';
import { codeOptions, formatAmount, methodLabel } from '../treasuryWords';
import { BANK_PAYOUT, useNewTransfer } from './useNewTransfer';

const beneficiaryLabel = (one: TreasuryBeneficiary) =>
  `${one.bank_name} ${one.account_number} · ${one.account_holder_name} (${one.ownership_type === 'DIRECTOR' ? 'director' : 'company'})`;

const sourceLabel = (code: string) =>
  code === 'PAYTOTA' ? 'Paytota balance' : `${code} collections`;

interface Props {
  country: TreasuryCountry;
  overview: TreasuryOverview;
}

/** Prepares a transfer as a draft. Nothing is reserved or sent by it. */
export function NewTransfer({ country, overview }: Props) {
  const draft = useNewTransfer(country, overview);
  const { form, active, beneficiary, sources, method, provider, shown, create } = draft;
  const { bank_payouts } = overview;
  const { currency } = country;
  const isOff = (code?: string) => code === BANK_PAYOUT && !bank_payouts.enabled;
  const to = beneficiary
    ? `${beneficiary.bank_name} ${beneficiary.account_number} (${beneficiary.account_holder_name})`
    : 'the beneficiary';
  const from = provider === 'PAYTOTA' ? 'the Paytota balance' : provider;
  return (
    <Card>
      <Section
        title="New corporate transfer"
        description="You prepare it as a draft, review the terms and authorize it yourself. Nobody else approves it."
      >
        <FailedReadNotice of={draft.beneficiaries} compact title="Couldn't load beneficiaries" />
        <FailedReadNotice of={draft.providers} compact title="Couldn't load the sources of funds" />
        {active?.length === 0 && !draft.beneficiaries.isError && (
          <InlineAlert tone="warning">
            Add an active beneficiary first (Beneficiaries tab).
          </InlineAlert>
        )}
        <SendForm of={create} label="Create draft" ready={draft.ready} onSend={create.open}>
          <Grid minColumnWidth={280} maxColumns={2}>
            <Select
              label="Beneficiary"
              options={(active ?? []).map((one) => ({
                value: one.beneficiary_id,
                label: beneficiaryLabel(one),
              }))}
              {...form.choice('beneficiaryId')}
            />
            <Select
              label="Method"
              options={codeOptions(
                overview.methods,
                (code) => `${methodLabel(code)}${isOff(code) ? ' (switched off)' : ''}`,
              )}
              {...form.choice('method')}
            />
            {method === 'MANUAL_BANK_TRANSFER' && sources.length > 1 && (
              <Select
                label="Source of funds"
                options={codeOptions(sources, sourceLabel)}
                {...form.choice('source')}
              />
            )}
            <TextInput label={`Amount (${currency})`} {...form.field('amount')} />
            <TextInput
              label="Estimated fee (optional, never posted)"
              {...form.field('estimatedFee')}
            />
            {form.values.estimatedFee.trim() !== '' && (
              <Select
                label="Estimated fee charged to"
                options={codeOptions(overview.fee_charged_to)}
                value={draft.feeBearer}
                onValueChange={(feeChargedTo) => form.set({ feeChargedTo })}
              />
            )}
            <TextInput label="Note (optional)" {...form.field('note')} />
          </Grid>
          {isOff(method) && bank_payouts.blockedReason && (
            <InlineAlert tone="warning">{bank_payouts.blockedReason}</InlineAlert>
          )}
          {draft.failed && (
            <InlineAlert tone="alert" action={{ label: 'Try again', onPress: draft.previewAgain }}>
              {draft.failed}
            </InlineAlert>
          )}
          {shown && <Preview of={shown} currency={currency} />}
        </SendForm>
      </Section>
      <DecisionDialog
        of={create}
        words={{
          title: 'Create this transfer draft?',
          body: `${formatAmount(form.values.amount.trim(), currency)} by ${methodLabel(method ?? '')} from ${orDash(from)} to ${to}. Nothing is reserved or sent until you authorize it.`,
          confirmLabel: 'Create draft',
        }}
        confirmDisabled={!draft.ready}
      />
    </Card>
  );
}

/** What the transfer would leave, and what stands against it. */
function Preview({ of: preview, currency }: { of: TransferPreview; currency: string }) {
  const money = (amount: string) => formatAmount(amount, currency);
  return (
    <>
      <ThemedText variant="label">
        {joined(
          `Transferable now: ${money(preview.position.transferable)}`,
          `after this: ${money(preview.remaining_after)}`,
          `beneficiary receives about ${money(preview.expected_beneficiary_receipt)}`,
        )}
      </ThemedText>
      {preview.estimated_fee && preview.estimated_fee_note && (
        <ThemedText variant="bodySmall">{preview.estimated_fee_note}</ThemedText>
      )}
      {preview.blocking.map((reason) => (
        <InlineAlert key={reason} tone="alert">
          {reason}
        </InlineAlert>
      ))}
      {preview.note && (
        <ThemedText variant="caption" tone="muted">
          {preview.note}
        </ThemedText>
      )}
    </>
  );
}
