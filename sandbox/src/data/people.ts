/*
 * Sets out the people of the sandbox as seeds, keyed by a short id, and derives the type of valid
 * ids from those keys. The entries up to `finance-officer` each pair a title with a place, and
 * those from `admin` on carry a note about a special case, such as a suspended worker or an
 * unfinished application. A seed states only what sets the person apart, so an absent key can be
 * the point of the case: `no-area` has a title but no `place`. `admin` reads `TITLE_MODULES.CEO`
 * while the module loads, so the titles must be ready before this code runs.
 */
import type { PersonSeed } from '../world/people';
import { TITLE_MODULES } from './titles';

/**
 * Twelve permissions that two people share. `ceo` spreads them into a new array and adds
 * `FINAL_APPROVAL`, which makes thirteen, while `country-ceo` refers to this very array, so
 * changing it in place would change that person but not `ceo`. A permission written in here
 * reaches both; one for the CEO alone belongs beside the spread. The list is inferred as
 * `string[]`, so its declaration doesn't check the spelling: each entry has to match a key of
 * `PERMISSION_LABELS` in recruitment.ts. It is also longer than the preset `recruiter` there,
 * which gives seven.
 */
const RECRUITER = [
  'DASHBOARD_VIEW',
  'VACANCY_VIEW',
  'VACANCY_EDIT',
  'VACANCY_PUBLISH',
  'CANDIDATE_VIEW',
  'APPLICATION_REVIEW',
  'INTERVIEW_MANAGE',
  'HR_RECOMMEND',
  'CANDIDATE_EMAIL',
  'CAREERS_CONTENT_EDIT',
  'SETTINGS_MANAGE',
  'AUDIT_VIEW',
];

