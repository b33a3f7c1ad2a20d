/*
 * Plays the account service in memory, so that applications can be filled in without a server. A
 * request loses its address prefix and goes to answer, which serves lookups at once; otherwise it
 * finds or begins an application, applies the change registered for the method and step, raises
 * the version and tells onChange. All of it works on one people object, which review and invite
 * change too, on behalf of the staff and of inviting companies. A change refused on the way leaves
 * the version as it was.
 */
import type { AccountKitConfig } from '../account/accountKit';
import type {
  ApplicationContacts,
  CompanyInvitation,
  OnboardingApplication,
  SavedPayoutAccount,
} from '../account/onboardingRecords';
import { normalizeConsumerRegistrationPhone } from '../account/registrationRules';
import { answerInvitation, INVITATION_LISTS, type Invited } from './companyInvitations';
import { saveVehicles } from './companyVehicles';
import { FORM_OPTIONS } from './formOptions';
import { savePickupPoints } from './pickupPoints';
import { refusal } from './refusal';

type Body = Record<string, unknown>;

export interface Applicants extends Invited {
  accountEmail: string;
  accountPhone: string | null;
  /**
   * Newest first, as start puts a new one in front.
   */
  applications: OnboardingApplication[];
}

/**
 * Only a pattern: a service begun without people works on its own clone, so applications don't
 * leak from one test into another. People passed in are changed in place.
 */
const NEW_APPLICANT: Applicants = {
  accountEmail: 'grace@vemora.example',
  accountPhone: '+256701234567',
  applications: [],
};

/** What is applied for in each application. */
const KINDS: Readonly<Record<string, readonly string[] | undefined>> = {
  MERCHANT: ['MERCHANT', 'MERCHANT_COMPANY'],
  RIDER: ['RIDER', 'DELIVERY_COMPANY'],
  PARTNER_ORG_USER: ['PUDO_OPERATOR', 'PUDO_COMPANY', 'PARTNER_ORGANIZATION'],
  OPERATOR: ['OPERATOR'],
};

const IDENTITY = { kind: 'NATIONAL_ID_FRONT', label: 'National ID, front', optional: true };

/** The papers that each kind is asked for, by the name with which it is begun. */
const PAPERS: Readonly<Record<string, OnboardingApplication['requiredDocuments']>> = {
  merchant_company: [{ kind: 'TRADING_LICENCE', label: 'Trading licence' }],
  rider: [IDENTITY],
  delivery_company: [{ kind: 'INSURANCE', label: 'Insurance of the vehicles' }, IDENTITY],
  pudo_company: [{ kind: 'SHOP_PHOTO', label: 'Photo of the place' }, IDENTITY],
};

/** The code that every contact is sent. */
export const CONTACT_CODE = '123456';

/**
 * Anything but a string counts as empty, so a missing field fails the same checks as a blank one.
 */
const text = (value: unknown) => (typeof value === 'string' ? value.trim() : '');
const masked = (number: string) => `••••${number.slice(-3)}`;

function savedAccount(body: Body): SavedPayoutAccount {
  const id = `payout-${Date.now()}`;
  const accountHolderName = text(body.accountHolderName);
  if (body.accountType === 'BANK') {
    const number = text(body.accountNumber);
    // Spaces around either number don't count, and two empty numbers are refused although they are
    // equal.
    if (!number || number !== text(body.accountNumberConfirmation)) {
      throw refusal(400, 'The account numbers are not the same.');
    }
    const accountNumberMasked = masked(number);
    const bankName = text(body.bankName);
    return { id, accountType: 'BANK', bankName, accountNumberMasked, accountHolderName };
  }
  const phone = normalizeConsumerRegistrationPhone(text(body.msisdn));
  if (!phone) throw refusal(400, 'Enter a valid mobile money number.');
  const provider = text(body.provider);
  return { id, accountType: 'MOBILE_MONEY', provider, msisdnMasked: masked(phone) };
}

/**
 * The box spans latitudes from about -0.15 to 0.85 and longitudes from about 32.1 to 33.1. A
 * missing coordinate becomes NaN, which fails the comparison, so such a place is not near.
 */
const isNearKampala = ({ latitude, longitude }: Body) =>
  Math.abs(Number(latitude) - 0.35) < 0.5 && Math.abs(Number(longitude) - 32.6) < 0.5;

/** Finds the area of a restaurant by its point; elsewhere than near Kampala the applicant must choose it. */
function withAreasFound(data: Body): Body {
  const { merchants } = data;
  if (data.restaurantRegistration !== true || !Array.isArray(merchants)) return data;
  const found = (place: Body) => {
    // A point waits for its confirmation, and a ward that is already set, found or chosen, is not
    // overwritten.
    if (place.locationConfirmed !== true || place.wardId) return place;
    const area = { countryId: 'uganda', cityId: 'kampala', wardId: 'ntinda' };
    // A confirmed point at 0.33, 32.61 gets the ward "ntinda"; one at 2.8, 32.3 gets only the flag
    // that asks for a choice.
    return { ...place, ...(isNearKampala(place) ? area : { restaurantAreaFallback: true }) };
  };
  return { ...data, merchants: merchants.map(found) };
}

