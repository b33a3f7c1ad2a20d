import { formatDateTime } from '@vemora/ui';
import type { VideoTakedown } from '../../../api/messagingModeration/commerceProtection';
import { joined, orDash } from '../../../desk-kit/words';

export const takedownTitle = (one: VideoTakedown): string =>
  joined(one.product_name || one.merchant_product_id, one.merchant_name || one.merchant_id);

export function takedownLines(one: VideoTakedown): string[] {
  const { hidden_at, hidden_by, reason_text, note, ended_at, end_kind } = one;
  const hidden = `Hidden ${formatDateTime(hidden_at)} by ${orDash(hidden_by)}: ${reason_text}${note ? ` (${note})` : ''}`;
  const appeal =
    one.appeal_status && `Appeal (${one.appeal_status}): “${one.appeal_statement ?? ''}”`;
  return [
    joined(hidden, ended_at && `ended ${formatDateTime(ended_at)} (${orDash(end_kind)})`),
    ...(appeal
      ? [joined(appeal, one.appeal_decision_reason && `decision: ${one.appeal_decision_reason}`)]
      : []),
  ];
}
