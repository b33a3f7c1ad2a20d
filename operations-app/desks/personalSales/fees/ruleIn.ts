import type { C2cHandlingFees } from '../../../api/personalSales/personalSalesSetup';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { salesView } from '../queries';

export const handlingFees = salesView('HANDLING_FEES', {});

/** What a change of a rule rests on. */
export const ruleIn = (ruleId: string) =>
  asSeen(handlingFees, (fees) =>
    (fees as C2cHandlingFees).rules.find(({ rule_id }) => rule_id === ruleId),
  );
