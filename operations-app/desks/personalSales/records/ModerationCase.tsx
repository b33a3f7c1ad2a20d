import { Row, Stack, ThemedText } from '@vemora/ui';
import type { C2cModerationCase } from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { joined } from '../../../desk-kit/words';
import { orDash, ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';
import { PhotoFinding } from './PhotoFinding';

const signalsLine = (signals: C2cModerationCase['signals']): string =>
  (Array.isArray(signals) ? signals : [])
    .map(({ code, detail }) => `${code}: ${detail}`)
    .join(' · ') || 'No signals';

/** A listing that waits for its publication. */
export function ModerationCase({ of: one }: { of: C2cModerationCase }) {
  const { reason } = useSalesWork();
  const { title, price, condition, description } = one.listing;
  const decide = (decision: string, done: string) => () => ({
    path: path`/operations/c2c/moderation/${one.case_id}/decide`,
    body: { decision, reason },
    done,
  });
  return (
    <>
      <Stack gap={1}>
        <ThemedText variant="subheading">{title}</ThemedText>
        <ThemedText tone="muted">
          {joined(ugx(price), condition, `seller ${orDash(one.seller?.display_name)}`)}
        </ThemedText>
        <ThemedText>{description}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {signalsLine(one.signals)}
        </ThemedText>
      </Stack>
      {(one.photo_findings ?? []).map((finding) => (
        <PhotoFinding key={finding.finding_id} of={finding} />
      ))}
      <Row wrap gap={2}>
        <SendButton
          variant="primary"
          showsBusy
          request={decide('APPROVE', 'Approved and published.')}
        >
          Approve and publish
        </SendButton>
        <SendButton request={decide('REJECT', 'Rejected.')}>Reject (reason)</SendButton>
      </Row>
    </>
  );
}
