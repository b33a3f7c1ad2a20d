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
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { orDoubt } from '../../../desk-kit/outcome/failureWords';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { isReviewable } from '../applicationWords';
import { applicationDetail } from '../queries';

/** A decision that is confirmed first, with all that goes out with it. */
export type MerchantDecision =
  | { action: 'approve'; values: ApplicationValues }
  | { action: 'reject'; rejection: ApplicationRejection; reason: string };

export const APPROVED = 'The application is approved.';
export const REJECTED = 'The application is rejected.';

interface Step {
  /** What its `<Outcome>` stands beside. */
  about: string;
  send: (still: StillSo) => Promise<unknown>;
  /** What is said after a success that doesn't show there by itself. */
  done?: string;
  /** It rests on nothing that the applicant filled in. */
  goesInAnyCase?: true;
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

const WRITE = {
  failed: orDoubt('Action failed'),
  refresh: ['applications'],
  refreshAlways: true,
} as const;

export type ApplicationReview = ReturnType<typeof useApplicationReview>;

/** What the card of an application reads, and its writes, of which one runs at a time. */
export function useApplicationReview(application: ListedApplication) {
  const { lead_id: of, version, application_status } = application;
  const notes = useForm({ note: '', internalNote: '' }, { of, once: true, draft: 'note' });
  const rejection = useForm({ reasonCode: '' }, { of, once: true });
  const filledIn = useForm<Record<string, string>>({}, { of, once: true });
  const typed = sentTogether(notes, rejection, filledIn);
  const read = useQuery(applicationDetail(of));
  const seen = asSeen(applicationDetail(of), seenOf);
  const write = useWrite({
    ...WRITE,
    restsOn: ({ goesInAnyCase }: Step) => {
      if (!goesInAnyCase) return seen;
      // Also where the details can't be read. Where they can, what it changes there counts as the worker's own.
      return read.isError ? null : asSeen(applicationDetail(of), () => null);
    },
    of: ({ about }) => about,
    send: ({ send }: Step, { still }: { still: StillSo }) => send(still),
    done: (_, { done }) => done,
  });
  const act: typeof write = { ...write, with: (own) => write.with({ restsOn: seen, ...own }) };
  const decision = useDecision({
    ...WRITE,
    form: typed,
    of: { id: 'decision' },
    read: applicationDetail(of),
    see: seenOf,
    send: ({ choice, seen }: { choice: MerchantDecision; seen: { version: number } }, { still }) =>
      choice.action === 'approve'
        ? approveApplication(of, { ...choice.values, reviewedVersion: seen.version }, still)
        : rejectApplication(of, { ...choice.rejection, reviewedVersion: seen.version }, still),
    done: (_, { choice }) => (choice.action === 'approve' ? APPROVED : REJECTED),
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
    notes,
    rejection,
    /** What the applicant has left out, by its label. */
    filledIn,
    /** The listed application and a fresh reading of it agree, so that it can be decided. */
    ready:
      reviewable &&
      !busy &&
      isSettled(read) &&
      detail?.version === version &&
      detail.application_status === application_status,
    /** Sends what needs no confirmation. */
    act,
    /** The same with all that is typed. */
    decide: act.with({ form: typed }),
    /** What is confirmed first. */
    decision,
  };
}
