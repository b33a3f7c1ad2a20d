import type { PersonId } from './people';

interface Pay {
  /** What was earned in the last closed months, the oldest first. The first was paid before payments were made here. */
  months: readonly number[];
  /** What the month that is still open has brought. */
  open: number;
  /** Where it is paid; nothing where the worker hasn't said so. */
  to?: { network: 'MTN' | 'AIRTEL'; number: string } | { bank: string; number: string };
  /** Finance hasn't looked at the details yet. */
  unverified?: true;
}

/** What the people of the console earn, and where they are paid. */
export const PAY: Partial<Record<PersonId, Pay>> = {
  'fulfilment-officer': {
    months: [780_000, 815_000, 802_500, 840_000],
    open: 310_000,
    to: { network: 'MTN', number: '+256772300412' },
  },
  'support-officer': {
    months: [690_000, 705_000, 712_000, 698_000],
    open: 255_000,
    to: { network: 'AIRTEL', number: '+256752300987' },
  },
  'risk-officer': {
    months: [910_000, 925_000, 918_000, 940_000],
    open: 365_000,
    to: { bank: 'Pearl Bank', number: '9030012284417' },
  },
  'city-manager': {
    months: [1_450_000, 1_480_000, 1_465_000, 1_510_000],
    open: 620_000,
    to: { bank: 'Nile Trust Bank', number: '0140077351209' },
  },
  'merchant-officer': {
    months: [735_000, 760_000, 748_000, 772_000],
    open: 290_000,
    to: { network: 'MTN', number: '+256782300155' },
  },
  'delivery-officer': {
    months: [720_000, 731_000, 744_000, 739_000],
    open: 281_000,
    to: { network: 'MTN', number: '+256772300733' },
    unverified: true,
  },
  'pudo-officer': { months: [640_000, 655_000, 649_000, 661_000], open: 240_000 },
  'finance-officer': {
    months: [1_020_000, 1_035_000, 1_050_000, 1_044_000],
    open: 400_000,
    to: { network: 'AIRTEL', number: '+256702300268' },
  },
  'country-ceo': {
    months: [2_400_000, 2_400_000, 2_450_000, 2_450_000],
    open: 900_000,
    to: { bank: 'Pearl Bank', number: '9030019975520' },
  },
};

/** Platform revenue that the provider holds, before anything is reserved. */
export const PAYROLL_REVENUE = 24_500_000;
export const TREASURY_RESERVED = 3_000_000;
