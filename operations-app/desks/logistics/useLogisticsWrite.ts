import { OPERATIONAL_VIEW_KEYS } from '../../desk-kit/write/operationalViews';
import { useWrite, type WriteOptions } from '../../desk-kit/write/useWrite';

/** A write of this desk. One moves parcels between its lists, and a refusal often means that one has moved. */
export const useLogisticsWrite = <Input = void, Still = undefined>(
  options: WriteOptions<unknown, Input, Still>,
) =>
  useWrite<unknown, Input, Still>({
    failed: 'That did not work.',
    refresh: ['logistics-schedules', 'logistics-policy', ...OPERATIONAL_VIEW_KEYS],
    refreshAlways: true,
    ...options,
  });
