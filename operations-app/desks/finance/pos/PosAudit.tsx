import { Button, Card, InlineAlert, Row, SearchField, Section, Stack } from '@vemora/ui';
import { useState } from 'react';
import type { FinancePos, PosAuditRow } from '../../../api/finance/financeRecords';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import { financePos } from '../queries';
import { Status } from '../shared/Status';
import { useFinancePlace } from '../shared/useFinancePlace';
import { useShownRead } from '../shared/useShownRead';

type AuditRow = PosAuditRow<'key'>;

const withKey = <Key extends string>(name: Key, rows: readonly PosAuditRow<Key>[]): AuditRow[] =>
  rows.map((row) => ({ ...row, key: row[name] }));

const listsOf = (audit: FinancePos): [title: string, rows: AuditRow[]][] => [
  ['Unfinished sales', withKey('attempt_id', audit.unfinished_sales)],
  ['Offline exceptions', withKey('exception_id', audit.offline_exceptions)],
  ['Cash differences', withKey('session_id', audit.cash_differences)],
  ['Refunds waiting', withKey('pos_refund_id', audit.refunds_waiting)],
  ['Commission violations', withKey('order_line_id', audit.zero_commission_check.violations)],
];

const stateOf = ({ status, phase, client_request_id, order_id, key }: AuditRow): string =>
  status ?? phase ?? client_request_id ?? order_id ?? key;

/** What is odd about the sales at the merchants' counters. */
export function PosAudit() {
  const { open } = useFinancePlace();
  const [text, setText] = useState('');
  const wanted = text.trim();
  const sale = open('pos', wanted);
  return (
    <Stack gap={3}>
      <Row gap={2}>
        <SearchField
          label="Find a POS sale"
          placeholder="Order or request ID"
          value={text}
          onChangeText={setText}
          onSubmit={wanted ? sale.onPress : undefined}
          style={{ minWidth: 0 }}
        />
        <Button size="sm" disabled={!wanted} {...sale}>
          Find sale
        </Button>
      </Row>
      <Status of={useShownRead(financePos)}>
        {(audit) => (
          <>
            {audit.zero_commission_check.ok ? (
              <InlineAlert tone="success">No POS commission found.</InlineAlert>
            ) : (
              <InlineAlert tone="alert">
                POS commission found. Review the affected sales.
              </InlineAlert>
            )}
            {listsOf(audit).map(([title, rows]) => (
              <Card key={title} padding="sm">
                <Section title={title}>
                  <RecordList plain of={rows} rowKey="key" empty="None in your area.">
                    {(row) => (
                      <RecordLine
                        title={joined(row.merchant_id, stateOf(row))}
                        actions={
                          row.order_id && (
                            <Button variant="secondary" size="sm" {...open('pos', row.order_id)}>
                              Open sale
                            </Button>
                          )
                        }
                      />
                    )}
                  </RecordList>
                </Section>
              </Card>
            ))}
          </>
        )}
      </Status>
    </Stack>
  );
}
