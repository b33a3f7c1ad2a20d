import type { PanelProps } from '../protectionPlace';
import { CaseDetail } from './CaseDetail';
import { Queue } from './Queue';

/** The open case, or else the queue. */
export function Cases({ place }: PanelProps) {
  const { caseId } = place.params;
  if (!caseId) return <Queue place={place} />;
  return (
    <CaseDetail
      key={caseId}
      flagId={caseId}
      // The queue begins afresh.
      onBack={() =>
        place.change({ caseId: undefined, incidentId: undefined, status: undefined, q: undefined })
      }
    />
  );
}
