import {
  changeTreasuryBeneficiary,
  createTreasuryBeneficiary,
  type TreasuryBeneficiary,
} from '../../../api/treasury/treasury';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { TREASURY_WRITE } from '../treasuryWrite';

const LEAST_NAME = 2;
const LEAST_DIGITS = 5;
const LEAST_REASON = 5;

const digitsIn = (text: string) => text.replace(/\D/g, '').length;

/**
 * The details of a bank account, as they are typed and sent.
 * @param editing The beneficiary to change; none for a new one.
 */
export function useBeneficiaryForm(
  countryId: string,
  editing: TreasuryBeneficiary | undefined,
  keepAt: OutcomePlace,
) {
  const form = useForm({
    bankName: editing?.bank_name ?? '',
    bankCode: editing?.bank_code ?? '',
    accountHolderName: editing?.account_holder_name ?? '',
    accountNumber: '',
    ownershipType: editing?.ownership_type ?? 'COMPANY',
    designationNote: editing?.designation_note ?? '',
    reason: '',
  });
  const { values, read } = form;
  const accountNumber = read('accountNumber');
  const keepsNumber = editing !== undefined && accountNumber === undefined;
  const ofDirector = values.ownershipType === 'DIRECTOR';

  const save = useWrite({
    ...TREASURY_WRITE,
    send: async () => {
      const details = {
        bankName: read('bankName', ''),
        bankCode: read('bankCode', null),
        accountHolderName: read('accountHolderName', ''),
        ownershipType: values.ownershipType,
        designationNote: ofDirector ? read('designationNote', null) : null,
        reason: read('reason', ''),
      };
      return editing
        ? changeTreasuryBeneficiary(editing.beneficiary_id, { ...details, accountNumber })
        : createTreasuryBeneficiary({
            ...details,
            countryId,
            accountNumber: accountNumber ?? '',
          });
    },
    failed: messageOr('Could not save the beneficiary.'),
    keepAt,
  });
  return {
    form,
    save,
    ready:
      isLongEnough(values.bankName, LEAST_NAME) &&
      isLongEnough(values.accountHolderName, LEAST_NAME) &&
      (keepsNumber || digitsIn(values.accountNumber) >= LEAST_DIGITS) &&
      isLongEnough(values.reason, LEAST_REASON) &&
      (!ofDirector || isLongEnough(values.designationNote, 1)),
  };
}
