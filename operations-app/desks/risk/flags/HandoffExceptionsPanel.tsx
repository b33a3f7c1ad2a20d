import { useQuery } from '@tanstack/react-query';
import { Section } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { openHandoffExceptions } from '../queries';
import { HandoffExceptionCard } from './HandoffExceptionCard';

/** Doubtful handovers that wait for a decision; nothing where there are none. */
export function HandoffExceptionsPanel() {
  const read = useQuery(openHandoffExceptions);
  const exceptions = read.data ?? [];
  return (
    <>
      <FailedReadNotice of={read} title="Couldn't load the handovers waiting for a decision" />
      {exceptions.length > 0 && (
        <Section title={`Handovers waiting for a decision (${exceptions.length})`}>
          <RecordList
            of={exceptions}
            rowKey="exception_id"
            nameOf={({ order_id }) => `Order ${order_id}`}
          >
            {(exception) => <HandoffExceptionCard of={exception} />}
          </RecordList>
        </Section>
      )}
    </>
  );
}