/** Everybody one can sign in as, in the order in which the sign-in page lists them. */
export const PEOPLE = {
  ceo: {
    name: 'Grace Namuli',
    title: 'CEO',
    place: 'everywhere',
    profile: {
      canApproveCityManagers: true,
      recruitment: {
        permissions: [...RECRUITER, 'FINAL_APPROVAL'],
        assigned: false,
        canManageAccess: true,
      },
    },
  },
  'country-ceo': {
    name: 'Joseph Okello',
    title: 'COUNTRY_CEO',
    place: 'uganda',
    profile: {
      canApproveCityManagers: true,
      treasury: true,
      payroll: true,
      recruitment: { permissions: RECRUITER, assigned: false, canManageAccess: false },
    },
  },
  'city-manager': {
    name: 'Amina Nakato',
    title: 'CITY_MANAGER',
    place: 'kampala',
    profile: {
      cityPricing: {
        cityId: 'kampala',
        cityName: 'Kampala',
        canApprove: true,
        canManageRates: true,
      },
    },
  },
  'merchant-officer': {
    name: 'Brian Ssemakula',
    title: 'MERCHANT_PARTNER_OFFICER',
    place: 'kampala',
  },
  'delivery-officer': {
    name: 'Moses Wanyama',
    title: 'DELIVERY_PARTNER_OFFICER',
    place: 'jinja',
  },
  'pudo-officer': {
    name: 'Harriet Nabirye',
    title: 'PUDO_PARTNER_OFFICER',
    place: 'entebbe',
  },
  'agents-officer': {
    name: 'Peter Mugisha',
    title: 'AGENTS_OFFICER',
    place: 'mbarara',
  },
  'ward-manager': {
    name: 'Christine Akello',
    title: 'WARD_MANAGER',
    place: 'gulu',
    wardOnly: true,
  },
  'intercity-officer': {
    name: 'Denis Opio',
    title: 'INTERCITY_DELIVERY_OFFICER',
    place: 'uganda',
  },
  'fulfilment-officer': {
    name: 'Sarah Nansubuga',
    title: 'FULFILMENT_OFFICER',
    place: 'kampala',
  },
  'growth-officer': {
    name: 'Ronald Tumusiime',
    title: 'CUSTOMER_GROWTH_OFFICER',
    place: 'mbarara',
  },
  'support-officer': {
    name: 'Esther Achieng',
    title: 'SUPPORT_OFFICER',
    place: 'uganda',
  },
  'risk-officer': {
    name: 'Isaac Kato',
    title: 'RISK_OFFICER',
    place: 'uganda',
    profile: { screens: { CustomerAccounts: true } },
  },
  'finance-officer': {
    name: 'Ruth Kembabazi',
    title: 'FINANCE_OFFICER',
    place: 'uganda',
    profile: { treasury: true, payroll: true },
  },
  admin: {
    name: 'Samuel Lubega',
    note: 'Platform administrator without a title',
    place: 'everywhere',
    profile: { admin: true, canApproveCityManagers: true, modules: TITLE_MODULES.CEO },
  },
  'two-step': {
    name: 'Juliet Auma',
    note: 'Needs a two-step code: 123456',
    title: 'SUPPORT_OFFICER',
    place: 'jinja',
    twoStep: true,
  },
  'app-pin': {
    name: 'Hassan Mubiru',
    note: 'Locks the app with the PIN 2468',
    title: 'FULFILMENT_OFFICER',
    place: 'entebbe',
    lock: { method: 'APP_PIN', secret: '2468' },
  },
  'new-person': {
    name: 'Patience Atim',
    note: 'Has no account yet and must register',
    account: null,
  },
  'old-account': {
    name: 'Fred Byaruhanga',
    note: 'Must link an older account first: code 123456',
    title: 'MERCHANT_PARTNER_OFFICER',
    place: 'mbale',
    googleLinked: false,
  },
  applicant: { name: 'Daniel Ochieng', note: 'Wants to join the staff', account: 'CUSTOMER' },
  'approved-applicant': {
    name: 'Irene Nalwoga',
    note: 'Application approved, opens as staff without a work area',
    account: 'CUSTOMER',
    application: 'APPROVED',
  },
  'no-area': {
    name: 'Paul Odongo',
    note: 'Worker without a work area',
    title: 'SUPPORT_OFFICER',
  },
  suspended: {
    name: 'Agnes Nambi',
    note: 'Suspended worker',
    title: 'FULFILMENT_OFFICER',
    place: 'kampala',
    profile: { status: 'SUSPENDED' },
  },
  'foreign-profile': {
    name: 'Simon Ecweru',
    note: 'Is sent another worker’s access by mistake',
    title: 'RISK_OFFICER',
    place: 'gulu',
    profile: { operatorId: 'somebody-else' },
  },
  'hidden-screens': {
    name: 'Lydia Kyomuhendo',
    note: 'Order Desk and Live Map switched off',
    title: 'FULFILMENT_OFFICER',
    place: 'mbarara',
    profile: { screens: { OrderDesk: false, LiveMap: false } },
  },
  'access-notice': {
    name: 'Godfrey Okot',
    note: 'Has a notice about the access',
    title: 'CITY_MANAGER',
    place: 'gulu',
    profile: {
      reconciliationNote:
        'Your job changed from Ward Manager to City Manager. Ask the Country CEO to check your access.',
    },
  },
  'pricing-officer': {
    name: 'Stella Nakimuli',
    note: 'Prepares Kampala’s delivery prices for the City Manager',
    title: 'DELIVERY_PARTNER_OFFICER',
    place: 'kampala',
    profile: {
      cityPricing: { cityId: 'kampala', cityName: 'Kampala', canManageRates: true },
    },
  },
  removed: {
    name: 'Alice Birungi',
    note: 'Is no longer a worker',
    title: 'SUPPORT_OFFICER',
    place: 'jinja',
    profile: { status: 'REMOVED', modules: [], canAdministerWorkers: false },
  },
  applied: {
    name: 'Winnie Apio',
    note: 'Has applied to join the staff',
    account: 'CUSTOMER',
    application: 'SUBMITTED',
  },
  'applied-before': {
    name: 'Robert Kizza',
    note: 'Has applied to join the staff, and somebody looks at it',
    account: 'CUSTOMER',
    application: 'UNDER_REVIEW',
  },
  'asked-again': {
    name: 'Doreen Nakabugo',
    note: 'Must say more in the application to the staff',
    account: 'CUSTOMER',
    application: 'MORE_INFORMATION_REQUIRED',
  },
  unproven: {
    name: 'Olive Nantongo',
    note: 'Has an account whose phone and email were never checked',
    account: 'CUSTOMER',
    googleLinked: false,
  },
} satisfies Record<string, PersonSeed>;

/**
 * The ids as a union of literals such as `'ceo' | 'admin'`. This works because `PEOPLE` is checked
 * with `satisfies`, which keeps the exact keys; with the annotation `Record<string, PersonSeed>`
 * the type would widen to `string` and a misspelt id would compile. refunds.ts relies on it for
 * `recordedBy` and `secondAskedBy`, which name `finance-officer` and `country-ceo`, so renaming
 * either key is a type error there. A new id shouldn't be a bare number: an object lists keys like
 * `7` before all others, which would upset the order of the sign-in page.
 */
export type PersonId = keyof typeof PEOPLE;
