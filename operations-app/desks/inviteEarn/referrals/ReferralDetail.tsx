import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { type ReferralReviewAction, reviewReferral } from '../../../api/inviteEarn/inviteEarn';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import type { Form } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { referral, type referrals } from '../queries';
import { captureLine, commissionLine } from './referralWords';

const REVIEW_ACTIONS: readonly { action: ReferralReviewAction; label: string }[] = [
  { action: 'HOLD', label: 'Hold for review' },
  { action: 'CLEAR', label: 'Clear review' },
  { action: 'BLOCK', label: 'Block (reject)' },
];

const DONE: Record<ReferralReviewAction, string> = {
  HOLD: 'The referral is held for review.',
  CLEAR: 'The review is cleared.',
  BLOCK: 'The referral is blocked.',
};

interface Props {
  id: string;
  canReview: boolean;
  /** The read that shows the referral's state. */
  list: ReturnType<typeof referrals>;
  note: Form<{ note: string }, object>;
}

/** How the commission of one referral was worked out, and its fraud review. */
export function ReferralDetail({ id, list, canReview, note }: Props) {
  const accessUnknown = useActionsHeld();
  const review = useWrite({
    form: asAtPress(note),
    restsOn: asSeen(list, (rows) => {
      const now = rows.find(({ referralId }) => referralId === id);
      return now && { status: now.status, reviewStatus: now.reviewStatus };
    }),
    send: (action: ReferralReviewAction, { still }) =>
      reviewReferral(id, { action, note: note.values.note }, still),
    done: (_, action) => DONE[action],
    failed: 'Could not record the review.',
    refresh: ['ie-referrals', ['ie-referral', id]],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  return (
    <DeskRead
      of={useRead(referral(id))}
      compact
      loading="Loading…"
      errorTitle="Could not load the commission details."
    >
      {({ capture, commissions }) => (
        <Stack gap={3}>
          <Lines
            variant="bodySmall"
            of={[captureLine(capture), ...commissions.map(commissionLine)]}
          />
          {canReview && (
            <>
              <TextInput label="Review note (required)" {...note.field('note')} />
              <Row wrap gap={2}>
                {REVIEW_ACTIONS.map(({ action, label }) => (
                  <Button
                    key={action}
                    variant="secondary"
                    size="sm"
                    disabled={accessUnknown}
                    onPress={() => review.run(action)}
                  >
                    {label}
                  </Button>
                ))}
                <Outcome of={review} />
              </Row>
            </>
          )}
        </Stack>
      )}
    </DeskRead>
  );
}
