import { useQuery } from '@tanstack/react-query';
import { Button, Row, Stack, TextInput, type TextInputProps } from '@vemora/ui';
import { type ReferralReviewAction, reviewReferral } from '../../../api/inviteEarn/inviteEarn';
import { Lines } from '../../../desk-kit/layout/Lines';
import { useActionsHeld } from '../../../desk-kit/ModuleActions';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { referral } from '../queries';
import { captureLine, commissionLine } from './referralWords';

const REVIEW_ACTIONS: readonly { action: ReferralReviewAction; label: string }[] = [
  { action: 'HOLD', label: 'Hold for review' },
  { action: 'CLEAR', label: 'Clear review' },
  { action: 'BLOCK', label: 'Block (reject)' },
];

interface Props {
  id: string;
  canReview: boolean;
  note: Pick<TextInputProps, 'value' | 'onChangeText'>;
  keepAt: OutcomePlace;
}

/** How the commission of one referral was worked out, and its fraud review. */
export function ReferralDetail({ id, canReview, note, keepAt }: Props) {
  const accessUnknown = useActionsHeld();
  const review = useWrite({
    send: (action: ReferralReviewAction) => reviewReferral(id, { action, note: note.value ?? '' }),
    failed: 'Could not record the review.',
    refresh: ['ie-referrals', ['ie-referral', id]],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
    keepAt,
  });
  return (
    <DeskRead
      of={useQuery(referral(id))}
      afterFailure="goes"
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
              <Outcome of={review} />
              <TextInput label="Review note (required)" {...note} />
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
              </Row>
            </>
          )}
        </Stack>
      )}
    </DeskRead>
  );
}
