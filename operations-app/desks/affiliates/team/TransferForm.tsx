import { useQuery } from '@tanstack/react-query';
import { Button, Card, InlineAlert, Section, Select, TextInput } from '@vemora/ui';
import type { AffiliateRow } from '../../../api/affiliates/affiliates';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { affiliateKey } from '../earnings/commissionFilter';
import { activeWorkers, workerAffiliates } from '../queries';
import type { useTransfer } from './useTransfer';

interface Props {
  affiliate: AffiliateRow;
  /** By the latest reading, the affiliate is still with the worker who is left. */
  assigned: boolean;
  /** Whose affiliate it is now. */
  fromOperatorId: string;
  write: ReturnType<typeof useTransfer>;
  onClose: () => void;
}

/** Moves an affiliate to another active worker. */
export function TransferForm({ affiliate, assigned, fromOperatorId, write, onClose }: Props) {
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
  const transfer = write.with({
    form,
    restsOn: asSeen(workerAffiliates(fromOperatorId), ({ affiliates }) => ({
      withThisWorker: affiliates.some(
        (row) => row.currentlyAssigned && affiliateKey(row) === affiliateKey(affiliate),
      ),
    })),
  });
  const send = async () => {
    const reason = form.toSend('reason');
    if (await transfer.run({ affiliate, toOperatorId: to, reason })) onClose();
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
              <Button
                variant="secondary"
                onPress={() => {
                  write.clear();
                  onClose();
                }}
              >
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
