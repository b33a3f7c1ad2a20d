import { useQuery } from '@tanstack/react-query';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { itemReturn } from '../queries';
import { ReturnCase } from './ReturnCase';

/** One return, with its evidence, its way back and the decision. */
export function CasePanel({ caseId }: { caseId: string }) {
  const read = useQuery(itemReturn(caseId));
  return (
    <DeskRead
      of={read}
      afterFailure="goes, also offline"
      compact
      errorTitle="Could not load return"
      skeleton="detail"
    >
      {(c) => <ReturnCase caseId={caseId} c={c} />}
    </DeskRead>
  );
}
