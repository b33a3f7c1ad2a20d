import { Button, openFoundAddress, Row } from '@vemora/ui';
import { type ItemReturnCase, openReturnEvidence } from '../../../api/returns/itemReturns';
import { resolveApiUrl } from '../../../core/client';
import { refusalOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { FAILED } from '../returnWrite';

interface Props {
  caseId: string;
  of: ItemReturnCase['evidence'];
}

/** The photos and videos of both sides, which open outside of the application. */
export function ReturnEvidence({ caseId, of: evidence }: Props) {
  const file = useWrite({
    send: (evidenceId: string) =>
      openFoundAddress(async () => {
        const { url } = await openReturnEvidence(caseId, evidenceId);
        return resolveApiUrl(url);
      }),
    done: null,
    failed: refusalOr(FAILED),
  });
  if (!evidence.length) return null;
  return (
    <>
      <Row wrap gap={2}>
        {evidence.map(({ evidence_id, kind }, place) => (
          <Button
            key={evidence_id}
            variant="secondary"
            size="sm"
            disabled={file.busy}
            onPress={() => file.run(evidence_id)}
          >
            {`${kind === 'VIDEO' ? 'Video' : 'Photo'} ${place + 1}`}
          </Button>
        ))}
      </Row>
      <Outcome of={file} />
    </>
  );
}
