import { confirmRiskViolation, rejectRiskViolation } from '../../../api/risk/risk';
import { useSecondConfirmation } from '../../../desk-kit/approval/useSecondConfirmation';
import { riskCase } from '../queries';

/** The proposal that a case is a policy violation, which a second worker decides. */
export const useViolation = (flagId: string) =>
  useSecondConfirmation({
    read: riskCase(flagId),
    trail: (record) => record.violation_confirmation,
    confirm: (approvalId) => confirmRiskViolation(flagId, approvalId),
    reject: (note, approvalId) => rejectRiskViolation(flagId, note, approvalId),
    confirmed: 'The policy violation is confirmed.',
    rejected: 'The request is closed. The case stays under investigation.',
    refresh: [['risk-case', flagId], 'risk-desk'],
  });

export type Violation = ReturnType<typeof useViolation>;
