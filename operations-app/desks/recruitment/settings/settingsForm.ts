import type {
  DocumentType,
  RecruitmentSettings,
} from '../../../api/recruitment/recruitmentRecords';
import { amount, needed, whole } from '../../../desk-kit/form/kinds';

const MEGABYTE = 1_048_576;

/** The settings while they are edited: whatever is typed is a text. */
export interface SettingsForm
  extends Pick<
    RecruitmentSettings,
    'allowedTypes' | 'notifyNewApplication' | 'notifyApprovalNeeded' | 'notifyDecision'
  > {
  contactEmail: string;
  megabytes: string;
  supportingDocuments: string;
  retentionDays: string;
  interviewHours: string;
  decisionDays: string;
}

export const SETTINGS_KINDS = {
  megabytes: needed(amount),
  supportingDocuments: whole,
  retentionDays: whole,
  interviewHours: whole,
  decisionDays: whole,
};

export const inMegabytes = (bytes: number): number => bytes / MEGABYTE;

export const toSettingsForm = (settings: RecruitmentSettings): SettingsForm => ({
  allowedTypes: settings.allowedTypes,
  notifyNewApplication: settings.notifyNewApplication,
  notifyApprovalNeeded: settings.notifyApprovalNeeded,
  notifyDecision: settings.notifyDecision,
  contactEmail: settings.contactEmail ?? '',
  megabytes: String(Math.round(inMegabytes(settings.maxFileBytes) * 10) / 10),
  supportingDocuments: String(settings.maxSupportingDocuments),
  retentionDays: String(settings.retentionDays || ''),
  interviewHours: String(settings.interviewReminderHours),
  decisionDays: String(settings.decisionReminderDays),
});

export const bytesIn = (megabytes: number): number => Math.round(megabytes * MEGABYTE);

export const TYPE_NAMES: Readonly<Record<DocumentType, string>> = {
  PDF: 'PDF',
  DOCX: 'Word (.docx)',
};

export const NOTICES = [
  {
    setting: 'notifyNewApplication',
    on: 'New applications: reviewers are told',
    off: 'New applications: nobody is told',
  },
  {
    setting: 'notifyApprovalNeeded',
    on: 'Approval needed: the CEO is told',
    off: 'Approval needed: nobody is told',
  },
  {
    setting: 'notifyDecision',
    on: 'CEO decision: the recommender is told',
    off: 'CEO decision: nobody is told',
  },
] as const;
