import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { itemReturn } from '../queries';
import { ReturnCase } from './ReturnCase';

/** One return, with its evidence, its way back and the decision. */
export function CasePanel({ caseId }: { caseId: string }) {
  const read = useRead(itemReturn(caseId));
  return (
    <DeskRead of={read} compact errorTitle="Could not load return" skeleton="detail">
      {(c) => <ReturnCase caseId={caseId} c={c} />}
    </DeskRead>
  );
}
