/** Whether a restriction concerns an organisation rather than one person. */
export const isGroupSubject = (subjectType: string): boolean =>
  subjectType === 'MERCHANT' || subjectType === 'FACILITY';

const isWholeNumber = (text: string, most: number): boolean => {
  const value = text.trim() ? Number(text) : Number.NaN;
  return Number.isInteger(value) && value >= 1 && value <= most;
};

/** @param duration Hours of an "URGENT" restriction (empty for the usual time), days of a "SENIOR" one. */
export function validRestrictionDuration(kind: string, duration: string): boolean {
  switch (kind) {
    case 'HOURS_24':
    case 'DAYS_7':
      return true;
    case 'URGENT':
      return !duration.trim() || isWholeNumber(duration, 72);
    case 'SENIOR':
      return isWholeNumber(duration, 30);
    default:
      return false;
  }
}
