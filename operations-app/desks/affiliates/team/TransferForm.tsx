import { useQuery } from '@tanstack/react-query';
import { Button, Card, InlineAlert, Section, Select, TextInput } from '@vemora/ui';
import { type AffiliateRow, transferAffiliate } from '../../../api/affiliates/affiliates';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { affiliateKey } from '../earnings/commissionFilter';
import { activeWorkers, workerAffiliates } from '../queries';

interface Props {
  affiliate: AffiliateRow;
  /** By the latest reading, the affiliate is still with the worker who is left. */
  assigned: boolean;
  /** Whose affiliate it is now. */
  fromOperatorId: string;
  onClose: () => void;
}

/** Moves an affiliate to another active worker. */
export function TransferForm({ affiliate, assigned, fromOperatorId, onClose }: Props) {
  const workers = useQuery(activeWorkers);
  const others = (workers.data ?? []).filter(({ operatorId }) => operatorId !== fromOperatorId);
  const form = useForm(
    { to: '', reason: '' },
    {
      of: { id: affiliateKey(affiliate), name: affiliate.name },
      kinds: { reason: atLeast(3) },
    },
  );
  const { to } = form.values;
  const transfer = useWrite({
    form,
    restsOn: asSeen(workerAffiliates(fromOperatorId), ({ affiliates }) => ({
      withThisWorker: affiliates.some(
        (row) => row.currentlyAssigned && affiliateKey(row) === affiliateKey(affiliate),
      ),
    })),
    send: async (_, { still }) =>
      transferAffiliate(
        {
          entityType: affiliate.entityType,
          entityId: affiliate.entityId,
          toOperatorId: to,
          reason: form.toSend('reason'),
        },
        still,
      ),
    done: `${affiliate.name} was transferred. Earlier commission stays with the previous worker.`,
    failed: refusedOr('The transfer was refused.'),
    refresh: ['affiliate-worker', 'affiliate-workers', 'affiliate-transfers'],
    refreshAlways: true,
  });
  const send = async () => {
    if (await transfer.run()) onClose();
  };
  return (
    <OpenedInSight>
      <Card>
        <Section
          title={`Transfer ${affiliate.name}`}
          description="The new worker earns from revenue recognized from now on. Nothing already earned is moved."
        >
          <FailedReadNotice of={workers} compact title="Couldn't load the active workers" />
          {!assigned && (
            <InlineAlert tone="alert">
              {`${affiliate.name} is no longer with this worker, so there is nothing to transfer.`}
            </InlineAlert>
          )}
          <SendForm
            of={transfer}
            label="Transfer"
            testID="affiliate-transfer-confirm"
            ready={assigned && others.some(({ operatorId }) => operatorId === to)}
            onSend={send}
            beside={
              <Button variant="secondary" onPress={onClose}>
                Cancel
              </Button>
            }
          >
            <Select
              label="New worker"
              searchable
              options={[
                { value: '', label: 'Choose an active worker' },
                ...others.map(({ operatorId, name, cityName }) => ({
                  value: operatorId,
                  label: joined(name, cityName),
                })),
              ]}
              {...form.choice('to')}
            />
            <TextInput
              label="Reason for the transfer"
              autoFocus
              testID="affiliate-transfer-reason"
              {...form.field('reason')}
            />
          </SendForm>
        </Section>
      </Card>
    </OpenedInSight>
  );
}
