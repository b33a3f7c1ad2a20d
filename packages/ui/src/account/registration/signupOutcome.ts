import { OfflineAuthoritativeActionError } from '../../offline/networkMonitor';
import type { SignInSession } from '../accountApi';
import { isApiError } from '../accountKit';
import { messageOf } from '../authScreen/messageOf';
import { registrationNeedsGoogle } from '../registrationDraft';
import { type FieldErrors, isRegistrationField } from './checkDetails';

/** Fails unless the answer is a customer's session that still holds. */
export function requireCustomerSession(answer: SignInSession): void {
  const complete =
    answer?.token &&
    answer.actor?.type === 'CUSTOMER' &&
    answer.actor.id &&
    Date.parse(answer.expiresAt) > Date.now();
  if (!complete) throw new Error('Registration response incomplete');
}

export interface FailedSignup {
  /** What is wrong with a field, in the service's words. */
  errors?: FieldErrors;
  /** What to say below the form when no field is to blame. */
  message?: string;
  /** The account may stand all the same: only a new sign-in with Google can tell. */
  uncertain?: boolean;
}

/** @param settlesThroughGoogle whether an uncertain outcome may be settled that way */
export function failedSignup(failure: unknown, settlesThroughGoogle: boolean): FailedSignup {
  const field = isApiError(failure) ? failure.body?.field : undefined;
  if (isRegistrationField(field)) return { errors: { [field]: messageOf(failure) } };
  if (!settlesThroughGoogle) return { message: messageOf(failure) };

  if (failure instanceof OfflineAuthoritativeActionError) {
    return {
      message:
        'No internet connection. Your details are still here. Try again when you are connected.',
    };
  }
  if (registrationNeedsGoogle(isApiError(failure) ? failure.status : undefined)) {
    return {
      uncertain: true,
      message:
        'We could not confirm whether your account was created. Continue with Google to check and finish.',
    };
  }
  return { message: messageOf(failure) };
}
