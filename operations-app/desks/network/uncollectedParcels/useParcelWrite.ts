import type { StillSo } from '../../../api/request';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { OPERATIONAL_VIEW_KEYS } from '../../../desk-kit/write/operationalViews';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { uncollectedParcel } from '../queries';

/** One of the steps that staff take by hand, with what is said once it is done. */
export interface ParcelStep {
  send: (still: StillSo) => Promise<unknown>;
  done: string;
}

/** The steps of one uncollected parcel; only one of them runs at a time. */
export const useParcelWrite = (caseId: string) =>
  useWrite({
    restsOn: asSeen(uncollectedParcel(caseId), ({ state, custody, returnLegs }) => ({
      state,
      parcelWith: custody.current,
      legs: returnLegs.map(({ status, assigned_agent_id }) => ({ status, assigned_agent_id })),
    })),
    send: ({ send }: ParcelStep, { still }) => send(still),
    done: (_, { done }) => done,
    refresh: OPERATIONAL_VIEW_KEYS,
    refreshAlways: true,
  });

export type ParcelWrite = ReturnType<typeof useParcelWrite>;
