import { Stack } from '@vemora/ui';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import type { PanelProps } from '../protectionPlace';
import { CaseDetail } from './CaseDetail';
import { Queue } from './Queue';

/** The open case, or else the queue. */
export function Cases({ place }: PanelProps) {
  const { caseId, status = 'OPEN' } = place.params;
  const toOpenCases = () =>
    place.change({ caseId: undefined, incidentId: undefined, status: undefined, q: undefined });
  return (
    <ListOrRecord
      // The way back leads to the open cases. Who comes from others begins at their top.
      key={caseId ? status : 'OPEN'}
      opened={caseId}
      list={
        <Stack gap={5}>
          <Queue place={place} />
        </Stack>
      }
    >
      {caseId && (
        <Stack gap={5}>
          <CaseDetail flagId={caseId} onBack={toOpenCases} />
        </Stack>
      )}
    </ListOrRecord>
  );
}
