import { Button, openFoundAddress, Stack } from '@vemora/ui';
import { openDisputeEvidence } from '../../../api/disputes/disputes';
import { resolveApiUrl } from '../../../core/client';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  orderId: string;
  evidenceId: string;
}

/** Shows a stored file outside of the application. */
export function OpenEvidence({ orderId, evidenceId }: Props) {
  const file = useWrite({
    send: () =>
      openFoundAddress(async () => {
        const { url } = await openDisputeEvidence(orderId, evidenceId);
        return resolveApiUrl(url);
      }),
    done: null,
    failed: refusalOr('Could not open this file.'),
  });
  return (
    <Stack gap={1}>
      <Button variant="secondary" size="sm" disabled={file.busy} onPress={() => file.run()}>
        {file.busy ? 'Opening…' : 'Open file'}
      </Button>
      <Outcome of={file} />
    </Stack>
  );
}
