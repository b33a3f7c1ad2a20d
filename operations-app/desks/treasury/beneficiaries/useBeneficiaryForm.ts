import {
  changeTreasuryBeneficiary,
  createTreasuryBeneficiary,
  type TreasuryBeneficiary,
} from '../../../api/treasury/treasury';
import { atLeast, type Kind, limited, text } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { treasuryBeneficiaries } from '../queries';
import { TREASURY_WRITE } from '../treasuryWrite';
import { seenBeneficiary } from './seenBeneficiary';

const accountNumber: Kind<string> = limited(
  text,
  (typed) => typed.replace(/\D/g, '').length >= 5,
  'At least 5 digits.',
);

const KINDS = {
  bankName: atLeast(2),
  accountHolderName: atLeast(2),
  accountNumber,
  reason: atLeast(5),
};

/**
 * The details of a bank account, as they are typed and sent.
 * @param editing The beneficiary to change; none for a new one.
 */
export function useBeneficiaryForm(countryId: string, editing: TreasuryBeneficiary | undefined) {
  const form = useForm(
    {
      bankName: editing?.bank_name ?? '',
      bankCode: editing?.bank_code ?? '',
      accountHolderName: editing?.account_holder_name ?? '',
      accountNumber: '',
      ownershipType: editing?.ownership_type ?? 'COMPANY',
      designationNote: editing?.designation_note ?? '',
      reason: '',
    },
    { of: editing?.beneficiary_id, kinds: KINDS, once: editing ? ['reason'] : true },
  );
  const { values, toSend } = form;
  const ofDirector = values.ownershipType === 'DIRECTOR';
  const details = () => ({
    bankName: toSend('bankName'),
    bankCode: toSend('bankCode', null),
    accountHolderName: toSend('accountHolderName'),
    ownershipType: values.ownershipType,
    designationNote: ofDirector ? toSend('designationNote', null) : null,
    reason: toSend('reason'),
  });

  const create = useWrite({
    form,
    ...TREASURY_WRITE,
    send: async () =>
      createTreasuryBeneficiary({
        ...details(),
        countryId,
        accountNumber: toSend('accountNumber', ''),
      }),
    done: 'The beneficiary is added.',
    failed: messageOr('Could not save the beneficiary.'),
  });
  const change = useWrite({
    form,
    ...TREASURY_WRITE,
    // The number stays when none is typed: with a colleague's new one, the rest would be another account's.
    restsOn: asSeen(treasuryBeneficiaries(countryId), seenBeneficiary(editing?.beneficiary_id)),
    send: async (_, { still }) =>
      changeTreasuryBeneficiary(
        editing?.beneficiary_id ?? '',
        { ...details(), accountNumber: toSend('accountNumber') },
        still,
      ),
    done: 'The beneficiary is changed.',
    failed: messageOr('Could not save the beneficiary.'),
  });
  return {
    form,
    save: editing ? change : create,
    ready: (editing || form.has('accountNumber')) && (!ofDirector || form.has('designationNote')),
  };
}
