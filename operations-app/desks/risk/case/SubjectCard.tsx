import { Button, Card, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import type { RiskSubject } from '../../../api/risk/risk';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, orDash, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { deliveryLine, factsLine } from './subjectWords';

/** The person or business that the signal is about. */
export function SubjectCard({ of: subject }: { of: RiskSubject }) {
  const { kind, name, location, since, facts, delivery } = subject;
  const { linkTo, linkOnTop } = useAppNavigation();
  const background = joined(location, since && `Customer since ${formatDateTime(since)}`);
  const focusAgentId = delivery?.agent_id;
  const isPartner = kind !== 'CUSTOMER';
  return (
    <Card>
      <Section title={`${sentenceCodeFirstKept(kind)}: ${orDash(name)}`}>
        {background && <ThemedText variant="bodySmall">{background}</ThemedText>}
        <ThemedText variant="bodySmall">{factsLine(facts)}</ThemedText>
        {delivery && <ThemedText variant="bodySmall">{deliveryLine(delivery)}</ThemedText>}
        {(focusAgentId || isPartner) && (
          <Row wrap gap={2}>
            {focusAgentId && (
              <Button variant="secondary" size="sm" {...linkTo('LiveMap', { focusAgentId })}>
                Live Map
              </Button>
            )}
            {isPartner && (
              <Button variant="secondary" size="sm" {...linkOnTop('Applications')}>
                Partners
              </Button>
            )}
          </Row>
        )}
      </Section>
    </Card>
  );
}
