import { type Period, withPeriod } from './period';
import { get } from './request';

export const getCustomerGrowthDesk = (period?: Period) =>
  get(withPeriod('/operations/customer-growth', period));
