import { useQuery } from '@tanstack/react-query';
import {
  type ApplicationRejection,
  type ApplicationReviewDetail,
  type ApplicationValues,
  approveApplication,
  type ListedApplication,
  rejectApplication,
} from '../../../api/applications/applications';
import type { StillSo } from '../../../api/request';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { isReviewable } from '../applicationWords';
import { applicationDetail } from '../queries';

/** A decision that is confirmed first, with all that goes out with it. */
export type MerchantDecision =
  | { action: 'approve'; values: ApplicationValues }
  | { action: 'reject'; rejection: ApplicationRejection; reason: string };

export const APPROVED = 'The application is approved.';
export const REJECTED = 'The application is rejected.';

interface Step<Still = undefined> {
  send: (still: Still) => Promise<unknown>;
  /** The document, entry or other part that it is about; by default the application. */
  item?: string;
  /** What is said after a success. */
  done: string;
}

/** All that a decision rests on. The files' addresses may be others with every reading. */
const seenOf = (detail: ApplicationReviewDetail) => ({
  version: detail.version,
  status: detail.application_status,
  form: detail.application_data,
  documentIds: detail.documents?.map(({ document_id }) => document_id),
  contacts: detail.business_contacts,
  payoutAccounts: detail.payout_accounts,
});

export type ApplicationReview = ReturnType<typeof useApplicationReview>;

/** What the card of an application reads, and its writes, of which one runs at a time. */
export function useApplicationReview(application: ListedApplication) {
  const { lead_id, version, application_status } = application;
  const of = { id: lead_id, name: application.name };
  const form = useForm({ note: '', reasonCode: '', internalNote: '' }, { of, once: true });
  const filledIn = useForm<Record<string, string>>({}, { of, once: true });
  const typed = sentTogether(form, filledIn);
  const read = useQuery(applicationDetail(lead_id));
  const writing = {
    of,
    failed: orDoubt('Action failed'),
    refresh: ['applications'],
    refreshAlways: true,
  } as const;
  const set = useWrite({
    ...writing,
    // Nothing holds it up. It looks, so that its own change isn't taken for a colleague's by what is typed beside it.
    restsOn: asSeen(applicationDetail(lead_id), () => null),
    send: ({ send }: Step) => send(undefined),
    done: (_, { done }) => done,
  });
  const deciding = {
    ...writing,
    restsOn: asSeen(applicationDetail(lead_id), seenOf),
    send: ({ send }: Step<StillSo>, { still }: Sending<StillSo>) => send(still),
    done: (_: unknown, { done }: Step<StillSo>) => done,
    of: ({ item }: Step<StillSo>) => item ?? of,
  };
  const act = useWrite(deciding);
  const onItem = useWrite(deciding);
  const decision = useDecision({
    form: typed,
    ...writing,
    read: applicationDetail(lead_id),
    see: seenOf,
    send: ({ choice, seen }: { choice: MerchantDecision; seen: { version: number } }, { still }) =>
      choice.action === 'approve'
        ? approveApplication(lead_id, { ...choice.values, reviewedVersion: seen.version }, still)
        : rejectApplication(lead_id, { ...choice.rejection, reviewedVersion: seen.version }, still),
    done: (_, { choice }) => (choice.action === 'approve' ? APPROVED : REJECTED),
    closes: 'pressed',
  });

  const detail = read.data;
  const busy = set.busy || act.busy || onItem.busy || decision.busy;
  const reviewable = isReviewable(application);
  return {
    application,
    read,
    detail,
    data: detail?.application_data ?? application.application_data ?? {},
    reviewable,
    busy,
    form,
    /** What the applicant has left out, by its label. */
    filledIn,
    /** Both together, as they go out. */
    typed,
    /** The listed application and a fresh reading of it agree, so that it can be decided. */
    ready:
      reviewable &&
      !busy &&
      isSettled(read) &&
      detail?.version === version &&
      detail.application_status === application_status,
    /** Sends what rests on nothing that the applicant filled in. */
    send: (step: Step) => void set.run(step),
    /** Reviews one item, as long as the application is as it was when its note was begun. */
    review: (step: Step<StillSo> & { item: string }, form?: SentForm) =>
      void (form ? onItem.with({ form }) : onItem).run(step),
    /** What that came to, for the list of these items: the end of the card is far away. */
    toldIn: (items: readonly string[]) =>
      items.includes(onItem.outcome?.about ?? '') ? onItem : undefined,
    /** Sends a decision that needs no confirmation, as long as the application is as it was when it was begun. */
    decide: (form: SentForm, step: Step<StillSo>) => void act.with({ form }).run(step),
    decision,
    outcomes: [set, act, decision],
  };
}
