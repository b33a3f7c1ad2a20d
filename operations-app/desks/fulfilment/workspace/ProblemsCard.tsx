import { Card, formatDateTime, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { FulfilmentProblem } from '../../../api/fulfilment/fulfilment';
import { joined } from '../../../desk-kit/words';
import { PriorityBadge } from '../PriorityBadge';
import { Fact } from './Fact';

/** What is wrong with the order, and where each of it is put right. */
export const ProblemsCard = ({ of: problems }: { of: readonly FulfilmentProblem[] }) =>
  problems.length > 0 && (
    <Card>
      <Section title={`Problems (${problems.length})`}>
        {problems.map(({ key, severity, title, since, deadline, next_action, resolve_via }) => (
          <Stack key={key} gap={1}>
            <Row wrap gap={1}>
              <PriorityBadge of={severity} />
              <ThemedText variant="subheading">{title}</ThemedText>
            </Row>
            <Fact>
              {joined(
                `Since ${formatDateTime(since)}`,
                deadline && `deadline ${formatDateTime(deadline)}`,
              )}
            </Fact>
            <Fact matters>{`Next: ${next_action}`}</Fact>
            <Fact>{`Resolved by: ${resolve_via}. This desk does not close it on its own.`}</Fact>
          </Stack>
        ))}
      </Section>
    </Card>
  );
