import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';

/** One of the steps that staff take by hand, with what is said once it is done. */
export interface ParcelStep {
  send: () => Promise<unknown>;
  done: string;
}

/**
 * The steps of one uncollected parcel; only one of them runs at a time.
 * @param keepAt Where the outcome stands on once the parcel has left the list.
 */
export const useParcelWrite = (caseId: string, keepAt: OutcomePlace) =>
  useWrite({
    send: ({ send }: ParcelStep) => send(),
    done: (_, { done }) => done,
    refresh: [['pudo-collection', caseId], 'pudo-collections'],
    refreshAlways: true,
    keepAt,
  });

export type ParcelWrite = ReturnType<typeof useParcelWrite>;
