import type { AnswerType, Shape } from './answerTypes';

/** What becomes of a value, by what its type says. */
type Change = (value: unknown, shape: Shape) => unknown;

/** Changes the parts of a value from the inside out, as far as its type describes them. */
function changed(value: unknown, shape: Shape, change: Change): unknown {
  if (typeof value !== 'object' || value === null) return change(value, shape);
  if (Array.isArray(value)) {
    const item = { ...shape.items, optional: false };
    return change(
      value.map((one) => changed(one, item, change)),
      shape,
    );
  }
  const fields = Object.entries(value).map(([name, field]) => {
    const described = shape.fields?.get(name) ?? shape.values ?? {};
    return [name, changed(field, described, change)];
  });
  return change(Object.fromEntries(fields), shape);
}

const isRecord = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const CODE = /^[A-Z][A-Z0-9]+(_[A-Z0-9]+)*$/;
/** Currencies and countries have a standard, and no new ones. */
const STANDARD = /^[A-Z]{2,3}$/;

interface Retelling {
  change: Change;
  /** Against all that was agreed: then a card may fall, but never its screen. */
  breaksTypes?: true;
  /** Tabs and records are left closed, as it seldom finds anything there. */
  briefly?: true;
}

/** How a service that has grown may answer. What is optional within an optional record needs two. */
const RETELLINGS: Record<string, Retelling> = {
  'without optional figures, texts and lists': {
    change: (value, { optional }) => (optional && !isRecord(value) ? null : value),
  },
  'without optional records': {
    change: (value, { optional }) => (optional && isRecord(value) ? null : value),
    briefly: true,
  },
  'with null for every list': {
    change: (value) => (Array.isArray(value) ? null : value),
    breaksTypes: true,
  },
  'with new codes': {
    change: (value) =>
      typeof value === 'string' && CODE.test(value) && !STANDARD.test(value) ? 'BRAND_NEW' : value,
  },
};

/** Who the worker is, and what they may do, is always told in full. */
const PROFILE = '/operations/workforce/me';

/** Each of them, as the sandbox's `retell`. */
export const retellings = (types: readonly AnswerType[]) =>
  Object.entries(RETELLINGS).map(([name, { change, ...others }]) => {
    const retell = (path: string, answer: unknown) => {
      if (path === PROFILE || path.startsWith('/auth/')) return answer;
      const { shape } = types.find(({ address }) => address.test(path)) ?? {};
      return changed(answer, { ...shape, optional: false }, change);
    };
    return { name, retell, ...others };
  });
