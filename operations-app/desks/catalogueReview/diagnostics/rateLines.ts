import type {
  EffectiveCommission,
  MeasurementProfile,
  Rate,
  RetailRate,
} from '../../../api/catalogueReview/catalogueDiagnostics';
import { joined, orDash } from '../../../desk-kit/words';
import type { Fact } from './Line';

/** A part of one as a percentage, to two decimals at most. */
const percent = (rate: Rate | undefined): string =>
  rate === undefined || rate === null ? '—' : `${orDash(Math.round(Number(rate) * 10_000) / 100)}%`;

const sourceOf = ({ source, vertical, category }: RetailRate, scope = ''): string =>
  source === 'FIXED_VERTICAL' ? `fixed ${orDash(vertical)}` : `${scope}row on ${orDash(category)}`;

/** What the platform keeps of each kind of sale in a category. */
export function rateLines(commission: EffectiveCommission): (Fact & { id: string })[] {
  const {
    b2c_city: city,
    b2c_global: global,
    b2b,
    c2c_personal_sale,
    commission_bands,
  } = commission;
  return [
    {
      id: 'city',
      label: 'Shop sales (B2C), city',
      value: city ? `${percent(city.rate)} · ${sourceOf(city, `${orDash(city.scope)} `)}` : '—',
    },
    {
      id: 'global',
      label: 'Shop sales (B2C), global',
      value: global
        ? `${percent(global.rate)} · ${sourceOf(global)}`
        : 'Not set (merchant classification rate applies)',
    },
    {
      id: 'wholesale',
      label: 'Wholesale (B2B)',
      value: b2b
        ? `${percent(b2b.rate)} · ${b2b.category_id ? 'category row' : 'default'} from ${b2b.effective_from.slice(0, 10)}`
        : 'Not set',
    },
    { id: 'personal', label: 'Personal sale (C2C)', value: percent(c2c_personal_sale) },
    ...commission_bands.map(({ category_id, name, b2c }) => ({
      id: `option ${category_id}`,
      label: `Option: ${name}`,
      value: percent(b2c),
    })),
  ];
}

/** The packed size that one profile sets. */
export function measurementLine(profile: MeasurementProfile): Fact {
  const { node, profile_key, label, version, source_type, confidence } = profile;
  const { weight_kg, length_cm, width_cm, height_cm } = profile;
  const sides = [length_cm, width_cm, height_cm].map((side) => side ?? '—').join('×');
  return {
    label: `${node}${profile_key ? ` (${label || profile_key})` : ''} v${version}`,
    value: joined(`${weight_kg ?? '—'} kg`, `${sides} cm`, source_type || 'Operations', confidence),
  };
}
