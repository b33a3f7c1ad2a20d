import { Row, ThemedText } from '@vemora/ui';
import type { C2cCustomerReport } from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { joined } from '../../../desk-kit/words';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

/** What a customer reported about a listing or a person. */
export function CustomerReport({ of: report }: { of: C2cCustomerReport }) {
  const { reason } = useSalesWork();
  const decide = (decision: string, done: string) => () => ({
    path: path`/operations/c2c/reports/${report.report_id}/decide`,
    body: { decision, note: reason },
    done,
  });
  return (
    <>
      <ThemedText>
        {joined(`${report.subject_type} ${report.subject_id}`, report.reason, report.details)}
      </ThemedText>
      <Row wrap gap={2}>
        <SendButton variant="primary" request={decide('ACTIONED', 'Marked actioned.')}>
          Actioned
        </SendButton>
        <SendButton request={decide('DISMISSED', 'Dismissed.')}>Dismiss</SendButton>
      </Row>
    </>
  );
}
