import type {
  DefaultsProposal,
  GeneratedDefaults,
  GeneratorRequest,
} from '../../../operations-app/api/shipping/shippingDefaults';
import { CATEGORIES } from '../data/categories';
import { PACKED_SIZES } from '../data/categoryMeasurements';
import { BASELINE_POLICIES } from '../data/shippingPolicies';
import { pathTo, type ShippingPolicies } from './shippingPolicies';

const ORDINARY = {
  status: 'AUTO_ELIGIBLE',
  origin: 'RULE',
  listingMode: 'AUTO',
  variability: 'STANDARDIZED',
  handlingFlags: [],
  requiredAttributes: [],
  measurement: null,
  evidence: { citations: [], status: 'MISSING' },
  issues: [],
};

/** What the generator makes of categories that the baseline leaves out. */
const FOUND: Readonly<Record<string, Partial<DefaultsProposal>>> = {
  sandals: {
    requiredAttributes: ['size'],
    measurement: { weightKg: 0.7, lengthCm: 31, widthCm: 20, heightCm: 11 },
    evidence: { citations: ['12 comparable listings'], status: 'FOUND' },
  },
  dresses: {
    measurement: { weightKg: 0.4, lengthCm: 32, widthCm: 25, heightCm: 4 },
    evidence: { citations: ['31 comparable listings'], status: 'FOUND' },
  },
  kitenge: { status: 'REVIEW_REQUIRED', issues: ['Sold by the metre'] },
  hoes: {
    status: 'INSUFFICIENT_EVIDENCE',
    origin: 'AI',
    listingMode: 'CONFIRM',
    variability: 'HIGH_VARIABILITY',
    issues: ['With or without a handle?', 'No listing names a size'],
  },
  pangas: {
    status: 'REJECTED',
    origin: 'AI',
    listingMode: 'UNSUPPORTED',
    variability: null,
    issues: ['Blades are not delivered'],
  },
};

function fromBaseline(categoryId: string): Partial<DefaultsProposal> {
  const policy = BASELINE_POLICIES[categoryId];
  const packed = PACKED_SIZES[categoryId]?.find(({ profile_key }) => !profile_key)?.packed;
  return {
    ...(policy && {
      origin: 'BASELINE',
      listingMode: policy.listingMode ?? 'AUTO',
      variability: policy.variability ?? null,
      handlingFlags: policy.handlingFlags ?? [],
      requiredAttributes: policy.requiredAttributes ?? [],
    }),
    ...(packed && {
      measurement: {
        weightKg: packed[0],
        lengthCm: packed[1],
        widthCm: packed[2],
        heightCm: packed[3],
      },
      evidence: { citations: ['Vemora baseline'], status: 'FOUND' },
    }),
  };
}

/** Proposes a policy and a size for each category that is asked for. */
export function proposalsFor(
  policies: ShippingPolicies,
  { scope = 'UNRESOLVED', categoryIds = [], useAi = false }: Partial<GeneratorRequest>,
): GeneratedDefaults {
  const isWanted = (id: string) => {
    if (scope === 'ALL') return true;
    if (scope === 'SELECTED') return categoryIds.includes(id);
    return !pathTo(id).some((level) => policies.on(level.id));
  };
  const changeOf = (id: string) => {
    const now = policies.on(id);
    if (!now) return 'NEW';
    return now.source === 'OPERATIONS' ? 'CHANGED' : 'UNCHANGED';
  };
  const proposals = CATEGORIES.filter(({ id }) => isWanted(id))
    .map(
      ({ id, name }): DefaultsProposal => ({
        ...ORDINARY,
        ...fromBaseline(id),
        ...FOUND[id],
        categoryId: id,
        name,
        change: changeOf(id),
      }),
    )
    .filter(({ origin }) => useAi || origin !== 'AI');
  const changed = (change: string) => proposals.filter((one) => one.change === change).length;
  const rated = (status: string) => proposals.filter((one) => one.status === status).length;
  return {
    proposals,
    summary: {
      total: proposals.length,
      new: changed('NEW'),
      changed: changed('CHANGED'),
      unchanged: changed('UNCHANGED'),
      autoEligible: rated('AUTO_ELIGIBLE'),
      reviewRequired: rated('REVIEW_REQUIRED'),
      insufficientEvidence: rated('INSUFFICIENT_EVIDENCE'),
      rejected: rated('REJECTED'),
    },
    ai: {
      provider: useAi ? 'Sandbox' : null,
      calls: proposals.filter(({ origin }) => origin === 'AI').length,
      cached: 0,
    },
  };
}
