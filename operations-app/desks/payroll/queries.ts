import { queryOptions } from '@tanstack/react-query';
import {
  getMyDestination,
  getMyPayments,
  getPayrollOverview,
  getPayrollReconciliation,
  getPayrollRun,
  listPayrollDestinations,
  listPayrollRuns,
} from '../../api/payroll/payroll';

declare global {
  interface ReadFamilies {
    'payroll-overview': true;
    'payroll-runs': true;
    'payroll-run': true;
    'payroll-destinations': true;
    'payroll-reconciliation': true;
    'my-payroll': true;
    'my-payroll-destination': true;
  }
}

/** Without a country it is the one that the service chooses. */
export const payrollOverview = (countryId?: string) =>
  queryOptions({
    queryKey: ['payroll-overview', countryId],
    queryFn: () => getPayrollOverview(countryId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const payrollRuns = (countryId: string) =>
  queryOptions({
    queryKey: ['payroll-runs', countryId],
    queryFn: async () => (await listPayrollRuns(countryId)).runs,
  });

export const payrollRun = (runId: string) =>
  queryOptions({
    queryKey: ['payroll-run', runId],
    queryFn: () => getPayrollRun(runId),
    meta: { oldAnswer: 'goes when failed' },
    // Money is decided on what stands there now.
    refetchOnMount: 'always',
  });

export const payrollDestinations = (countryId: string, status: string) =>
  queryOptions({
    queryKey: ['payroll-destinations', countryId, status],
    queryFn: async () => (await listPayrollDestinations(countryId, status)).destinations,
  });

export const payrollReconciliation = (countryId: string) =>
  queryOptions({
    queryKey: ['payroll-reconciliation', countryId],
    queryFn: () => getPayrollReconciliation(countryId),
  });

export const myPayments = queryOptions({
  queryKey: ['my-payroll'],
  queryFn: getMyPayments,
  refetchOnWindowFocus: 'always',
});

export const myPayrollDestination = queryOptions({
  queryKey: ['my-payroll-destination'],
  queryFn: getMyDestination,
});
