import {
  type PaidPlacement,
  reviewPaidPlacement,
  setPaidPlacementPaused,
} from '../../../api/promotions/paidPlacements';
import type { StillSo } from '../../../api/request';

export interface PlacementMove {
  label: string;
  /** Said once it is done. */
  done: string;
  /** It can't be done without saying why. */
  needsNote?: true;
  /** Stands in front of the others. */
  first?: true;
  send: (placementId: string, note: string, still: StillSo) => Promise<unknown>;
}

interface Moves {
  noteLabel: string;
  moves: readonly PlacementMove[];
}

const REASON = 'Reason (required to pause)';

const RUNNING: Moves = {
  noteLabel: REASON,
  moves: [
    {
      label: 'Pause',
      done: 'The placement is paused.',
      needsNote: true,
      send: (id, note, still) => setPaidPlacementPaused(id, 'pause', note, still),
    },
  ],
};

/** What can be done with a placement in each state; nothing in the others. */
export const PLACEMENT_MOVES: Readonly<Partial<Record<PaidPlacement['status'], Moves>>> = {
  PENDING_REVIEW: {
    noteLabel: 'Note (required to reject)',
    moves: [
      {
        label: 'Approve',
        done: 'The placement is approved.',
        first: true,
        send: (id, note, still) => reviewPaidPlacement(id, 'APPROVE', note, still),
      },
      {
        label: 'Reject',
        done: 'The placement is rejected.',
        needsNote: true,
        send: (id, note, still) => reviewPaidPlacement(id, 'REJECT', note, still),
      },
    ],
  },
  LIVE: RUNNING,
  SCHEDULED: RUNNING,
  PAUSED: {
    noteLabel: REASON,
    moves: [
      {
        label: 'Resume',
        done: 'The placement runs again.',
        send: (id, note, still) => setPaidPlacementPaused(id, 'resume', note, still),
      },
    ],
  },
};
