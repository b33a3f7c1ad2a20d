import { answerNeverCame } from '../../../payments/mayHaveGoneThrough';
import { errorMessage } from '../../../states/errorMessage';
import type { MessageProgress } from '../../journal/outboxMessage';
import { messagingPolicyError } from '../../policy/messagingPolicy';
import { isPermanentSendFailure } from '../sendFailure';

const errorCodeOf = (error: unknown): unknown => {
  const body = error instanceof Error && 'body' in error ? error.body : undefined;
  return typeof body === 'object' && body !== null && 'error_code' in body
    ? body.error_code
    : undefined;
};

/** Each try bears the same id, by which the service knows the message again. */
const MAY_HAVE_ARRIVED =
  'No answer came, so this message may have arrived. Trying again is safe: it arrives only once.';

function reasonOf(error: unknown): string {
  if (errorCodeOf(error) === 'CHAT_PHOTO_SCAN_UNAVAILABLE') {
    return 'Photo check unavailable. Try again later.';
  }
  return errorMessage(error, 'Message not sent. Try again.');
}

/** What a failed delivery means for its message. */
export function sendOutcome(error: unknown): {
  refusedByPolicy: boolean;
  outcome: MessageProgress;
} {
  const refusal = messagingPolicyError(error);
  const mayHaveArrived = answerNeverCame(error);
  return {
    refusedByPolicy: refusal !== undefined,
    outcome: {
      failed: true,
      mayHaveArrived,
      reason: mayHaveArrived ? MAY_HAVE_ARRIVED : reasonOf(error),
      permanent: refusal !== undefined || isPermanentSendFailure(error),
      editableRejected: refusal?.reason === 'MESSAGE_NOT_SENT',
    },
  };
}
