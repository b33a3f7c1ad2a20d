import { Section, TextInput } from '@vemora/ui';
import { recordPudoSellerReceipt } from '../../../api/network/uncollectedParcels';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import type { ParcelWrite } from './useParcelWrite';

interface Props {
  caseId: string;
  write: ParcelWrite;
}

/** For a seller who has the parcel back and can't use the return PIN. */
export function SellerReceipt({ caseId, write }: Props) {
  const form = useForm({ reason: '', evidence: '' });
  const reason = form.values.reason.trim();
  const evidence = form.values.evidence.trim();
  return (
    <Section
      title="Record seller receipt"
      description="Only when the seller confirmed another way and cannot use their return PIN. Audited."
    >
      <SendForm
        of={{ busy: write.busy }}
        label="Record seller receipt"
        ready={isLongEnough(reason, 10) && isLongEnough(evidence, 5)}
        onSend={() =>
          write.run({
            send: () => recordPudoSellerReceipt(caseId, { reason, evidence }),
            done: 'Seller receipt recorded; settlement and refund follow.',
          })
        }
      >
        <TextInput label="Reason (at least 10 characters)" {...form.field('reason')} />
        <TextInput
          label="Evidence of the seller's confirmation (call reference, photo id…)"
          {...form.field('evidence')}
        />
      </SendForm>
    </Section>
  );
}
