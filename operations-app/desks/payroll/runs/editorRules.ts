import type { PayrollRun, PayrollWorker } from '../../../api/payroll/payrollRecords';
import { preparedPayments } from './runRules';

type Payments = Pick<PayrollRun, 'payments'>;

/** What the run pays each worker as it stands, by the worker's id. */
export const amountsOf = (run: Payments): Record<string, string> =>
  Object.fromEntries(
    preparedPayments(run).map(({ operatorId, amount }) => [operatorId, amount ?? '']),
  );

/** What can still be given to a worker, with what this run holds for them already. */
export function allOwed({ operatorId, allocatable }: PayrollWorker, run: Payments): string {
  const held = Number(amountsOf(run)[operatorId] ?? 0);
  return held ? String(Number((Number(allocatable ?? 0) + held).toFixed(2))) : (allocatable ?? '');
}

/** Nobody pays themself, and money goes only where Finance has verified the details. */
export const payableWorkers = (workers: readonly PayrollWorker[], run: Payments) =>
  workers.filter(
    ({ operatorId, self, destination, allocatable }) =>
      !self &&
      destination?.status === 'ACTIVE' &&
      (Number(allocatable) > 0 || operatorId in amountsOf(run)),
  );
