import type { DataTag, QueryKey } from '@tanstack/react-query';
import { captureSessionGuard } from '../../../core/client';
import { NothingSent } from '../../../core/NothingSent';
import { type DecisionOptions, useDecision } from '../../../desk-kit/decide/useDecision';
import { refusedOr } from '../../../desk-kit/outcome/failureWords';
import type { AccountAction, PendingAccountAction } from './accountActions';

interface Options<Page> {
  /** The read that shows the records. */
  read: { queryKey: DataTag<QueryKey, Page, Error> };
  besides?: DecisionOptions<unknown, Page, unknown, unknown>['besides'];
  /** All that is shown is as it stands at the service now. */
  ready: boolean;
}

/** The writes of one panel, each behind its confirmation, and one at a time. */
export function useAccountAction<Page>({ read, besides, ready }: Options<Page>) {
  const decision = useDecision<unknown, Page, unknown, PendingAccountAction<Page>>({
    read,
    besides,
    of: ({ choice }) => choice.of,
    see: (page, { restsOn }) => restsOn(page),
    send: async ({ choice }, { still }) => {
      if (!choice.session()) throw new NothingSent('Account changed. Open this page again.');
      return choice.send(still);
    },
    done: 'Saved.',
    failed: refusedOr('The action was refused. Check the current record before trying again.'),
    refresh: ['marketplace-trust'],
    refreshAlways: true,
  });
  const busy = decision.busy || decision.opened !== undefined;
  return {
    decision,
    ready,
    /** A write is on its way, or asks for its confirmation. */
    busy,
    /** No action can be begun. */
    held: busy || !ready,
    ask: (action: AccountAction<Page>) => {
      if (busy || !ready) return;
      decision.clear();
      decision.open({ ...action, session: captureSessionGuard() });
    },
  };
}

export type AccountActions<Page> = ReturnType<typeof useAccountAction<Page>>;
