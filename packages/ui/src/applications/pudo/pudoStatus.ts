import type { OnboardingApplication } from '../../account/onboardingRecords';
import type { Tone } from '../../components/Badge';
import type { IconName } from '../../icons/iconNames';
import { isEditable, WITH_VEMORA } from '../applicationTables';

interface PudoStatus {
  title: string;
  description: string;
  icon: IconName;
  tone: Tone;
}

const STATUSES: Readonly<Record<string, PudoStatus | undefined>> = {
  DRAFT: {
    title: 'Finish your application',
    description: 'Fill in your details and send your application.',
    icon: 'document',
    tone: 'neutral',
  },
  SUBMITTED: {
    title: 'Application received',
    description: 'Vemora will check your application. You do not need to send it again.',
    icon: 'clock',
    tone: 'neutral',
  },
  UNDER_REVIEW: {
    title: 'Vemora is checking',
    description: 'Keep this app. You can start when Vemora approves you.',
    icon: 'file-search',
    tone: 'neutral',
  },
  MORE_INFORMATION_REQUIRED: {
    title: 'Please make changes',
    description: 'Vemora needs you to fix something.',
    icon: 'edit',
    tone: 'alert',
  },
  APPROVED: {
    title: 'Application approved',
    description: 'Open Vemora to check your access. Your account must have permission to work.',
    icon: 'check-circle',
    tone: 'healthy',
  },
  REJECTED: {
    title: 'Application not approved',
    description: 'Read the reason from Vemora below.',
    icon: 'alert-circle',
    tone: 'alert',
  },
};

/** What the owner of pickup points reads about the state of an application. */
export const pudoApplicationStatus = (status: string): PudoStatus | undefined => STATUSES[status];

const awaitsDecision = ({ status, decision }: OnboardingApplication) =>
  WITH_VEMORA.includes(status) ||
  (status === 'REJECTED' && decision?.nextStep === 'APPEAL_UNDER_REVIEW');

/** Whether there is a decision to wait for, and nothing to fill in meanwhile. */
export const shouldCheckPudoApproval = (applications: readonly OnboardingApplication[]): boolean =>
  applications.some(awaitsDecision) && !applications.some(isEditable);
