import type { PayrollPaymentStatus, PayrollRunStatus } from '../../../api/payroll/payrollRecords';
import { stepsOf } from './paymentSteps';
import { runRights } from './runRules';

const rightsOf = (status: PayrollRunStatus, role: string) => {
  const payments = [{ status: 'PREPARED' }] as never;
  const rights = Object.entries(runRights({ status, payments }, role));
  return rights.flatMap(([right, held]) => (held ? [right] : [])).join(' ');
};

test.each<[PayrollRunStatus, finance: string, country: string, platform: string]>([
  ['DRAFT', 'editPayments prepare cancel export', '', ''],
  ['PREPARED', 'editPayments submit cancel export', '', ''],
  [
    'PENDING_AUTHORIZATION',
    'editPayments cancel export',
    'authorize reject cancel',
    'authorize reject',
  ],
  ['AUTHORIZED', 'editPayments pay cancel export', '', ''],
  ['REJECTED', 'editPayments cancel export', '', ''],
  ['PARTLY_FAILED', 'pay export', '', ''],
  ['COMPLETED', 'export', '', ''],
])('a run in %s', (status, finance, country, platform) => {
  expect(rightsOf(status, 'FINANCE')).toBe(finance);
  expect(rightsOf(status, 'COUNTRY_CEO')).toBe(country);
  expect(rightsOf(status, 'PLATFORM_CEO')).toBe(platform);
  expect(rightsOf(status, 'AUDITOR')).toBe('');
});

test.each<[PayrollPaymentStatus, manual: string, mobile: string]>([
  ['RESERVED', 'evidence record-manual uncertain cancel', ''],
  ['PROCESSING', '', 'check-status'],
  ['UNKNOWN', 'evidence not-paid', 'evidence not-paid check-status'],
  ['SUCCEEDED', '', ''],
])('a payment in %s', (status, manual, mobile) => {
  expect(stepsOf({ status, channel: 'MANUAL_BANK_TRANSFER' }).join(' ')).toBe(manual);
  expect(stepsOf({ status, channel: 'ANYTHING_ELSE' }).join(' ')).toBe(mobile);
});
