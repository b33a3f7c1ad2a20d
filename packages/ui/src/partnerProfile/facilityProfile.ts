import { call } from '../account/accountCalls';
import type { ApplicationContacts } from '../account/onboardingRecords';
import { pathSegment } from '../account/pathSegment';
import type { FormValues } from '../onboarding/form/formValues';
import type { FinancialAccount, FinancialAccountsApi } from '../payments/financialAccount';

/** A place that keeps parcels. Fields edit it by its keys. */
export interface FacilityProfile extends FormValues {
  id: string;
  version: number;
  /** Everything but "PUDO" is a station. */
  facilityType?: string;
  capacity?: number | null;
  contacts?: ApplicationContacts | null;
}

export const FACILITY_PROFILES = '/pudo-partners/facility-profiles';

/** What the form of a facility begins with. */
export const facilityValues = (facility: FacilityProfile): FormValues => ({
  ...facility,
  locationConfirmed: true,
  capacity: facility.capacity ?? '',
});

/** What the paths of a facility begin with. */
export const facilityPath = ({ id, facilityType }: FacilityProfile): string =>
  `/pudo-partners/nodes/${facilityType === 'PUDO' ? 'pudos' : 'stations'}/${pathSegment(id)}`;

/** Where a facility's money goes. */
export function facilityPayouts(facility: FacilityProfile): FinancialAccountsApi {
  const accounts = `${facilityPath(facility)}/payout-accounts`;
  const post = <Answer>(path: string, body: FormValues) =>
    call<Answer>(path, { method: 'POST', body });
  return {
    list: () => call<FinancialAccount[]>(accounts),
    add: (account) => post(accounts, { ...account }),
    setDefault: async (accountId, code) =>
      post(`${accounts}/${pathSegment(accountId)}/default`, { code }),
    remove: async (accountId) =>
      call(`${accounts}/${pathSegment(accountId)}`, { method: 'DELETE' }),
    requestChangeCode: () => post<{ sentTo: string }>(`${accounts}/change-code`, {}),
  };
}
