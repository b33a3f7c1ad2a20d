import { useQuery } from '@tanstack/react-query';
import { usePlace } from '../../desk-kit/place/usePlace';
import { payrollOverview } from './queries';

/**
 * The read of the country that the address names. Opening a run writes the country into the address: where
 * that is the one shown already, the same reading goes on, and with it all that was typed.
 */
export function useOverviewRead() {
  const { countryId } = usePlace('Payroll').params;
  const chosenByService = useQuery({ ...payrollOverview(), enabled: false }).data?.country;
  return payrollOverview(countryId === chosenByService?.country_id ? undefined : countryId);
}
