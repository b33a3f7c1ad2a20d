import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { moderationCase } from '../queries';
import { OpenCase } from './OpenCase';

interface Props {
  flagId: string;
  onBack: () => void;
}

/** One case. What is typed in it outlives a reading that failed. */
export function CaseDetail({ flagId, onBack }: Props) {
  const read = useRead(moderationCase(flagId));
  return (
    <DeskRead of={read} compact errorTitle="Could not load the case." skeleton="detail">
      {(c) => <OpenCase c={c} settled={isSettled(read)} onBack={onBack} />}
    </DeskRead>
  );
}
