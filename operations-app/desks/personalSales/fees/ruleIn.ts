import type { C2cHandlingFees } from '../../../api/personalSales/personalSalesSetup';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { salesView } from '../queries';

export const handlingFees = salesView('HANDLING_FEES', {});

/** What a change of a rule rests on. A new one has no id: it rests on which there are, so that none is added twice. */
export const ruleIn = (ruleId: string) =>
  asSeen(handlingFees, (fees) => {
    const { rules } = fees as C2cHandlingFees;
    return ruleId
      ? rules.find(({ rule_id }) => rule_id === ruleId)
      : rules.map(({ rule_id }) => rule_id);
  });
