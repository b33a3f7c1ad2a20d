import type { Tone } from '@vemora/ui';
import type { DefaultsProposal, GeneratedDefaults } from '../../../api/shipping/shippingDefaults';
import { joined, orDash } from '../../../desk-kit/words';
import { sidesWords } from '../policy/policyWords';

export const PROPOSAL_STATUS_TONES: Readonly<Record<string, Tone>> = {
  AUTO_ELIGIBLE: 'healthy',
  REVIEW_REQUIRED: 'info',
  INSUFFICIENT_EVIDENCE: 'warning',
  REJECTED: 'alert',
};

/** Whether a proposal can be imported at all. */
export const isImportable = ({ status, change }: DefaultsProposal): boolean =>
  status !== 'REJECTED' && change !== 'UNCHANGED';

/** What is previewed and submitted, whatever the list shows of it. */
export const batchOf = (
  proposals: readonly DefaultsProposal[],
  struckOut: readonly string[],
): DefaultsProposal[] =>
  proposals.filter((one) => isImportable(one) && !struckOut.includes(one.categoryId));

export const generatedWords = ({ summary, ai }: GeneratedDefaults): string =>
  joined(
    `${summary.total} proposals: ${summary.new} new, ${summary.changed} changed, ${summary.unchanged} unchanged`,
    `eligible ${summary.autoEligible}, review ${summary.reviewRequired}, evidence missing ${summary.insufficientEvidence}, rejected ${summary.rejected}`,
    `AI ${ai.provider || 'not configured'} (${ai.calls} calls, ${ai.cached} cached)`,
  );

function sizeWords({ measurement, evidence }: DefaultsProposal): string {
  if (!measurement) return `no size default (${evidence.status})`.toLowerCase();
  const { weightKg, lengthCm, widthCm, heightCm } = measurement;
  const size = `${weightKg ?? '-'} kg ${sidesWords(lengthCm, widthCm, heightCm)}`;
  const [citation] = evidence.citations;
  return citation ? `${size} (${citation})` : size;
}

export function proposalWords(proposal: DefaultsProposal): string {
  const { name, change, origin, listingMode, variability } = proposal;
  const { handlingFlags, requiredAttributes, issues } = proposal;
  return joined(
    `${name} (${`${change}, ${origin}`.toLowerCase()}): ${listingMode}`,
    variability,
    handlingFlags.join(', '),
    requiredAttributes.length > 0 && `states ${requiredAttributes.join(', ')}`,
    sizeWords(proposal),
    issues.join('; '),
  );
}

/** What an import would do, by the names that the service gives. */
export const previewWords = (summary: Record<string, unknown>): string =>
  `Dry run: ${Object.entries(summary)
    .map(([name, value]) => {
      const text = typeof value === 'string' ? value : JSON.stringify(value);
      return `${name} ${orDash(text)}`;
    })
    .join(', ')}`;
