import { LoadingSkeleton } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { sentenceCode } from '../../../desk-kit/words';
import { NamedRecord, OutcomePlace } from '../../../desk-kit/write/OutcomePlace';
import { riskFlags } from '../queries';
import { FlagCard } from './FlagCard';

const ERROR_TITLE = "Couldn't load risk flags";

/** The flags of one status. */
export function FlagList({ status }: { status: string }) {
  const read = useRead(riskFlags(status));
  return (
    <OutcomePlace>
      <DeskRead
        of={read}
        errorTitle={ERROR_TITLE}
        staleTitle={ERROR_TITLE}
        skeleton={<LoadingSkeleton label="Loading risk flags" />}
        compact
      >
        {(flags) => (
          <RecordList
            of={flags}
            rowKey="flag_id"
            empty={{ title: `No ${status.toLowerCase()} risk flags.` }}
          >
            {(flag) => (
              <NamedRecord name={sentenceCode(flag.pattern_type)}>
                <FlagCard of={flag} />
              </NamedRecord>
            )}
          </RecordList>
        )}
      </DeskRead>
    </OutcomePlace>
  );
}
