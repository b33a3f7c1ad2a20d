import type { CollectionPointId } from './collectionPoints';
import type { DeliveryPartnerId } from './marketplace';

/** The wards, by name, in which PUDOs stand and delivery partners are based. Each lies in their city. */
export const PUDO_WARDS: Record<CollectionPointId, string> = {
  'pudo-101': 'Ntinda',
  'pudo-102': 'Kololo',
  'pudo-103': 'Kisenyi',
  'pudo-104': 'Nakasero',
  'pudo-105': 'Kawempe',
  'pudo-110': 'Nakasero',
  'pudo-201': 'Walukuba',
  'pudo-210': 'Mpumudde',
  'pudo-310': 'Pece',
  'pudo-401': 'Kakoba',
  'pudo-410': 'Kakoba',
  'pudo-501': 'Kitoro',
};

export const RIDER_WARDS: Record<DeliveryPartnerId, string> = {
  'rider-1': 'Ntinda',
  'rider-2': 'Kololo',
  'rider-3': 'Nakasero',
  'rider-4': 'Ntinda',
  'rider-5': 'Walukuba',
  'rider-6': 'Kakoba',
  'rider-7': 'Kitoro',
  'rider-8': 'Nakasero',
  'rider-9': 'Kisenyi',
  'rider-10': 'Makindye',
  'rider-11': 'Rubaga',
  'rider-12': 'Kololo',
};

/** Where applicants want to work, by their names; those that aren't listed need no visit. */
export const APPLICANT_WARDS: Readonly<Record<string, string>> = {
  'Ggaba Fresh Foods': 'kampala-makindye',
  'Wandegeya Rolex Point': 'kampala-kawempe',
  'Kamwokya Care Pharmacy': 'kampala-kololo',
  'Bugolobi Crafts': 'kampala-bugolobi',
  'Hakim Ssebunya': 'jinja-walukuba',
  'Kitoro Parcel Corner': 'entebbe-kitoro',
  'Acholi Craft Corner': 'gulu-laroo',
  'Christine Akello': 'gulu-laroo',
};

/** Who manages which wards. */
export const WARD_MANAGERS = [
  { operatorId: 'ward-manager', name: 'Christine Akello', wards: ['gulu-laroo', 'gulu-pece'] },
  {
    operatorId: 'ward-manager-2',
    name: 'Solomon Kiwanuka',
    wards: ['kampala-ntinda', 'kampala-kololo', 'kampala-makindye'],
  },
  { operatorId: 'ward-manager-3', name: 'Joan Kyarisiima', wards: ['mbarara-kakoba'] },
];
