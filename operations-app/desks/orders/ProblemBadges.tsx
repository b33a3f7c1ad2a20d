import { Badge, Row } from '@vemora/ui';

/** What is wrong with an order; nothing while all is well. */
export const ProblemBadges = ({ of: problems }: { of: readonly string[] }) =>
  problems.length > 0 && (
    <Row wrap gap={1}>
      {problems.map((problem, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same thing may be wrong twice
        <Badge key={index} tone="alert">
          {problem}
        </Badge>
      ))}
    </Row>
  );
