import type { AppCode } from '../account/accountKit';
import type { OnboardingApplication } from '../account/onboardingRecords';
import type { Tone } from '../components/Badge';
import type { IconName } from '../icons/iconNames';

interface StatusDisplay {
  label: string;
  tone: Tone;
  text: string;
}

const STATUS_DISPLAY = {
  DRAFT: {
    label: 'Not submitted',
    tone: 'neutral',
    text: 'Fill in the details, then submit.',
  },
  SUBMITTED: {
    label: 'Waiting for review',
    tone: 'neutral',
    text: 'Submitted. Vemora Operations will review it.',
  },
  UNDER_REVIEW: {
    label: 'Under review',
    tone: 'neutral',
    text: 'Vemora Operations is reviewing your application.',
  },
  MORE_INFORMATION_REQUIRED: {
    label: 'Action needed',
    tone: 'alert',
    text: 'Operations needs more information. Update your application and submit it again.',
  },
  APPROVED: {
    label: 'Approved',
    tone: 'healthy',
    text: 'Approved by Vemora Operations. Open the app to start.',
  },
  REJECTED: {
    label: 'Not approved',
    tone: 'alert',
    text: 'This application was not approved. You can apply again.',
  },
} as const satisfies Record<string, StatusDisplay>;

/** What applicants read about the state of their application. */
export const APPLICATION_STATUS_DISPLAY: Readonly<
  Record<keyof typeof STATUS_DISPLAY, StatusDisplay> & Record<string, StatusDisplay | undefined>
> = STATUS_DISPLAY;

/** Whether the applicant may still change and send it. */
export const isEditable = ({ status }: OnboardingApplication): boolean =>
  status === 'DRAFT' || status === 'MORE_INFORMATION_REQUIRED';

/** Sent, and not back for changes. */
export const WITH_VEMORA: readonly string[] = ['SUBMITTED', 'UNDER_REVIEW', 'APPROVED'];

/** Whether there is a decision to wait for, and nothing to fill in meanwhile. */
export const isWaiting = (applications: readonly OnboardingApplication[]): boolean =>
  applications.some(({ status }) => WITH_VEMORA.includes(status)) && !applications.some(isEditable);

interface Feature {
  icon: IconName;
  title: string;
  body: string;
}

/** What opens in an application once somebody is approved. */
export const APPLICANT_FEATURES: Readonly<Partial<Record<AppCode, readonly Feature[]>>> = {
  OPERATOR: [
    {
      icon: 'dashboard',
      title: 'Operations dashboard',
      body: 'Orders, deliveries, partners and risk in one place.',
    },
    {
      icon: 'users',
      title: 'Accounts and applications',
      body: 'Review merchants, delivery partners and PUDO partners.',
    },
    { icon: 'settings', title: 'Policy', body: 'Rates, rules and settlement settings.' },
  ],
};

/** What the owner of a company applies for, as an application is started with it. */
export const COMPANY_KIND_BY_APP: Readonly<Partial<Record<AppCode, string>>> = {
  MERCHANT: 'merchant_company',
  RIDER: 'delivery_company',
};

/** The text fields of the kinds that have no form of their own. */
export const EXTRA_FIELDS_BY_KIND: Readonly<
  Record<string, readonly { key: string; label: string }[] | undefined>
> = {
  OPERATOR: [{ key: 'fullName', label: 'Your full name' }],
  PARTNER_ORGANIZATION: [
    { key: 'organizationName', label: 'Organization name' },
    { key: 'contactEmail', label: 'Contact email (optional)' },
  ],
};

/** The kinds that have a form of their own, which is saved whole. */
export const PARTNER_FORM_KINDS: readonly string[] = [
  'MERCHANT',
  'RIDER',
  'PUDO_OPERATOR',
  'MERCHANT_COMPANY',
  'PUDO_COMPANY',
  'DELIVERY_COMPANY',
];
