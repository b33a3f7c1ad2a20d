import { Grid, InlineAlert, Row, Section, Select, TextInput } from '@vemora/ui';
import type {
  C2cUncollectedCase,
  C2cUncollectedDetail,
} from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { Lines } from '../../../desk-kit/layout/Lines';
import { lowerCodeFirstGap } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { uncollectedCase } from '../queries';
import { SalesForm } from '../work/SalesForm';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';
import { adjustmentLines, historyOf, moneyLines } from './uncollectedWords';
import type { useFinancialRecord } from './useFinancialRecord';

const NO_RULE =
  'No approved rule says who bears the costs when a buyer does not collect a personal sale. Nothing is posted automatically; record any decision below.';

const KINDS = ['POLICY_NOTE', 'RECOVERY', 'WAIVER', 'ADJUSTMENT'].map((value) => ({
  value,
  label: lowerCodeFirstGap(value),
}));

const PARTIES = [
  { value: '', label: '-' },
  ...['BUYER', 'SELLER', 'VEMORA', 'PUDO', 'DELIVERY_PARTNER'].map((value) => ({
    value,
    label: value,
  })),
];

interface Props {
  of: C2cUncollectedCase;
  detail: C2cUncollectedDetail;
  record: ReturnType<typeof useFinancialRecord>;
}

/** The money, the way and the history of an uncollected parcel, with what can be decided on it. */
export function UncollectedDetail({ of: one, detail, record }: Props) {
  const { reason } = useSalesWork();
  const { case_id: id, on_hold: onHold } = one;
  return (
    <>
      <Section title="Money">
        <Lines of={moneyLines(detail)} />
        <InlineAlert tone="warning">{NO_RULE}</InlineAlert>
        <Lines variant="bodySmall" of={adjustmentLines(detail)} />
        <SalesForm
          label="Record (uses the reason)"
          form={record}
          variant="secondary"
          ready={record.readable}
          request={() => ({
            path: path`/operations/c2c/uncollected/${id}/financial-records`,
            body: { kind: record.values.kind, ...record.touched, reason },
            done: 'Recorded (not posted).',
          })}
          // Not the whole case: the worker's own hold is no colleague's change.
          restsOn={asSeen(uncollectedCase(id), ({ financial }) => financial)}
        >
          <Grid minColumnWidth={180} maxColumns={3} style={{ alignItems: 'flex-start' }}>
            <Select label="Record" options={KINDS} {...record.choice('kind')} />
            <TextInput label="Amount (UGX, optional)" {...record.field('amount')} />
            <Select label="Party" options={PARTIES} {...record.choice('party')} />
          </Grid>
        </SalesForm>
      </Section>
      {historyOf(detail).map(({ title, lines }) => (
        <Section key={title} title={title}>
          <Lines variant="bodySmall" of={lines} none="None yet." />
        </Section>
      ))}
      <Row wrap gap={2}>
        <SendButton
          request={() => ({
            path: path`/operations/c2c/uncollected/${id}/hold`,
            body: { hold: !onHold, reason },
            done: onHold ? 'Hold cleared.' : 'Put on hold.',
          })}
        >
          {onHold ? 'Clear hold (reason)' : 'Put on hold (reason)'}
        </SendButton>
        {one.state === 'SELLER_UNCLAIMED' && (
          <SendButton
            request={() => ({
              path: path`/operations/c2c/uncollected/${id}/release`,
              body: { reason },
              done: 'Released: the seller can get a PIN.',
            })}
          >
            Release to the seller (reason)
          </SendButton>
        )}
      </Row>
    </>
  );
}
