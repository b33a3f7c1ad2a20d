import type { TwoStepDemand } from './accountApi';
import { secondsFromNow } from './authScreen/useCountdown';

export interface TwoStepState {
  challengeToken: string;
  channel: string;
  destination?: string;
  /** When a new code may be asked for, in milliseconds. */
  resendAt: number;
}

export const twoStepFrom = (demand: TwoStepDemand): TwoStepState => ({
  challengeToken: demand.challengeToken,
  channel: demand.channel,
  destination: demand.destination,
  resendAt: secondsFromNow(demand.resendAfterSeconds),
});
