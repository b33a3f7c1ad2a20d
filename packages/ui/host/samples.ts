export const nothing = () => {};

export const LONG_TEXT =
  'The parcel is waiting at the pick-up point in Ntinda, Kampala, since the customer could not be reached.';

export interface Parcel {
  id: string;
  customer: string;
  place: string;
  amount: number;
  state: 'Delivered' | 'On its way' | 'Late';
}

export const PARCELS: Parcel[] = [
  { id: 'P-1042', customer: 'Grace Namuli', place: 'Ntinda', amount: 45_000, state: 'Delivered' },
  { id: 'P-1043', customer: 'David Okello', place: 'Kololo', amount: 128_500, state: 'On its way' },
  {
    id: 'P-1044',
    customer: 'Aisha Nakato Kyomuhendo',
    place: 'Kisenyi',
    amount: 9_000,
    state: 'Late',
  },
];
