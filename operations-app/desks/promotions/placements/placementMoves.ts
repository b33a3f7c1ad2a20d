import {
  type PaidPlacement,
  reviewPaidPlacement,
  setPaidPlacementPaused,
} from '../../../api/promotions/paidPlacements';

interface Move {
  label: string;
  /** It can't be done without saying why. */
  needsNote?: true;
  /** Stands in front of the others. */
  first?: true;
  send: (placementId: string, note: string) => Promise<unknown>;
}

interface Moves {
  noteLabel: string;
  moves: readonly Move[];
}

const REASON = 'Reason (required to pause)';

const RUNNING: Moves = {
  noteLabel: REASON,
  moves: [
    {
      label: 'Pause',
      needsNote: true,
      send: (id, note) => setPaidPlacementPaused(id, 'pause', note),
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
        first: true,
        send: (id, note) => reviewPaidPlacement(id, 'APPROVE', note),
      },
      {
        label: 'Reject',
        needsNote: true,
        send: (id, note) => reviewPaidPlacement(id, 'REJECT', note),
      },
    ],
  },
  LIVE: RUNNING,
  SCHEDULED: RUNNING,
  PAUSED: {
    noteLabel: REASON,
    moves: [{ label: 'Resume', send: (id, note) => setPaidPlacementPaused(id, 'resume', note) }],
  },
};
