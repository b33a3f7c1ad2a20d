import { Card, formatDateTime, Section, Stack } from '@vemora/ui';
import type { FulfilmentDeadline } from '../../../api/fulfilment/fulfilment';
import { dueWords } from '../dueWords';
import { Fact } from './Fact';

interface Props {
  of: readonly FulfilmentDeadline[];
  /** When they were read, in milliseconds. */
  now: number;
}

/** The timers that run for the order. */
export const DeadlinesCard = ({ of: deadlines, now }: Props) =>
  deadlines.length > 0 && (
    <Card>
      <Section title="Deadlines">
        <Stack gap={1}>
          {deadlines.map(({ kind, label, at, overdue }) => (
            <Fact key={`${kind} ${label} ${at}`} matters={overdue}>
              {`${label}: ${formatDateTime(at)} (${dueWords(at, now)})`}
            </Fact>
          ))}
        </Stack>
      </Section>
    </Card>
  );
