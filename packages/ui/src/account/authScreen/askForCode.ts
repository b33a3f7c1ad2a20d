import { answerNeverCame } from '../../payments/mayHaveGoneThrough';
import { secondsFromNow } from './useCountdown';

export interface AskedCode {
  /** When another may be asked for, in milliseconds. */
  resendAt: number;
  /** Nobody answered, and the code may be on its way all the same. */
  isUncertain?: boolean;
}

/** Asks for the first code. One that may be on its way needs a place to be typed, so only a refusal fails. */
export async function askForCode(
  send: () => Promise<{ resendAfterSeconds?: number | null }>,
): Promise<AskedCode> {
  try {
    const { resendAfterSeconds } = await send();
    return { resendAt: secondsFromNow(resendAfterSeconds ?? 0) };
  } catch (failure) {
    if (!answerNeverCame(failure)) throw failure;
    return { resendAt: secondsFromNow(0), isUncertain: true };
  }
}