interface Options {
  /** Who applies, and what was applied for before. It changes as the calls come in. */
  people?: Applicants;
  /** Told after every change, for a page that keeps it through a reload. */
  onChange?: (people: Applicants) => void;
}

/**
 * The account service's side of an application in small: `request` for `configureAccountKit`. It refuses
 * what the real one does of a stale version, a wrong code and an unreadable account.
 */
export function applicationService({
  people = structuredClone(NEW_APPLICANT),
  onChange,
}: Options = {}) {
  // Hands out the stored object itself, so that what callers change in it lasts.
  const find = (id = '') => {
    const found = people.applications.find(({ applicationId }) => applicationId === id);
    if (!found) throw refusal(404, 'This application is no longer there.');
    return found;
  };
  /** Contacts and accounts belong to the application, or to one of a company's places. */
  const placesOf = ({ company, facilityCompany }: OnboardingApplication) => [
    ...(company?.merchants ?? []),
    ...(facilityCompany?.facilities ?? []),
  ];
  // Gives undefined when neither key names a place; callers then turn to the application or its
  // company.
  const placeOf = (application: OnboardingApplication, { merchantKey, facilityKey }: Body) =>
    placesOf(application).find(({ key }) => key === (merchantKey ?? facilityKey));

  // Keyed by method, a space and the step after the id, so "PATCH " with nothing behind the space
  // saves the application itself. Entries don't touch the version, since answer raises it after
  // them.
  const changes: Record<string, (application: OnboardingApplication, body: Body) => void> = {
    'PATCH ': (application, { data, expectedVersion }) => {
      // Checked before anything is written. With version 3 stored, only an expectedVersion of 3
      // passes, and the application given back then has version 4.
      if (expectedVersion !== application.version) {
        throw refusal(409, 'This application was changed elsewhere. Check it and save again.');
      }
      // Merges the top level only: keys that weren't sent stay, while a sent list such as
      // merchants replaces the old one whole. saveVehicles reads the merged data, so it must come
      // after this.
      application.data = withAreasFound({ ...application.data, ...(data as Body) });
      savePickupPoints(application);
      saveVehicles(application);
    },
    'POST /contacts/verify': (application, body) => {
      // Only an email needs the code; a phone number is saved at once, with verified false.
      const isEmail = body.channel === 'EMAIL';
      if (isEmail && body.code !== CONTACT_CODE) throw refusal(400, 'This code is not right.');
      const value = isEmail
        ? text(body.value).toLowerCase()
        : normalizeConsumerRegistrationPhone(text(body.value));
      if (!value) throw refusal(400, 'Enter a valid phone number.');
      const owner: { contacts?: ApplicationContacts | null } =
        placeOf(application, body) ?? application;
      owner.contacts = {
        ...owner.contacts,
        [isEmail ? 'email' : 'whatsapp']: { value, verified: isEmail },
      };
    },
    'POST /payout-accounts': (application, body) => {
      const account = savedAccount(body);
      const place = placeOf(application, body);
      // Accounts add up on a place or among a company's shared ones, while a delivery company or a
      // single applicant holds one, which a new account replaces.
      const company = application.company ?? application.facilityCompany;
      if (place) place.payoutAccounts.push(account);
      else if (company) company.sharedPayoutAccounts.push(account);
      else if (application.deliveryCompany) application.deliveryCompany.payoutAccounts = [account];
      else application.payoutAccounts = [account];
    },
    'POST /documents': (application, { kind }) => {
      // Leaves out an earlier paper of the same kind, so a second upload replaces the first.
      const others = (application.documents ?? []).filter((document) => document.kind !== kind);
      application.documents = [
        ...others,
        { documentId: `document-${Date.now()}`, kind: text(kind), reviewStatus: 'PENDING' },
      ];
    },
    'POST /agreements/accept': (application, { kind }) => {
      application.agreements = application.agreements?.map((agreement) =>
        agreement.kind === kind
          ? { ...agreement, accepted: true, acceptedAt: new Date().toISOString() }
          : agreement,
      );
    },
    'POST /submit': (application) => {
      application.status = 'SUBMITTED';
      application.submittedAt = new Date().toISOString();
    },
    'POST /resubmit': (application) => {
      application.status = 'DRAFT';
      application.decision = null;
    },
    'POST /appeal': (application) => {
      application.decision = { ...application.decision, nextStep: 'APPEAL_UNDER_REVIEW' };
    },
  };

  const applicationsOf = (app: string) =>
    people.applications.filter(({ kind }) => KINDS[app]?.includes(kind));

  /** An approved applicant is given a session of the application that was applied for. */
  const appSession = ({ app }: Body) =>
    people.hasJoined || applicationsOf(text(app)).some(({ status }) => status === 'APPROVED')
      ? {
          upgraded: true,
          token: 'partner-token',
          actor: { id: 'partner-1', type: app },
          expiresAt: new Date(Date.now() + 86_400_000).toISOString(),
        }
      : { upgraded: false };

  // The call names only the account, so each list that may hold it is filtered; an unknown id
  // removes nothing.
  const removePayout = (application: OnboardingApplication, id: string) => {
    const rest = (accounts: SavedPayoutAccount[] = []) =>
      accounts.filter((account) => account.id !== id);
    application.payoutAccounts = rest(application.payoutAccounts);
    const { deliveryCompany } = application;
    if (deliveryCompany) deliveryCompany.payoutAccounts = rest(deliveryCompany.payoutAccounts);
    const company = application.company ?? application.facilityCompany;
    if (!company) return;
    company.sharedPayoutAccounts = rest(company.sharedPayoutAccounts);
    for (const place of placesOf(application)) {
      place.payoutAccounts = rest(place.payoutAccounts);
    }
  };

  // The version 0 set here is not what callers get: answer raises it to 1 before the new
  // application goes out.
  const start = ({ kind, data }: Body): OnboardingApplication => {
    const { accountEmail, accountPhone } = people;
    const isCompany = kind === 'merchant_company';
    // Shared by the place in data and the one in company, so that a key taken from the form leads
    // placeOf to the right accounts.
    const key = 'place-1';
    const application: OnboardingApplication = {
      applicationId: `application-${people.applications.length + 1}`,
      kind: text(kind).toUpperCase(),
      status: 'DRAFT',
      version: 0,
      data: {
        ...(data as Body),
        ...(isCompany && { merchants: [{ key }] }),
        ...(kind === 'delivery_company' && { vehicles: [{ key: 'vehicle-1' }] }),
      },
      accountEmail,
      accountPhone,
      documents: [],
      requiredDocuments: PAPERS[text(kind)] ?? [],
      agreements: [
        {
          kind: 'PARTNER_AGREEMENT',
          title: 'Partner Agreement',
          version: 1,
          text: 'Vemora brings your customers and your money to you. You keep your promises to both.',
          accepted: false,
        },
      ],
      payoutAccounts: [],
      ...(isCompany && {
        company: { sharedPayoutAccounts: [], merchants: [{ key, payoutAccounts: [] }] },
      }),
      ...(kind === 'delivery_company' && { deliveryCompany: { payoutAccounts: [] } }),
      ...(kind === 'pudo_company' && {
        facilityCompany: { sharedPayoutAccounts: [], facilities: [] },
      }),
    };
    people.applications.unshift(application);
    return application;
  };

  const answer = (method: string, path: string, body: Body): unknown => {
    if (path === '/app-session') return appSession(body);
    // Must come before the pattern for ids below, which would read "options" as an application's
    // id.
    if (path.startsWith('/applications/options')) return FORM_OPTIONS;
    if (path.startsWith('/applications?app=')) {
      return applicationsOf(path.replace('/applications?app=', ''));
    }
    if (path.includes('company-invitations')) {
      const invitations = answerInvitation(people, path);
      onChange?.(people);
      return invitations;
    }
    if (path === '/invite-earn/validate') return { valid: text(body.code).length > 3 };

    // "/applications/application-1/payout-accounts/payout-7" gives the id "application-1" and the
    // step "/payout-accounts/payout-7". Without an id, a new application is begun.
    const [, id, step = ''] = /^\/applications\/([^/]+)(.*)$/.exec(path) ?? [];
    if (step === '/contacts/send-code') return { resendAfterSeconds: 30 };

    const application = id === undefined ? start(body) : find(id);
    const change = changes[`${method} ${step}`];
    // Removing an account has no entry in changes because its step carries the account's id, so it
    // is told by its method.
    if (change) change(application, body);
    else if (method === 'DELETE') removePayout(application, step.replace('/payout-accounts/', ''));
    else if (id !== undefined) throw refusal(404, `Nothing answers ${method} ${path} here.`);
    application.version += 1;
    onChange?.(people);
    return application;
  };

  // Being async, it turns a refusal thrown on the way into a rejected promise. Spreading the body
  // makes a missing one an empty object.
  const request: AccountKitConfig['request'] = async (address, { method = 'GET', body } = {}) =>
    // What was sent or given out must not change under those who hold it.
    structuredClone(
      answer(method, address.replace('/auth/vemora', ''), structuredClone({ ...body })),
    );

  /** What the staff make of an application. */
  const review = (id: string, decision: Partial<OnboardingApplication>) => {
    // The version rises here too, so a form opened before the decision is refused when it saves.
    const application = Object.assign(find(id), decision);
    application.version += 1;
    onChange?.(people);
    return structuredClone(application);
  };

  /** Companies of every sort ask the applicant to work for them. */
  const invite = (...invitations: CompanyInvitation[]) => {
    // Replaces earlier invitations. The same ones go into each list, so answering one in a list
    // leaves it open in the others.
    people.invitations = Object.fromEntries(
      INVITATION_LISTS.map((list) => [list, structuredClone(invitations)]),
    );
    onChange?.(people);
  };
  return { people, request, review, applicationsOf, invite };
}
