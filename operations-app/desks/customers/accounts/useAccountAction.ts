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
    done: (_, { choice }) => choice.done,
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
    /** @param sent What is done on the screen once it went through, such as emptying its fields. */
    ask: (action: AccountAction<Page>, sent?: () => void) => {
      if (busy || !ready) return;
      decision.open({ ...action, sent, session: captureSessionGuard() });
    },
  };
}

export type AccountActions<Page> = ReturnType<typeof useAccountAction<Page>>;
