import { InlineAlert, Stack, useNetworkStatus } from '@vemora/ui';
import type { ReactNode } from 'react';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { AccountActions } from './useAccountAction';

interface Props<Page> {
  of: AccountActions<Page>;
  /** The ids of what is open below, and tells itself how a write about it ended. */
  open?: readonly (string | undefined)[];
  children: ReactNode;
}

/** Everything about customers, which is shown only as the service has it now, with its confirmations. */
export function AccountWork<Page>({
  of: { decision, ready, about },
  open = [],
  children,
}: Props<Page>) {
  const { online } = useNetworkStatus();
  const toldBelow = online && about !== undefined && open.includes(about);
  return (
    <Stack gap={5}>
      {!online && (
        <InlineAlert tone="alert">
          Connect to the internet to see customer records or make decisions.
        </InlineAlert>
      )}
      {!toldBelow && <Outcome of={decision} />}
      <KeptWhileHidden shown={online}>{children}</KeptWhileHidden>
      <DecisionDialog
        // A request that is on its way can't be called back.
        of={{ ...decision, close: () => !decision.busy && decision.close() }}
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

/** How the latest write about one customer or record ended, beside its buttons. */
export const ToldHere = <Page,>({ of, id }: { of: AccountActions<Page>; id: string }) =>
  of.about === id && <Outcome of={of.decision} />;
