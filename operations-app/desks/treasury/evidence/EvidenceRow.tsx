import { Button, formatDateTime, openFoundAddress } from '@vemora/ui';
import { openTreasuryEvidence, type TreasuryEvidence } from '../../../api/treasuryRecords';
import { resolveApiUrl } from '../../../core/client';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** A stored file. The service records each time that one is opened. */
export function EvidenceRow({ of: evidence }: { of: TreasuryEvidence }) {
  const { evidence_id, kind, description, content_type, created_at } = evidence;
  const open = useWrite({
    send: () =>
      openFoundAddress(async () => resolveApiUrl((await openTreasuryEvidence(evidence_id)).url)),
    failed: messageOr('Could not open the file.'),
  });
  return (
    <RecordLine
      title={joined(
        sentenceCodeFirstKept(kind),
        description || content_type,
        formatDateTime(created_at),
      )}
      alerts={[open.outcome?.text]}
      actions={
        <Button variant="secondary" size="sm" disabled={open.busy} onPress={() => open.run()}>
          Open
        </Button>
      }
    />
  );
}
