import { randomUUID } from 'node:crypto';
import type {
  ApplicationReviewDetail,
  ListedApplication,
  RejectionReason,
} from '../../../operations-app/api/applications/applications';
import { timeAgo } from '../ago';
import { type ApplicationSeed, PARTNER_APPLICATIONS } from '../data/partnerApplications';
import { REJECTION_REASONS } from '../data/rejectionReasons';
import { masked } from '../masked';
import { refuse } from '../refusal';
import type { Application, Person } from './people';

/** How long invented applicants take to send what they are asked for. */
const REPLY_MS = 20_000;
const FIRST_ID = 7001;

const NEXT_STEPS: Readonly<Record<string, string>> = {
  ALLOWED: 'RESUBMIT',
  APPEAL_REQUIRED: 'APPEAL',
};

type StaffDocument = { documentId: string; kind: string } & Record<string, unknown>;

const GROUPS: Readonly<Record<string, readonly string[]>> = {
  merchants: ['MERCHANT', 'MERCHANT_COMPANY'],
  delivery: ['RIDER', 'DELIVERY_COMPANY'],
  pudo: ['PUDO_COMPANY', 'PUDO_OPERATOR'],
};

export interface PartnerApplication extends ApplicationSeed {
  lead_id: string;
  application_status: string;
  version: number;
  validations: NonNullable<ApplicationReviewDetail['item_validations']>;
  /** When an invented applicant answers what the staff asked for. */
  repliesAt?: number;
  /** The application that a person of the sandbox filled in themselves. */
  own?: Application;
}

/** What people sent in to become partners, or staff, and what was decided on it. */
export class PartnerApplications {
  readonly reasons: RejectionReason[] = REJECTION_REASONS.map((reason) => ({ ...reason }));
  readonly #people: Readonly<Record<string, Person>>;
  readonly #all: PartnerApplication[] = PARTNER_APPLICATIONS().map((seed, place) => ({
    application_status: 'SUBMITTED',
    version: 1,
    validations: [],
    ...seed,
    lead_id: `application-${FIRST_ID + place}`,
  }));

  constructor(people: Readonly<Record<string, Person>>) {
    this.#people = people;
  }

  /** All as they are now, with what has been answered or sent in since. */
  get all(): readonly PartnerApplication[] {
    for (const person of Object.values(this.#people)) {
      for (const own of person.applications) this.#follow(person, own);
    }
    for (const application of this.#all) this.#answer(application);
    return this.#all;
  }

  /** @param group "merchants", "delivery" or "pudo"; without a status, those that need a review. */
  listed(person: Person, status?: string, group?: string): ListedApplication[] {
    return this.all
      .filter(
        (one) =>
          this.#reaches(person, one) &&
          (status ? one.application_status === status : isOpen(one)) &&
          (!group || GROUPS[group]?.includes(one.kind)),
      )
      .map((one) => ({
        lead_id: one.lead_id,
        kind: one.kind,
        name: one.name,
        application_status: one.application_status,
        version: one.version,
        phone_masked: one.phone_masked,
        city_id: one.city_id,
        ownership_type: one.ownership_type,
        application_data: one.application_data,
        documents: documentsOf(one),
        missing_fields: one.missing_fields ?? [],
        can_approve: mayApprove(person, one),
        review_note: one.review_note,
        approved_entity_type: one.approved_entity_type,
        approved_entity_id: one.approved_entity_id,
      }));
  }

  find(person: Person, id: string): PartnerApplication {
    const found = this.all.find(({ lead_id }) => lead_id === id);
    if (!found || !this.#reaches(person, found)) {
      return refuse(404, 'This application does not exist.');
    }
    return found;
  }

  /** Every change raises the version, and a person's own application follows. */
  change(application: PartnerApplication, changes: Partial<PartnerApplication> = {}): void {
    Object.assign(application, changes, { version: application.version + 1 });
    const { own, application_status, version, review_note } = application;
    if (own) Object.assign(own, { status: application_status, version, reviewNote: review_note });
  }

  approve(person: Person, application: PartnerApplication, values: Record<string, unknown>): void {
    if (!mayApprove(person, application)) {
      refuse(403, 'Only an Operations administrator can approve an operator application.');
    }
    const missing = application.missing_fields?.filter((label) => !values[label]) ?? [];
    if (missing.length) refuse(400, `Still missing: ${missing.join(', ')}.`);
    const undecided = application.slots?.filter(
      ({ required, documents }) =>
        required && !documents.some(({ status }) => status === 'APPROVED'),
    );
    if (undecided?.length) {
      refuse(409, `Accept first: ${undecided.map(({ label }) => label).join(', ')}.`);
    }
    if (application.entries?.some(({ status }) => status === 'NOT_REVIEWED')) {
      refuse(409, 'Every entry needs a decision first.');
    }
    if (application.agreement_acceptances?.length === 0) {
      refuse(409, 'The applicant has not accepted the current agreement.');
    }
    this.change(application, {
      application_status: 'APPROVED',
      missing_fields: [],
      approved_entity_type: application.kind,
      approved_entity_id: randomUUID(),
    });
  }

  ask(application: PartnerApplication, ask: string): void {
    this.change(application, {
      application_status: 'MORE_INFORMATION_REQUIRED',
      review_note: ask,
      repliesAt: application.own ? undefined : Date.now() + REPLY_MS,
    });
  }

  reject(application: PartnerApplication, code: string, note?: string): void {
    const {
      label,
      customer_message: message,
      resubmission,
    } = this.reasons.find((one) => one.code === code && one.active) ??
    refuse(400, 'Choose a reason.');
    this.change(application, { application_status: 'REJECTED', review_note: note ?? label });
    if (application.own) {
      application.own.decision = {
        reason: { label },
        message: note ?? message,
        nextStep: NEXT_STEPS[resubmission] ?? 'NONE',
      };
    }
  }

  #reaches({ profile: { scope } }: Person, { city_id }: PartnerApplication): boolean {
    if (scope?.level === 'PLATFORM') return true;
    return !!city_id && (scope?.level === 'COUNTRY' || scope?.cityId === city_id);
  }

  /** Sends better photos and whatever else was missing. */
  #answer(application: PartnerApplication): void {
    const { repliesAt, slots } = application;
    if (!repliesAt || repliesAt > Date.now()) return;
    this.change(application, {
      application_status: 'SUBMITTED',
      repliesAt: undefined,
      missing_fields: [],
      slots: slots?.map((one) => ({
        ...one,
        documents: one.documents.map((document) =>
          document.status === 'REJECTED'
            ? { documentId: randomUUID(), status: 'PENDING', uploadedAt: timeAgo(0) }
            : document,
        ),
      })),
    });
  }

  /** Takes in what a person of the sandbox has sent or changed. */
  #follow(person: Person, own: Application): void {
    const known = this.#all.find((one) => one.own === own);
    if (own.status === 'DRAFT' && !known) return;
    const now = {
      name: String(own.data.fullName ?? person.name),
      application_status: own.status,
      version: own.version,
      application_data: own.data,
      slots: ((own.documents ?? []) as StaffDocument[]).map(({ documentId, kind, ...review }) => ({
        kind,
        label: kind,
        required: false,
        documents: [
          {
            documentId,
            status: String(review.reviewStatus),
            uploadedAt: String(own.submittedAt ?? timeAgo(0)),
            reason: review.reviewReason as string | null,
          },
        ],
      })),
    };
    if (known) Object.assign(known, now);
    else {
      this.#all.unshift({
        ...now,
        lead_id: own.applicationId,
        kind: own.kind,
        phone_masked: person.phone && masked(person.phone),
        validations: [],
        own,
      });
    }
  }
}

