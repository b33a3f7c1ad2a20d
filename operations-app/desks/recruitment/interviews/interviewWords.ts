import type { InterviewAdvice, InterviewType } from '../../../api/recruitment/recruitmentRecords';

interface Option<Value> {
  value: Value;
  label: string;
}

export const INTERVIEW_KINDS: readonly Option<InterviewType>[] = [
  { value: 'PHONE', label: 'Phone' },
  { value: 'VIDEO', label: 'Video' },
  { value: 'IN_PERSON', label: 'In person' },
  { value: 'ASSESSMENT', label: 'Assessment' },
];

/** What an interviewer advises, and what follows on a closed interview. */
export const INTERVIEW_RECOMMENDATIONS: readonly Option<InterviewAdvice>[] = [
  { value: 'ADVANCE', label: 'Take forward' },
  { value: 'HOLD', label: 'Hold' },
  { value: 'REJECT', label: 'Do not take forward' },
];

export const labelIn = (
  options: readonly Option<string>[],
  code: string | null | undefined,
): string => options.find(({ value }) => value === code)?.label || code || '—';

export const namesOr = (names: readonly string[], none: string): string => names.join(', ') || none;
