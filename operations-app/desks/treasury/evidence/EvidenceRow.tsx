import { Button, formatDateTime, openFoundAddress, Stack, ThemedText } from '@vemora/ui';
import { openTreasuryEvidence, type TreasuryEvidence } from '../../../api/treasury/treasuryRecords';
import { resolveApiUrl } from '../../../core/client';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** A stored file. The service records each time that one is opened. */
export function EvidenceRow({ of: evidence }: { of: TreasuryEvidence }) {
  const { evidence_id, kind, description, content_type, created_at } = evidence;
  const name = joined(
    sentenceCodeFirstKept(kind),
    description || content_type,
    formatDateTime(created_at),
  );
  const open = useWrite({
    of: { id: evidence_id, name },
    send: () =>
      openFoundAddress(async () => resolveApiUrl((await openTreasuryEvidence(evidence_id)).url)),
    done: null,
    failed: messageOr('Could not open the file.'),
  });
  return (
    <Stack gap={1}>
      <ActionsBeside
        actions={
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel={`Open ${name}`}
            disabled={open.busy}
            onPress={() => open.run()}
          >
            Open
          </Button>
        }
      >
        <ThemedText variant="bodySmall">{name}</ThemedText>
      </ActionsBeside>
      <Outcome of={open} />
    </Stack>
  );
}
