import type {
  EffectivePolicy,
  NewShippingPolicy,
  PolicyVersion,
} from '../../../operations-app/api/shipping/shippingPolicy';
import { timeAgo } from '../ago';
import { CATEGORIES, type Category } from '../data/categories';
import {
  BASELINE_POLICIES,
  GLOBAL_POLICY,
  type PolicySettings,
  SEED_VERSION,
} from '../data/shippingPolicies';

/** From the loosest to the strictest. */
const MODES = ['AUTO', 'CONFIRM', 'MEASURE', 'SPECIAL_REVIEW', 'UNSUPPORTED'];

interface Policy extends PolicyVersion {
  categoryId: string | null;
  settings: PolicySettings;
}

export type PolicySource = 'BASELINE' | 'OPERATIONS' | 'GENERATOR';

interface NewVersion {
  categoryId: string | null;
  settings: PolicySettings;
  source: PolicySource;
  reason: string;
  by: string;
}

/** The main category first, the category itself last. */
export function pathTo(categoryId: string): Category[] {
  const found = CATEGORIES.find(({ id }) => id === categoryId);
  if (!found) return [];
  return [...(found.parentId ? pathTo(found.parentId) : []), found];
}

export const LEAVES = CATEGORIES.filter(
  ({ id }) => !CATEGORIES.some(({ parentId }) => parentId === id),
);

/** What was typed into a form; its blanks are inherited. */
export const settingsIn = (sent: Partial<NewShippingPolicy>): PolicySettings =>
  ({
    listingMode: sent.listingMode || undefined,
    variability: sent.variability || undefined,
    requiredAttributes: sent.requiredAttributes?.length ? sent.requiredAttributes : undefined,
    shippingClass: sent.shippingClass || undefined,
    defaultConfidence: sent.defaultConfidence || undefined,
    handlingFlags: sent.handlingFlags,
    relaxFlags: sent.relaxFlags,
    allowRelaxation: sent.allowRelaxation,
    maxAutoWeightKg: sent.maxAutoWeightKg ? Number(sent.maxAutoWeightKg) : undefined,
    maxAutoLongestCm: sent.maxAutoLongestCm ? Number(sent.maxAutoLongestCm) : undefined,
    active: sent.active,
  }) as PolicySettings;

/** Settings that would loosen what the levels above ask. */
function loosened(above: EffectivePolicy, settings: PolicySettings): string[] {
  const { listingMode, maxAutoWeightKg, maxAutoLongestCm } = settings;
  return [
    listingMode && MODES.indexOf(listingMode) < MODES.indexOf(above.listingMode) && 'listingMode',
    (maxAutoWeightKg ?? 0) > (above.maxAutoWeightKg ?? Infinity) && 'maxAutoWeightKg',
    (maxAutoLongestCm ?? 0) > (above.maxAutoLongestCm ?? Infinity) && 'maxAutoLongestCm',
  ].filter((name): name is string => Boolean(name));
}

function under(above: EffectivePolicy, { categoryId, version, settings }: Policy): EffectivePolicy {
  const { allowRelaxation, handlingFlags = [], relaxFlags = [] } = settings;
  const ignored = allowRelaxation ? [] : loosened(above, settings);
  const applied = Object.fromEntries(
    Object.entries(settings).filter(
      ([name, value]) => value !== undefined && !ignored.includes(name),
    ),
  ) as PolicySettings;
  const inherited = above.handlingFlags.filter(
    (flag) => !allowRelaxation || !relaxFlags.some((one) => one === flag),
  );
  return {
    listingMode: applied.listingMode ?? above.listingMode,
    shippingClass: applied.shippingClass ?? above.shippingClass,
    variability: applied.variability ?? above.variability,
    requiredAttributes: applied.requiredAttributes ?? above.requiredAttributes,
    defaultConfidence: applied.defaultConfidence ?? above.defaultConfidence,
    maxAutoWeightKg: applied.maxAutoWeightKg ?? above.maxAutoWeightKg,
    maxAutoLongestCm: applied.maxAutoLongestCm ?? above.maxAutoLongestCm,
    handlingFlags: [...new Set([...inherited, ...handlingFlags])],
    trace: [...above.trace, { categoryId, version, ignored }],
  };
}

const NOTHING_SET: EffectivePolicy = {
  listingMode: 'AUTO',
  shippingClass: null,
  variability: null,
  requiredAttributes: null,
  defaultConfidence: null,
  handlingFlags: [],
  maxAutoWeightKg: null,
  maxAutoLongestCm: null,
  trace: [],
};

/** How goods are packed and measured, on each level of the catalogue. */
export class ShippingPolicies {
  /** The newest first. */
  #all: Policy[] = [];

  constructor() {
    this.restore(null);
    for (const id of Object.keys(BASELINE_POLICIES)) this.restore(id);
  }

  /** Every version of one level. */
  history(categoryId: string | null): Policy[] {
    return this.#all.filter((one) => one.categoryId === categoryId);
  }

  on(categoryId: string | null): Policy | undefined {
    return this.history(categoryId).find(({ superseded_at }) => !superseded_at);
  }

  inForce(): Policy[] {
    return this.#all.filter(({ superseded_at }) => !superseded_at);
  }

  effective(categoryId: string | null): EffectivePolicy {
    const levels = [null, ...(categoryId ? pathTo(categoryId).map(({ id }) => id) : [])];
    return levels
      .map((id) => this.on(id))
      .filter((policy) => policy !== undefined)
      .filter(({ active }) => active)
      .reduce(under, NOTHING_SET);
  }

  set({ categoryId, settings, source, reason, by }: NewVersion) {
    const earlier = this.history(categoryId);
    for (const one of earlier) one.superseded_at ??= timeAgo(0);
    const version = earlier.length + 1;
    this.#all.unshift({
      categoryId,
      settings,
      policy_id: `shipping-${categoryId ?? 'global'}-${version}`,
      version,
      superseded_at: null,
      source,
      seed_version: source === 'BASELINE' ? SEED_VERSION : null,
      listing_mode: settings.listingMode ?? null,
      variability: settings.variability ?? null,
      required_attributes: settings.requiredAttributes ?? null,
      handling_flags: settings.handlingFlags ?? [],
      allow_relaxation: settings.allowRelaxation ?? false,
      active: settings.active ?? true,
      reason,
      set_by_operator_id: by,
    });
  }

  /** Puts the platform's own policy back; where it has none, the level sets nothing. */
  restore(categoryId: string | null, reason = 'Installed with the platform', by = 'vemora') {
    const settings = categoryId ? (BASELINE_POLICIES[categoryId] ?? {}) : GLOBAL_POLICY;
    this.set({ categoryId, settings, source: 'BASELINE', reason, by });
  }
}
