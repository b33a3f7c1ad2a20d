import { Badge, Button, Card, InlineAlert, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { TreasuryOverview } from '../../../api/treasury/treasury';
import type { TreasuryTransfer } from '../../../api/treasury/treasuryTransfers';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined, orDash } from '../../../desk-kit/words';
import { ActionFields } from './ActionFields';
import { TransferDetails } from './TransferDetails';
import { offeredActions, transferAction } from './transferActions';
import { STATUS_TONE, transferAmount, transferLines } from './transferWords';
import { useActionForm } from './useActionForm';
import { useTransferStep } from './useTransferStep';

interface Props {
  /** As the list has it. */
  transfer: TreasuryTransfer;
  /** When the list was read. */
  readAt: number;
  overview: TreasuryOverview;
}

/** A corporate transfer with the steps that the service allows on it. */
export function TransferCard({ transfer: row, readAt, overview }: Props) {
  const form = useActionForm(overview);
  const { step, detail, transfer, detailsOpen, toggleDetails, open } = useTransferStep(
    row,
    readAt,
    form,
  );
  const amount = transferAmount(transfer);
  const { destination, status, status_label, terms_hash } = transfer;
  const action = step.opened?.choice.action ?? '';
  const { explain, ready = () => true } = transferAction(action);
  return (
    <Card>
      <Section
        title={`${amount} → ${orDash(destination)}`}
        meta={<Badge tone={STATUS_TONE[status] ?? 'neutral'}>{status_label}</Badge>}
      >
        <Stack gap={1}>
          {transferLines(transfer)
            .filter(Boolean)
            .map((line) => (
              <ThemedText key={line} variant="bodySmall" tone="muted">
                {line}
              </ThemedText>
            ))}
        </Stack>
        {transfer.beneficiary_changed_since_authorization && (
          <InlineAlert tone="warning">
            The beneficiary changed after this transfer was authorized. It cannot be submitted until
            the Country CEO renews the authorization or cancels it.
          </InlineAlert>
        )}
        {transfer.next_step && <ThemedText variant="bodySmall">{transfer.next_step}</ThemedText>}
        {detailsOpen && (
          <DeskRead of={detail} compact errorTitle="Couldn't load the details">
            {(details) => (
              <TransferDetails
                of={details}
                busy={step.busy}
                onReverseFee={(feeId) => open({ action: 'reverse_fee', feeId })}
              />
            )}
          </DeskRead>
        )}
        <Row wrap gap={2}>
          <Button variant="secondary" size="sm" onPress={toggleDetails}>
            {detailsOpen ? 'Hide details' : 'Details'}
          </Button>
          {offeredActions(transfer).map((code) => {
            const { label, variant = 'secondary' } = transferAction(code);
            const needsTerms = code === 'authorize' || code === 'renew_authorization';
            return (
              <Button
                key={code}
                variant={variant}
                size="sm"
                disabled={step.busy || (needsTerms && !terms_hash)}
                onPress={() => open({ action: code })}
              >
                {label}
              </Button>
            );
          })}
          <Outcome of={step} />
        </Row>
      </Section>
      <DecisionDialog
        of={step}
        words={({ action: code }) => {
          const { label, variant } = transferAction(code);
          return {
            title: `${label}?`,
            about: joined(amount, destination, status_label),
            confirmLabel: label,
            confirmVariant: variant === 'danger' ? variant : 'primary',
          };
        }}
        changed="This transfer changed. Close this review and open it again."
        confirmDisabled={!ready(form, transfer)}
      >
        {explain && <ThemedText>{explain(transfer)}</ThemedText>}
        <ActionFields action={action} form={form} transfer={transfer} overview={overview} />
      </DecisionDialog>
    </Card>
  );
}
