import type { PayrollRun, PayrollWorker } from '../../../api/payroll/payrollRecords';
import { preparedPayments } from './runRules';

type Payments = Pick<PayrollRun, 'payments'>;

/** What the run pays each worker as it stands, by the worker's id. */
export const amountsOf = (run: Payments): Record<string, string> =>
  Object.fromEntries(
    preparedPayments(run).map(({ operatorId, amount }) => [operatorId, amount ?? '']),
  );

/** Nobody pays themself, and money goes only where Finance has verified the details. */
export const payableWorkers = (workers: readonly PayrollWorker[], run: Payments) =>
  workers.filter(
    ({ operatorId, self, destination, allocatable }) =>
      !self &&
      destination?.status === 'ACTIVE' &&
      (Number(allocatable) > 0 || operatorId in amountsOf(run)),
  );
