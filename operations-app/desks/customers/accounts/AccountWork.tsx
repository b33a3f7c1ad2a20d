import { InlineAlert, Stack, useNetworkStatus } from '@vemora/ui';
import type { ReactNode } from 'react';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { AccountActions } from './useAccountAction';

interface Props<Page> {
  of: AccountActions<Page>;
  /** After any success: what was typed or opened for an action is done with. */
  onSaved: () => void;
  children: ReactNode;
}

/** Everything about customers, which is shown only as the service has it now, with its confirmations. */
export function AccountWork<Page>({ of: { decision, ready }, onSaved, children }: Props<Page>) {
  const { online } = useNetworkStatus();
  return (
    <Stack gap={5}>
      {!online && (
        <InlineAlert tone="alert">
          Connect to the internet to see customer records or make decisions.
        </InlineAlert>
      )}
      <Outcome of={decision} />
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
        onDone={onSaved}
      />
    </Stack>
  );
}
