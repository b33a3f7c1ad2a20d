import type { DefaultsRun, ShippingCoverage } from '../../../api/shipping/shippingDefaults';
import type { ShippingGap } from '../../../api/shipping/shippingPolicy';
import { joined, lowerCode, orDash, serviceMinute } from '../../../desk-kit/words';
import { sourceLabel } from '../policy/policyOptions';

const MODES = {
  AUTO: 'Auto',
  CONFIRM: 'Confirm',
  MEASURE: 'Measure',
  SPECIAL_REVIEW: 'Special review',
  UNSUPPORTED: 'Not deliverable',
};

const NAMES_SHOWN = 12;

const counts = (of: Record<string, number>, label: (code: string) => string = String): string =>
  Object.entries(of)
    .map(([code, count]) => `${label(code)} ${count}`)
    .join(', ');

interface CoverageLine {
  text: string;
  /** Something must be looked at. */
  warns?: boolean;
}

function baselineLines({ measurementBaseline: baseline }: ShippingCoverage): CoverageLine[] {
  if (!baseline) return [];
  const { withWeight, eligibleLeaves, missing, invalidProfiles } = baseline;
  const lines: CoverageLine[] = [
    {
      text: joined(
        `Measurement baseline ${baseline.profileVersion}: ${withWeight}/${eligibleLeaves} leaves with a packed weight, ${baseline.withDimensions} with L × W × H (${baseline.estimateCoveragePct}%)`,
        `${baseline.withAttributeProfiles} with size profiles`,
        `${baseline.operationsApproved} approved by Operations`,
        `merchant confirms ${baseline.requiringConfirmation}`,
        `measure before dispatch ${baseline.requiringMeasurementBeforeDispatch}`,
        `sources ${counts(baseline.bySourceType)}`,
      ),
    },
  ];
  if (missing.length || invalidProfiles.length) {
    lines.push({
      warns: true,
      text: `Measurement gaps: ${missing.length} leaves without a full estimate, ${invalidProfiles.length} invalid values.`,
    });
  }
  return lines;
}

function integrityLines({ integrity }: ShippingCoverage): CoverageLine[] {
  const retired = integrity.invalidCategoryReferences.length;
  const doubled = integrity.conflictingPolicies.length;
  const flags = integrity.invalidHandlingFlags.length;
  const rules = integrity.invalidHandlingRules.length;
  if (!retired && !doubled && !flags && !rules) return [];
  const text = `Check: ${retired} policies on retired categories, ${doubled} with two open versions, ${flags} unknown flags, ${rules} invalid rules.`;
  return [{ text, warns: true }];
}

function evidenceLines({ needsEvidence: waiting }: ShippingCoverage): CoverageLine[] {
  if (waiting.length === 0) return [];
  const names = waiting.slice(0, NAMES_SHOWN).map(({ name }) => name);
  const more = waiting.length - names.length;
  const text = `Confirm/Auto categories still waiting for an evidence-backed default (measurement coverage needs improvement): ${names.join(', ')}`;
  return [{ text: more ? `${text} and ${more} more` : text }];
}

/** How far policies and sizes reach, a line each. */
export function coverageLines(coverage: ShippingCoverage): CoverageLine[] {
  const { policyCoverage: policy, measurementCoverage: sizes, listingModes } = coverage;
  const modes = Object.entries(MODES).map(([mode, label]) => `${label} ${listingModes[mode] ?? 0}`);
  return [
    {
      text: joined(
        `Baseline ${coverage.seedVersion}`,
        `${coverage.totalCategoryRecords} catalogue records`,
        `${coverage.activeLeaves} leaf categories`,
        `${coverage.deliveryEligibleLeaves} delivery-eligible`,
      ),
    },
    {
      text: joined(
        `Policy: ${policy.withEffectivePolicy} with a policy (${policy.ownPolicy} own, ${policy.inheritedPolicy} inherited)`,
        `${policy.unconfiguredFallingBackToMeasure} unconfigured (merchant measures)`,
      ),
    },
    { text: `Modes: ${joined(...modes)}` },
    {
      text: joined(
        `Measurements: ${sizes.leavesWithDefaults} leaves with a weight and size default (${sizes.evidenceBackedDefaults} with cited evidence)`,
        `Auto-ready ${sizes.autoReady}`,
        `Confirm-ready ${sizes.confirmReady}`,
      ),
    },
    ...baselineLines(coverage),
    {
      text: joined(
        `Waiting for approval: ${coverage.pendingApproval}`,
        `Rows by source: ${counts(coverage.openPolicyRowsBySource, sourceLabel) || 'none'}`,
      ),
    },
    ...integrityLines(coverage),
    ...evidenceLines(coverage),
  ];
}

export const runWords = (run: DefaultsRun): string =>
  joined(
    serviceMinute(run.started_at),
    lowerCode(run.kind),
    run.status.toLowerCase(),
    run.seed_version,
    `by ${orDash(run.actor)}`,
    JSON.stringify(run.summary ?? {}),
  );

export const gapWords = ({ name, missingWeight, missingSize }: ShippingGap): string =>
  joined(
    name,
    `missing ${[missingWeight && 'weight', missingSize && 'size'].filter(Boolean).join(' and ')}`,
  );
