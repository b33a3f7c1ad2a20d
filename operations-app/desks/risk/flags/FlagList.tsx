import { LoadingSkeleton } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, sentenceCode } from '../../../desk-kit/words';
import { riskFlags } from '../queries';
import { FlagCard } from './FlagCard';

const ERROR_TITLE = "Couldn't load risk flags";

/** The flags of one status. */
export function FlagList({ status }: { status: string }) {
  const read = useRead(riskFlags(status));
  return (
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
          nameOf={({ pattern_type, subject_id }) => joined(sentenceCode(pattern_type), subject_id)}
          empty={{ title: `No ${status.toLowerCase()} risk flags.` }}
        >
          {(flag) => <FlagCard of={flag} />}
        </RecordList>
      )}
    </DeskRead>
  );
}
