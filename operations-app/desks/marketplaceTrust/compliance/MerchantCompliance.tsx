import {
  type MerchantCompliance as Compliance,
  getMerchantCompliance,
} from '../../../api/marketplaceTrust/compliance';
import { joined, lowerCode } from '../../../desk-kit/words';
import { type AnswerLine, LookUp } from './LookUp';

function nextStep({ recommended_if_confirmed: next }: Compliance['escalation']): string {
  if (!next) return 'no step configured';
  return `${lowerCode(next.action)}${next.duration_days ? ` for ${next.duration_days} days` : ''}`;
}

const linesOf = ({ escalation, flags, violations }: Compliance): AnswerLine[] => [
  `Confirmed prohibited-product violations in the last ${escalation.window_days} days: ${escalation.confirmed_in_window} · awaiting review: ${escalation.awaiting_review}`,
  `If the next one is confirmed: ${nextStep(escalation)}`,
  { remark: escalation.note },
  ...flags.map((flag) =>
    joined('Flag', flag.product_name || 'listing', flag.flag_status, flag.reason_label),
  ),
  ...violations.map((violation) =>
    joined('Violation', violation.policy_code, violation.status, violation.enforcement_action),
  ),
];

/** What a merchant did wrong, and what follows if it happens again. */
export const MerchantCompliance = () => (
  <LookUp
    title="Merchant compliance"
    idLabel="Merchant (merchant) id"
    label="Look up"
    read={getMerchantCompliance}
    linesOf={linesOf}
  />
);
