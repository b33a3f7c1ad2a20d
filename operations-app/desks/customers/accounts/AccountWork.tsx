import { InlineAlert, Stack, useNetworkStatus } from '@vemora/ui';
import type { ReactNode } from 'react';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import type { AccountActions } from './useAccountAction';

interface Props<Page> {
  of: AccountActions<Page>;
  children: ReactNode;
}

/** Everything about customers, which is shown only as the service has it now, with its confirmations. */
export function AccountWork<Page>({ of: { decision, ready }, children }: Props<Page>) {
  const { online } = useNetworkStatus();
  return (
    <Stack gap={5}>
      {!online && (
        <InlineAlert tone="alert">
          Connect to the internet to see customer records or make decisions.
        </InlineAlert>
      )}
      <KeptWhileHidden shown={online}>{children}</KeptWhileHidden>
      <DecisionDialog
        of={decision}
        words={({ title, message, label, danger }) => ({
          title,
          body: message,
          confirmLabel: label,
          confirmVariant: danger ? 'danger' : 'primary',
        })}
        confirmDisabled={!ready || !decision.opened?.choice.session()}
        onDone={(_, { sent }) => sent?.()}
      />
    </Stack>
  );
}
