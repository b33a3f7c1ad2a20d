import type { Tone } from '@vemora/ui';
import type {
  EffectivePolicy,
  PolicyLevel,
  PolicyPathEntry,
  PolicyVersion,
} from '../../../api/shipping/shippingPolicy';
import { joined } from '../../../desk-kit/words';
import { sourceLabel } from './policyOptions';

const listed = (items: readonly string[] | null | undefined, none: string): string =>
  items?.join(', ') || none;

/** The three sides of a package, in centimetres. */
export const sidesWords = (...sides: (number | null | undefined)[]): string =>
  `${sides.map((side) => side ?? '-').join('×')} cm`;

const modeWords = ({ listing_mode }: PolicyLevel) => listing_mode || 'inherit';

const sourceWords = ({ source }: PolicyLevel) => sourceLabel(source || 'OPERATIONS');

export const globalWords = (level: PolicyLevel): string =>
  `Global v${level.version}: ${joined(modeWords(level), listed(level.handling_flags, 'no flags'))}`;

function levelWords(level: PolicyLevel | null | undefined): string {
  if (!level) return 'no policy';
  const words = joined(
    `v${level.version} (${sourceWords(level)}) ${modeWords(level)}`,
    level.handling_flags.length > 0 && `+${level.handling_flags.join(', ')}`,
  );
  return level.active ? words : `${words} (off)`;
}

/** One level of the chosen category. */
export function pathWords({ name, policy, measurementDefault: size }: PolicyPathEntry): string {
  const packed = size
    ? `${size.weight_kg ?? '-'} kg, ${sidesWords(size.length_cm, size.width_cm, size.height_cm)}`
    : 'none';
  return joined(`${name}: ${levelWords(policy)}`, `default ${packed}`);
}

const MODE_TONES: Readonly<Record<string, Tone>> = { AUTO: 'healthy', CONFIRM: 'info' };

export const modeTone = (listingMode: string): Tone => MODE_TONES[listingMode] ?? 'warning';

export const effectiveWords = (policy: EffectivePolicy): string =>
  joined(
    `In force here: class ${policy.shippingClass || 'Standard'}`,
    `variability ${policy.variability || 'not stated'}`,
    `merchant states ${listed(policy.requiredAttributes, 'nothing extra')}`,
    `confidence ${policy.defaultConfidence || 'medium (default)'}`,
    `handling ${listed(policy.handlingFlags, 'none')}`,
    `estimate limits ${policy.maxAutoWeightKg ?? '-'} kg / ${policy.maxAutoLongestCm ?? '-'} cm`,
  );

/** What each level sets in vain, since it would loosen a rule from above. */
export const ignoredWords = ({ trace }: EffectivePolicy): string[] =>
  trace
    .filter(({ ignored }) => ignored.length > 0)
    .map(
      ({ ignored, categoryId, version }) =>
        `Not applied (would loosen an inherited rule): ${ignored.join(', ')} at ${categoryId ?? 'global'} v${version}`,
    );

export function versionWords(version: PolicyVersion): string {
  const replaced = version.superseded_at ? ' (replaced)' : '';
  const seed = version.seed_version ? ` ${version.seed_version}` : '';
  const details = version.required_attributes ?? [];
  return joined(
    `v${version.version}${replaced} [${sourceWords(version)}${seed}]: ${modeWords(version)}`,
    version.variability,
    details.length > 0 && `states ${details.join(', ')}`,
    listed(version.handling_flags, 'no flags'),
    version.allow_relaxation && 'relaxes',
    !version.active && 'off',
    version.reason,
    version.set_by_operator_id && `by ${version.set_by_operator_id}`,
  );
}
