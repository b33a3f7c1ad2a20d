import { Section, TextInput } from '@vemora/ui';
import { recordPudoSellerReceipt } from '../../../api/network/uncollectedParcels';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import type { ParcelWrite } from './useParcelWrite';

interface Props {
  caseId: string;
  write: ParcelWrite;
}

/** For a seller who has the parcel back and can't use the return PIN. */
export function SellerReceipt({ caseId, write }: Props) {
  const form = useForm(
    { reason: '', evidence: '' },
    { of: caseId, kinds: { reason: atLeast(10), evidence: atLeast(5) }, once: true },
  );
  const receipt = write.with({ form });
  return (
    <Section
      title="Record seller receipt"
      description="Only when the seller confirmed another way and cannot use their return PIN. Audited."
    >
      <SendForm
        of={receipt}
        label="Record seller receipt"
        onSend={() =>
          receipt.run({
            send: (still) =>
              recordPudoSellerReceipt(
                caseId,
                { reason: form.toSend('reason'), evidence: form.toSend('evidence') },
                still,
              ),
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
