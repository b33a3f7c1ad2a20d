import type { WardRoutesData } from '../../api/wardRoutes/wardRoutes';
import type { Reason } from '../../desk-kit/decide/useReason';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

/** What the tabs are given. */
export interface RouteTabProps {
  data: WardRoutesData;
  /** Goes with every change on the screen. */
  reason: Reason;
}

/** A change of the routes, or of what they depend on. */
export const useRouteWrite = <Answer, Input = void, Still = undefined>(
  options: WriteOptions<Answer, Input, Still>,
) =>
  useWrite<Answer, Input, Still>({
    failed: 'The change was not saved.',
    refresh: ['ward-routes'],
    ...options,
  });
