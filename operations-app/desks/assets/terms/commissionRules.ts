import type { CommissionPolicy } from '../../../api/assets/assetDesk';
import type { AssetVertical } from '../../../api/merchants/merchantTools';
import { type Kind, limited } from '../../../desk-kit/form/kinds';
import { isMissing, joined, orDash } from '../../../desk-kit/words';
import { bpsWords } from '../assetWords';

export const CHANNELS = ['C2C', 'B2C', 'B2B'] as const;
export type Channel = (typeof CHANNELS)[number];

const MOTORS_LABELS: Readonly<Record<Channel, string>> = {
  C2C: 'Personal sales',
  B2C: 'Business sales',
  B2B: 'Business to business',
};

export const channelLabel = (vertical: AssetVertical, channel: Channel): string =>
  vertical === 'MOTORS' ? MOTORS_LABELS[channel] : channel;

/** Whether the channel's rate is the platform's own and can't be changed here. */
export const isFixedRate = (vertical: AssetVertical, channel: Channel): boolean =>
  vertical === 'PROPERTY' || channel === 'C2C';

/** The policy that holds for a channel now: its own, else that of the whole vertical. */
export function currentPolicy(
  policies: readonly CommissionPolicy[],
  vertical: AssetVertical,
  channel: Channel,
  now: number,
): CommissionPolicy | undefined {
  const own = policies.filter((policy) => policy.vertical === vertical);
  // Only vehicles have rates that are set for a day to come.
  const holds = ({ effective_from }: CommissionPolicy) =>
    vertical === 'PROPERTY' || Date.parse(effective_from) <= now;
  return (
    own
      .filter((policy) => policy.channel === channel && holds(policy))
      .reduce(
        (latest: CommissionPolicy | undefined, policy) =>
          latest && latest.effective_from >= policy.effective_from ? latest : policy,
        undefined,
      ) ?? own.find((policy) => !policy.channel)
  );
}

export function policyLine(
  vertical: AssetVertical,
  channel: Channel,
  policy: CommissionPolicy | undefined,
): string {
  const fixed = policy?.fixed || isFixedRate(vertical, channel);
  const rate = policy
    ? `${bpsWords(policy.commission_bps)} from ${orDash(policy.effective_from?.slice(0, 10))}`
    : 'not set';
  const previous = policy?.previous_bps ?? null;
  return joined(
    `${channelLabel(vertical, channel)}: ${rate} ${fixed ? '(fixed platform policy)' : '(editable)'}`,
    !isMissing(previous) && `was ${bpsWords(previous)}`,
    policy?.created_by,
    policy?.reason,
  );
}

const percent: Kind<number> = {
  // Rounded: 0.29 × 100 is a little less than 29.
  read: (text) => (/^\d+(\.\d{1,2})?$/.test(text) ? Math.round(Number(text) * 100) : undefined),
  says: '',
  keyboard: 'decimal-pad',
};

/** A commission in percent, read as hundredths of a percent. */
export const commissionRate = limited(
  percent,
  (bps) => bps < 100_00,
  'Enter a percentage below 100, with at most two decimals.',
);
