import type { ButtonVariant } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type {
  ApplicationRights,
  RecruitmentApplication,
} from '../../../api/recruitment/recruitmentRecords';

/** What a step rests on, as it stood when its dialog opened. */
export interface SeenHire {
  applicationId: string;
  version: number;
  /** Of the current offer; the next two belong to the CEO's decision. */
  offerNo?: number;
  termsHash: string;
  recommendationId?: string;
}

export interface StepTexts {
  summary: string;
  reason: string;
  comment: string;
}

export interface HiringStep {
  button: string;
  variant?: ButtonVariant;
  /** The title of its dialog and of the button that confirms it. */
  title: string;
  body?: string | ((seen: SeenHire) => string);
  asks?: { name: keyof StepTexts; label: string; least: number; multiline?: boolean };
  /** @param text What was typed into the field that it asks for. */
  send: (seen: SeenHire, text: string) => Promise<RecruitmentApplication>;
}

const answers =
  (response: 'ACCEPTED' | 'DECLINED'): HiringStep['send'] =>
  ({ applicationId, version }) =>
    recruitmentApi.offerResponse(applicationId, { expectedVersion: version, response });

/** In the order in which they stand. */
export const HR_STEPS: readonly (HiringStep & { right: keyof ApplicationRights })[] = [
  {
    right: 'submitRecommendation',
    button: 'Recommend this hire to the CEO',
    title: 'Recommend this hire to the CEO',
    body: 'The application moves to "Awaiting CEO approval" and the CEO is told. You cannot approve it yourself.',
    asks: {
      name: 'summary',
      label: 'Why you recommend this candidate (the CEO reads this)',
      least: 30,
      multiline: true,
    },
    send: ({ applicationId, version }, summary) =>
      recruitmentApi.recommend(applicationId, { expectedVersion: version, summary }),
  },
  {
    right: 'withdrawRecommendation',
    button: 'Withdraw the recommendation',
    variant: 'secondary',
    title: 'Withdraw the recommendation',
    asks: { name: 'reason', label: 'Why is it withdrawn? (internal)', least: 5 },
    send: ({ applicationId, version }, reason) =>
      recruitmentApi.withdrawRecommendation(applicationId, { expectedVersion: version, reason }),
  },
  {
    right: 'issueOffer',
    button: 'Send the offer to the candidate',
    title: 'Send the offer to the candidate',
    body: 'The candidate is emailed the approved offer exactly as written above.',
    send: ({ applicationId, version }) => recruitmentApi.issueOffer(applicationId, version),
  },
  {
    right: 'recordOfferResponse',
    button: 'Candidate accepted',
    title: 'Record that the candidate accepted',
    body: 'Record the answer the candidate gave you.',
    send: answers('ACCEPTED'),
  },
  {
    right: 'recordOfferResponse',
    button: 'Candidate declined',
    variant: 'secondary',
    title: 'Record that the candidate declined',
    body: 'Record the answer the candidate gave you.',
    send: answers('DECLINED'),
  },
  {
    right: 'confirmHire',
    button: 'Confirm the hire',
    title: 'Confirm the hire',
    body: "The application is marked hired. The server checks the CEO's approval of this offer again before saving.",
    send: ({ applicationId, version }) => recruitmentApi.hire(applicationId, version),
  },
  {
    right: 'rescindOffer',
    button: 'Take back the offer',
    variant: 'danger',
    title: 'Take back the offer',
    body: 'The approval no longer applies and the application returns to final review. No email is sent automatically: tell the candidate yourself.',
    asks: { name: 'reason', label: 'Why is the offer taken back? (internal)', least: 5 },
    send: ({ applicationId, version }, reason) =>
      recruitmentApi.rescindOffer(applicationId, { expectedVersion: version, reason }),
  },
];

/** The decision names the terms that were on the screen, so that no others can be approved by it. */
const decides =
  (decision: string): HiringStep['send'] =>
  ({ recommendationId = '', termsHash, version }, comment) =>
    recruitmentApi.decide(recommendationId, {
      decision,
      comment,
      offerTermsHash: termsHash,
      expectedVersion: version,
    });

export const CEO_STEPS: readonly HiringStep[] = [
  {
    button: 'Approve',
    title: 'Approve this hire',
    body: ({ offerNo = '' }) =>
      `You approve hiring this candidate on offer version ${offerNo}. HR can then send the offer.`,
    asks: { name: 'comment', label: 'Comment (optional, internal)', least: 0 },
    send: decides('APPROVE'),
  },
  {
    button: 'Return to HR',
    variant: 'secondary',
    title: 'Return to HR for further review',
    asks: { name: 'comment', label: 'What should HR review? (internal)', least: 5 },
    send: decides('RETURN'),
  },
  {
    button: 'Decline',
    variant: 'danger',
    title: 'Decline the recommendation',
    asks: { name: 'comment', label: 'Why is the recommendation declined? (internal)', least: 5 },
    send: decides('DECLINE'),
  },
];
