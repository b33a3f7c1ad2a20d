import type { TreasuryBeneficiaries } from '../../../api/treasury/treasury';

/** What every write on a beneficiary rests on: any change makes a new version. */
export const seenBeneficiary =
  (beneficiaryId: string | undefined) =>
  ({ beneficiaries }: Pick<TreasuryBeneficiaries, 'beneficiaries'>) => {
    const now = beneficiaries.find(({ beneficiary_id }) => beneficiary_id === beneficiaryId);
    if (!now) return undefined;
    const { version_id, status, bank_name, account_number, account_holder_name } = now;
    return { version_id, status, bank_name, account_number, account_holder_name };
  };
