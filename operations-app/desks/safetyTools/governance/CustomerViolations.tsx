import { Card, Section } from '@vemora/ui';
import { path } from '../../../api/request';
import type { CustomerAppeal, CustomerViolation } from '../../../api/safetyTools/governance';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always, asTyped, codeTyped, type ToolRow } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { customerViolations } from './queries';

const reason = asTyped('reason');

const violationRecord = (violation: CustomerViolation): ToolRecord => {
  const id = violation.violation_id;
  return {
    id,
    name: `${violation.customer_id}, ${violation.violation_code}`,
    line: joined(
      violation.customer_id,
      violation.violation_code,
      violation.severity,
      violation.status,
      violation.enforcement_action,
      violation.description,
    ),
    fields: {
      action: 'Action (one the rule allows)',
      text: 'What the customer reads',
      until: 'Until (YYYY-MM-DD, optional)',
      reason: 'Reason / note',
    },
    once: ['text', 'reason'],
    draft: 'decision',
    actions: [
      {
        label: 'Review',
        path: path`/operations/marketplace-trust/customer-violations/${id}/review`,
        known: 'same again',
      },
      {
        label: 'Dismiss',
        path: path`/operations/marketplace-trust/customer-violations/${id}/dismiss`,
        body: { reason },
      },
      {
        label: 'Enforce',
        path: path`/operations/marketplace-trust/customer-violations/${id}/enforce`,
        body: {
          action: codeTyped('action'),
          customerText: asTyped('text'),
          expiresAt: 'until',
          reason,
        },
      },
      {
        label: 'Resolve',
        path: path`/operations/marketplace-trust/customer-violations/${id}/resolve`,
        body: { reason },
      },
    ],
  };
};

const APPEAL_DECISIONS = {
  UPHELD: { decision: always('UPHELD') },
  REVERSED: { decision: always('REVERSED') },
  'Modify to warning': { decision: always('MODIFIED'), modifiedTo: always('WARNING') },
};

const appealRecord = (appeal: CustomerAppeal): ToolRecord => ({
  id: appeal.appeal_id,
  name: `Appeal of ${appeal.customer_id}`,
  line: joined(appeal.customer_id, appeal.status, appeal.reason),
  fields: { reason: 'Decision reason' },
  once: ['reason'],
  actions: Object.entries(APPEAL_DECISIONS).map(([label, decision]) => ({
    label,
    path: path`/operations/marketplace-trust/customer-appeals/${appeal.appeal_id}/decide`,
    body: { ...decision, reason },
  })),
});

const DETECTION: ToolRow = {
  fields: {
    customerId: 'Customer ID',
    ruleCode: 'Rule code (published CONDUCT rule)',
    description: 'What happened',
  },
  actions: [
    {
      label: 'Record (not a finding)',
      variant: 'primary',
      needs: ['customerId', 'ruleCode', 'description'],
      path: '/operations/marketplace-trust/customer-violations',
      body: {
        customerId: asTyped('customerId'),
        ruleCode: asTyped('ruleCode'),
        description: asTyped('description'),
      },
    },
  ],
};

export const CustomerViolations = ({ of: tools }: { of: Tools }) => (
  <>
    <DeskRead of={useRead(customerViolations)} errorTitle="Could not load the customer violations.">
      {({ violations, open_appeals }) => (
        <>
          <ToolRecords
            of={tools}
            records={violations.map(violationRecord)}
            restsOn={asSeen(customerViolations, (now, id: string) =>
              now.violations.find((one) => one.violation_id === id),
            )}
            none="No customer violations."
          />
          <Section title="Open appeals">
            <ToolRecords
              of={tools}
              records={open_appeals.map(appealRecord)}
              restsOn={asSeen(customerViolations, (now, id: string) =>
                now.open_appeals.find((one) => one.appeal_id === id),
              )}
              none="No open appeals."
            />
          </Section>
        </>
      )}
    </DeskRead>
    <Card>
      <Section title="Report a detection">
        <ToolFields of={tools} {...DETECTION} />
      </Section>
    </Card>
  </>
);
