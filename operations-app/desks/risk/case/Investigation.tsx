import { Button, Card, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { SecondConfirmation } from '../../../desk-kit/approval/SecondConfirmation';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { dispositionLabel } from '../riskWords';
import { CaseDecisions } from './CaseDecisions';
import type { RiskWork } from './useRiskWork';
import type { Violation } from './useViolation';

interface Props {
  of: RiskCaseRecord;
  work: RiskWork;
  violation: Violation;
}

const timeOrNothing = (at: string | null | undefined): string => (at ? formatDateTime(at) : '');

const resolutionLine = ({
  disposition,
  note,
  by,
  at,
}: NonNullable<RiskCaseRecord['resolution']>): string =>
  `Resolved: ${dispositionLabel(disposition)} · ${note ?? ''} · by ${by || '-'} ${timeOrNothing(at)}`.trim();

const isClosed = ({ status }: RiskCaseRecord): boolean =>
  status === 'DISMISSED' || status === 'CONFIRMED';

/** What was decided on the case so far, and what this worker can do. */
export const Investigation = ({ of: record, work, violation }: Props) => {
  const { actionable_here, escalation, resolution } = record;
  const open = actionable_here && !isClosed(record);
  const { linkTo } = useAppNavigation();
  return (
    <Card>
      <Section title="Investigation">
        {!actionable_here && (
          <>
            <ThemedText>
              Messaging flags are decided by a Trust reviewer in Messaging moderation.
            </ThemedText>
            <Row>
              <Button
                variant="secondary"
                size="sm"
                {...linkTo('MessagingModeration', { view: 'cases' })}
              >
                Commerce protection
              </Button>
            </Row>
          </>
        )}
        {escalation && (
          <ThemedText>
            {`Escalated ${formatDateTime(escalation.at)}: ${escalation.reason ?? ''}`.trim()}
          </ThemedText>
        )}
        {resolution && <ThemedText>{resolutionLine(resolution)}</ThemedText>}
        <SecondConfirmation
          {...violation}
          what="Policy violation proposed"
          effect="The case is recorded as a confirmed policy violation. Nothing happens to the person: no restriction, refund or account change follows."
          confirmLabel="Confirm violation"
          secondRole="a different Risk worker"
        />
        {open && <CaseDecisions of={record} work={work} />}
        <ThemedText variant="caption" tone="muted">
          Contact customer / merchant / delivery partner and Request evidence are not available
          here: Operations has no supported outbound channel yet (owner decision #165); dispute
          evidence stays in Disputes.
        </ThemedText>
        <Outcome of={[...work.writes, violation]} />
      </Section>
    </Card>
  );
};
