import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { itemReturn } from '../queries';
import { ReturnCase } from './ReturnCase';

interface Props {
  caseId: string;
  keepAt: OutcomePlace;
}

/** One return, with its evidence, its way back and the decision. */
export function CasePanel({ caseId, keepAt }: Props) {
  const read = useRead(itemReturn(caseId));
  return (
    <DeskRead of={read} compact errorTitle="Could not load return" skeleton="detail">
      {(c) => <ReturnCase caseId={caseId} c={c} keepAt={keepAt} />}
    </DeskRead>
  );
}
