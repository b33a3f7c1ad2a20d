import { Badge, Button, formatDateTime, InlineAlert, Row, TextInput } from '@vemora/ui';
import {
  type AuthenticityCase,
  type AuthenticityDecision,
  decideAuthenticityCase,
} from '../../../api/marketplaceTrust/tradeRules';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { countOf, joined, lowerCode, orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { authenticityCases } from '../queries';
import { tradeWrite } from '../safetyWrite';

interface Step {
  label: string;
  decision: AuthenticityDecision;
  offered?: (entry: AuthenticityCase) => boolean;
}

const STEPS: readonly Step[] = [
  {
    label: 'Take under review',
    decision: 'UNDER_REVIEW',
    offered: ({ status }) => status === 'OPEN',
  },
  {
    label: 'Verified authentic',
    decision: 'VERIFIED_AUTHENTIC',
    offered: ({ kind }) => kind === 'VERIFICATION_REQUEST',
  },
  {
    label: 'Close: not confirmed',
    decision: 'CLOSED_NOT_CONFIRMED',
  },
  {
    label: 'Confirm counterfeit',
    decision: 'COUNTERFEIT_CONFIRMED',
  },
];

const isReport = ({ kind }: AuthenticityCase) => kind === 'CUSTOMER_REPORT';

/** What the customer says. */
function reportOf(entry: AuthenticityCase): string {
  const reason = [lowerCode(entry.reason_code ?? ''), entry.note].filter(Boolean).join(': ');
  const reports = countOf(entry.open_reports_on_listing ?? 0, 'open report');
  return `${reason} (order ${orDash(entry.order_id)}; ${reports} on this listing)`;
}

/** Reports of counterfeit goods, and merchants who want theirs confirmed. */
export const AuthenticityCases = () => (
  <>
    <InlineAlert>
      A customer report changes nothing by itself. "Confirm counterfeit" removes the listing from
      sale at once and empties it from carts; refunds and action against the merchant go through
      Disputes and Risk. "Verified authentic" shows the Vemora badge to customers: give it only on
      evidence you have seen.
    </InlineAlert>
    <DeskRead of={useRead(authenticityCases)} errorTitle="Could not load the authenticity cases.">
      {({ cases }) => (
        <RecordList
          of={cases}
          rowKey="case_id"
          empty={{
            title: 'Nothing to review',
            description: 'Customer reports and merchant verification requests appear here.',
          }}
        >
          {(entry) => <Case entry={entry} />}
        </RecordList>
      )}
    </DeskRead>
  </>
);

function Case({ entry }: { entry: AuthenticityCase }) {
  const name = entry.product_name || entry.merchant_product_id;
  const form = useForm(
    { note: '' },
    { of: { id: entry.case_id, name }, once: true, draft: 'decision' },
  );
  const decide = useWrite({
    ...tradeWrite,
    form: asAtPress(form),
    restsOn: asSeen(authenticityCases, ({ cases }) =>
      cases.find(({ case_id }) => case_id === entry.case_id),
    ),
    send: ({ decision }: Step, { still }) =>
      decideAuthenticityCase(entry.case_id, decision, form.toSend('note', ''), still),
  });
  const declared = entry.merchant_declaration;
  return (
    <ListEntry>
      <RecordLine
        title={name}
        mark={
          <>
            <Badge tone={isReport(entry) ? 'alert' : 'neutral'}>
              {isReport(entry) ? 'Customer report' : 'Verification request'}
            </Badge>
            <Badge>{lowerCode(entry.status)}</Badge>
            {entry.listing_blocked && <Badge tone="alert">Listing blocked</Badge>}
          </>
        }
        lines={[
          joined(
            entry.merchant_name || entry.merchant_id,
            entry.brand,
            `merchant says: ${declared ? lowerCode(declared) : 'nothing stated'}`,
            `Vemora: ${lowerCode(entry.verification)}`,
            `opened ${formatDateTime(entry.created_at)}`,
          ),
          isReport(entry) && reportOf(entry),
          ...entry.evidence_refs.map(
            ({ type, reference }) => `Evidence named: ${lowerCode(type)} · ${reference}`,
          ),
        ]}
      >
        <RecordId of="Merchant" id={entry.merchant_id} />
        <RecordId of="Listing" id={entry.merchant_product_id} />
      </RecordLine>
      <TextInput
        label="Note: what the decision is based on (required to confirm or verify)"
        {...form.field('note')}
      />
      <Row wrap gap={2}>
        {STEPS.filter(({ offered }) => !offered || offered(entry)).map((step) => (
          <Button
            key={step.decision}
            size="sm"
            variant="secondary"
            disabled={decide.busy}
            onPress={() => decide.run(step)}
          >
            {step.label}
          </Button>
        ))}
        <Outcome of={decide} />
      </Row>
    </ListEntry>
  );
}
