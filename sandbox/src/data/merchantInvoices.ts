import type { MerchantId } from './marketplace';

/** What a merchant owes after a refund, as the sample data describes it. */
export interface InvoiceSeed {
  number: number;
  merchant: MerchantId;
  /** Order 1001 has the id "order-00001001". */
  order: number;
  reason: string;
  amount: number;
  outstanding: number;
  /** Days since it was issued. It is due after two weeks. */
  age: number;
  /** The company behind several shops owes it. */
  company?: true;
  /** Days since it was settled, and how. */
  settled?: [days: number, how: 'PAID_TO_VEMORA' | 'RECOVERED'];
}

const WRONG = 'Refund of a wrong item';
const LATE = 'Refund of a cancelled order';
const DAMAGED = 'Refund of damaged goods';

export const MERCHANT_INVOICES: InvoiceSeed[] = [
  {
    number: 2041,
    merchant: 'merchant-5',
    order: 921,
    reason: WRONG,
    amount: 65000,
    outstanding: 65000,
    age: 3,
  },
  {
    number: 2040,
    merchant: 'merchant-3',
    order: 924,
    reason: DAMAGED,
    amount: 116000,
    outstanding: 72500,
    age: 6,
    company: true,
  },
  {
    number: 2037,
    merchant: 'merchant-2',
    order: 1023,
    reason: LATE,
    amount: 17500,
    outstanding: 17500,
    age: 11,
  },
  {
    number: 2029,
    merchant: 'merchant-1',
    order: 927,
    reason: LATE,
    amount: 19000,
    outstanding: 9000.5,
    age: 24,
  },
  {
    number: 2022,
    merchant: 'merchant-7',
    order: 1203,
    reason: WRONG,
    amount: 25000,
    outstanding: 25000,
    age: 31,
  },
  {
    number: 2018,
    merchant: 'merchant-5',
    order: 943,
    reason: DAMAGED,
    amount: 48000,
    outstanding: 0,
    age: 40,
    settled: [29, 'RECOVERED'],
  },
  {
    number: 2011,
    merchant: 'merchant-4',
    order: 947,
    reason: LATE,
    amount: 28000,
    outstanding: 0,
    age: 52,
    settled: [45, 'PAID_TO_VEMORA'],
  },
];
