import { useQuery } from '@tanstack/react-query';
import { mayHaveGoneThrough } from '@vemora/ui';
import {
  type ApplicationRejection,
  type ApplicationValues,
  approveApplication,
  type ListedApplication,
  rejectApplication,
} from '../../../api/applications/applications';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { errText, orDoubt } from '../../../desk-kit/write/failureWords';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { isReviewable } from '../applicationWords';
import { applicationDetail } from '../queries';

/** A decision that is confirmed first, with all that goes out with it. */
export type MerchantDecision =
  | { action: 'approve'; values: ApplicationValues }
  | { action: 'reject'; rejection: ApplicationRejection; reason: string };

const actionFailed = (error: unknown): string =>
  mayHaveGoneThrough(error) ? orDoubt('Action failed.')(error) : errText(error, 'Action failed');

export type ApplicationReview = ReturnType<typeof useApplicationReview>;

/** What the card of an application reads, and its writes, of which one runs at a time. */
export function useApplicationReview(application: ListedApplication, keepAt: OutcomePlace) {
  const { lead_id, version, application_status } = application;
  const read = useQuery(applicationDetail(lead_id));
  const writing = {
    failed: actionFailed,
    refresh: ['applications'],
    refreshAlways: true,
    keepAt,
  } as const;
  const act = useWrite({ ...writing, send: (call: () => Promise<unknown>) => call() });
  const decision = useDecision({
    ...writing,
    read: applicationDetail(lead_id),
    see: (detail) => ({ version: detail.version, status: detail.application_status }),
    send: ({ choice, seen }: { choice: MerchantDecision; seen: { version: number } }) =>
      choice.action === 'approve'
        ? approveApplication(lead_id, { ...choice.values, reviewedVersion: seen.version })
        : rejectApplication(lead_id, { ...choice.rejection, reviewedVersion: seen.version }),
    closes: 'pressed',
  });

  const detail = read.data;
  const busy = act.busy || decision.busy;
  const reviewable = isReviewable(application);
  return {
    application,
    read,
    detail,
    data: detail?.application_data ?? application.application_data ?? {},
    reviewable,
    busy,
    /** The listed application and a fresh reading of it agree, so that it can be decided. */
    ready:
      reviewable &&
      !busy &&
      isSettled(read) &&
      detail?.version === version &&
      detail.application_status === application_status,
    /** Sends what needs no confirmation. */
    send: (call: () => Promise<unknown>) => void act.run(call),
    decision,
    outcomes: [act, decision],
  };
}
