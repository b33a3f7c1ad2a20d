/*
 * Provides product proposals for a review queue: fifteen written by hand, one for each situation
 * worth seeing, and a long generated run of approved fasteners. Ten of the fifteen have no status
 * and so wait; the others need changes, were rejected or were approved. Category ids, merchant ids
 * and the names under similar point to entries of other tables and must match them letter for
 * letter.
 */
import type { ProposalStatus } from '../../../operations-app/api/catalogueReview/catalogueProposals';
import type { MerchantId } from './marketplace';

/** Kilograms, then length, width and height in centimetres. */
type Packed = [
  kg: number | null,
  length: number | null,
  width: number | null,
  height: number | null,
];

export interface ProposalSeed {
  name: string;
  /** Waiting where absent. */
  status?: ProposalStatus;
  /** Without one Operations proposed it. */
  merchantId?: MerchantId;
  /** Below a top category. */
  categoryId: string;
  /**
   * Absent when nothing was given. Single nulls mean partly known: the yoghurt weighs 0.55 kg and
   * has no sides yet.
   */
  packed?: Packed;
  brand?: string;
  barcode?: string;
  /** What is written on the pack in each photo; a photo without words can't be loaded. */
  photos?: string[];
  description?: string;
  /**
   * Pairs of a known product's name and the way in which it matches. The 25 kg cement has the
   * barcode of the 50 kg one, hence SAME_BARCODE.
   */
  similar?: [name: string, match: string][];
  assisted?: true;
  /**
   * How many times it was sent in again; absent if it never was.
   */
  resubmitted?: number;
  /**
   * Goes with NEEDS_CHANGES and REJECTED. The type doesn't demand it, so a new seed with such a
   * status needs it added by hand.
   */
  reason?: string;
}

/**
 * The same id that the category tree gives its over-the-counter medicines. Change both together,
 * or four proposals point to no category.
 */
const MEDICINES = 'pharmacy-health-wellness--over-the-counter-medicines';

/**
 * Cases to keep when editing: a photo that contradicts the name, a missing photo (the empty string
 * under the kitenge cloth), a proposal without a merchant (the hand hoe) and one with hardly any
 * data (the sugar).
 */
const PROPOSALS: ProposalSeed[] = [
  {
    // The photo shows another strength.
    name: 'Paracetamol 500 mg, 20 tablets',
    merchantId: 'merchant-9',
    categoryId: MEDICINES,
    packed: [0.05, 11, 6, 2],
    brand: 'Renedol',
    barcode: '6164000512093',
    photos: ['Renedol 250 mg', 'Exp. 2028-04'],
    description: 'For pain and fever. Adults and children from 12 years.',
  },
  {
    name: 'Cetirizine 10 mg, 10 tablets',
    merchantId: 'merchant-9',
    categoryId: MEDICINES,
    packed: [0.03, 10, 5, 1],
    resubmitted: 1,
  },
  {
    name: 'Oral rehydration salts, 10 sachets',
    merchantId: 'merchant-2',
    categoryId: MEDICINES,
    photos: ['ORS 20.5 g'],
    assisted: true,
  },
  {
    name: 'Maize seed Longe 5, 2 kg',
    merchantId: 'merchant-9',
    categoryId: 'seeds',
    packed: [2.1, 24, 16, 8],
    brand: 'Naseco',
    photos: ['Longe 5'],
    description: 'Drought-tolerant, ready after 115 days. One packet sows a fifth of an acre.',
    assisted: true,
    resubmitted: 2,
  },
  {
    name: 'Hand hoe, 3 lb, with handle',
    categoryId: 'farm-tools',
    packed: [1.9, 110, 20, 12],
    photos: ['Crocodile 3 lb'],
    similar: [['Hoe without a handle', 'SIMILAR_NAME']],
  },
  {
    name: 'Cement, 25 kg',
    merchantId: 'merchant-3',
    categoryId: 'building',
    packed: [25, 45, 32, 10],
    brand: 'Tororo',
    barcode: '6161100940017',
    photos: ['Tororo 25 kg'],
    similar: [
      ['Cement, 50 kg', 'SAME_BARCODE'],
      ['Cement, white, 40 kg', 'SIMILAR_NAME_AND_BRAND'],
    ],
  },
  {
    name: 'Kitenge cloth, 6 yards',
    merchantId: 'merchant-5',
    categoryId: 'clothing',
    packed: [0.9, 35, 28, 5],
    photos: ['', 'Kitenge'],
    description: 'Printed cotton, one piece of 5.5 metres.',
  },
  {
    name: 'Strawberry yoghurt, 500 ml',
    merchantId: 'merchant-8',
    categoryId: 'dairy-eggs',
    packed: [0.55, null, null, null],
    photos: ['Strawberry'],
  },
  { name: 'Brown sugar, 2 kg', merchantId: 'merchant-9', categoryId: 'groceries' },
  {
    name: 'Power bank, 10,000 mAh',
    merchantId: 'merchant-7',
    categoryId: 'phone-accessories',
    packed: [0.3, 16, 9, 4],
    brand: 'Oraimo',
    photos: ['10 000 mAh'],
  },
  {
    name: 'Watermelon, large',
    merchantId: 'merchant-2',
    categoryId: 'fresh-produce',
    status: 'NEEDS_CHANGES',
    reason: 'Please say the usual weight: from 4 to 9 kg is too wide.',
  },
  {
    name: 'Amoxicillin 250 mg',
    merchantId: 'merchant-9',
    categoryId: MEDICINES,
    status: 'NEEDS_CHANGES',
    reason: 'Needs a photo of the pack with its registration number.',
  },
  {
    name: 'Mixed phone parts',
    merchantId: 'merchant-7',
    categoryId: 'phone-accessories',
    status: 'REJECTED',
    reason: 'Each part is a product of its own.',
  },
  {
    name: 'Used school shoes',
    merchantId: 'merchant-5',
    categoryId: 'shoes',
    status: 'REJECTED',
    reason: 'Used goods are sold under personal sales.',
  },
  {
    name: 'Bean seed NABE 15, 1 kg',
    merchantId: 'merchant-9',
    categoryId: 'seeds',
    status: 'APPROVED',
  },
];

/**
 * With the two lists below this gives 4 × 6 × 9 = 216 names, from 'Hex bolt, 4 × 16 mm' to
 * 'Threaded rod, 12 × 100 mm'. One more kind adds 54.
 */
const KINDS = ['Hex bolt', 'Wood screw', 'Wall plug', 'Threaded rod'];
const DIAMETERS = [4, 5, 6, 8, 10, 12];
const LENGTHS = [16, 20, 25, 30, 40, 50, 60, 80, 100];

/** A hardware shop's whole shelf, so that there is a second page. */
const FASTENERS = KINDS.flatMap((kind) =>
  DIAMETERS.flatMap((diameter) =>
    LENGTHS.map(
      (length): ProposalSeed => ({
        name: `${kind}, ${diameter} × ${length} mm`,
        merchantId: 'merchant-3',
        categoryId: 'building',
        status: 'APPROVED',
      }),
    ),
  ),
);

/**
 * The handwritten ones come first, 231 in all, so the waiting proposals aren't buried under the
 * fasteners.
 */
export const CATALOGUE_PROPOSALS: readonly ProposalSeed[] = [...PROPOSALS, ...FASTENERS];