const isOpen = ({ application_status }: PartnerApplication) =>
  application_status === 'SUBMITTED' || application_status === 'UNDER_REVIEW';

/** Who joins the staff is for administrators to say. */
const mayApprove = ({ profile }: Person, { kind }: PartnerApplication) =>
  kind !== 'OPERATOR' || profile.admin === true;

const documentsOf = ({ slots = [] }: PartnerApplication) =>
  slots.flatMap(({ kind, label, documents }) =>
    documents.map(({ documentId }) => ({
      document_id: documentId,
      kind,
      url: `/sandbox/products/${encodeURIComponent(label)}`,
    })),
  );

function checklistSummary(checklist: NonNullable<PartnerApplication['checklist']>) {
  const of = (wanted: string) =>
    checklist.filter(({ classification }) => classification === wanted);
  const given = (items: typeof checklist) => items.filter(({ provided }) => provided === true);
  const missing = (items: typeof checklist) =>
    items.filter(({ provided }) => provided !== true).map(({ title }) => title);
  const [required, recommended, contextual] = ['REQUIRED', 'RECOMMENDED', 'CONTEXTUAL'].map(of) as [
    typeof checklist,
    typeof checklist,
    typeof checklist,
  ];
  return {
    required: {
      satisfied: given(required).length,
      total: required.length,
      outstanding: missing(required),
    },
    recommended: {
      provided: given(recommended).length,
      total: recommended.length,
      missing: missing(recommended),
    },
    contextual: { provided: given(contextual).length, total: contextual.length },
    blockers: missing(required).map((item) => ({ capability: 'Selling', item })),
  };
}

function entryReview(entries: NonNullable<PartnerApplication['entries']>) {
  const count = (wanted: string) => entries.filter(({ status }) => status === wanted).length;
  const unreviewed = count('NOT_REVIEWED');
  return {
    total: entries.length,
    reviewed: entries.length - unreviewed,
    unreviewed,
    needsClarification: count('NEEDS_CLARIFICATION'),
    entries,
  };
}

/** An application with everything that its reviewer sees. */
export const reviewDetail = (application: PartnerApplication): ApplicationReviewDetail => {
  const { slots, unclassified = [], checklist, entries } = application;
  return {
    version: application.version,
    application_status: application.application_status,
    application_data: application.application_data,
    documents: documentsOf(application),
    item_validations: application.validations,
    business_contacts: application.business_contacts,
    payout_accounts: application.payout_accounts,
    document_review: slots && {
      slots,
      unclassified: unclassified.map((storedKind) => ({ storedKind })),
      verification_note: 'Vemora looks at the photos and does not ask the issuing office.',
    },
    checklist,
    checklist_summary: checklist && checklistSummary(checklist),
    entry_review: entries && entryReview(entries),
    agreement_acceptances: application.agreement_acceptances,
    verification_limits: slots && ['Whether the documents are genuine.', 'Who owns the business.'],
    merchant_registration: application.merchant_registration,
    company: application.company,
    facility_company: application.facility_company,
    delivery_company: application.delivery_company,
  };
};
