import { useQuery } from '@tanstack/react-query';
import { ListGroup, LoadingSkeleton } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useOutcomePlace } from '../../../desk-kit/write/useWrite';
import { riskFlags } from '../queries';
import { FlagCard } from './FlagCard';

const ERROR_TITLE = "Couldn't load risk flags";

/** The flags of one status. */
export function FlagList({ status }: { status: string }) {
  const read = useQuery(riskFlags(status));
  const failures = useOutcomePlace();
  return (
    <>
      <Outcome of={failures} />
      <DeskRead
        of={read}
        errorTitle={ERROR_TITLE}
        staleTitle={ERROR_TITLE}
        skeleton={<LoadingSkeleton label="Loading risk flags" />}
        empty={{ title: `No ${status.toLowerCase()} risk flags.` }}
        compact
      >
        {(flags) => (
          <ListGroup>
            {flags.map((flag) => (
              <FlagCard key={flag.flag_id} of={flag} keepAt={failures} />
            ))}
          </ListGroup>
        )}
      </DeskRead>
    </>
  );
}
