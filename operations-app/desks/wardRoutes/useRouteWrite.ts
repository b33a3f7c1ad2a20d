import { listWardRoutes, type WardRoutesData } from '../../api/wardRoutes/wardRoutes';
import type { Reason } from '../../desk-kit/decide/useReason';
import { changedOr, useFreshCheck } from '../../desk-kit/write/useFreshCheck';
import { type OutcomePlace, useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';
import { wardRoutes } from './shared/wardRoutesRead';

/** What the tabs are given. */
export interface RouteTabProps {
  data: WardRoutesData;
  /** Goes with every change on the screen. */
  reason: Reason;
  /** Tells how the last change ended when its own card doesn't show any more. */
  result: OutcomePlace;
}

/** What a change rests on. It goes out only while a fresh reading agrees with what the worker saw. */
export interface Rests {
  seen: unknown;
  see: (data: WardRoutesData) => unknown;
  /** Said when that has changed. */
  changed: string;
}

interface Options<Answer, Input> extends Pick<WriteOptions<Answer, Input>, 'send' | 'done'> {
  result: OutcomePlace;
  restsOn?: (input: Input) => Rests | undefined;
}

/** A change of the routes, or of what they depend on. */
export function useRouteWrite<Answer, Input = void>({
  result,
  restsOn,
  send,
  done,
}: Options<Answer, Input>) {
  const check = useFreshCheck();
  return useWrite<Answer, Input>({
    send: async (input) => {
      const rests = restsOn?.(input);
      if (rests) await check({ read: wardRoutes, readNow: listWardRoutes, ...rests });
      return send(input);
    },
    done,
    failed: changedOr('The change was not saved.'),
    refresh: ['ward-routes'],
    keepAt: result,
  });
}
