interface Read {
  isSuccess: boolean;
  fetchStatus: 'fetching' | 'paused' | 'idle';
}

/** Whether a read shows what stands at the service now: it neither failed nor runs nor waits. */
export const isSettled = ({ isSuccess, fetchStatus }: Read): boolean =>
  isSuccess && fetchStatus === 'idle';
