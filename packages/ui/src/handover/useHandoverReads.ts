import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useForeground } from '../chat/human/foreground';
import { useNetworkStatus } from '../offline/networkMonitor';
import type { HandoverApi } from './handoverApi';
import type { HandoverMode } from './handoverModes';

interface Options {
  api: HandoverApi;
  /** Begins the keys of both lists. */
  queryKey: QueryKey;
  mode: HandoverMode;
  /** Whether parcels are handed over here, not only taken. */
  sends: boolean;
}

/** What is being handed over and what could be, and whether that may be acted on. */
export function useHandoverReads({ api, queryKey, mode, sends }: Options) {
  const client = useQueryClient();
  const { online } = useNetworkStatus();
  const inFront = useForeground();
  const reachable = online && (inFront || !mode.inFrontOnly);

  const shared = {
    ...mode.retries,
    // The network monitor decides alone; and after a pause the lists are always read again.
    networkMode: 'always',
    staleTime: 0,
  } as const;
  const handovers = useQuery({
    ...shared,
    queryKey: [...queryKey, 'handovers'],
    queryFn: () => api.list(),
    enabled: reachable,
    refetchInterval: reachable && mode.handoversEvery,
  });
  const candidates = useQuery({
    ...shared,
    queryKey: [...queryKey, 'handover-candidates'],
    queryFn: () => api.candidates(),
    enabled: online && sends,
    refetchInterval: online && sends && mode.candidatesEvery,
  });

  return {
    online,
    outgoing: handovers.data?.outgoing ?? [],
    incoming: handovers.data?.incoming ?? [],
    candidates: candidates.data,
    /** The first answer about handovers is there. */
    known: handovers.data !== undefined,
    loading: handovers.isLoading,
    failed: handovers.isError || (sends && candidates.isError),
    handoversOnline: reachable && (!mode.handoversMustHold || handovers.isSuccess),
    startsOnline: online && (!mode.candidatesMustHold || candidates.isSuccess),
    readAgain: () => {
      client.invalidateQueries({ queryKey });
    },
  };
}
