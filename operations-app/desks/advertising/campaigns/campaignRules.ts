import type {
  AdCampaign,
  AdCampaignAction,
  AdCampaignDecision,
} from '../../../api/advertising/advertising';

/** What staff can do for a campaign: decide on it, or change how it runs. */
export type CampaignMove = {
  label: string;
  /** Said once it is done. */
  done: string;
  /** It can't be done without a note. */
  needsNote: boolean;
} & ({ decide: Omit<AdCampaignDecision, 'note'> } | { run: AdCampaignAction });

const OVER: readonly string[] = ['COMPLETED', 'CANCELLED', 'EXPIRED'];

/**
 * @param seenRevision The number of the content revision that the worker has before them. Only the revision
 * that was seen can be decided.
 */
export function campaignMoves(campaign: AdCampaign, seenRevision?: number | null): CampaignMove[] {
  const { state, contentReviewState, contentRevision } = campaign;
  const moves: (CampaignMove | false)[] = [];
  if (
    contentReviewState === 'PENDING' &&
    typeof contentRevision === 'number' &&
    seenRevision === contentRevision
  ) {
    const expectedRevision = contentRevision;
    moves.push(
      {
        label: 'Approve revised content',
        done: 'The new content is approved.',
        needsNote: false,
        decide: { decision: 'APPROVE', expectedRevision },
      },
      {
        label: 'Reject revised content',
        done: 'The new content is rejected.',
        needsNote: true,
        decide: { decision: 'REJECT', expectedRevision },
      },
    );
  }
  if (state === 'PENDING_REVIEW' && !contentReviewState) {
    moves.push(
      {
        label: 'Approve',
        done: 'The campaign is approved.',
        needsNote: false,
        decide: { decision: 'APPROVE' },
      },
      {
        label: 'Reject',
        done: 'The campaign is rejected.',
        needsNote: true,
        decide: { decision: 'REJECT' },
      },
    );
  }
  moves.push(
    (state === 'ACTIVE' || state === 'SCHEDULED') && {
      label: 'Pause',
      done: 'The campaign is paused.',
      needsNote: true,
      run: 'pause',
    },
    state === 'PAUSED' &&
      !contentReviewState && {
        label: 'Resume',
        done: 'The campaign runs again.',
        needsNote: true,
        run: 'resume',
      },
    !OVER.includes(state) && {
      label: 'Stop',
      done: 'The campaign is stopped.',
      needsNote: true,
      run: 'cancel',
    },
  );
  return moves.filter((move) => move !== false);
}

/** What a decision on a campaign rests on: what is advertised, by whom and for how much. */
export const reviewedCampaign = (campaign: AdCampaign) => ({
  state: campaign.state,
  advertiserId: campaign.advertiserId,
  budget: campaign.lifetimeBudgetText,
  price: campaign.whatYouPay,
  contentReviewState: campaign.contentReviewState,
  contentRevision: campaign.contentRevision,
});
