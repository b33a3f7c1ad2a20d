import { useQuery } from '@tanstack/react-query';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { moderationCase } from '../queries';
import { OpenCase } from './OpenCase';

interface Props {
  flagId: string;
  onBack: () => void;
}

/** One case. What is typed in it outlives a reading that failed. */
export function CaseDetail({ flagId, onBack }: Props) {
  const read = useQuery(moderationCase(flagId));
  return (
    <DeskRead
      of={read}
      afterFailure="goes, also offline"
      compact
      errorTitle="Could not load the case."
      skeleton="detail"
    >
      {(c) => <OpenCase c={c} settled={isSettled(read)} onBack={onBack} />}
    </DeskRead>
  );
}
