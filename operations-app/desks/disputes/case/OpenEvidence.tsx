import { Button, openFoundAddress } from '@vemora/ui';
import type { ReactNode } from 'react';
import { openDisputeEvidence } from '../../../api/disputes/disputes';
import { resolveApiUrl } from '../../../core/client';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  orderId: string;
  evidenceId: string;
  canOpen: boolean;
  /** What is known of the file. */
  children: ReactNode;
}

/** A stored file, with the button that shows it outside of the application. */
export function OpenEvidence({ orderId, evidenceId, canOpen, children }: Props) {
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
    <>
      <ActionsBeside
        actions={
          canOpen && (
            <Button variant="secondary" size="sm" disabled={file.busy} onPress={() => file.run()}>
              {file.busy ? 'Opening…' : 'Open file'}
            </Button>
          )
        }
      >
        {children}
      </ActionsBeside>
      <Outcome of={file} />
    </>
  );
}
