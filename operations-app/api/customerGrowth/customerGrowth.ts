import { type Period, withPeriod } from '../period';
import { get } from '../request';
import type { RoleDescription } from '../workforceProfile';

export interface CustomerGrowthWard {
  wardId: string;
  name: string;
  cityName?: string | null;
  /** Than the average of the worker's wards. */
  belowAverageNewCustomers: boolean;
  belowAverageOrderingCustomers: boolean;
  customers: number;
  newCustomers: number;
  orderingCustomers: number;
  orders: number;
  /** In shillings, as all spending. */
  spending: string;
  wardManagers: {
    operatorId: string;
    name: string;
    customersInvitedInPeriod?: number | null;
    customersInvited?: number | null;
  }[];
}

export interface CustomerGrowthDesk {
  role?: RoleDescription | null;
  asOf: string;
  /** The moment at which its first day began. */
  period: { from: string };
  totals: {
    wards: number;
    customers: number;
    newCustomers: number;
    orderingCustomers: number;
    orders: number;
    spending: string;
    averageNewCustomersPerWard?: number | null;
    averageOrderingCustomersPerWard?: number | null;
  };
  wards: CustomerGrowthWard[];
}

export const getCustomerGrowthDesk = (period?: Period) =>
  get<CustomerGrowthDesk>(withPeriod('/operations/customer-growth', period));
